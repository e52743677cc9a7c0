using Microsoft.Extensions.Time.Testing;

namespace Shogi.Server.Tests;

/// <summary>Also a machine whose clock is set while the server runs: what it measures by ticks goes on as if nothing had happened.</summary>
internal sealed class TestTime : FakeTimeProvider
{
    private readonly Lock _gate = new();
    private long _leapt;

    public override long GetTimestamp()
    {
        lock (_gate) return base.GetTimestamp() - _leapt;
    }

    public void Leap(TimeSpan time)
    {
        lock (_gate)
        {
            long before = base.GetTimestamp();
            AdjustTime(GetUtcNow() + time);
            _leapt += base.GetTimestamp() - before;
        }
    }
}

namespace Shogi.Server.Hub;

/// <summary>The time by which games are played. It doesn't jump when somebody sets the machine's clock.</summary>
internal sealed class HubClock(TimeProvider time)
{
    private readonly DateTime _origin = time.GetLocalNow().DateTime;
    private readonly long _stamp = time.GetTimestamp();

    public DateTime Now => _origin + time.GetElapsedTime(_stamp);

    /// <summary>A timer that is not set yet. It doesn't keep the call alive in which it was made.</summary>
    public ITimer NewTimer(Action ring)
    {
        using var detached = ExecutionContext.SuppressFlow();
        return time.CreateTimer(_ => ring(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }
}

using System.Diagnostics;

namespace Shogi.Stage;

/// <summary>Notices, on waking, that the machine has slept.</summary>
internal sealed class SleepWatch
{
    private const double Shortest = 10;

    private DateTime _clock = DateTime.UtcNow;

    /// <summary>Asked once a frame. After a sleep the frame's time is lengthened by what the timer has missed.</summary>
    public bool Slept(ref double passed)
    {
        var now = DateTime.UtcNow;
        double onClock = (now - _clock).TotalSeconds;
        _clock = now;
        if (onClock < Shortest) return false;
        passed = Math.Max(passed, onClock);
        return true;
    }
}

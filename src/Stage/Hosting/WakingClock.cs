using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>Measures the time since the last frame, including time in which the machine slept.</summary>
internal sealed partial class WakingClock
{
    /// <summary>A frame this long means that the machine, or at least the app, was suspended.</summary>
    public const double Sleep = 10;

    private const int LinuxBootTime = 7, MacMonotonic = 6;

    private double _last = Now();

    /// <summary>Seconds since the call before.</summary>
    public double Next()
    {
        double now = Now(), passed = now - _last;
        _last = now;
        return passed;
    }

    // The runtime's own timer stands still during a sleep on these two; the wall clock may be set at any time.
    private static double Now()
    {
        int clock = OperatingSystem.IsLinux() ? LinuxBootTime : OperatingSystem.IsMacOS() ? MacMonotonic : -1;
        return clock >= 0 && GetTime(clock, out var time) == 0
            ? time.Seconds + time.Nanoseconds * 1e-9
            : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out TimeSpec time);

    private struct TimeSpec
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}

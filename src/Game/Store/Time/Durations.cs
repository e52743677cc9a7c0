using static System.FormattableString;

namespace Shogi.Game.Store;

/// <summary>Lengths of time in digits. A second that has only begun doesn't count, and none is below zero.</summary>
public static class Durations
{
    /// <summary>"mm:ss"; hours are dropped.</summary>
    public static string Minutes(double seconds) => Invariant($"{Whole(seconds) / 60 % 60:00}:{Whole(seconds) % 60:00}");

    /// <summary>"hh:mm:ss".</summary>
    public static string Hours(double seconds) => Invariant($"{Whole(seconds) / 3600:00}:{Minutes(seconds)}");

    /// <summary>With its hours only where it has any.</summary>
    public static string Countdown(double seconds) => seconds < 3600 ? Minutes(seconds) : Hours(seconds);

    /// <summary>A player's clock: minutes and seconds, and the hundredths, which are written smaller.</summary>
    public static (string Time, string Fraction) Clock(long hundredths) =>
        (Invariant($"{hundredths / 6000:00}:{hundredths / 100 % 60:00}"), Invariant($".{hundredths % 100:00}"));

    private static long Whole(double seconds) => (long)Math.Max(0, seconds);
}

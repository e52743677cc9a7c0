namespace Shogi.Game.Store;

/// <summary>Whether the drawers or the fountain are on, and for how many seconds yet. The app's clock counts them down on every screen.</summary>
public static class EventTimers
{
    public static bool UserEventNow { get; set; }
    public static double UserEventRestTimer { get; set; } = 1;
    public static bool ShishiodoshiEventNow { get; set; }
    public static double ShishiodoshiEventRestTimer { get; set; } = 1;

    internal static void CountDown(double seconds)
    {
        if (UserEventNow) UserEventRestTimer -= seconds;
        if (ShishiodoshiEventNow) ShishiodoshiEventRestTimer -= seconds;
    }
}

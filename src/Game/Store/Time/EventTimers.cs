using Shogi.Wire;

namespace Shogi.Game.Store;

/// <summary>Which events are on, and for how many seconds yet. The app's clock counts them down on every screen.</summary>
public static class EventTimers
{
    /// <summary>The drawers.</summary>
    public static bool UserEventNow { get; set; }
    public static double UserEventRestTimer { get; set; } = 1;

    /// <summary>The free event, which the calendar doesn't hold.</summary>
    public static bool FreeEventNow { get; set; }
    public static double FreeEventRestTimer { get; set; } = 1;
    public static UserEventMaster? FreeEventMaster { get; set; }

    /// <summary>The fountain.</summary>
    public static bool ShishiodoshiEventNow { get; set; }
    public static double ShishiodoshiEventRestTimer { get; set; } = 1;

    internal static void CountDown(double seconds)
    {
        if (UserEventNow) UserEventRestTimer -= seconds;
        if (FreeEventNow) FreeEventRestTimer -= seconds;
        FreeEventCountDown();
        if (ShishiodoshiEventNow) ShishiodoshiEventRestTimer -= seconds;
    }

    /// <summary>Ends the free event when its time is over. The others are ended by the title, which shows them.</summary>
    private static void FreeEventCountDown()
    {
        if (FreeEventNow && FreeEventRestTimer < 0) (FreeEventNow, FreeEventMaster) = (false, null);
    }
}

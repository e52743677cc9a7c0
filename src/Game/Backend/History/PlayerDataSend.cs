using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Counts how long the game is open each day, and reports the day when the player leaves.</summary>
public sealed class PlayerDataSend : Component
{
    private const double LeastPause = 10;

    // In a float the frames of a desktop that is left open would drift by minutes.
    private static double dailyTimer;
    private static double sendWaitTime;

    public static void SendUserDataDaily(bool forced = false)
    {
        if (SaveData.DeleteAccountStatus > 0 || (!forced && sendWaitTime < LeastPause)) return;
        sendWaitTime = 0;
        SaveData.DailyActiveTime = (float)dailyTimer;
        GameHistory.InsertOrUpdateUserDataDaily();
    }

    public static void DataSave()
    {
        SaveData.DailyActiveTime = (float)dailyTimer;
        SaveData.Store.FlushSoon();
    }

    /// <summary>A new day has begun.</summary>
    public static void TimerReset() => dailyTimer = SaveData.DailyActiveTime = 0;

    /// <summary>Goes on from what the profile says: at the start, and when another save has taken its place.</summary>
    public static void TimerLoad() => dailyTimer = SaveData.DailyActiveTime;

    protected override void Awake()
    {
        TimerLoad();
        sendWaitTime = 0;
        SaveData.DailyLoginCount++;
        App.Current.Paused += Leave;
        App.Current.Quitting += Leave;
    }

    protected override void Step()
    {
        dailyTimer += App.Current.Clock.RealDelta;
        sendWaitTime += App.Current.Clock.RealDelta;
    }

    protected override void OnDestroyed()
    {
        App.Current.Paused -= Leave;
        App.Current.Quitting -= Leave;
    }

    private static void Leave() => SendUserDataDaily();
}

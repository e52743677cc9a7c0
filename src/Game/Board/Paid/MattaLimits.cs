using Shogi.Game.Store;

namespace Shogi.Game.Board;

/// <summary>How many take-backs are left: so many in a game, and so many in a day.</summary>
public static class MattaLimits
{
    /// <summary>Left now, in this game and today.</summary>
    public static int RemainingMattaNum { get; private set; }

    private static int DayLimit(MattaSpot spot) => spot == MattaSpot.Stage ? ServerSave.TsumeMattaDay : ServerSave.NormalMattaDay;

    private static int UsedToday(MattaSpot spot) => spot == MattaSpot.Stage ? SaveData.TodayTsumeMattaCount : SaveData.TodayNormalMattaCount;

    /// <summary>A game begins.</summary>
    public static void Start(MattaSpot spot)
    {
        StartDay();
        int game = spot == MattaSpot.Stage ? ServerSave.TsumeMattaStage : ServerSave.NormalMattaStage;
        RemainingMattaNum = Math.Max(0, Math.Min(game, LeftToday(spot)));
    }

    public static int LeftToday(MattaSpot spot) => DayLimit(spot) - UsedToday(spot);

    /// <summary>Counts a take-back.</summary>
    public static void Use(MattaSpot spot)
    {
        RemainingMattaNum = Math.Max(0, RemainingMattaNum - 1);
        if (spot == MattaSpot.Stage) SaveData.TodayTsumeMattaCount++;
        else SaveData.TodayNormalMattaCount++;
    }

    /// <summary>A new day begins with all of them.</summary>
    private static void StartDay()
    {
        string today = LoginTimer.NowDateTime.ToShortDatePattern();
        if (SaveData.NormalMattaDay == today) return;
        // The first day there is to compare with may already have seen some.
        if (SaveData.NormalMattaDay.Length > 0) SaveData.TodayNormalMattaCount = SaveData.TodayTsumeMattaCount = 0;
        SaveData.NormalMattaDay = today;
    }
}

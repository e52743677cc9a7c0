/*
 * Translates the state of the mating problems into the numbers that GameHistory takes. Three
 * methods report what they are handed; SendActions instead forwards texts kept in SaveData and
 * empties them. Its flag lives in memory, so it works once per run of the program.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;

namespace Shogi.Game.Tsume;

/// <summary>What the play history is told about the mating problems.</summary>
public static class TsumeReports
{
    private static bool sentActions;

    public static void Attempt(StageMode mode, bool answerUsed)
    {
        var (stage, game) = (mode.Played, mode.Game);
        // The result is 0 for solved and 1 otherwise.
        GameHistory.InsertGameStage(
            (int)stage.Difficulty, stage.StageNumber, game.Solved == true ? 0 : 1, game.log.Count, (int)game.game_time, answerUsed ? 1 : 0, game.mattaCount,
            SaveData.TodayTsumeMattaCount, mode.IsFavorite, 0, "");
    }

    /// <summary>
    /// The total includes the stay at the result. Each part loses its fraction before the sum: 10.6
    /// and 5.6 give 15.
    /// </summary>
    public static void PlayingTime(TumeshogiGameController game) =>
        GameHistory.InsertTsumeShogiPlayingTime((int)game.game_time + (int)game.stayResultSeconds, (int)game.stayResultSeconds);

    /// <summary>
    /// A DailyNowTurn of 0 is sent as 1.
    /// </summary>
    public static void DailyEnd(DailyRun run, bool finished) =>
        GameHistory.InsertDailyTsume((int)run.Difficulty, finished ? 0 : 1, run.DailyNowTurn + 1, (int)run.DailyTimer, 0, "");

    /// <summary>Once after each start: what was counted in the runs before.</summary>
    public static void SendActions()
    {
        if (sentActions) return;
        sentActions = true;
        if (SaveData.DailyTsumeActionsData is not "" and var daily) GameHistory.InsertDailyTsumeActionHistory(daily);
        if (SaveData.FavoritesHelpActionsData is not "" and var help) GameHistory.InsertFavoritesHelpActionHistory(help);
        // Emptied only after both were read; left in place, they would be sent again at the next
        // start.
        SaveData.DailyTsumeActionsData = SaveData.FavoritesHelpActionsData = "";
    }
}

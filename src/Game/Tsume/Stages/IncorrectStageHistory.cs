/*
 * Keeps the failed problems and their dates as two saved lists that belong together only by
 * position, so whatever adds to or clears one must do the same to the other.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Tsume;

/// <summary>The last ten failures, oldest first: two saved lists, paired by position.</summary>
public static class IncorrectStageHistory
{
    /// <summary>
    /// Zip stops at the shorter list. Stages that don't exist are dropped only after pairing, or
    /// the later dates would slip to the wrong stages.
    /// </summary>
    public static List<(TsumeShogiStage Stage, DateTime Date)> Load() =>
        [.. TsumeShogiStage.LoadTsumeStageData(SaveData.IncorrectStageHistory).Zip(SaveData.LoadIncorrectStageDateHistory()).Where(static entry => entry.First.Exists)];

    public static void Add(TsumeShogiStage stage)
    {
        SaveData.IncorrectStageHistory = stage.AppendedTo(SaveData.IncorrectStageHistory);
        SaveData.SaveIncorrectStageDateHistory(DateTimeConverter.DateTimeNow());
    }

    public static void Delete()
    {
        SaveData.IncorrectStageHistory = SaveData.IncorrectStageDateHistory = "";
        SaveData.Store.FlushSoon();
    }
}

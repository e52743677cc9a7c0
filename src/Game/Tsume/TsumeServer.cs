using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>The calls of the mating problems. None fails: without an answer there is no reply, and the problems go on without it.</summary>
public static class TsumeServer
{
    private const double TimeOut = 10;

    public static Task<TsumeShogiJson?> GetTsumeShogi() => Ask<TsumeShogiJson>(Url.TsumeShogi("GetTsumeShogi"), Field.GenerateId, Field.Debug, Field.AppVer);

    /// <param name="lists">The stages of each set.</param>
    /// <param name="type">1 when <paramref name="changed"/> was added, -1 when it was removed, 0 when the lists are only sent again.</param>
    public static async Task<bool> UpdateTsumeFavorites(int count, string[] lists, TsumeShogiStage? changed, int type) => await Ask<MessagePackObjectBase>(
        Url.TsumeFavorites("UpdateTsumeFavorites"), Field.GenerateId, ("favoritesNum", count), ("stage_1", lists[0]), ("stage_3", lists[1]), ("stage_5", lists[2]),
        ("moves", (int?)changed?.Difficulty ?? -1), ("tsume_stage", changed?.StageNumber ?? -1), ("type", type), Field.Debug, Field.AppVer) is not null;

    public static Task<StageWinRateJson?> GetStageWinRate(TsumeShogiStage stage) =>
        Ask<StageWinRateJson>(Url.StageWinRate("GetStageWinRate"), ("stageNum", stage.StageNumber), Table(stage));

    public static Task<StageWinRateJson?> GetMultipleStageWinRates(IEnumerable<TsumeShogiStage> stages) =>
        Ask<StageWinRateJson>(Url.StageWinRate("GetMultipleStageWinRates"), ("stageDataList", string.Join('_', stages)));

    public static Task UpdateStageWinRate(TsumeShogiStage stage, bool lose) => Ask<MessagePackObjectBase>(
        Url.StageWinRate("UpdateStageWinRate"), ("te", (int)stage.Difficulty), Table(stage), ("stageNumber", stage.StageNumber), ("lose", lose));

    public static async Task<bool> UpdateUserTsumeStageProgress() => await Ask<StageWinRateJson>(
        Url.StageWinRate("UpdateUserTsumeStageProgress"), ("generateId", SaveData.GenerateId), ("stageProgress1", Difficulty.Easy.Cleared()),
        ("stageProgress3", Difficulty.Normal.Cleared()), ("stageProgress5", Difficulty.Hard.Cleared()), Field.Debug) is not null;

    private static Field Table(TsumeShogiStage stage) => ("tblName", TsumeLimits.Tables[(int)stage.Difficulty]);

    private static async Task<T?> Ask<T>(string url, params Field[] form) where T : MessagePackObjectBase =>
        (await new WebRequest(url, form) { Timeout = TimeOut }.Send<T>()).Reply;
}

using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>Up to ten favourite problems. They live in the profile; the server's copy replaces them unless a change has not reached it yet.</summary>
public static class TsumeFavorites
{
    public const int FavoritesNumLimit = TsumeLimits.Favorites;

    private static Task? sending;

    /// <summary>Set by set, each in ascending order.</summary>
    public static List<TsumeShogiStage> All => [.. Sets.All.SelectMany(static set => Read(set, SaveData.GetTsumeFavoritesStage((int)set)))];

    public static int FavoritesNum => All.Count;

    /// <summary>Counts the changes since the start, so that a reply can be told from one that a later change has overtaken.</summary>
    public static int Changes { get; private set; }

    public static bool IsFavorite(TsumeShogiStage stage) => All.Contains(stage);

    public static bool Register(TsumeShogiStage stage) =>
        stage.Exists && All is { Count: < FavoritesNumLimit } all && !all.Contains(stage) && Change([.. all, stage], stage, 1);

    public static bool Unregister(TsumeShogiStage stage) => All is var all && all.Remove(stage) && Change(all, stage, -1);

    /// <summary>Merges what the server has; <paramref name="copy"/> is absent when it has nothing.</summary>
    public static void Initialize(TsumeFavoritesDto? copy)
    {
        // A server that has nothing, or that the player comes back to from another, has missed the changes since. A list that is empty for any other
        // reason than the player's own removals says nothing.
        bool behind = copy is null || SaveData.TsumeFavoritesServer != Url.Domain;
        if (SaveData.IsChangeTsumeFavorites || (behind && (FavoritesNum > 0 || SaveData.TsumeFavoritesEmptied))) Send(null, 0);
        else if (copy is not null) Take([copy.stage_1, copy.stage_3, copy.stage_5]);
    }

    private static void Take(string?[] lists)
    {
        List<TsumeShogiStage> stages = [.. Sets.All.SelectMany(set => Read(set, lists[(int)set]))];
        if (stages.Count > FavoritesNumLimit || stages.Count != lists.Sum(static list => Items(list).Length))
        {
            Log.Error("実践詰め将棋お気に入りデータが不正");
            return;
        }
        Save(stages);
        SaveData.TsumeFavoritesServer = Url.Domain;
    }

    private static string[] Items(string? list) => (list ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What is no stage is skipped, and gone with the next change.</summary>
    private static IEnumerable<TsumeShogiStage> Read(Difficulty set, string? list) =>
        Items(list).Select(StringHandler.ToInt).Distinct().Order().Select(number => new TsumeShogiStage(set, number)).Where(static stage => stage.Exists);

    private static string ListOf(List<TsumeShogiStage> stages, Difficulty set) =>
        StringHandler.JoinDatasToUnderBar(stages.Where(stage => stage.Difficulty == set).Select(static stage => stage.StageNumber).Order());

    private static void Save(List<TsumeShogiStage> stages)
    {
        foreach (var set in Sets.All) SaveData.SetTsumeFavoritesStage((int)set, ListOf(stages, set));
    }

    private static bool Change(List<TsumeShogiStage> stages, TsumeShogiStage changed, int type)
    {
        Save(stages);
        SaveData.TsumeFavoritesEmptied = stages.Count == 0;
        Send(changed, type);
        return true;
    }

    private static void Send(TsumeShogiStage? changed, int type)
    {
        // Marked first: the game may be closed before the answer comes.
        (SaveData.IsChangeTsumeFavorites, SaveData.TsumeFavoritesServer) = (true, Url.Domain);
        sending = SendAfter(sending, ++Changes, All, changed, type);
    }

    /// <summary>One at a time, or the server might keep an older state than the last.</summary>
    private static async Task SendAfter(Task? earlier, int change, List<TsumeShogiStage> stages, TsumeShogiStage? changed, int type)
    {
        if (earlier is not null) await earlier;
        bool kept = await TsumeServer.UpdateTsumeFavorites(stages.Count, [.. Sets.All.Select(set => ListOf(stages, set))], changed, type);
        if (kept && change == Changes) SaveData.IsChangeTsumeFavorites = false;
    }
}

using System.Text.Json;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Records;
using Shogi.Game.Store;

namespace Shogi.Game.Account;

/// <summary>The members of the snapshot that are texts with a form of their own.</summary>
internal static class PackedValues
{
    /// <summary>Older games travel as counts.</summary>
    public const int GamesInDetail = 6;

    /// <summary>The last event of the kind that counted conditions, and how many it had.</summary>
    public const int OldEvent = 7, OldEventConditions = 2;

    /// <summary>Parts with a higher number travel one by one: a row up to theirs would make the snapshot too large to send.</summary>
    private const int HighestPart = 9999;

    private static IEnumerable<TaikyokuLogData> Recent => TaikyokuLogManager.GetKyokumenLogData().TakeLast(GamesInDetail);

    public static string RecentGames() => string.Concat(Recent.Select(TaikyokuLogManager.Write));

    /// <summary>All games against a level, those from earlier devices too, but for the recent ones.</summary>
    public static string RecordOfLevel(int level)
    {
        var all = RecordManager.BoardWrite().ElementAtOrDefault(level);
        int[] recent = [.. Recent.Where(game => (int)game.playerType == level).Select(static game => game.result)];
        int won = recent.Count(static result => result == TaikyokuLogData.WIN), lost = recent.Count(static result => result == TaikyokuLogData.LOSE);
        return new RecordDataJson(level, all.win - won, all.lose - lost, all.draw - (recent.Length - won - lost)).ToJSON();
    }

    public static void LoadBattleLog(string log)
    {
        foreach (string entry in log.Split(','))
            if (entry.Split('_') is [var rank, var code, ..])
                SaveData.OnlineBattleLog = FormattableString.Invariant($"{StringHandler.ToInt(rank)}_{StringHandler.ToInt(code)}");
    }

    /// <summary>Also parts that the catalogue of now doesn't know: the server's may not have arrived yet.</summary>
    public static string OwnedParts(int category)
    {
        var stored = SaveFamily.OnlineIconBuy.Stored.Select(entry => entry.Index.Split('_') is [var kind, var part] && Number(kind) == category ? Number(part) : 0);
        int last = AvatarManager.AvatarMasterList.Where(row => row.category == category).Select(static row => row.categoryID).Concat(stored)
            .Where(static part => part <= HighestPart).Append(0).Max();
        return JsonSerializer.Serialize(new OnlineIconBuyJson(category,
            [.. Enumerable.Range(0, last + 1).Select(part => SaveData.OnlineIconBuyLoad(category, part))]));
    }

    public static void LoadOwnedParts(string text)
    {
        if (Read<OnlineIconBuyJson>(text) is not { categoryID: { } parts } owned) return;
        for (int part = 0; part < parts.Length; part++)
            if (parts[part] != 0) SaveData.OnlineIconBuyRecord(owned.category, part, parts[part]);
    }

    public static bool IsPartAbove(string index) => index.Split('_') is [_, var part] && Number(part) > HighestPart;

    public static string OldEventRewards() =>
        JsonSerializer.Serialize(new UserEventJson(OldEvent,
            [.. Enumerable.Range(1, OldEventConditions).Select(static condition => SaveData.UserEventRewardLoad(OldEvent, condition))]));

    public static void LoadEventRewards(string text)
    {
        if (Read<UserEventJson>(text) is not { event_sub_id: { } counts } rewards) return;
        for (int i = 0; i < counts.Length; i++) SaveData.UserEventRewardRecord(rewards.event_id, i + 1, counts[i]);
    }

    /// <summary>id~text, or empty while no event is known; then the further members still carry what is stored.</summary>
    public static string OfLiveEvent(Func<int, string> stored) =>
        MasterDataController.MasterDataMpo.masterUserEventRewardMpoList is [{ event_id: var id }, ..] ? FormattableString.Invariant($"{id}~{stored(id)}") : "";

    /// <summary>The two mean something only together.</summary>
    public static void LoadLiveEvent(string? got, string? slots)
    {
        if (got?.Split('~') is not [not "" and var gotId, not "" and var gotText]
            || slots?.Split('~') is not [not "" and var slotId, not "" and var slotText]) return;
        SaveData.NewEventGetRecord(Number(gotId), gotText);
        SaveData.NewEventSlotRecord(Number(slotId), slotText);
    }

    private static int Number(string text) => Numbers.Read(text) ?? -1;

    private static T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text); }
        catch (JsonException) { return null; }
    }

    private sealed record OnlineIconBuyJson(int category, int[]? categoryID);

    private sealed record UserEventJson(int event_id, int[]? event_sub_id);
}

/*
 * Keeps the server's four tables in one MasterDataMpo and hands them to listeners through events.
 * The first Load starts from the saved copy; each Load sends the stored version numbers, merges
 * what comes back and then raises the events, also after a failure. Versions lie in SaveData,
 * apart from the tables, and the two have to stay in step. A listener that subscribes after a load
 * hears nothing until the next one.
 */
using MessagePack;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>The catalogues that come from the server. The last copy is kept, and only tables that have changed are asked for.</summary>
/// <remarks>The events are told after every load, with the kept tables when the server is away, and never with an empty table.</remarks>
public static class MasterDataController
{
    /// <summary>
    /// The first 25 rows are the steps and the row at index 25 is the final reward, so a usable
    /// table has at least 26.
    /// </summary>
    private const int StepRewards = 25;
    private const int CompleteAvatarParts = 9;

    public static event Action<IReadOnlyList<MasterAvatarMpo>>? AvatarsArrived;
    public static event Action<IReadOnlyList<MasterAvatarSetMpo>>? AvatarSetsArrived;
    public static event Action<EventRewards>? EventRewardsArrived;
    public static event Action<IReadOnlyList<MasterBattleCardMpo>>? BattleCardsArrived;

    public static MasterDataMpo MasterDataMpo { get; private set; } = new();

    /// <summary>The first load has ended, however.</summary>
    public static bool ConnectEnd { get; private set; }

    public static void Load(Action<MasterDataMpo>? success = null, Action? failure = null)
    {
        // Once a load has ended, the tables in memory are at least as new as the saved copy, so it
        // isn't read again.
        if (!ConnectEnd) ReadCache();
        int[] rows = Rows(MasterDataMpo);
        // A version may have outlived its table. Set to 0, it makes the server send the table
        // again instead of taking it as known.
        foreach (var table in Enum.GetValues<MasterTable>())
            if (rows[(int)table] == 0) SaveData.MasterVersionRecord(table, 0);
        // The events come before the callback, so listeners already have their tables when it
        // runs. The callback gets the bare reply, which may lack unchanged tables; the full set is
        // in MasterDataMpo.
        GetMasterData(reply =>
        {
            Merge(reply);
            HandOut();
            success?.Invoke(reply);
        }, () =>
        {
            HandOut();
            failure?.Invoke();
        });
    }

    /// <summary>The next load fetches every table.</summary>
    public static void ResetMaster()
    {
        // Versions and saved copy go together, but the tables in memory stay in use until a reply
        // replaces them.
        foreach (var table in Enum.GetValues<MasterTable>()) SaveData.MasterVersionRecord(table, 0);
        DataConverter.Reset(DataConverter.MasterDataMpoKey);
        Log.Info("マスターデータをリセット");
    }

    public static void GetTermsOfService(int type, Action<TermsOfServiceJson> success, Action failure) =>
        WebRequestExtensions.SendWebRequest(Url.MasterData("GetTermsOfService"), [("type", type)], success, failure);

    private static void GetMasterData(Action<MasterDataMpo> success, Action failure) => WebRequestExtensions.SendWebRequest(Url.MasterData("GetMasterData"),
    [
        Field.Debug,
        ("avatarVersion", SaveData.MasterVersionLoad(MasterTable.Avatar)),
        ("avatarSetVersion", SaveData.MasterVersionLoad(MasterTable.AvatarSet)),
        ("userEventRewardVersion", SaveData.MasterVersionLoad(MasterTable.UserEventReward)),
        ("battleCardVersion", SaveData.MasterVersionLoad(MasterTable.BattleCard)),
    ], success, failure);

    /// <summary>
    /// The order must match the values of MasterTable, because callers index the result with them.
    /// </summary>
    private static int[] Rows(MasterDataMpo data) =>
    [
        data.masterAvatarMpoList?.Count ?? 0, data.masterAvatarSetMpoList?.Count ?? 0,
        data.masterUserEventRewardMpoList?.Count ?? 0, data.masterBattleCardMpoList?.Count ?? 0,
    ];

    private static void ReadCache()
    {
        try
        {
            // With no saved copy the empty MasterDataMpo stays, and Load then sets all versions to
            // 0.
            if (DataConverter.Load<MasterDataMpo>(DataConverter.MasterDataMpoKey) is not { } kept) return;
            MasterDataMpo = kept;
            Log.Info("MasterDataMpo ロード");
            if (kept.masterUserEventRewardMpoList is not { Count: > 0 }) Report("UserEventData was Broken");
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or MessagePackSerializationException)
        {
            // A copy that can't be read is dropped along with the versions, so the load in
            // progress asks for everything. Other kinds of exception pass through to the caller.
            Log.Error(Report($"MasterDataController.Load: {exception.Message}"));
            ResetMaster();
        }
    }

    private static void Merge(MasterDataMpo reply)
    {
        // This is the shared object itself, changed in place. A missing or empty table in the
        // reply means no change: a reply with 40 avatars alone replaces the avatars and leaves the
        // other three.
        var data = MasterDataMpo;
        if (reply.masterAvatarMpoList is { Count: > 0 } avatars) data.masterAvatarMpoList = avatars;
        if (reply.masterAvatarSetMpoList is { Count: > 0 } sets) data.masterAvatarSetMpoList = sets;
        if (reply.masterUserEventRewardMpoList is { Count: > 0 } rewards) data.masterUserEventRewardMpoList = rewards;
        if (reply.masterBattleCardMpoList is { Count: > 0 } cards) data.masterBattleCardMpoList = cards;
        int[] rows = Rows(reply);
        bool changed = rows.Sum() > 0;
        // The merged set is saved, not the reply, which may hold only some tables. It comes before
        // the versions: if saving throws, they stay old and the tables are asked for again.
        if (changed) DataConverter.Save(DataConverter.MasterDataMpoKey, data);
        Log.Info(changed ? "MasterDataMpo セーブ" : "MasterDataMpo 更新なし");
        // Versions are paired with tables by position. A short list leaves the remaining tables'
        // versions alone, and a null one leaves them all. With 7 stored and 5 received, avatars
        // stay at 7, while rewards that came with rows go to 5.
        foreach (var (table, version) in Enum.GetValues<MasterTable>().Zip(reply.masterVersionList ?? []))
        {
            // That of the rewards follows the date, so after a clock that was wrong it goes back with them.
            if (version <= SaveData.MasterVersionLoad(table) && !(table == MasterTable.UserEventReward && rows[(int)table] > 0)) continue;
            SaveData.MasterVersionRecord(table, version);
            Log.Info($"バージョン保存 Master{table}Version {version}");
        }
        SaveData.Store.FlushSoon();
    }

    private static void HandOut()
    {
        // Set before the listeners run, so they already see the load as ended.
        ConnectEnd = true;
        Tell(MasterDataMpo.masterAvatarMpoList, AvatarsArrived, "サーバーのアバターが空");
        Tell(MasterDataMpo.masterAvatarSetMpoList, AvatarSetsArrived, "サーバーのアバターセット売りが空");
        Tell(MasterDataMpo.masterUserEventRewardMpoList, SetUserEventReward, "イベント報酬が空", least: StepRewards + 1);
        Tell(MasterDataMpo.masterBattleCardMpoList, BattleCardsArrived, "サーバーの対局カードが空");
    }

    /// <summary>A feature that fails on its table keeps no other from its own.</summary>
    private static void Tell<T>(List<T>? rows, Action<IReadOnlyList<T>>? listeners, string missing, int least = 1)
    {
        // The guard spans one event: a listener that throws also cuts off those after it on the
        // same event, but the next table is still told.
        try
        {
            if (rows is null || rows.Count < least) Log.Warning(missing);
            else listeners?.Invoke(rows);
        }
        catch (Exception exception) { Log.Error($"The table of {typeof(T).Name} could not be taken", exception); }
    }

    private static void SetUserEventReward(IReadOnlyList<MasterUserEventRewardMpo> rows)
    {
        var complete = rows[StepRewards];
        // Reading stops at the first piece that gives null, so "3_5_x_7" yields only 3 and 5 and
        // later ids can't slip into the wrong place. Pieces after the ninth are ignored.
        int[] parts = [.. (complete.avatar_set ?? "").Split('_').Select(Numbers.Read)
            .TakeWhile(static id => id is not null).Take(CompleteAvatarParts).Select(static id => id!.Value)];
        if (parts.Length < CompleteAvatarParts) Log.Error(Report("SetUserEventReward error: the last reward doesn't name nine parts"));
        // Rewards go out even when the avatar is faulty; it is then null, and the 25 steps remain
        // usable.
        EventRewardsArrived?.Invoke(new EventRewards([.. rows.Take(StepRewards)], complete, parts.Length == CompleteAvatarParts ? parts : null));
    }

    private static string Report(string error)
    {
        GameHistory.InsertEventErrorLog(1, (int)EventTimers.UserEventRestTimer, 2, error);
        return error;
    }
}

using System.Globalization;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The event of the drawers: which one runs, what has been found in it, and the finding. It needs no screen.</summary>
public static class DrawerBox
{
    public const int Drawers = 25;

    private const int Koban = 0, Zevovu = -1, Sakin = -2;

    public enum OpenType
    {
        Play,
        Exchange,
    }

    /// <summary>The rows of the last reply that had any, as far as they take part.</summary>
    public static List<UserEventMaster> UserEventMasterList { get; private set; } = [];

    public static UserEventMaster? NowUserEventMaster { get; private set; }

    /// <summary>The sprite that stands for the event in place of the chest; empty without one.</summary>
    public static string Picture => NowUserEventMaster?.banner_name ?? "";

    public static List<UserEventExchangeDto> userEventExchangeDtoList { get; internal set; } = [];

    /// <summary>An event has been set up in this run, so the lobby need not ask.</summary>
    public static bool HasGotUserEvent { get; internal set; }

    public static IReadOnlyList<MasterUserEventRewardMpo> UserEventRewardMasterList { get; private set; } = [];
    public static MasterUserEventRewardMpo? CompleteReward { get; private set; }
    public static AvatarData CompleteAvatarData { get; private set; } = new(227, 1, 1, 86, 0, 42, 34, 42, 1, -1, 0);

    /// <summary>They come with the master data, which may arrive after the event.</summary>
    public static List<MasterUserEventRewardMpo> NowUserEventRewardList => [.. UserEventRewardMasterList.Where(IsOfNow)];

    /// <summary>An event runs and all its rewards are known.</summary>
    public static bool IsReady => NowUserEventMaster is not null && UserEventRewardMasterList.Count == Drawers && UserEventRewardMasterList.All(IsOfNow);

    /// <summary>1 for each reward that has been given.</summary>
    public static int[] GetDataArray { get; private set; } = new int[Drawers];

    /// <summary>1 for each drawer that has been opened.</summary>
    public static int[] SlotDataArray { get; private set; } = new int[Drawers];

    public static int RestNum => GetDataArray.Count(static mark => mark == 0);

    internal static bool IsToBeDescribed =>
        NowUserEventMaster is { } row && (row.information == 1 || (row.information == 2 && Developer.DebugMode)) && SaveData.UserEventDescriptionShowLoad(row.event_id) == 0;

    /// <summary>A win has not had its drawer, and there is one left.</summary>
    internal static bool IsOwed => IsReady && SaveData.DrawersOwedLoad(EventId) > 0 && Marks(SaveData.NewEventGetLoad(EventId)).Contains(0);

    private static int EventId => NowUserEventMaster!.event_id;

    /// <summary>For the lobby, when the title was left before it knew the event.</summary>
    public static void SetUserEvent(List<UserEventMaster>? rows, DateTime serverTime)
    {
        if (!HasGotUserEvent) HasGotUserEvent = UserEventSet(rows, serverTime);
    }

    public static void DataLoad()
    {
        (GetDataArray, SlotDataArray) = (Marks(SaveData.NewEventGetLoad(EventId)), Marks(SaveData.NewEventSlotLoad(EventId)));
        // After damage there must still be a drawer for each reward.
        while (SlotDataArray.Count(static mark => mark == 0) < RestNum) SlotDataArray[Array.FindLastIndex(SlotDataArray, static mark => mark != 0)] = 0;
    }

    public static void DataSave()
    {
        SaveData.NewEventGetRecord(EventId, string.Concat(GetDataArray.Select(static mark => $"{mark}_")));
        SaveData.NewEventSlotRecord(EventId, string.Concat(SlotDataArray.Select(static mark => $"{mark}_")));
        SaveData.Store.FlushSoon();
    }

    /// <summary>Booked with the win, so that its drawer waits on the title if the game is closed before it is pulled.</summary>
    public static void NoteWin()
    {
        if (NowUserEventMaster is not null) SaveData.DrawersOwedRecord(EventId, SaveData.DrawersOwedLoad(EventId) + 1);
    }

    /// <summary>Opens a drawer after a win. Which reward it holds is decided now. Null when none is left.</summary>
    public static DrawerFind? Open(int drawer)
    {
        DataLoad();
        SaveData.DrawersOwedRecord(EventId, Math.Max(0, SaveData.DrawersOwedLoad(EventId) - 1));
        return RestNum == 0 ? null : Give(Mark([drawer]), [drawer], OpenType.Play);
    }

    /// <summary>Opens drawers for koban. Null, and nothing is charged, when there are too few of either.</summary>
    public static DrawerFind? Exchange(int count, int price)
    {
        DataLoad();
        if (!IsReady || RestNum < count) return null;
        List<int> drawers = PickRandomUnopenedIndexes(SlotDataArray, count), rewards = [];
        if (!Balances.Spend(ItemType.Diamond, price, default, () => (rewards = Mark(drawers)).Count > 0)) return null;
        var (type, rest, eventId) = ((int)GameHistory.DiamondUseType.EventBoxExchange, SaveData.Diamond, EventId);
        RequestSendQueue.Enqueue(() => GameHistory.InsertDiamondUse(type, price, rest));
        RequestSendQueue.Enqueue(() => GameHistory.InsertDiamondUse("引き出し交換", type, price, rest, 0, 0, 0, 0, 0, 0, count, $"{eventId}"));
        return Give(rewards, drawers, OpenType.Exchange);
    }

    public static List<int> PickRandomUnopenedIndexes(int[] marks, int count)
    {
        int[] free = [.. Enumerable.Range(0, marks.Length).Where(index => marks[index] == 0)];
        RandomProvider.GetThreadRandom().Shuffle(free);
        return [.. free.Take(count)];
    }

    /// <param name="opened">Rewards that were given before this one.</param>
    public static Prize GiveReward(MasterUserEventRewardMpo row, int opened, OpenType how)
    {
        var prize = PrizeOf(row);
        if (prize.IsPart) prize.Part?.Own();
        else
        {
            Balances.Grant(prize.Item, prize.Amount, default);
            var change = new BalanceChange(prize.Item, prize.Amount, Balances.Of(prize.Item), new Reason(prize.Item switch
            {
                ItemType.Sakin => (int)GameHistory.SakinGetType.Event,
                ItemType.Zevovu => (int)GameHistory.ZevovuGetType.Event,
                _ => (int)GameHistory.DiamondGetType.Event,
            }));
            RequestSendQueue.Enqueue(() => BalanceReports.Send(change));
        }
        SaveData.Store.FlushSoon();
        RequestSendQueue.Enqueue(() => UserEventConnection.InsertUserEvent(row.event_id, 0, opened, row.item_id, row.item_num, row.item_name, (int)how));
        return prize;
    }

    public static Prize PrizeOf(MasterUserEventRewardMpo row) => row.item_id switch
    {
        Koban => new(ItemType.Diamond, Math.Max(0, row.item_num)),
        Zevovu => new(ItemType.Zevovu, Math.Max(0, row.item_num)),
        Sakin => new(ItemType.Sakin, Math.Max(0, row.item_num)),
        _ => new(AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(row.item_id)),
    };

    public static bool DebugResetEventBox()
    {
        if (!Developer.DebugMode || NowUserEventMaster is null) return false;
        (GetDataArray, SlotDataArray) = (new int[Drawers], new int[Drawers]);
        DataSave();
        Log.Info($"引き出しイベント(event_id:{EventId})の引き出しをリセットしました");
        return true;
    }

    internal static void TakeRewards(EventRewards rewards)
    {
        (UserEventRewardMasterList, CompleteReward) = (rewards.Steps, rewards.Complete);
        if (rewards.CompleteAvatar is { } set) CompleteAvatarData = new AvatarData(set[0], set[1], set[2], set[3], set[4], set[5], set[6], set[7], set[8], -1, 0);
    }

    /// <summary>Chooses the event that runs. Without new rows those held are looked at. False when there are none at all.</summary>
    internal static bool UserEventSet(List<UserEventMaster>? rows, DateTime serverTime)
    {
        if (rows is { Count: > 0 }) (UserEventMasterList, NowUserEventMaster) = (rows.FindAll(row => EventPeriod.Of(row).Admits(serverTime, row.app_ver)), null);
        if (UserEventMasterList.Count == 0)
        {
            GameHistory.InsertEventErrorLog(1, (int)EventTimers.UserEventRestTimer, 2, "UserEventManager.NowUserEventRewardList is null or empty");
            return false;
        }
        if (UserEventMasterList.Find(row => row.language == UserEventManager.LanguageCode && EventPeriod.Of(row).Holds(serverTime)) is not { } running) return true;
        if (NowUserEventMaster is null) (EventTimers.UserEventNow, EventTimers.UserEventRestTimer) = (true, (EventPeriod.Of(running).End - serverTime).TotalSeconds);
        NowUserEventMaster = running;
        return true;
    }

    public static void End() => (EventTimers.UserEventNow, NowUserEventMaster) = (false, null);

    internal static void NoteDescribed()
    {
        SaveData.UserEventDescriptionShowRecord(EventId, 1);
        SaveData.Store.FlushSoon();
    }

    /// <summary>A piece that can't be read counts as 0, and spoils no other.</summary>
    internal static int[] Marks(string text)
    {
        int[] marks = new int[Drawers];
        string[] pieces = text.Split('_');
        for (int i = 0; text != "" && i < Drawers; i++)
            if (!int.TryParse(pieces.ElementAtOrDefault(i), CultureInfo.InvariantCulture, out marks[i])) Log.Error($"Mark {i} of the drawers is damaged");
        return marks;
    }

    private static bool IsOfNow(MasterUserEventRewardMpo row) => row.event_id == NowUserEventMaster?.event_id;

    /// <summary>Marks the drawers and as many rewards, which it draws and returns.</summary>
    private static List<int> Mark(List<int> drawers)
    {
        var rewards = PickRandomUnopenedIndexes(GetDataArray, drawers.Count);
        foreach (var (drawer, reward) in drawers.Zip(rewards)) (SlotDataArray[drawer], GetDataArray[reward]) = (1, 1);
        DataSave();
        return rewards;
    }

    private static DrawerFind Give(List<int> rewards, List<int> drawers, OpenType how)
    {
        var (rows, before) = (NowUserEventRewardList, Drawers - RestNum - rewards.Count);
        List<Prize> prizes = [.. rewards.Select((reward, index) => GiveReward(rows[reward], before + index, how))];
        return new DrawerFind(drawers, prizes, RestNum == 0 && CompleteReward is { } last ? GiveReward(last, Drawers, how) : null);
    }
}

using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using EventType = Shogi.Game.Events.EventEndingSoonDialog.EventType;

namespace Shogi.Game.Events;

/// <summary>Fetches all live content once a visit of the title. It sets up drawers, fountain and cup, and hands on the rest in the order below.</summary>
/// <remarks>The time that comes with an element is the server's. A listener that fails is logged and keeps nobody from the rest.</remarks>
public sealed class UserEventManager : Component
{
    /// <summary>The stacking game is open.</summary>
    public event Action<StackShogiEventDto, DateTime>? StackingArrived;

    /// <summary>The gacha of an earlier reply is to be forgotten. One of the next two may follow.</summary>
    public event Action? GachaCleared;

    /// <summary>A gacha may be drawn. Its row is in the player's language and all its prizes are known.</summary>
    public event Action<GachaEventJson, MstGachaEventDto, DateTime>? GachaHeld;

    /// <summary>A gacha is in the days of its exchange.</summary>
    public event Action<GachaEventJson, MstGachaEventDto>? GachaEnded;

    public event Action<BeginnerMissionMasterMpo, DateTime>? BeginnerMissionsArrived;
    public event Action<List<DailyMissionDto>, DateTime>? DailyMissionsArrived;
    public event Action<List<NewsDto>>? NewsArrived;

    /// <summary>The fetch of this visit has ended, however.</summary>
    public static bool UserEventShown { get; private set; }

    /// <summary>The language as the rows of events name it.</summary>
    public static int LanguageCode => (int)Language.NowLanguage + 1;

    /// <summary>The time of the reply; the zero date without one.</summary>
    public DateTime serverTime { get; private set; }

    public TitleEvents Events { get; } = new();

    public EventEndingSoonDialog Reminder { get; } = new();

    public void UserEventGet()
    {
        UserEventShown = false;
        CupEventManager.ResumeReceipt();
        UserEventConnection.CollectUserEventMasterList(reply => End(() => Take(reply)), () => End(Fail));
    }

    /// <summary>For the lobby: one more try for the drawers when the title has learned of no event.</summary>
    public static void FetchIfUnknown()
    {
        if (DrawerBox.HasGotUserEvent || ShishiodoshiEventManager.State is not null) return;
        UserEventConnection.GetUserEventMasterList(static reply =>
        {
            if (DateTimeConverter.StringToDateTime(reply.serverDateTime) is var time && time != default) DrawerBox.SetUserEvent(reply.userEventMasterList, time);
        });
    }

    /// <summary>Hands out a reply.</summary>
    public void Take(UserEventMasterJson reply)
    {
        Reminder.MstEventNoticeDtoList = reply.mstEventNoticeDtoList;
        Guard(() => KeepGachaTimes(reply.gachaEventNotifyData));
        if (reply is { userEventMasterList: null or [], presence: false, shishiodoshiEventData: null }
            and { stackShogiEventDto: null, gachaEventJson: null, beginnerMissionMasterMpo: null }) return;
        serverTime = DateTimeConverter.StringToDateTime(reply.serverDateTime);
        if (serverTime == default)
        {
            Log.Error("サーバー時間未取得");
            return;
        }
        Guard(() => TakeFortnight(reply));
        if (reply.cupEventJson is { cupEventDto: not null } cup) Guard(() => CupEventManager.Initialize(cup, serverTime));
        // A game that was begun before the reply came still counts for these and the day's missions; the rest waits for the next visit of the title.
        if (Alive)
        {
            Guard(() => TakeStacking(reply.stackShogiEventDto));
            Guard(() => TakeGacha(reply.gachaEventJson));
        }
        if (reply.beginnerMissionMasterMpo is { } beginner)
        {
            // The day's missions would end the beginner's, which may still owe a reward.
            if (!Alive) return;
            Guard(() => BeginnerMissionsArrived?.Invoke(beginner, serverTime));
        }
        if (reply.dailyMissionDtoList is { Count: > 0 } missions) Guard(() => TakeDailyMissions(missions));
        if (Alive && reply.NewsDtoList is { Count: > 0 } news) Guard(() => NewsArrived?.Invoke(news));
        Log.Info("【イベントチェック】成功");
    }

    internal static void Guard(Action handOff) => Log.Guard("An element of the events could not be taken", handOff);

    protected override void Awake()
    {
        UserEventShown = false;
        Node.Attach(Events);
    }

    /// <summary>Drawers that an earlier visit has set up stay: they need no server.</summary>
    private static void Fail()
    {
        DrawerBox.UserEventSet(null, default);
        ShishiodoshiEventManager.UserEventSet(null, default);
        Log.Info("<color=yellow>【イベントチェック】失敗</color>");
    }

    private void End(Action handler)
    {
        Guard(handler);
        if (!Alive) return;
        Guard(Events.Begin);
        UserEventShown = true;
    }

    /// <summary>The drawers or else the fountain, never both.</summary>
    private void TakeFortnight(UserEventMasterJson reply)
    {
        // The timer stands while the machine sleeps.
        if (DrawerBox.NowUserEventMaster is { } kept && EventPeriod.Of(kept).End <= serverTime) DrawerBox.End();
        bool drawers = reply.userEventMasterList is { Count: > 0 };
        ShishiodoshiEventManager.UserEventSet(drawers ? null : reply.shishiodoshiEventData, serverTime);
        if (drawers)
        {
            DrawerBox.userEventExchangeDtoList = reply.userEventExchangeDtoList?.FindAll(static offer => offer is { rate: >= 0, exchange_num: > 0 }) ?? [];
            DrawerBox.UserEventSet(reply.userEventMasterList, serverTime);
            if (DrawerBox.NowUserEventMaster is { } row)
                Reminder.Initialize(EventType.Box, row.event_id, EventPeriod.Of(row).Start, EventPeriod.Of(row).End);
        }
        else if (ShishiodoshiEventManager.State is { Event: var row } fountain)
            Reminder.Initialize(EventType.Shishiodoshi, row.event_id, EventPeriod.Of(row).Start, EventPeriod.Of(row).End, fountain.Own);
    }

    private static void KeepGachaTimes(GachaEventNotifyData? times)
    {
        ServerSave.GachaEventStartTime = Text(times?.gachaEventStartTime);
        ServerSave.GachaEventOneWeekLater = Text(times?.gachaEventOneWeekLater);
        ServerSave.GachaEventTwoWeekLater = Text(times?.gachaEventTwoWeekLater);
        ServerSave.GachaEventEndThreeDaysPrior = Text(times?.gachaEventEndThreeDaysPrior);

        static string Text(DateTime? time) => time?.ToString(DateTimeConverter.StandardCultureInfo) ?? "";
    }

    private void TakeStacking(StackShogiEventDto? stacking)
    {
        if (stacking is null) return;
        var (start, end) = (DateTimeConverter.StringToDateTime(stacking.start_datetime), DateTimeConverter.StringToDateTime(stacking.end_datetime));
        if (start == default || serverTime < start || serverTime > end) return;
        StackingArrived?.Invoke(stacking, serverTime);
        Reminder.Initialize(EventType.StackShogi, stacking.event_id, start, end);
    }

    private void TakeGacha(GachaEventJson? gacha)
    {
        GachaCleared?.Invoke();
        if (gacha?.mstGachaEvents?.Find(static row => row.language == LanguageCode) is not { } row) return;
        var known = AvatarManager.AvatarMasterList.Select(static part => part.id).ToHashSet();
        if (gacha.gachaProvisionPercentDtoList?.TrueForAll(prize => known.Contains(prize.item_id)) != true) return;
        if (row.start_datetime <= serverTime && serverTime <= row.gacha_end_datetime)
        {
            GachaHeld?.Invoke(gacha, row, serverTime);
            Reminder.Initialize(EventType.GachaAvatar, row.id, row.start_datetime, row.gacha_end_datetime);
        }
        else if (row.gacha_end_datetime < serverTime && serverTime <= row.exchange_end_datetime) GachaEnded?.Invoke(gacha, row);
    }

    private void TakeDailyMissions(List<DailyMissionDto> missions)
    {
        DailyMissionsArrived?.Invoke(missions, serverTime);
        // A newcomer whose first day lies ahead has lost the beginner's missions only for as long as the clock is wrong.
        if (!PastStamp.IsImpossible(DateTimeConverter.StringToDateTime(SaveData.InstallTime), serverTime)) SaveData.BeginnerMissionActiveType = -1;
    }
}

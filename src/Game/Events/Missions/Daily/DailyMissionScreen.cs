/*
 * Shows the day's missions in a dialog that is built at the first opening and then kept, and shows
 * what has been paid for them. Payouts reported by DailyRewards gather in a list; a single routine
 * empties it into prize dialogs, started by opening the mission list or by a payout that arrives
 * once that list exists. Changes to the missions end in SetMissionNode, which refreshes the rows,
 * clears what is reached and then sets the data. OpenDue fits the screen into a chain of pop-ups:
 * it waits its turn out and then calls the next one.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Shop;
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Missions.DailyMissionManager;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Game.Events;

/// <summary>The day's missions on the title: their list, the exchange of one, and the showing of what they have paid.</summary>
public sealed class DailyMissionScreen(IChallengeButton ways) : Component
{
    /// <summary>
    /// Filled by OnPaid and emptied only by the routine in ShowRewards, so a payout is kept here
    /// until the list is first opened.
    /// </summary>
    private readonly List<DailyPayout> _unshown = [];
    private DailyMissionDialog? _list;
    private Routine? _showing;

    /// <summary>Its entry on the title may look different.</summary>
    public event Action? Changed;

    /// <summary>There is something to do or to collect.</summary>
    public static bool IsOffered => !IsAllClear() || HasReached;

    public static bool HasNotice => SaveData.DMIsNotice || HasReached;

    /// <summary>Rewards wait to be shown among the title's pop-ups.</summary>
    public bool IsDue => HasReached || DailyRewards.IsCatchingUp || _unshown.Count > 0;

    /// <summary>
    /// The pattern also fails on null, so this is false before the first routine as well as after a
    /// finished one.
    /// </summary>
    private bool IsShowing => _showing is { IsDone: false };

    /// <summary>
    /// Only the largest unit that isn't zero is told: 1 day 5 hours gives 1 with text 1183, 5 hours
    /// 20 minutes gives 5 with text 1184, and less than an hour gives the minutes, down to 0.
    /// </summary>
    public static string GetRemainingTime(TimeSpan rest) =>
        rest.Days > 0 ? Localization.GetText("1183", rest.Days) : rest.Hours > 0 ? Localization.GetText("1184", rest.Hours) : Localization.GetText("1213", rest.Minutes);

    /// <summary>The kinds of mission that could not be done any more today.</summary>
    public static string GetExculusionType()
    {
        var end = DateTimeConverter.StringToDateTime(SaveData.DMEndDateTime);
        // An end in year 1 leaves the day at the smallest DateTime; no start lies before that, so
        // stack shogi is then excluded below. Otherwise it is midnight one day before the end's
        // date, in device time: an end on the 11th gives the 10th.
        var day = end.Year == 1 ? default : ServerZone.ToDevice(end.Date.AddDays(-1));
        List<MissionType> kinds = [];
        if (DailyStamp.IsDone(LoginTimer.NowDateTime)) kinds.Add(MissionType.PlayDailyTsume);
        if (FurikomaManager.Left <= 2) kinds.Add(MissionType.Furikoma);
        if (!(StackShogiEventManager.StartDateTime < day && day < StackShogiEventManager.EndDateTime)) kinds.Add(MissionType.PlayStackShogi);
        return Numbers.Join('_', kinds.Select(static kind => (int)kind));
    }

    public void Open()
    {
        // Leaving before the dialog is built keeps _list null, so payouts go on waiting in
        // _unshown.
        if (dailyMissionDtos.Count == 0) return;
        SaveData.DMIsNotice = false;
        _list ??= Node.Add(new DailyMissionDialog(this));
        // Needs _list, so it comes after the line that builds it. The rows are brought up to date
        // before the dialog opens on them.
        SetMissionNode();
        _list.Open();
        ShowRewards();
    }

    /// <summary>Its turn among the pop-ups.</summary>
    public void OpenDue(Action next)
    {
        // The next pop-up is called in every case, also when nothing was due and the list was not
        // opened.
        Run(Steps());

        IEnumerator Steps()
        {
            // Catching up counts as due in itself, so the question whether to open is put only
            // after it has ended; by then IsDue rests on reached missions and unshown payouts.
            yield return Wait.While(static () => DailyRewards.IsCatchingUp);
            if (IsDue && _list is not { IsOpen: true }) Open();
            // Both must be over: prize dialogs can still follow one another after the list has
            // been closed.
            yield return Wait.While(() => _list is { Active: true } || IsShowing);
            next();
        }
    }

    /// <summary>
    /// Called from the open list, since it closes _list without asking for null. Kinds without a
    /// way of their own lead to a game against the CPU.
    /// </summary>
    public void Challenge(MissionType kind)
    {
        Action way = kind switch
        {
            MissionType.PlayDailyTsume => ways.ToDailyTsume,
            MissionType.ClearTsumeShogi or MissionType.ClearTsumeShogi3 or MissionType.ClearTsumeShogi5 => ways.ToPlayTsume,
            MissionType.Furikoma => ways.ToFurikoma,
            MissionType.PlayStackShogi => ways.ToStackShogi,
            MissionType.PlayOnline => ways.ToOnlineBattle,
            _ => ways.ToCPU,
        };
        _list!.Close();
        way();
    }

    public void OpenChangeDialog()
    {
        var question = new ColumnDialog(Localization.Label("mission.change"));
        question.Body.Paragraph(Localization.Label("mission.change.text"));
        question.Body.Buttons(
            new UiButton(Localization.Label("common.cancel")) { Clicked = question.Close },
            new UiButton(Localization.Label("mission.change.watch"), ButtonKind.Reward, Icon.Video) { Clicked = () => TapChangeButton(question) });
        question.OpenOnce();
    }

    internal void ResetProgress()
    {
        foreach (int slot in Slots) SaveData.SetDailyMissionProgress(slot, 0);
        SetMissionNode();
    }

    /// <summary>
    /// The rows are positions in dailyMissionDtos, not mission ids; progress is then added by the
    /// type found there.
    /// </summary>
    internal void AddProgress(int volume, params int[] rows)
    {
        foreach (int row in rows) DailyMissionManager.AddProgress(dailyMissionDtos[row].mission_type, volume);
        SetMissionNode();
    }

    /// <summary>The next visit of the title finds all three reached on the day before.</summary>
    internal static void SetAllClearYesterday()
    {
        // One entry for each mission, parted by commas: state, id, reward type and volume, joined
        // by underscores.
        SaveData.DailyMissionData = string.Join(',', dailyMissionDtos.Select(static row => Numbers.Join('_', Reached, row.mission_id, row.reward_type, row.reward_volume)));
        // Midnight at the start of the server's today, so this end has already passed.
        SaveData.DMEndDateTime = DateTimeConverter.DateTimeToString(ServerZone.Now.Date, "G");
    }

    protected override void Awake()
    {
        DailyMissionManager.Changed += OnChanged;
        DailyRewards.Paid += OnPaid;
    }

    protected override void OnDestroyed()
    {
        // These events belong to types that outlive the screen; without the removal they would
        // hold it and go on calling it.
        DailyMissionManager.Changed -= OnChanged;
        DailyRewards.Paid -= OnPaid;
    }

    private void OnChanged() => Changed?.Invoke();

    private void OnPaid(DailyPayout payout)
    {
        _unshown.Add(payout);
        // Until the list has been opened they wait for their turn among the pop-ups.
        if (_list is not null) ShowRewards();
    }

    /// <summary>
    /// Needs _list to exist; its callers either build it first or work from the open dialog.
    /// </summary>
    private void SetMissionNode()
    {
        _list!.Refresh();
        DailyRewards.ClearReachedMissions();
        SetMissionData();
    }

    private void TapChangeButton(DialogOpenClose question)
    {
        // The index is taken before the cleared rows are dropped, so it stays a position in the
        // whole list: with only row 1 cleared of three, the draw is between 0 and 2.
        int[] open = [.. _list!.Rows.Index().Where(static row => !row.Item.IsClear).Select(static row => row.Index)];
        if (open.Length == 0) return;
        // Drawn before the video starts, and the same index is used for the exchange and for the
        // row that turns over.
        int index = open[RandomProvider.GetThreadRandom().Next(open.Length)];
        AdReward.Instance.RewardStart(() =>
        {
            GameHistory.InsertVideo(GameHistory.VideoType.DailyMission);
            ChangeMission(index, GetExculusionType(), () =>
            {
                // The answer can come after the screen has gone, and the question may have been
                // closed by hand meanwhile; each is checked by itself.
                if (!Alive) return;
                if (question.Alive) question.Close();
                Run(_list.TurnOver(index, SetMissionNode));
            }, () =>
            {
                if (Alive) UiToast.Fail("mission.change.failed");
            });
        });
    }

    private void ShowRewards()
    {
        // One routine at a time keeps prize dialogs from lying over each other. A payout that
        // arrives while it runs needs no new one, as the loop looks at _unshown again.
        if (!IsShowing) _showing = Run(Steps());

        IEnumerator Steps()
        {
            while (_unshown.Count > 0)
            {
                // Seals that are still landing in the open list are seen first, before a dialog
                // covers them.
                yield return Wait.While(() => _list is { IsOpen: true, IsStamping: true });
                // Copied and cleared before the next wait, so that payouts arriving while a dialog
                // is open form a batch of their own and aren't lost.
                DailyPayout[] payouts = [.. _unshown];
                _unshown.Clear();
                // All missions of the batch share one dialog, while each all-clear prize gets its
                // own afterwards.
                yield return Seen(new PrizeDialog(Localization.Label("mission.cleared"), [.. payouts.SelectMany(static payout => payout.Missions)]));
                foreach (var prize in payouts.SelectMany(static payout => payout.AllClear))
                    yield return Seen(new PrizeDialog(Localization.Label("mission.allCleared"), [prize], new TextSource(() => Localization.GetText("1295", prize.Name))));
            }
        }

        static Wait Seen(PrizeDialog dialog)
        {
            dialog.OpenOnce();
            return Wait.While(() => dialog.Alive);
        }
    }
}

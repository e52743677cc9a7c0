/*
 * Connects the daily and the beginner missions to the title. The constructor attaches both mission
 * screens to the given node, builds a cell for each and lets arriving mission data start them.
 * Their Changed events then decide whether a cell is active and what mark it carries, while Step
 * redraws the remaining times. PopUps offers both screens to a queue of pop-ups, and Ways turns a
 * mission's button into the matching call on the title.
 */
using Shogi.Game.Art;
using Shogi.Game.Events;
using Shogi.Game.Help;
using Shogi.Game.Missions;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using TsumeNavigationType = Shogi.Game.Backend.GameHistory.TsumeNavigationType;

namespace Shogi.Game.Shell;

/// <summary>The two lists of missions on the title: their cells on the errands card, their pop-ups and where their buttons lead.</summary>
internal sealed class TitleMissions : Component
{
    private readonly DailyMissionScreen _daily;
    private readonly BeginnerMissionScreen _beginner;
    /// <summary>
    /// The whole minutes last seen, so that Step redraws only when a shown time can have changed.
    /// </summary>
    private (long Daily, long Beginner) _minutes;

    public TitleMissions(Node screen, TitleManager title, DailyTsumeManager problems)
    {
        // Each screen gets its own Ways, since the way to the mating problems passes on which list
        // the player came from.
        _daily = screen.Attach(new DailyMissionScreen(new Ways(title, problems, TsumeNavigationType.DailyMission)));
        _beginner = screen.Attach(new BeginnerMissionScreen(new Ways(title, problems, TsumeNavigationType.BeginnerMission)));
        Daily = Cell("mission.daily.entry", 152, MissionArt.MissionScroll, _daily.Open, static () => DailyMissionScreen.GetRemainingTime(DailyMissionManager.remainingTime));
        Beginner = Cell("mission.beginner.entry", 200, MissionArt.Sprout, _beginner.OpenButtonClicked, () => _beginner.RestText);
        _daily.Changed += ShowDaily;
        // The badge carries the number of missions left, and an empty text when none are, so no
        // "0" appears.
        _beginner.Changed += () => (Beginner.Active, Beginner.Badge) = (_beginner.IsOffered, BeginnerMissionManager.MissionsLeft is > 0 and var left ? $"{left}" : "");
        // Sets the daily cell once at the start; without it the cell would stay inactive until the
        // first Changed.
        ShowDaily();
        title.userEventManager.DailyMissionsArrived += DailyMissionManager.Initialize;
        title.userEventManager.BeginnerMissionsArrived += _beginner.SetBeginnerMission;
    }

    public Errand Daily { get; }
    public Errand Beginner { get; }

    /// <summary>
    /// The beginner missions stand first, so when both are due they open before the daily ones.
    /// </summary>
    public PopUp[] PopUps => [new(() => _beginner.IsDue, _beginner.OpenDue), new(() => _daily.IsDue, _daily.OpenDue)];

    protected override void Step()
    {
        // The left side is read before the assignment on the right, so one expression compares the
        // old minutes with the new and stores them. Going from 61.0 to 60.9 minutes gives 61 and
        // 60, and both cells are redrawn. Floor makes the beginner time change at zero too: -0.5
        // becomes -1, where a plain cast would give 0.
        if (_minutes == (_minutes = ((long)DailyMissionManager.remainingTime.TotalMinutes, (long)Math.Floor(_beginner.Rest.TotalMinutes)))) return;
        Daily.Invalidate();
        Beginner.Invalidate();
    }

    /// <summary>
    /// The note is a function rather than a text, so it can give a new time at each redraw. A cell
    /// starts inactive and appears only when its list is known to be offered.
    /// </summary>
    private static Errand Cell(string key, float weight, Action<SKCanvas> sign, Action clicked, Func<string> rest) => new(Localization.Label(key), canvas =>
    {
        // The using ends the transform after the sign, so it does not reach what is drawn later.
        using (canvas.At(0, 0, .6f)) sign(canvas);
    })
    { Weight = weight, Clicked = clicked, Note = rest, Active = false };

    private void ShowDaily() => (Daily.Active, Daily.Dot) = (DailyMissionScreen.IsOffered, DailyMissionScreen.HasNotice);

    private sealed class Ways(TitleManager title, DailyTsumeManager problems, TsumeNavigationType from) : IChallengeButton
    {
        public void ToOnlineBattle() => TitleManager.OnlineGameStartButton();
        public void ToDailyTsume() => problems.CalenderOpenButton();
        public void ToPlayTsume() => title.StageSelectTutorial(from);
        public void ToKomaRule() => Read(HelpManager.HelpModeType.Koma);
        public void ToBasicRule() => Read(HelpManager.HelpModeType.Rule);
        public void ToJosekiLearn() => Read(HelpManager.HelpModeType.Joseki);
        public void ToCPU() => TitleManager.PracticeNormalTaikyoku();
        public void ToFurikoma() => title.furikomaManager.TapFurikomaButton();
        public void ToStackShogi() => TitleManager.StartStackShogiButton();

        private static void Read(HelpManager.HelpModeType section) => HelpManager.Open(HelpManager.TransitionType.BeginnerMission, section);
    }
}

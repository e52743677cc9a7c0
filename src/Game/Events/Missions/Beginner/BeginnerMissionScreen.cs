/*
 * Holds what the last event fetch paid until the title's pop-ups reach it, and opens the list of
 * missions. SetBeginnerMission has the manager credit the rewards and keeps the payout; OpenDue
 * later stamps the rows and shows the reward dialogs, then passes the turn on. While that show
 * runs, hasEndOpen is false and keeps the list from being closed or left by a challenge.
 */
using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Events.BeginnerMissionManager;

namespace Shogi.Game.Events;

/// <summary>A newcomer's missions on the title: their list, and the showing of what this visit has paid.</summary>
public sealed class BeginnerMissionScreen(IChallengeButton ways) : Component
{
    private BeginnerMissionDialog? _list;
    private BeginnerPayout? _unshown;
    /// <summary>
    /// The end on the app's RealTime clock, in seconds.
    /// </summary>
    private double _endTime;
    private bool hasEndOpen = true;

    /// <summary>Its entry on the title may look different.</summary>
    public event Action? Changed;

    /// <summary>The missions run, and not all are cleared.</summary>
    public bool IsOffered { get; private set; }

    /// <summary>Rewards wait to be shown among the title's pop-ups.</summary>
    public bool IsDue => _unshown is { Missions.Count: > 0 };

    public TimeSpan Rest => TimeSpan.FromSeconds(_endTime - App.Current.Clock.RealTime);

    public string RestText => Rest < TimeSpan.Zero ? Localization.GetText("1300") : DailyMissionScreen.GetRemainingTime(Rest);

    public void SetBeginnerMission(BeginnerMissionMasterMpo master, DateTime serverTime)
    {
        _unshown = BeginnerMissionManager.SetBeginnerMission(master, serverTime);
        if (_unshown is null) return;
        // End has a value here, as a payout is only returned while the missions run. With RealTime
        // at 50 and an hour left, _endTime is 3650.
        _endTime = App.Current.Clock.RealTime + (End!.Value - serverTime).TotalSeconds;
        IsOffered = !CheckAllClear();
        Changed?.Invoke();
    }

    public void OpenButtonClicked()
    {
        if (OpenList() is not null) AddActivitiesData(Activity.Opened, 1);
    }

    /// <summary>Its turn among the pop-ups.</summary>
    public void OpenDue(Action next)
    {
        Run(Steps());

        IEnumerator Steps()
        {
            if (_unshown is { } payout && OpenList() is { } list)
            {
                (_unshown, hasEndOpen) = (null, false);
                yield return Run(ShowRewards(list, payout));
                hasEndOpen = true;
                // The player may read on in the list; the next pop-up waits until it is gone.
                yield return Wait.While(() => list.Alive);
            }
            // Runs also when nothing was shown, or the queue of pop-ups would stop here.
            next();
        }
    }

    public void Close()
    {
        if (hasEndOpen) _list?.Close();
    }

    public void Challenge(BeginnerMission mission)
    {
        AddActivitiesData(Activity.Challenged, (int)mission.Type);
        if (!hasEndOpen) return;
        // The list closes before the mission leads the player elsewhere.
        Close();
        mission.TapChallengeButton(ways);
    }

    internal static void ResetProgress()
    {
        DebugResetProgress();
        SceneChanger.SceneChangeStart(Scene.Title);
    }

    internal static void SetAllClear()
    {
        // With toTitle false no mission changes the scene by itself; the one change follows after
        // the loop.
        foreach (var mission in BeginnerMissionManager.Missions) mission.DebugForceClear(toTitle: false);
        SceneChanger.SceneChangeStart(Scene.Title);
    }

    private BeginnerMissionDialog? OpenList()
    {
        if (!IsHeldBeginnerMission(ServerZone.Now)) return null;
        // An open list is reused. Otherwise a new one is built, so that its rows read the present
        // progress.
        if (_list is not { Alive: true, IsOpen: true }) (_list = new BeginnerMissionDialog(this, Mpo!, End!.Value)).OpenOnce();
        return _list;
    }

    private IEnumerator ShowRewards(BeginnerMissionDialog list, BeginnerPayout payout)
    {
        // The seals come first, and the dialog opens only when the stamping is done.
        yield return Run(MissionRow.Stamp(payout.Missions.Select(mission => list.Rows[mission.Slot]), SoundName.Se.SE_Gacha_Promote));
        Prize[] prizes = [.. payout.Missions.Select(static mission => BeginnerRewards.PrizeOf(mission.RewardItemType, mission.RewardVolumeOrAvatarID))];
        var dialog = new BeginnerRewardDialog(Localization.Label("mission.cleared"), prizes);
        dialog.OpenOnce();
        // Without a reward for all the routine ends while the dialog is still open; with one, the
        // second dialog waits for the first to go.
        if (payout.AllClear is not { } all) yield break;
        yield return Wait.While(() => dialog.Alive);
        new BeginnerRewardDialog(Localization.Label("mission.allCleared"), [all], new TextSource(() => Localization.GetText("1295", all.Name))).OpenOnce();
    }
}

/*
 * Builds the sheet once, in its constructor, from the manager's missions, the server's reward for
 * all and the end time. The rows call back into the screen, which decides about closing and
 * challenges. Progress is read while the rows are made, so a later change needs a new dialog.
 */
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The list of a newcomer's missions as it is seen. It is made anew for every opening.</summary>
public sealed class BeginnerMissionDialog : UiDialog
{
    /// <summary>
    /// A row is 116 high, which leaves a gap of 12 in each step.
    /// </summary>
    private const float Left = 28, Top = 368, Step = 128, Foot = 128;

    public BeginnerMissionDialog(BeginnerMissionScreen screen, BeginnerMissionMasterMpo master, DateTime end)
        : base(32, (App.CanvasHeight - SheetHeight) / 2, 656, SheetHeight, Localization.Label("mission.beginner"), ResultScrim)
    {
        string until = DateTimeConverter.DateTimeToString(ServerZone.ToDevice(end), "G");
        Sheet.Add(new UiText(Left + 4, 108, Localization.Label("1259", until), 21, Tone.Soft, max: 380));
        var rest = Sheet.Add(new UiCountdown(Left + 400, 108, 196, new TextSource(() => screen.RestText), TextAlign.Right));
        // Redraws only when the whole minute changes. Passing zero takes the floor from 0 to -1,
        // so the text for the end appears too.
        rest.Attach(EachFrame.OnChange(() => Math.Floor(screen.Rest.TotalMinutes), rest.Invalidate));
        var all = BeginnerRewards.PrizeOf((ItemType)master.all_clear_item_type, master.all_clear_item_volume);
        Sheet.Add(new AllClearCard(212, all, all.Part is null ? null : Localization.Label("mission.owned")) { X = Left, Y = 138 });
        // Rows keep the order of the slots, because the screen finds a row by Rows[mission.Slot].
        Rows = [.. BeginnerMissionManager.Missions.Select(mission => Sheet.Add(new MissionRow(
            116, BeginnerRewards.PrizeOf(mission.RewardItemType, mission.RewardVolumeOrAvatarID), new TextSource(() => mission.MissionDescription),
            mission.CurrentProgress, mission.NeedClearCount, mission.ChallengeButton ? () => screen.Challenge(mission) : null)
        { X = Left, Y = Top + Step * mission.Slot, Name = $"mission{mission.Slot + 1}" }))];
        MissionRow.Lead(Rows);
        // Button and back key share screen.Close, which does nothing while rewards are being
        // shown.
        Sheet.Add(new UiButton(Left, SheetHeight - 120, MissionRow.RowWidth, 88, Localization.Label("common.close")) { Clicked = Back = screen.Close });
        Frame.Add(new MissionDebugPanel(
        [
            ("Reset", BeginnerMissionScreen.ResetProgress),
            .. BeginnerMissionManager.Missions.Select(static mission => ($"{mission.Slot + 1}", (Action)(() => mission.DebugForceClear(toTitle: true)))),
            ("All", BeginnerMissionScreen.SetAllClear),
        ]));
    }

    public IReadOnlyList<MissionRow> Rows { get; }

    /// <summary>
    /// Static, since the base call needs it before the instance exists. Five missions give 368 +
    /// 640 + 128 = 1136.
    /// </summary>
    private static float SheetHeight => Top + Step * BeginnerMissionManager.Missions.Count + Foot;
}

/*
 * Shows the day's missions, the card for clearing all and the buttons to change a mission or
 * close. The frame is built once, while Refresh rebuilds the rows and the card from the manager's
 * list and the saved progress. Challenges and changes go to the screen, and TurnOver animates a
 * row around a refresh that the caller supplies.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Missions.DailyMissionManager;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Game.Events;

/// <summary>The list of the day's missions as it is seen.</summary>
public sealed class DailyMissionDialog : UiDialog
{
    private const float Left = 28;

    private readonly DailyMissionScreen _screen;
    private readonly Node _list;
    private readonly UiButton _change;
    private Routine? _stamping;

    public DailyMissionDialog(DailyMissionScreen screen) : base(32, 186, 656, 908, Localization.Label("mission.daily"), ResultScrim)
    {
        _screen = screen;
        Sheet.Add(new UiCountdown(Left, 106, MissionRow.RowWidth, static () => remainingTime));
        _list = Sheet.Add(new Node(Left, 142, MissionRow.RowWidth, 618));
        _change = new UiButton(0, 0, 348, 92, Localization.Label("mission.change"), icon: Icon.Retry, size: 25) { Clicked = screen.OpenChangeDialog };
        var close = CloseButton(ButtonKind.Normal, size: 25, height: 92);
        Sheet.Add(new UiAcross(_change, close)).SetBox(Left, 784, MissionRow.RowWidth, 92);
        Frame.Add(new MissionDebugPanel(
            ("Reset", screen.ResetProgress), ("1", () => screen.AddProgress(1, 0)), ("2", () => screen.AddProgress(1, 1)), ("3", () => screen.AddProgress(1, 2)),
            ("All", () => screen.AddProgress(100, 0, 1, 2)), ("Y'day", DailyMissionScreen.SetAllClearYesterday)));
    }

    /// <summary>
    /// Replaced by each Refresh, so a row must not be kept across one.
    /// </summary>
    public IReadOnlyList<MissionRow> Rows { get; private set; } = [];

    /// <summary>
    /// False before the first Refresh, when there is no routine yet.
    /// </summary>
    public bool IsStamping => _stamping is { IsDone: false };

    /// <summary>Shows the missions as they are now. Those that wait for their reward get their seal before the player's eyes.</summary>
    public void Refresh()
    {
        _list.DestroyChildren();
        // The last entry is the reward for all. It gets the card below and no row.
        Rows = [.. dailyMissionDtos.SkipLast(1).Select(Row)];
        MissionRow.Lead(Rows);
        var all = dailyMissionDtos[^1];
        // Once all is clear, the change button and the card's challenge button both go.
        bool open = _change.Active = !IsAllClear();
        // Three rows end at 2 * 150 + 136 = 436. The card runs from 458 to 618, the height of the
        // list.
        _list.Add(new AllClearCard(160, DailyRewards.PrizeOf(all.reward_type, all.reward_volume), challenge: open ? () => _screen.Challenge(all.mission_type) : null)).Y = 458;
        // Saved progress is numbered from 1, the rows from 0. A clear row in any other state than
        // Reached gets no seal here.
        var reached = Rows.Where(static (row, index) => row.IsClear && SaveData.GetDailyMissionProgress(index + 1) == Reached);
        _stamping = Run(MissionRow.Stamp(reached, SoundName.Se.SE_Daily_Stamp));
    }

    /// <summary>A row turns over and shows the mission that has taken its place.</summary>
    public IEnumerator TurnOver(int index, Action refresh)
    {
        yield return Wait.RealSeconds(.2);
        // The row shrinks to nothing, so the swap of its content is not seen.
        yield return Tween.RunReal(this, .2, Ease.In, t => Rows[index].ScaleY = 1 - t);
        refresh();
        // Rows[index] is looked up anew at each step, so this unfolds the new row if the refresh
        // has rebuilt the list.
        yield return Tween.RunReal(this, .2, Ease.Out, t => Rows[index].ScaleY = t);
    }

    private static string TextOf(DailyMissionDto mission) => mission.mission_type switch
    {
        >= MissionType.PlayCPU and <= MissionType.PlayStackShogi => Localization.GetText($"{1364 + (int)mission.mission_type}", mission.mission_need),
        MissionType.PlayOnline => Localization.GetText("1434", mission.mission_need),
        _ => "Load error",
    };

    private MissionRow Row(DailyMissionDto mission, int index)
    {
        // A value below zero is no count, and the row then shows as full: -1 with a need of 3
        // gives 3 of 3.
        int value = SaveData.GetDailyMissionProgress(index + 1);
        return _list.Add(new MissionRow(
            136, DailyRewards.PrizeOf(mission.reward_type, mission.reward_volume), new TextSource(() => TextOf(mission)), value < 0 ? mission.mission_need : value,
            mission.mission_need, () => _screen.Challenge(mission.mission_type), mission.difficulty == 1)
        { Y = 150 * index, Name = $"mission{index + 1}" });
    }
}

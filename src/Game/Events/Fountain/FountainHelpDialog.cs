/*
 * Builds the rules, a scrolling list of steps with their prizes and, if the event pays one, the
 * prize for a whole lap. The constructor does it all from one FountainState, which the row
 * callback reads again for each row it makes.
 */
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>How the fountain works, and every prize of a lap.</summary>
public sealed class FountainHelpDialog : ColumnDialog
{
    private const float RowHeight = 76, MostRows = 6.5f;

    public FountainHelpDialog(FountainState state) : base(Localization.Label("961"))
    {
        Body.Paragraph(Localization.Label("fountain.rules", FountainPoints.Win, FountainPoints.Other, state.Event.max_point), 23);
        if (Connection.IsHome) Body.Paragraph(Localization.Label("event.home"), 20, Tone.Soft, gap: 8);
        // PrizeOf gives null by item type alone, so a step kept here can't turn null when the row
        // callback asks again.
        var steps = state.Steps.FindAll(step => state.PrizeOf(step) is not null);
        // Ten steps make a list 6.5 * 76 + 2 = 496 high; four make one of 306, which needs no
        // scrolling.
        var list = Body.Put(new UiList(0, 0, Body.Width, Math.Min(steps.Count, MostRows) * RowHeight + 2));
        list.Show(steps.Count, RowHeight, index => new PrizeRow(
            Localization.Label("fountain.step", steps[index].min_point), state.PrizeOf(steps[index])!,
            hard: steps[index].item_type == (int)ItemType.Avatar, received: state.Own >= steps[index].min_point));
        // A long list opens near its end, where the best prizes are.
        list.Offset = .95f * Math.Max(0, steps.Count * RowHeight - list.Height);
        if (state.LapEnd is { } prize)
        {
            Body.Put(new PrizeRow(Localization.Label("fountain.lap.prize"), prize), 0);
            Body.Paragraph(Localization.Label("977", state.Event.min_point_lap_reward), 20, Tone.Soft, gap: 12);
        }
        Body.Put(CloseButton(height: 88)).Attach<FirstFocus>();
    }
}

/*
 * Fills the statistics tab with last week's report, or with a card saying there is none;
 * WeeklyReport.TryGetLastWeeklyData decides which each time Initialize runs.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Last week's report as a tab of the statistics.</summary>
public sealed class WeeklyReportPage : StatisticsPage
{
    public override void Initialize()
    {
        // Whatever an earlier call built goes first, or the cards would pile up.
        DestroyChildren();
        if (WeeklyReport.TryGetLastWeeklyData(out var week))
        {
            // After 6 online games and 2 local ones both sections appear, the local one with
            // dashes.
            var view = Add(new UiCard(0, 10, Width, 874)).Add(new WeeklyReportView(week, hide: false));
            (view.X, view.Y) = (24, 22);
            return;
        }
        var card = Add(new UiCard(0, 10, Width, 380));
        card.Add(new Picture(Width / 2 - 40, 52, 80, 80, static (canvas, box) => Icons.Draw(canvas, Icon.Calendar, box.MidX, box.MidY, 76, Palette.Ai, 1.4f)));
        card.Add(new UiText(Width / 2, 180, Localization.Label("weekly.none"), 28, align: TextAlign.Centre, font: Font.SerifBold, max: 592));
        card.Add(new UiParagraph(48, 226, 560, new(static () => Localization.GetText("weekly.none.text", WeeklyReport.minPlayNum)), tone: Tone.Mid, align: TextAlign.Centre));
    }
}

/*
 * Shows a ranking of openings with two switches above it. The switches only ask the ranking for
 * another view or period; its Changed event then sets them, shows or hides the notice for an empty
 * list and has the card drawn again. Draw reads the lines from the ranking each time and keeps no
 * copy.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A ranking of openings under the choice of whose games it counts, and of how many days.</summary>
public sealed class OpeningCard : UiCard
{
    private const float Top = 100, Pitch = 73;

    /// <summary>
    /// Days before today, so 0 is today alone and 6 covers seven days.
    /// </summary>
    private static readonly int[] Periods = [0, 6, OpeningRanking.LongestPeriod];

    public OpeningCard(OpeningRanking ranking) : base(0, 0, StatisticsPage.PageWidth, StatisticsPage.WholeCard)
    {
        Ranking = ranking;
        var whose = Add(new UiSegmented(16, 16, 280, 72, [Localization.Label("stats.own"), Localization.Label("stats.everybody")], size: 22));
        // The ranking's current period has to be one of Periods, or IndexOf gives -1.
        var period = Add(new UiSegmented(308, 16, 332, 72, [.. Periods.Select(PeriodName)], Array.IndexOf(Periods, ranking.nowDays), 22));
        var none = Add(new UiParagraph(48, 380, 560, "", tone: Tone.Soft, align: TextAlign.Centre));
        whose.Changed = () =>
        {
            if (whose.Selected == 0) ranking.UserText();
            else ranking.AllText();
        };
        period.Changed = () => ranking.ChangeDays(Periods[period.Selected]);
        ranking.Changed += () =>
        {
            // The handler stays subscribed, so the ranking may still call it after the card is
            // gone.
            if (!Alive) return;
            // Set from what the ranking shows, not from what was pressed, so the switches also
            // agree with a change that began elsewhere. The period can be chosen for everybody's
            // games only.
            period.Active = ranking.Shown == OpeningRanking.View.Everybody;
            whose.Selected = period.Active ? 1 : 0;
            none.Active = ranking.Lines.Count == 0;
            none.Text = Localization.Label(period.Active ? "stats.none.everybody" : "stats.none");
            Invalidate();
        };
        ranking.Failed += () =>
        {
            if (Alive) UiToast.Fail("opening.failed");
        };
    }

    public OpeningRanking Ranking { get; }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        foreach (var (i, line) in Ranking.Lines.Index())
        {
            // The third line has i = 2, its top at 246 and its middle at 282.5.
            float top = Top + i * Pitch, middle = top + Pitch / 2;
            if (i > 0) canvas.Line(20, top, Width - 20, top, Palette.Line, 1.2f);
            canvas.FillCircle(44, middle, 20, i < 3 ? Palette.Ai : Palette.Sunk);
            canvas.Write((i + 1).ToString(CultureInfo.InvariantCulture), 44, middle, 21, i < 3 ? Palette.White : Palette.InkMid, TextAlign.Centre, Font.SansBold);
            canvas.Write(SenkeiData.Name(line.Id, (int)Language.NowLanguage), 80, middle - 10, 23, Palette.Ink, max: 340, fit: TextFit.OneLine);
            // Percent runs to 100 and the bar to 1, so 37.5 fills .375 of it.
            canvas.Bar(SKRect.Create(80, middle + 14, 340, 8), line.Percent / 100, Palette.Ai);
            canvas.Write(Localization.GetText("stats.times", line.Count), 540, middle, 23, Palette.Ink, TextAlign.Right, Font.SansBold, 112, fit: TextFit.OneLine);
            canvas.Write(Figures.OneDecimal(line.Percent) + "％", 632, middle, 21, Palette.InkMid, TextAlign.Right);
        }
    }

    /// <summary>
    /// The text is wrapped in a function, so it can be looked up again rather than fixed here.
    /// </summary>
    private static TextSource PeriodName(int daysBefore) => new(() => Localization.GetText(daysBefore == 0 ? "stats.today" : "stats.days", daysBefore + 1));
}

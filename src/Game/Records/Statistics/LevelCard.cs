/*
 * Draws one line for each level from rows that are fetched once, when the card is made; later
 * games show only on a new card. A row's height on the card follows from its level, not from its
 * place in the array, so the array's order doesn't matter.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The table of wins, losses and draws against each level.</summary>
public sealed class LevelCard() : UiCard(0, 0, StatisticsPage.PageWidth, StatisticsPage.WholeCard)
{
    /// <summary>
    /// Left is where the level names start; the other columns are right edges.
    /// </summary>
    private const float Pitch = 49.4f, Left = 28, Wins = 256, Losses = 360, Draws = 464, Rate = 632;

    private readonly RecordDataJson[] _rows = RecordManager.BoardWrite();

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.Write(Localization.GetText("stats.level"), Left, 26, 20, Palette.InkSoft, font: Font.SansBold);
        foreach (var (key, right) in (ReadOnlySpan<(string, float)>)[("mypage.wins", Wins), ("stats.losses", Losses), ("stats.draws", Draws), ("mypage.percent", Rate)])
            canvas.Write(Localization.GetText(key), right, 26, 20, Palette.InkSoft, TextAlign.Right, Font.SansBold);
        foreach (var row in _rows)
        {
            // Draws don't count in the rate: 6 wins, 2 losses and 5 draws give 0.750. The test for
            // wins also avoids 0 / 0. Level 2 starts at 50 + 2 * 49.4 = 148.8.
            float top = 50 + row.level * Pitch, middle = top + Pitch / 2, rate = row.win > 0 ? row.win / ((float)row.win + row.lose) : 0;
            // Draws alone make a level played: it gets full ink and an empty bar, while an
            // untouched one is pale and has no bar.
            bool played = row is not { win: 0, lose: 0, draw: 0 };
            var ink = played ? Palette.Ink : Palette.InkSoft;
            canvas.Line(20, top, Width - 20, top, Palette.Line, 1.2f);
            canvas.Write(RecordWords.LevelName(row.level), Left, middle, 24, Palette.Ink, font: Font.SansBold);
            foreach (var (count, right) in (ReadOnlySpan<(int, float)>)[(row.win, Wins), (row.lose, Losses), (row.draw, Draws)])
                canvas.Write(count.ToString(CultureInfo.InvariantCulture), right, middle, 24, ink, TextAlign.Right);
            if (played) canvas.Bar(SKRect.Create(484, middle - 4, 64, 8), rate, Palette.Ai);
            canvas.Write(rate.ToString("0.000", CultureInfo.InvariantCulture), Rate, middle, 24, ink, TextAlign.Right, Font.SansBold);
        }
    }
}

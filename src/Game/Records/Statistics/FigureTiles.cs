/*
 * Draws tiles of equal width side by side, for the totals, the averages or the online rating. The
 * factory methods turn the counters into text at once, so a row keeps the numbers it was made
 * with, while the labels are looked up at each drawing. Draw first asks whether some tile needs
 * its unit below the number, then draws each tile in its own layout at a height the row shares.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A row of tiles, each with a label and a number.</summary>
public sealed class FigureTiles : Node
{
    /// <summary>
    /// Padding is what a text leaves free in a tile's width, both sides together.
    /// </summary>
    private const float Gap = 16, Padding = 16, NumberSize = 37, UnitSize = 20;

    private readonly Tile[] _tiles;

    private FigureTiles(float height, params Tile[] tiles) : base(0, 0, StatisticsPage.PageWidth, height) => _tiles = tiles;

    protected override float KeptMargin => 20;

    /// <summary>
    /// Draws count among the games, so 3 wins in 8 games give 37.5 even if the rest were drawn.
    /// </summary>
    public static FigureTiles Overall(Figures figures, float height) => new(
        height,
        Times("stats.games", figures.Games),
        Times("mypage.wins", figures.Wins),
        new("mypage.percent", Figures.OneDecimal(Figures.Percent(figures.Wins, figures.Games)), "％"),
        Times("stats.streak", figures.BestStreak));

    /// <summary>
    /// Where the language gives the length a prefix, that tile stays on one line however narrow it
    /// is, since IsTall asks for an empty prefix.
    /// </summary>
    public static FigureTiles Averages(Figures figures, float height) => new(
        height,
        new("stats.length", Digits(figures.Moves), Localization.GetText("stats.unit.moves"), Language.Pick("", "", "第")),
        Times("stats.checks.given", figures.ChecksGiven),
        Times("stats.checks.received", figures.ChecksReceived),
        new("stats.thinking", Digits(figures.Seconds), Localization.GetText("stats.unit.seconds")));

    /// <summary>
    /// Takes no Figures, as the rating exists for online games only.
    /// </summary>
    public static FigureTiles Rating(float height) => new(
        height,
        new("stats.rating.now", Digits(SaveData.OnlineRate)),
        new("stats.rating.best", Digits(SaveData.OnlineBestRate)),
        new("stats.rating.next", Digits(Figures.ToNextRank)));

    protected override void Draw(SKCanvas canvas)
    {
        // n tiles have n - 1 gaps between them, so one gap is added before dividing and taken off
        // each share. Four tiles in a width of 656 get 672 / 4 - 16 = 152 each.
        float width = (Width + Gap) / _tiles.Length - Gap;
        // One word below its number raises the whole row.
        float raised = Array.Exists(_tiles, tile => tile.IsTall(width)) ? 9 : 0;
        for (int i = 0; i < _tiles.Length; i++) Draw(canvas, _tiles[i], SKRect.Create(i * (width + Gap), 0, width, Height), raised);
    }

    private static void Draw(SKCanvas canvas, Tile tile, SKRect box, float raised)
    {
        canvas.Card(box, 14);
        // In a box 100 high the label is at 27 and the number at 67; raised by 9 they move to 22.5
        // and 58, which leaves room for a unit at 86.
        float labelAt = box.MidY - .23f * box.Height - raised / 2, numberAt = box.MidY + .17f * box.Height - raised;
        canvas.Write(Localization.GetText(tile.Label), box.MidX, labelAt, 20, Palette.InkSoft, TextAlign.Centre, max: box.Width - Padding);
        if (tile.IsTall(box.Width))
        {
            canvas.Write(tile.Number, box.MidX, numberAt, NumberSize, Palette.Ink, TextAlign.Centre, Font.SerifBold, box.Width - Padding, fit: TextFit.OneLine);
            canvas.Write(tile.Unit, box.MidX, numberAt + 28, 18, Palette.InkMid, TextAlign.Centre);
            return;
        }
        // Prefix, number and unit are centred as one line, so each is placed from the line's left
        // end.
        float x = box.MidX - tile.LineWidth / 2, before = Beside(tile.Prefix);
        canvas.Write(tile.Prefix, x, numberAt + 4, UnitSize, Palette.InkMid);
        canvas.Write(tile.Number, x + before, numberAt, NumberSize, Palette.Ink, font: Font.SerifBold);
        // Beside counts the space of 4 before the unit too, which is added back here to get past
        // it.
        canvas.Write(tile.Unit, x + tile.LineWidth - Beside(tile.Unit) + 4, numberAt + 4, UnitSize, Palette.InkMid);
    }

    /// <summary>
    /// An empty word takes no space, not even the 4 that part a word from the number.
    /// </summary>
    private static float Beside(string word) => word.Length == 0 ? 0 : Fonts.Width(word, UnitSize) + 4;

    private static Tile Times(string label, int count) => new(label, Digits(count), Localization.GetText("stats.unit.times"));

    private static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);

    private sealed record Tile(string Label, string Number, string Unit = "", string Prefix = "")
    {
        /// <summary>
        /// The sizes and the font must match those in Draw, or the line would be off centre and
        /// IsTall would judge wrongly.
        /// </summary>
        public float LineWidth => Beside(Prefix) + Fonts.Width(Number, NumberSize, Font.SerifBold) + Beside(Unit);

        /// <summary>A sign stands beside its number, a word below it; so does what would squeeze a long number.</summary>
        public bool IsTall(float width) => Prefix.Length == 0 && (Unit.Length > 1 || LineWidth > width - Padding);
    }
}

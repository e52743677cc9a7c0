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
    private const float Gap = 16, NumberSize = 37, UnitSize = 20;

    private readonly Tile[] _tiles;

    private FigureTiles(float height, params Tile[] tiles) : base(0, 0, StatisticsPage.PageWidth, height) => _tiles = tiles;

    protected override float KeptMargin => 20;

    public static FigureTiles Overall(Figures figures, float height) => new(
        height,
        Times("stats.games", figures.Games),
        Times("mypage.wins", figures.Wins),
        new("mypage.percent", Figures.OneDecimal(Figures.Percent(figures.Wins, figures.Games)), "％"),
        Times("stats.streak", figures.BestStreak));

    public static FigureTiles Averages(Figures figures, float height) => new(
        height,
        new("stats.length", Digits(figures.Moves), Localization.GetText("stats.unit.moves"), Language.Pick("", "", "第")),
        Times("stats.checks.given", figures.ChecksGiven),
        Times("stats.checks.received", figures.ChecksReceived),
        new("stats.thinking", Digits(figures.Seconds), Localization.GetText("stats.unit.seconds")));

    public static FigureTiles Rating(float height) => new(
        height,
        new("stats.rating.now", Digits(SaveData.OnlineRate)),
        new("stats.rating.best", Digits(SaveData.OnlineBestRate)),
        new("stats.rating.next", Digits(Figures.ToNextRank)));

    protected override void Draw(SKCanvas canvas)
    {
        float width = (Width + Gap) / _tiles.Length - Gap;
        for (int i = 0; i < _tiles.Length; i++) Draw(canvas, _tiles[i], SKRect.Create(i * (width + Gap), 0, width, Height));
    }

    private static void Draw(SKCanvas canvas, Tile tile, SKRect box)
    {
        canvas.Card(box, 14);
        float room = box.Width - 16, before = Beside(tile.Prefix), after = Beside(tile.Unit), digits = Fonts.Width(tile.Number, NumberSize, Font.SerifBold);
        float labelAt = box.MidY - .23f * box.Height, numberAt = box.MidY + .17f * box.Height;
        canvas.Write(Localization.GetText(tile.Label), box.MidX, labelAt, 20, Palette.InkSoft, TextAlign.Centre, max: room);
        // A long unit goes below its number instead of squeezing it.
        if (before + digits + after > room && before == 0)
        {
            canvas.Write(tile.Number, box.MidX, numberAt - 10, NumberSize - 4, Palette.Ink, TextAlign.Centre, Font.SerifBold, room, fit: TextFit.OneLine);
            canvas.Write(tile.Unit, box.MidX, numberAt + 19, 18, Palette.InkMid, TextAlign.Centre);
            return;
        }
        float x = box.MidX - (before + digits + after) / 2;
        canvas.Write(tile.Prefix, x, numberAt + 4, UnitSize, Palette.InkMid);
        canvas.Write(tile.Number, x + before, numberAt, NumberSize, Palette.Ink, font: Font.SerifBold);
        canvas.Write(tile.Unit, x + before + digits + 4, numberAt + 4, UnitSize, Palette.InkMid);

        static float Beside(string word) => word.Length == 0 ? 0 : Fonts.Width(word, UnitSize) + 4;
    }

    private static Tile Times(string label, int count) => new(label, Digits(count), Localization.GetText("stats.unit.times"));

    private static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);

    private sealed record Tile(string Label, string Number, string Unit = "", string Prefix = "");
}

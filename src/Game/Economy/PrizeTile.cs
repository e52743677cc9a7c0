/*
 * Draws one prize on a rounded tile, and lays out a list of prizes as tiles in a node sized to
 * hold them. A received prize is drawn as usual, then covered with a tint and a check mark.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>A prize on its golden tile, at any size.</summary>
public sealed class PrizeTile(float x, float y, float width, float height, Prize prize) : Node(x, y, width, height), IPaper
{
    private const float PerRow = 5, Gap = 12, GridWidth = 104, GridHeight = 112;

    public bool Received { get; set => Change(ref field, value); }

    /// <summary>Off where the amount is written beside the tile.</summary>
    public bool ShowsAmount { get; init; } = true;

    protected override string Shows => prize.Caption;

    /// <summary>Tiles in centred rows of five, 568 wide.</summary>
    public static Node Grid(IReadOnlyList<Prize> prizes, Func<int, bool>? received = null)
    {
        // PerRow is a float, so the division keeps its fraction and a part-filled row counts: 7
        // prizes make 2 rows, 2 * 124 - 12 = 236 high.
        var grid = new Node(0, 0, PerRow * (GridWidth + Gap) - Gap, MathF.Ceiling(prizes.Count / PerRow) * (GridHeight + Gap) - Gap);
        foreach (var (index, one) in prizes.Index())
        {
            // A short row moves right by half its empty places. Of 7 prizes, index 5 opens a row
            // of 2 and gets place 0 + (5 - 2) / 2 = 1.5, which is x 174.
            float row = MathF.Floor(index / PerRow), place = index % PerRow + (PerRow - Math.Min(PerRow, prizes.Count - row * PerRow)) / 2;
            grid.Add(new PrizeTile(place * (GridWidth + Gap), row * (GridHeight + Gap), GridWidth, GridHeight, one) { Received = received?.Invoke(index) == true });
        }
        return grid;
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 12, Palette.GoldTint);
        if (prize.IsPart || !ShowsAmount) prize.Draw(canvas, Width / 2, Height / 2, Math.Min(Width, Height) * .62f);
        else
        {
            prize.Draw(canvas, Width / 2, Height / 2 - 10, Height * .48f);
            canvas.Write(prize.Times, Width / 2, Height - 17, 20, Palette.Ink, TextAlign.Centre, Font.SansBold);
        }
        if (!Received) return;
        canvas.FillRound(Box, 12, Palette.Sunk.Fade(.62));
        canvas.RoundCheck(Width - 18, 18);
    }
}

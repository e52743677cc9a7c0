/*
 * Lays out a hand as a row in which a kind's place depends on how many of the kinds before it are
 * held. Slot works out the rectangle afresh from the counts, and hit testing, frames and drawing
 * go through it, so they agree as pieces come and go.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>The pieces held, upright and close together from the right; the paper under them is a <see cref="HandStrip"/>.</summary>
internal sealed class StripHand(PanelNode[] slots, SKRect area) : HandView(slots)
{
    private const float Cell = 47, Step = 48, Digit = 13, Margin = 8;

    /// <summary>What all the pieces of a hand take.</summary>
    public static float WidthOf(PanelNode[] slots) => Margin + slots.Sum(static slot => WidthOf(slot.Count));

    public override SKRect Slot(int kind)
    {
        float right = area.Right - Margin;
        for (int before = PieceCode.Pawn; before < kind; before++) right -= WidthOf(Slots[before].Count);
        // A kind with no pieces takes no width but still gets a rectangle one Step wide, which
        // overlaps its neighbour's; that is why KindAt checks HasPiece first. With area.Right at
        // 676 and three pawns, the pawns lie from 603 to 668 and the next kind begins at 603.
        return new SKRect(right - Math.Max(Step, WidthOf(Slots[kind].Count)), area.Top, right, area.Bottom);
    }

    public override int KindAt(SKPoint point) => Enumerable.Range(PieceCode.Pawn, 7).FirstOrDefault(kind => Slots[kind].HasPiece && Slot(kind).Contains(point));

    public override void DrawFrame(SKCanvas canvas, int kind, SKColor colour)
    {
        var frame = SKRect.Inflate(Slot(kind), 0, -2);
        canvas.FillRound(frame, 8, colour.Fade(.18));
        canvas.StrokeRound(frame, 8, colour, 3);
    }

    public override void DrawSlot(SKCanvas canvas, int kind, int count, float lift, double light)
    {
        if (count <= 0) return;
        var slot = Slot(kind);
        PieceArt.Draw(canvas, Style, kind, slot.Left + Step / 2, slot.MidY - 1, Cell, lift, light: light);
        if (count > 1) canvas.Write(count.ToString(CultureInfo.InvariantCulture), slot.Left + Step, slot.MidY + 2, 21, Palette.Ink, font: Font.SansBold);
    }

    /// <summary>
    /// One piece takes 48, two to nine take 65 for a digit beside them, and ten or more take 78 for
    /// two digits.
    /// </summary>
    private static float WidthOf(int count) => count switch { <= 0 => 0, 1 => Step, < 10 => Step + Digit + 4, _ => Step + 2 * Digit + 4 };
}

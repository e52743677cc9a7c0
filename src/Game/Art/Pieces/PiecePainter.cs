/*
 * Draws a shogi piece in two stages on a canvas whose origin is the middle of the piece. PaintWood
 * lays shadow, side, lit face, grain and rim lines over each other from one shared outline, then
 * PieceFace writes on top. The canvas is turned only between the stages, and its state is put back
 * at the end.
 */
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Pieces;

/// <summary>Carves a piece out of boxwood and writes its name on it.</summary>
internal static class PiecePainter
{
    private static readonly SKColor Ink = Rgb(0x1C140D), PromotedInk = Rgb(0xA91F12);

    /// <summary>Draws round (0,0). All fixed lengths are 74ths of a cell, the width on the game's own board.</summary>
    public static void Paint(SKCanvas canvas, PieceStyle style, int piece, float cellWidth, float lift, bool problem)
    {
        float unit = cellWidth / 74;
        bool turned = PieceCode.IsSecond(piece);
        var shape = PieceShape.Of(piece);
        canvas.Save();
        // PaintWood adds the lift to the shadow's drop again, so the shadow stays where it was.
        // With a lift of 10 the wood rises 10 units and the shadow lies 14.2 below it, still 4.2
        // below the resting place.
        canvas.Translate(0, -lift * unit);
        PaintWood(canvas, shape, piece, cellWidth, lift, turned);
        // The wood is already painted from a turned outline; turning the canvas before it would
        // turn light and shadow too.
        if (turned) canvas.RotateDegrees(180);
        PieceFace.Paint(canvas, style, piece, shape.Width * cellWidth, shape.Height * cellWidth, unit,
            PieceCode.IsPromoted(piece) ? PromotedInk : Ink, problem);
        canvas.Restore();
    }

    public static void PaintWood(SKCanvas canvas, PieceShape shape, int piece, float cellWidth, float lift, bool turned)
    {
        float unit = cellWidth / 74, w = shape.Width * cellWidth, h = shape.Height * cellWidth;
        using var outline = shape.Outline(cellWidth, turned);
        using var rounding = PieceShape.Rounding(cellWidth);

        using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, (2.4f + lift * 0.4f) * unit))
            Layer(Draw.Fill(Rgb(0x2E1C08, 0.42)), 1.2f, 4.2f + lift, blur: blur);
        Layer(Draw.Fill(Rgb(0xA87A40)), 0, 3);
        // Light always falls from the top left, whichever way a piece points.
        using (var face = Draw.Gradient(-w * 0.4f, -h * 0.5f, w * 0.4f, h * 0.5f, Rgb(0xFCEFD0), Rgb(0xF3DAA6), Rgb(0xE9C88C)))
            Layer(Draw.Fill(White), 0, 0, shader: face);
        PaintGrain(canvas, outline, piece, w, h, unit);
        canvas.Save();
        // Shrinking about the middle puts this pale line just inside the rim.
        canvas.Scale(0.955f);
        Layer(Draw.Stroke(Rgb(0xFFF9E8, 0.8), 1.3f * unit), 0, 0);
        canvas.Restore();
        Layer(Draw.Stroke(Rgb(0x8A6230, 0.85), 1.1f * unit), 0, 0);

        void Layer(SKPaint paint, float dx, float dy, SKMaskFilter? blur = null, SKShader? shader = null)
        {
            // Each call hands its paint over to be disposed here, while rounding, blur and shader
            // stay with the caller.
            using (paint)
            {
                paint.PathEffect = rounding;
                paint.MaskFilter = blur;
                paint.Shader = shader;
                canvas.Save();
                canvas.Translate(dx * unit, dy * unit);
                canvas.DrawPath(outline, paint);
                canvas.Restore();
            }
        }
    }

    private static void PaintGrain(SKCanvas canvas, SKPath outline, int piece, float w, float h, float unit)
    {
        // No two kinds are cut from the same place of the tree, but each is always the same piece of wood.
        var random = new Random("PLNSGBRK"[PieceCode.Kind(piece) - 1] * 7 + (PieceCode.IsSecond(piece) ? 3 : 0));
        canvas.Save();
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        using var line = Draw.Stroke(Rgb(0xB98A4C, 0.16), 1.1f * unit);
        for (int i = 0; i < 6; i++)
        {
            // Each line keeps to its own sixth of the width: the first falls between 0.05 and
            // 0.133 of the width from the left edge.
            float x = -w * 0.5f + w * (i + 0.3f + (float)random.NextDouble() * 0.5f) / 6;
            using var path = new SKPathBuilder();
            path.MoveTo(x, -h * 0.5f);
            path.QuadTo(x + 3 * unit, 0, x - unit, h * 0.5f);
            using var grain = path.Detach();
            canvas.DrawPath(grain, line);
        }
        canvas.Restore();
    }
}

/*
 * Fills a rectangle with a repeated cloth pattern in one colour. Print picks the mark, Rows calls
 * it at each place of a staggered grid, and Around turns a mark into spokes or petals. Nothing
 * here clips: marks run past the edges of the area, so a caller that wants a clean border sets a
 * clip first.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>The printed patterns of cloth.</summary>
internal static class PatternArt
{
    public static void Print(SKCanvas canvas, ClothPattern pattern, SKRect area, SKColor colour)
    {
        if (pattern == ClothPattern.Plain) return;
        using var pen = Draw.Stroke(colour, 1.8f);
        using var ink = Draw.Fill(colour);
        switch (pattern)
        {
            case ClothPattern.Stripes:
                for (float x = area.Left; x < area.Right; x += 11) canvas.DrawLine(x, area.Top, x, area.Bottom, pen);
                break;
            case ClothPattern.Waves:
                Rows(area, 20, 10, (x, y) =>
                {
                    // Radii 3.2, 6.4 and 9.6 make the widest arch 19.2 wide and 9.6 high, which
                    // just fits the grid of 20 by 10.
                    for (int ring = 1; ring <= 3; ring++)
                    {
                        float r = 3.2f * ring;
                        canvas.DrawArc(new SKRect(x - r, y - r, x + r, y + r), 180, 180, false, pen);
                    }
                });
                break;
            case ClothPattern.Dots:
                Rows(area, 14, 9, (x, y) => canvas.DrawCircle(x, y, 2.1f, ink));
                break;
            case ClothPattern.Checks:
                // A step of twice the square's side and a shift of one side give a chessboard.
                Rows(area, 26, 13, (x, y) => canvas.DrawRect(x, y, 13, 13, ink));
                break;
            case ClothPattern.HempStar:
                Rows(area, 24, 20, (x, y) => Around(6, 0, (cos, sin) => canvas.DrawLine(x, y, x + (cos * 10), y + (sin * 10), pen)));
                break;
            case ClothPattern.Blossoms:
                Rows(area, 28, 20, (x, y) => Around(5, -MathF.PI / 2, (cos, sin) => canvas.DrawCircle(x + 8 + (cos * 4.6f), y + 8 + (sin * 4.6f), 3.3f, ink)));
                break;
            case ClothPattern.Zigzag:
                for (float y = area.Top; y < area.Bottom; y += 13)
                    for (float x = area.Left; x < area.Right; x += 16)
                    {
                        canvas.DrawLine(x, y, x + 8, y - 6, pen);
                        canvas.DrawLine(x + 8, y - 6, x + 16, y, pen);
                    }
                break;
        }
    }

    /// <summary>Every second row is shifted by half a step.</summary>
    private static void Rows(SKRect area, float stepX, float stepY, Action<float, float> draw)
    {
        // With steps of 14 and 9, even rows start at the left edge and odd ones 7 before it. Both
        // loops run up to one step past the far edge, so marks that reach up or left still fill
        // the border.
        int row = 0;
        for (float y = area.Top; y < area.Bottom + stepY; y += stepY, row++)
            for (float x = area.Left - (row % 2 * stepX / 2); x < area.Right + stepX; x += stepX)
                draw(x, y);
    }

    private static void Around(int count, float start, Action<float, float> draw)
    {
        for (int i = 0; i < count; i++)
        {
            float angle = start + (i * 2 * MathF.PI / count);
            draw(MathF.Cos(angle), MathF.Sin(angle));
        }
    }
}

/*
 * Draws three coins as extension methods of the canvas, each centred on the given point. Nearly
 * all measures are fractions of the size, so a coin keeps its proportions at any scale. Koban and
 * Copper work in the caller's coordinates, while Sakin moves and scales the canvas for each grain.
 * Paints and shaders live only for one call.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The three kinds of money, drawn around a point.</summary>
public static class Coins
{
    /// <summary>
    /// Six corners within -1 to 1 around the origin; Sakin scales them by the radius of each grain.
    /// </summary>
    private const string Grain = "M-1 .1 L-.5 -.85 L.45 -.9 L1 -.05 L.6 .8 L-.55 .85Z";

    private static readonly SKColor Outline = Palette.Rgb(0x7A5513);

    /// <summary>小判: an upright oval of gold.</summary>
    public static void Koban(this SKCanvas canvas, float x, float y, float size)
    {
        // Size 100 gives a box 68 wide and 100 high. The corner radius of 34 across is half the
        // width, so the top has no flat part.
        var box = SKRect.Create(x - size * .34f, y - size / 2, size * .68f, size);
        using var shader = Art.Draw.Gradient(box.Left, box.Top, box.Right, box.Bottom, Palette.Rgb(0xF4D683), Palette.Rgb(0xC8922C));
        using var gold = Art.Draw.Fill(Palette.White);
        using var line = Art.Draw.Stroke(Outline, size * .055f);
        gold.Shader = shader;
        canvas.DrawRoundRect(box, size * .34f, size * .42f, gold);
        canvas.DrawRoundRect(box, size * .34f, size * .42f, line);
        // Three short strokes, for size 100 at 20 above the centre, on it and 20 below.
        for (int i = -1; i <= 1; i++) canvas.DrawLine(x - size * .15f, y + i * size * .2f, x + size * .15f, y + i * size * .2f, line);
    }

    /// <summary>砂金: three grains.</summary>
    public static void Sakin(this SKCanvas canvas, float x, float y, float size)
    {
        // Spans the grain's own units, so one shader serves all three grains and shrinks with
        // them.
        using var shader = Art.Draw.Gradient(-1, -1, 1, 1, Palette.Rgb(0xF8E09A), Palette.Rgb(0xBE8726));
        using var gold = Art.Draw.Fill(Palette.White);
        gold.Shader = shader;
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(-.24f, .16f, .25f), (.25f, .18f, .22f), (.02f, -.2f, .24f)])
        {
            canvas.Save();
            canvas.Translate(x + dx * size, y + dy * size);
            canvas.Scale(radius * size);
            canvas.DrawPath(Art.Draw.Svg(Grain), gold);
            // The canvas scale also widens lines, so dividing by the radius cancels it: size 100
            // and radius .25 scale by 25, and .22 becomes 5.5, the same for each grain.
            canvas.StrokePath(Art.Draw.Svg(Grain), Outline, .055f / radius);
            canvas.Restore();
        }
    }

    /// <summary>A copper coin with its square hole.</summary>
    public static void Copper(this SKCanvas canvas, float x, float y, float size)
    {
        float radius = size / 2;
        using var shader = Art.Draw.Gradient(x - radius, y - radius, x + radius, y + radius, Palette.Rgb(0xE0A272), Palette.Rgb(0xA4592B));
        using var copper = Art.Draw.Fill(Palette.White);
        copper.Shader = shader;
        var dark = Palette.Rgb(0x6B3314);
        canvas.DrawCircle(x, y, radius, copper);
        // Drawn slightly inside the rim so that the line stays within the coin: for size 100 it
        // reaches 47 + 2.75 = 49.75 of 50.
        canvas.StrokeCircle(x, y, radius - size * .03f, dark, size * .055f);
        canvas.StrokeCircle(x, y, radius * .76f, dark, size * .035f);
        var hole = SKRect.Create(x - size * .13f, y - size * .13f, size * .26f, size * .26f);
        // The hole is painted in a light colour, not cut out, so the ground behind doesn't show
        // through.
        canvas.FillRound(hole, size * .03f, Palette.Rgb(0xFFF8E8));
        canvas.StrokeRound(hole, size * .03f, dark, size * .045f);
    }
}

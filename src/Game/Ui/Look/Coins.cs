/*
 * Draws four small pictures as canvas extensions, each centred on x, y and sized by one number.
 * Koban and Copper work out their shapes directly in the caller's coordinates, while Sakin and
 * Ticket move and scale the canvas, draw fixed paths and restore it. Paints and gradients are made
 * and disposed within each call, so the methods share only constant paths and the outline colour.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Money and tickets, drawn around a point.</summary>
public static class Coins
{
    /// <summary>
    /// Spans about -1 to 1 around the origin, so the canvas scale acts as the grain's radius.
    /// </summary>
    private const string Grain = "M-1 .1 L-.5 -.85 L.45 -.9 L1 -.05 L.6 .8 L-.55 .85Z";
    /// <summary>
    /// 104 by 66 around the origin; the two arcs of radius 9 bend inwards and notch the short
    /// sides.
    /// </summary>
    private const string Slip = "M-52-33H52V-9a9 9 0 0 0 0 18V33H-52V9a9 9 0 0 0 0-18Z";

    private static readonly SKColor Outline = Palette.Rgb(0x7A5513);

    /// <summary>小判: an upright oval of gold.</summary>
    public static void Koban(this SKCanvas canvas, float x, float y, float size)
    {
        var box = SKRect.Create(x - size * .34f, y - size / 2, size * .68f, size);
        using var shader = Art.Draw.Gradient(box.Left, box.Top, box.Right, box.Bottom, Palette.Rgb(0xF4D683), Palette.Rgb(0xC8922C));
        using var gold = Art.Draw.Fill(Palette.White);
        using var line = Art.Draw.Stroke(Outline, size * .055f);
        gold.Shader = shader;
        // The horizontal radius is half the width, so top and bottom are fully round; the vertical
        // one stops short of half the height and leaves a short straight side.
        canvas.DrawRoundRect(box, size * .34f, size * .42f, gold);
        canvas.DrawRoundRect(box, size * .34f, size * .42f, line);
        for (int i = -1; i <= 1; i++) canvas.DrawLine(x - size * .15f, y + i * size * .2f, x + size * .15f, y + i * size * .2f, line);
    }

    /// <summary>砂金: three grains.</summary>
    public static void Sakin(this SKCanvas canvas, float x, float y, float size)
    {
        // Runs from -1 to 1 because it is scaled along with the grain, which gives each grain the
        // full run from light to dark.
        using var shader = Art.Draw.Gradient(-1, -1, 1, 1, Palette.Rgb(0xF8E09A), Palette.Rgb(0xBE8726));
        using var gold = Art.Draw.Fill(Palette.White);
        gold.Shader = shader;
        foreach (var (dx, dy, radius) in ((float, float, float)[])[(-.24f, .16f, .25f), (.25f, .18f, .22f), (.02f, -.2f, .24f)])
        {
            canvas.Save();
            canvas.Translate(x + dx * size, y + dy * size);
            canvas.Scale(radius * size);
            canvas.DrawPath(Art.Draw.Svg(Grain), gold);
            // Dividing by the radius cancels the scale: at size 100 each outline is 5.5 wide,
            // whichever grain it surrounds.
            canvas.StrokePath(Art.Draw.Svg(Grain), Outline, .055f / radius);
            canvas.Restore();
        }
    }

    /// <summary>The pink one with a kimono is for avatars, the green one with a piece for the gacha.</summary>
    public static void Ticket(this SKCanvas canvas, float x, float y, float size, bool gacha = false)
    {
        var (paper, dark) = gacha ? (Palette.Rgb(0x4F8560), Palette.Rgb(0x24402D)) : (Palette.Rgb(0xD98A9A), Palette.Rgb(0x7E3446));
        void Fill(string path, SKColor colour) => canvas.FillPath(Art.Draw.Svg(path), colour);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(-10);
        // The paths are drawn for size 100. Scaling after the move and the turn keeps the ticket
        // centred on x, y.
        canvas.Scale(size / 100);
        Fill(Slip, paper);
        canvas.StrokePath(Art.Draw.Svg(Slip), dark, 5);
        for (int i = 0; i < 4; i++) canvas.FillCircle(27, -19.5f + i * 13, 2.6f, dark);
        if (gacha)
        {
            Fill("M-10-23L6.600-15.600L11 23H-31L-26.600-15.600Z", Palette.Rgb(0xF4D683));
            Fill("M-10-10Q-8 1 3 3Q-8 5-10 16Q-12 5-23 3Q-12 1-10-10Z", dark);
        }
        else
        {
            Fill("M-17-21H-3L19-14V5H4V22H-24V5H-39V-14Z", Palette.Rgb(0xFFF8E8));
            canvas.StrokePath(Art.Draw.Svg("M-17-20L-10-7L-3-20"), dark, 3);
            Fill("M-24 1H4V9H-24Z", dark);
        }
        canvas.Restore();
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
        // Drawn slightly inside the edge, so that half the line's width still ends within the
        // coin's radius.
        canvas.StrokeCircle(x, y, radius - size * .03f, dark, size * .055f);
        canvas.StrokeCircle(x, y, radius * .76f, dark, size * .035f);
        var hole = SKRect.Create(x - size * .13f, y - size * .13f, size * .26f, size * .26f);
        // The hole is painted in a light colour, not cut out, so the ground doesn't show through
        // it.
        canvas.FillRound(hole, size * .03f, Palette.Rgb(0xFFF8E8));
        canvas.StrokeRound(hole, size * .03f, dark, size * .045f);
    }
}

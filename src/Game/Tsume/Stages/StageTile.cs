/*
 * Draws the piece-shaped tile from paths, around the origin so that callers place it by moving the
 * canvas. Draw does the whole tile in one go; DrawBlank and WriteNumber are also open on their
 * own, so that the stage page can keep the blank as a picture and write just the number each time.
 * SizeOf rules the proportions of both, so they must be given the same look.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The piece-shaped tile with a number on it, for stages and for the moves of a problem.</summary>
internal static class StageTile
{
    public static readonly SKColor Blank = Palette.Rgb(0xFBF7EE), WoodEdge = Palette.Rgb(0xA87A40), PaleLine = Palette.Rgb(0xC9BCA3);

    /// <summary>
    /// The move and scale are undone by Restore, so the caller's canvas comes back as it was.
    /// </summary>
    public static void Draw(SKCanvas canvas, float x, float y, int number, StageLook look, float scale = 1, bool light = false, bool onDark = false)
    {
        canvas.Save();
        canvas.Translate(x, y - 1);
        canvas.Scale(scale);
        DrawBlank(canvas, look, light, onDark);
        WriteNumber(canvas, number, look);
        canvas.Restore();
    }

    /// <summary>The tile without its number, around the origin.</summary>
    public static void DrawBlank(SKCanvas canvas, StageLook look, bool light, bool onDark)
    {
        var (width, height) = SizeOf(look);
        // The sign sits in the upper part and the number in the lower: for a height of 64, at
        // -14.08 and 12.8.
        float sign = -.22f * height;
        using var outline = Outline(width, height);
        switch (look)
        {
            case StageLook.Cleared:
                // The edge goes first; the face then covers all of it but a rim at the bottom.
                Edge(canvas, outline, WoodEdge);
                // The shader takes the place of the fill colour, of which only the opacity still
                // counts, so white serves here.
                using (var shader = Art.Draw.Gradient(-width / 2, -height / 2, width / 2, height / 2, Palette.Rgb(0xFBEBC6), Palette.Rgb(0xE9C486)))
                    Face(canvas, outline, Palette.White, WoodEdge, shader: shader);
                Icons.Draw(canvas, Icon.Star, 0, sign, 17, Palette.Rgb(0xE0B040), 1, filled: true);
                Icons.Draw(canvas, Icon.Star, 0, sign, 17, Palette.Rgb(0x8A6420), 1.8f);
                break;
            case StageLook.Next:
                // For 64 by 68 the shadow's box runs from y -17 to 34, level with the foot of the
                // tile.
                canvas.ShadowRound(SKRect.Create(-width / 2 + 3, -height / 4, width - 6, height * .75f), 5, 5, 3.5f, .35);
                Edge(canvas, outline, Palette.AiDeep);
                Face(canvas, outline, Palette.Ai, onDark ? Palette.GoldOnDark : Palette.AiDeep, onDark ? 3.5f : 1.2f);
                Icons.Draw(canvas, Icon.Play, 0, sign, 17, Palette.White, 1, filled: true);
                break;
            case StageLook.Plain:
                Face(canvas, outline, Blank, Palette.Border);
                break;
            default:
                Face(canvas, outline, Palette.Rgb(0xF1E8D8), PaleLine);
                Icons.Draw(canvas, Icon.Lock, 0, sign, 17, Palette.Rgb(0x857863));
                break;
        }
        // Laid over the sign as well, but under the number, which is written later. The Next tile
        // gets the weaker veil.
        if (light) canvas.FillPath(outline, Palette.White.Fade(look == StageLook.Next ? .12 : .3));
    }

    public static void WriteNumber(SKCanvas canvas, int number, StageLook look)
    {
        var ink = look switch { StageLook.Cleared => Palette.Ink, StageLook.Next => Palette.White, _ => Palette.InkSoft };
        // Five digits need the whole width.
        canvas.Write(number.ToString(CultureInfo.InvariantCulture), 0, .2f * SizeOf(look).Height, number < 10000 ? 20 : 17, ink, TextAlign.Centre, Font.SansBold);
    }

    /// <summary>The outline around the origin; a negative height turns it over.</summary>
    public static SKPath Outline(float width, float height)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, -.5f * height);
        builder.LineTo(.385f * width, -.33f * height);
        builder.LineTo(.5f * width, .5f * height);
        builder.LineTo(-.5f * width, .5f * height);
        builder.LineTo(-.385f * width, -.33f * height);
        builder.Close();
        using var sharp = builder.Detach();
        using var corners = SKPathEffect.CreateCorner(5);
        using var rounding = new SKPaint { PathEffect = corners };
        return rounding.GetFillPath(sharp);
    }

    public static void Face(SKCanvas canvas, SKPath outline, SKColor fill, SKColor line, float lineWidth = 1.2f, SKShader? shader = null)
    {
        using var paint = Art.Draw.Fill(fill);
        paint.Shader = shader;
        canvas.DrawPath(outline, paint);
        canvas.StrokePath(outline, line, lineWidth);
    }

    /// <summary>
    /// The next stage's tile is 4 larger each way, which also moves its sign and number.
    /// </summary>
    private static (float Width, float Height) SizeOf(StageLook look) => look == StageLook.Next ? (64, 68) : (60, 64);

    /// <summary>
    /// Draws the outline 3.5 lower and moves the canvas back by the same amount, so the face that
    /// follows lands in its place.
    /// </summary>
    private static void Edge(SKCanvas canvas, SKPath outline, SKColor colour)
    {
        canvas.Translate(0, 3.5f);
        canvas.FillPath(outline, colour);
        canvas.Translate(0, -3.5f);
    }
}

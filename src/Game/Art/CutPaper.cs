/*
 * Extends the canvas with the shapes that illustrations are built from: filled and stroked paths,
 * ovals, panels, soft shadows and small ornaments. At and Within change the canvas and return an
 * object that puts it back, so hold the result in a using and dispose nested ones from the inside
 * out. Shape and Cut both fill through Lay, and the ornaments are composed of the simpler strokes.
 * Sizes are in canvas units, so they grow and shrink with an enclosing At.
 */
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The strokes of the illustrations, which are flat shapes of paper. Shapes are path data that don't change from frame to frame.</summary>
public static class CutPaper
{
    /// <summary>Moves, turns and scales the canvas until the result is disposed.</summary>
    public static SKAutoCanvasRestore At(this SKCanvas canvas, float x, float y, float scale = 1, float turn = 0)
    {
        // The state is saved before the changes. As the move comes first and the scale last, the
        // drawing's own origin lands on x, y and is the point it turns about: with a scale of 2 at
        // (100, 50), the point (10, 0) lands on (120, 50).
        var before = new SKAutoCanvasRestore(canvas);
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale);
        return before;
    }

    /// <summary>Keeps the drawing inside a rounded rectangle until the result is disposed.</summary>
    public static SKAutoCanvasRestore Within(this SKCanvas canvas, SKRect rect, float radius)
    {
        var before = new SKAutoCanvasRestore(canvas);
        canvas.ClipRound(rect, radius);
        return before;
    }

    public static void Shape(this SKCanvas canvas, string path, uint colour, float corners = 0)
    {
        using var paint = Draw.Fill(Palette.Rgb(colour));
        Lay(canvas, path, paint, corners);
    }

    /// <summary>A shape that lies a little above the ground.</summary>
    public static void Cut(this SKCanvas canvas, string path, uint colour, float corners = 0)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.8f);
        using var shadow = Draw.Fill(Palette.Rgb(0x2A1A0C, .24));
        shadow.MaskFilter = blur;
        // The offset ends with this using, so only the shadow is shifted down and the shape itself
        // stays in place.
        using (canvas.At(0, 2.2f)) Lay(canvas, path, shadow, corners);
        canvas.Shape(path, colour, corners);
    }

    public static void Ink(this SKCanvas canvas, string path, uint colour, float width, double opacity = 1) =>
        canvas.StrokePath(Draw.Svg(path), Palette.Rgb(colour, opacity), width);

    public static void Oval(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, uint colour)
    {
        using var paint = Draw.Fill(Palette.Rgb(colour));
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    /// <summary>The shadow under something that stands.</summary>
    public static void Foot(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, double opacity = .3)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radiusY / 2);
        using var paint = Draw.Fill(Palette.Shadow.Fade(opacity));
        paint.MaskFilter = blur;
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    /// <summary>A rounded rectangle in one colour, or in several from top to bottom.</summary>
    public static void Panel(this SKCanvas canvas, SKRect rect, float radius, params uint[] colours)
    {
        // At least one colour is required, as an empty list fails here. With two or more, the
        // gradient takes the place of this first colour.
        using var paint = Draw.Fill(Palette.Rgb(colours[0]));
        using var shader = colours.Length > 1 ? Draw.Gradient(0, rect.Top, 0, rect.Bottom, [.. colours.Select(static colour => Palette.Rgb(colour))]) : null;
        paint.Shader = shader;
        canvas.DrawRoundRect(rect, radius, radius, paint);
    }

    public static void Spark(this SKCanvas canvas, float x, float y, float radius, uint colour = 0xFFFBF3)
    {
        // The star's points lie 10 units from its centre, hence the division: a radius of 5 draws
        // it at half size.
        using (canvas.At(x, y, radius / 10)) canvas.Shape("M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10Z", colour);
    }

    public static void Plum(this SKCanvas canvas, float x, float y, float radius, uint petals = 0xD9593F, uint heart = 0xF4D27A)
    {
        for (int petal = 0; petal < 5; petal++)
        {
            // Starts at the top and goes round clockwise in steps of 72 degrees. For a radius of
            // 10 the petals' centres lie 5.6 out and are 4.5 in radius, so neighbours overlap; the
            // gap of 1.1 left in the middle is covered by the heart of 2.7.
            var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
            canvas.FillCircle(x + sin * radius * .56f, y - cos * radius * .56f, radius * .45f, Palette.Rgb(petals));
        }
        canvas.FillCircle(x, y, radius * .27f, Palette.Rgb(heart));
    }

    /// <summary>Two bands of haze that are joined by a neck.</summary>
    public static void Mist(this SKCanvas canvas, float x, float y, float width, uint colour, float height = 26)
    {
        canvas.Panel(SKRect.Create(x, y, width, height), height / 2, colour);
        canvas.Panel(SKRect.Create(x + width * .3f, y + height * 1.5f, width * .95f, height), height / 2, colour);
        // The lower band starts one and a half heights down, which leaves a gap of half a height.
        // A radius of half that gap makes each side of the neck a half circle, curving inwards.
        float bend = height / 4, gap = height / 2;
        // Starting 1 unit higher lets the neck overlap both bands by 1, so no seam shows. The
        // invariant format matters: a decimal comma would spoil the path data.
        using (canvas.At(x + width * .48f, y + height - 1))
            canvas.Shape(FormattableString.Invariant($"M0 0v1a{bend} {bend} 0 0 1 0 {gap}v1H{width * .32f}v-1a{bend} {bend} 0 0 1 0 {-gap}v-1Z"), colour);
    }

    private static void Lay(SKCanvas canvas, string path, SKPaint paint, float corners)
    {
        // Without rounding the effect is null, which leaves the path's corners as they are.
        using var rounding = corners > 0 ? SKPathEffect.CreateCorner(corners) : null;
        paint.PathEffect = rounding;
        canvas.DrawPath(Draw.Svg(path), paint);
    }
}

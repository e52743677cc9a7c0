using System.Collections.Concurrent;
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>Short words for what every picture needs: paints, shadows, gradients and paths from text.</summary>
public static class Draw
{
    private static readonly ConcurrentDictionary<string, SKPath> Paths = new(StringComparer.Ordinal);

    public static SKPaint Fill(SKColor colour) => new() { IsAntialias = true, Color = colour };

    public static SKPaint Stroke(SKColor colour, float width, SKStrokeCap cap = SKStrokeCap.Round) => new()
    {
        IsAntialias = true,
        Color = colour,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = cap,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Makes a whole picture fainter or darker; none where it stays as it is.</summary>
    public static SKPaint? Tone(double opacity, double light = 1)
    {
        if (opacity >= 1 && light >= 1) return null;
        var paint = Fill(SKColors.Black.Fade(opacity));
        if (light >= 1) return paint;
        byte grey = (byte)Math.Round(255 * light);
        using var filter = SKColorFilter.CreateLighting(new SKColor(grey, grey, grey), SKColors.Black);
        paint.ColorFilter = filter;
        return paint;
    }

    public static SKShader Gradient(float x0, float y0, float x1, float y1, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new SKPoint(x0, y0), new SKPoint(x1, y1), colours, null, SKShaderTileMode.Clamp);

    /// <summary>The path of SVG path data, read once and shared: never change or dispose it.</summary>
    public static SKPath Svg(string data) =>
        Paths.GetOrAdd(data, static text => SKPath.ParseSvgPathData(text) ?? throw new FormatException("Not path data: " + text));

    public static void FillRound(this SKCanvas canvas, SKRect rect, float radius, SKColor colour)
    {
        using var paint = Fill(colour);
        canvas.DrawRoundRect(rect, radius, radius, paint);
    }

    /// <summary>An outline that stays inside the rectangle, so that neighbours never overlap.</summary>
    public static void StrokeRound(this SKCanvas canvas, SKRect rect, float radius, SKColor colour, float width)
    {
        using var paint = Stroke(colour, width);
        rect.Inflate(-width / 2, -width / 2);
        canvas.DrawRoundRect(rect, radius - width / 2, radius - width / 2, paint);
    }

    /// <summary>The soft shadow of a rounded rectangle; a blur of the mask, which costs a tenth of a drop-shadow filter.</summary>
    public static void ShadowRound(this SKCanvas canvas, SKRect rect, float radius, float dy, float sigma, double opacity)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
        using var paint = Fill(Palette.Shadow.Fade(opacity));
        paint.MaskFilter = blur;
        rect.Offset(0, dy);
        canvas.DrawRoundRect(rect, radius, radius, paint);
    }

    public static void FillCircle(this SKCanvas canvas, float x, float y, float radius, SKColor colour)
    {
        using var paint = Fill(colour);
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void StrokeCircle(this SKCanvas canvas, float x, float y, float radius, SKColor colour, float width)
    {
        using var paint = Stroke(colour, width);
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Line(this SKCanvas canvas, float x0, float y0, float x1, float y1, SKColor colour, float width)
    {
        using var paint = Stroke(colour, width, SKStrokeCap.Butt);
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    public static void FillPath(this SKCanvas canvas, SKPath path, SKColor colour)
    {
        using var paint = Fill(colour);
        canvas.DrawPath(path, paint);
    }

    public static void StrokePath(this SKCanvas canvas, SKPath path, SKColor colour, float width, SKStrokeCap cap = SKStrokeCap.Round)
    {
        using var paint = Stroke(colour, width, cap);
        canvas.DrawPath(path, paint);
    }

    /// <summary>Until <see cref="SKCanvas.Restore"/>, nothing is drawn outside the rounded rectangle. Call Save first.</summary>
    public static void ClipRound(this SKCanvas canvas, SKRect rect, float radius)
    {
        using var shape = new SKRoundRect(rect, radius);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
    }
}

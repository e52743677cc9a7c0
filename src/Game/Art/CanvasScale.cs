using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>How canvas units become pixels: cached pictures are made for, and laid on, whole pixels.</summary>
public static class CanvasScale
{
    /// <summary>Pixels in a unit of the canvas as it stands now.</summary>
    public static float PixelsPerUnit(this SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        return MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
    }

    /// <summary>
    /// Lays a picture made for <paramref name="scale"/> pixels a unit with its top left corner at a point. Unless the canvas is turned it
    /// moves by less than a pixel to meet the pixels exactly: nothing is blurred, and copying pixel by pixel is quick.
    /// </summary>
    public static void DrawPicture(this SKCanvas canvas, SKImage image, float x, float y, float scale, double opacity = 1, double light = 1)
    {
        var matrix = canvas.TotalMatrix;
        float width = image.Width / scale, height = image.Height / scale;
        var filter = SKFilterMode.Linear;
        if (matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 })
        {
            x = (MathF.Round(x * matrix.ScaleX + matrix.TransX) - matrix.TransX) / matrix.ScaleX;
            y = (MathF.Round(y * matrix.ScaleY + matrix.TransY) - matrix.TransY) / matrix.ScaleY;
            width = image.Width / matrix.ScaleX;
            height = image.Height / matrix.ScaleY;
            filter = SKFilterMode.Nearest;
        }
        using var paint = Draw.Tone(opacity, light);
        canvas.DrawImage(image, SKRect.Create(x, y, width, height), new SKSamplingOptions(filter), paint);
    }
}

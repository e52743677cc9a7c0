using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Keeps the picture at its proportions in a window of any shape.</summary>
public static class AdjustAspect
{
    /// <summary>The largest box of these proportions in the middle of the screen, in shares of the screen's sides. It spans one of them.</summary>
    public static SKRect Adjust(SKSize screen, float width = 9, float height = 16)
    {
        double wide = (double)screen.Width * height, high = (double)screen.Height * width;
        var (x, y) = wide > high ? ((float)(high / wide), 1f) : (1f, (float)(wide / high));
        return SKRect.Create((1 - x) / 2, (1 - y) / 2, x, y);
    }
}

using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Shell.Ui;

/// <summary>Shapes that several widgets are made of.</summary>
internal static class Surfaces
{
    /// <summary>The golden ring around what the keyboard has reached.</summary>
    public static void FocusRing(this SKCanvas canvas, SKRect box, float radius) =>
        canvas.StrokeRound(SKRect.Inflate(box, 5, 5), radius + 5, Palette.Gold, 3);
}

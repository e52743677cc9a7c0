/*
 * Draws a two-coloured leaf centred on x and y, with size as its height: the half path spans 24
 * units downwards, and a mirrored second fill makes the left side.
 */
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The young leaf of those who have played few games.</summary>
internal static class BeginnerMark
{
    private const string Half = "M0 -6 L9 -12 L9 5 L0 12Z";

    public static void Draw(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size / 24);
        canvas.FillPath(Art.Draw.Svg(Half), Palette.Matsu);
        canvas.Scale(-1, 1);
        canvas.FillPath(Art.Draw.Svg(Half), Palette.Rgb(0xE4B93C));
        canvas.Restore();
    }
}

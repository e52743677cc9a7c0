using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The small sign of a side: black for the one who moves first, white for the other.</summary>
public static class SideMarkArt
{
    public static float WidthOf(string text) => Math.Max(50, Fonts.Width(text, 17, Font.SansBold) + 16);

    public static void Draw(SKCanvas canvas, SKRect box, string text, bool second)
    {
        canvas.FillRound(box, 6, second ? Palette.White : Palette.Ink);
        if (second) canvas.StrokeRound(box, 6, Palette.Ink, 1.5f);
        canvas.Write(text, box.MidX, box.MidY, 17, second ? Palette.Ink : Palette.White, TextAlign.Centre, Font.SansBold, box.Width - 8);
    }
}

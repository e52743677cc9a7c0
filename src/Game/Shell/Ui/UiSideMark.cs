using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell.Ui;

/// <summary>The small sign of a side: black for the one who moves first, white for the other.</summary>
public class UiSideMark : Node
{
    private readonly TextSource _text;
    private readonly bool _second;

    /// <param name="right">The mark's right end when it is above 0; otherwise it begins at <paramref name="x"/>.</param>
    public UiSideMark(float x, float y, TextSource text, bool second, float right = 0)
    {
        (_text, _second) = (text, second);
        float width = WidthOf(text.ToString());
        SetBox(right > 0 ? right - width : x, y, width, 28);
    }

    public static float WidthOf(string text) => Math.Max(50, Fonts.Width(text, 17, Font.SansBold) + 16);

    public static void Draw(SKCanvas canvas, SKRect box, string text, bool second)
    {
        canvas.FillRound(box, 6, second ? Palette.White : Palette.Ink);
        if (second) canvas.StrokeRound(box, 6, Palette.Ink, 1.5f);
        canvas.Write(text, box.MidX, box.MidY, 17, second ? Palette.Ink : Palette.White, TextAlign.Centre, Font.SansBold, box.Width - 8);
    }

    protected override void Draw(SKCanvas canvas) => Draw(canvas, Box, _text.ToString(), _second);
}

using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>Text for drawings that aren't made of labels. The point means the same as in <c>UiText</c>.</summary>
public static class Writing
{
    /// <summary>Writes a text and tells how wide it became.</summary>
    public static float Write(
        this SKCanvas canvas, string text, float x, float middle, float size, SKColor colour, TextAlign align = TextAlign.Left, Font font = Font.Sans,
        float max = 0, float tracking = 0, TextFit fit = TextFit.Shrink)
    {
        var layout = TextLayout.Of(text, new TextFormat(size, font, max, align, fit, 0, tracking));
        layout.Draw(canvas, x, middle, colour);
        return layout.Width;
    }

    /// <summary>Writes a name on one line whatever its length: it shrinks as long as it can be read, and then its letters become narrower.</summary>
    public static float WriteName(
        this SKCanvas canvas, string text, float x, float middle, float size, SKColor colour, float max, TextAlign align = TextAlign.Left, Font font = Font.Sans)
    {
        size = Math.Max(TextLayout.SmallestSize, Fonts.SharedSize([text], size, max, font));
        canvas.Save();
        canvas.Scale(Math.Min(1, max / Math.Max(1, Fonts.Width(text, size, font))), 1, x, 0);
        float width = canvas.Write(text, x, middle, size, colour, align, font);
        canvas.Restore();
        return Math.Min(width, max);
    }
}

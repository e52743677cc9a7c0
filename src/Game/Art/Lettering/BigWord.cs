using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Art.Lettering;

/// <summary>
/// The few big words of the game: in Japanese with the brush, letter by letter in boxes, otherwise in serif bold. The game's own name 将棋 is
/// always written with the brush.
/// </summary>
public static class BigWord
{
    /// <summary>Draws a word round a point or from it to the right; <paramref name="size"/> is the height of a kanji. It shrinks to <paramref name="maxWidth"/>.</summary>
    public static void Draw(SKCanvas canvas, string word, float x, float y, float size, SKColor colour, float maxWidth = float.MaxValue, TextAlign align = TextAlign.Centre)
    {
        if ((Fonts.Language != TextLanguage.Japanese && word != "将棋") || !word.All(Letters.BrushKnows))
        {
            size *= Fonts.Language == TextLanguage.English ? 0.78f : 0.86f;
            var format = new TextFormat(size, Font.SerifBold, maxWidth == float.MaxValue ? 0 : maxWidth, align, TextFit.OneLine);
            TextLayout.Of(word, format).Draw(canvas, x, y, colour);
            return;
        }
        float width = Width(word, size);
        if (width > maxWidth) (size, width) = (size * maxWidth / width, maxWidth);
        float left = align == TextAlign.Left ? x : x - width / 2;
        foreach (char letter in word)
        {
            var box = Box(letter);
            float w = box.Width * size;
            Letters.DrawFitted(canvas, Hand.BoldBrush, letter, left + w / 2, y + box.Lower * size, w, box.Height * size, size * box.Stroke, colour);
            left += w + Gap * size;
        }
    }

    private const float Gap = 0.05f;

    private static float Width(string word, float size) => word.Sum(letter => Box(letter).Width + Gap) * size - Gap * size;

    /// <summary>Kana are smaller than kanji and sit lower; digits are narrow. Thin letters get a stroke that makes them hold their own.</summary>
    private static (float Width, float Height, float Lower, float Stroke) Box(char letter) => letter switch
    {
        'け' or 'き' => (0.62f, 0.75f, 0.055f, 0.045f),
        >= 'ぁ' and <= 'ん' => (0.62f, 0.75f, 0.055f, 0.027f),
        >= '0' and <= '9' => (0.52f, 0.86f, 0, 0.03f),
        '日' => (0.72f, 0.86f, 0, 0.01f),
        _ => (1, 1, 0, 0.027f),
    };
}

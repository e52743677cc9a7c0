using SkiaSharp;

namespace Shogi.Game.Art.Lettering;

/// <summary>
/// The system's faces for letters that belong to a picture: printed pieces and the numbers round a board. They stay the same in every language.
/// </summary>
internal static class Faces
{
    private static readonly Lazy<SKTypeface> Sans = new(() => Find("飛", "Noto Sans CJK JP", "Yu Gothic UI", "Hiragino Sans", "Meiryo"));
    private static readonly Lazy<SKTypeface> Serif = new(() => Find("K", "Noto Serif CJK JP", "Georgia", "Noto Serif", "DejaVu Serif"));

    /// <summary>Sans bold with the Japanese kanji.</summary>
    public static SKTypeface SansBold => Sans.Value;
    /// <summary>Serif bold with the Latin letters.</summary>
    public static SKTypeface SerifBold => Serif.Value;

    public static SKFont Font(SKTypeface face, float size) =>
        new(face, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias, BaselineSnap = false };

    /// <summary>Sans bold with its middle at a point.</summary>
    public static void DrawNumber(SKCanvas canvas, string text, float x, float y, float size, SKColor colour)
    {
        using var font = Font(SansBold, size);
        using var paint = Draw.Fill(colour);
        canvas.DrawText(text, x, y + 0.37f * size, SKTextAlign.Center, font, paint);
    }

    private static SKTypeface Find(string letter, params string[] families)
    {
        foreach (string family in families)
        {
            if (SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is not { } face) continue;
            using var font = new SKFont(face);
            if (font.ContainsGlyphs(letter)) return face;
            face.Dispose();
        }
        return SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["ja"], letter[0]) ?? SKTypeface.Default;
    }
}

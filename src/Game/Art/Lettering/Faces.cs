using SkiaSharp;

namespace Shogi.Game.Art.Lettering;

/// <summary>The typefaces of the system that stand in pictures. The first family that is installed and knows the letters is taken.</summary>
public static class Faces
{
    private const string Kanji = "飛龍";
    private const string Chinese = "胜负";

    private static readonly string[] SansFamilies = ["Noto Sans CJK JP", "Yu Gothic UI", "Hiragino Sans", "Noto Sans JP", "Meiryo"];

    private static readonly Lazy<SKTypeface> JapaneseSans = Of(Kanji, SansFamilies);
    private static readonly Lazy<SKTypeface> JapaneseSansRegular = Of(SKFontStyle.Normal, Kanji, SansFamilies);
    private static readonly Lazy<SKTypeface> JapaneseSerif =
        Of(Kanji, "Noto Serif CJK JP", "Yu Mincho", "Hiragino Mincho ProN", "Noto Serif JP");
    private static readonly Lazy<SKTypeface> ChineseSerif =
        Of(Chinese, "Noto Serif CJK SC", "Songti SC", "Microsoft YaHei UI", "Noto Sans CJK SC", "PingFang SC");
    private static readonly Lazy<SKTypeface> LatinSerif =
        Of("KRB", "Noto Serif CJK JP", "Georgia", "Noto Serif", "DejaVu Serif");

    /// <summary>Sans regular for Japanese, digits and Latin letters.</summary>
    public static SKTypeface Sans => JapaneseSansRegular.Value;
    /// <summary>Sans bold for Japanese, digits and Latin letters.</summary>
    public static SKTypeface SansBold => JapaneseSans.Value;
    /// <summary>Serif bold for Japanese.</summary>
    public static SKTypeface SerifBold => JapaneseSerif.Value;
    /// <summary>Serif bold for simplified Chinese.</summary>
    public static SKTypeface ChineseSerifBold => ChineseSerif.Value;
    /// <summary>Serif bold for English.</summary>
    public static SKTypeface LatinSerifBold => LatinSerif.Value;

    public static SKFont Font(SKTypeface face, float size) =>
        new(face, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias, BaselineSnap = false };

    /// <summary>Text that starts at a point and has its middle at its height, made smaller when it is wider than <paramref name="maxWidth"/>.</summary>
    public static void DrawFromLeft(
        this SKCanvas canvas, string text, float x, float y, float size, SKColor colour, SKTypeface face, float maxWidth = float.MaxValue) =>
        DrawAligned(canvas, text, x, y, size, colour, face, maxWidth, SKTextAlign.Left);

    /// <summary>Text with its middle at a point, made smaller when it is wider than <paramref name="maxWidth"/>.</summary>
    public static void DrawCentred(
        this SKCanvas canvas, string text, float x, float y, float size, SKColor colour, SKTypeface face, float maxWidth = float.MaxValue) =>
        DrawAligned(canvas, text, x, y, size, colour, face, maxWidth, SKTextAlign.Center);

    private static void DrawAligned(
        SKCanvas canvas, string text, float x, float y, float size, SKColor colour, SKTypeface face, float maxWidth, SKTextAlign align)
    {
        using var font = Font(face, size);
        if (font.MeasureText(text) is var width && width > maxWidth) font.Size = size *= maxWidth / width;
        using var paint = Draw.Fill(colour);
        canvas.DrawText(text, x, y + 0.37f * size, align, font, paint);
    }

    private static Lazy<SKTypeface> Of(string letters, params string[] families) => Of(SKFontStyle.Bold, letters, families);

    private static Lazy<SKTypeface> Of(SKFontStyle style, string letters, string[] families) => new(() =>
    {
        foreach (string family in families)
        {
            if (SKFontManager.Default.MatchFamily(family, style) is not { } face) continue;
            using var font = new SKFont(face);
            if (font.ContainsGlyphs(letters)) return face;
            face.Dispose();
        }
        return SKFontManager.Default.MatchCharacter(null, style, ["ja"], letters[0]) ?? SKTypeface.Default;
    });
}

using System.Collections.Concurrent;
using SkiaSharp;

namespace Shogi.Stage;

/// <summary>Finds a typeface for every character and knows how wide it is. A character that no font has is written as a question mark.</summary>
public static class Fonts
{
    private static readonly ConcurrentDictionary<(TextLanguage, Font), SKTypeface> Typefaces = [];
    private static readonly ConcurrentDictionary<(TextLanguage, Font, int), Glyph> Glyphs = [];
    private static readonly ConcurrentDictionary<(SKTypeface, bool), float> DigitWidths = [];

    /// <summary>The language everything is written in. Setting it lets all labels read their texts again.</summary>
    public static TextLanguage Language
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    }

    /// <summary>Told after the language has changed or texts must be read again.</summary>
    public static event Action? Changed;

    /// <summary>Goes up with every change that makes laid out texts outdated.</summary>
    internal static int Version { get; private set; }

    /// <summary>Lets all labels read their texts again.</summary>
    public static void Refresh()
    {
        Version++;
        App.Redraw();
        Changed?.Invoke();
    }

    /// <summary>The width of one line.</summary>
    public static float Width(string text, float size, Font font = Font.Sans, float tracking = 0)
    {
        float width = 0;
        int count = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (IsSilent(rune.Value)) continue;
            width += GlyphOf(font, rune.Value).Advance;
            count++;
        }
        return width * size + tracking * Math.Max(0, count - 1);
    }

    /// <summary>The size at which the widest of some texts fits, so that neighbours can share it.</summary>
    public static float SharedSize(IEnumerable<string> texts, float size, float width, Font font = Font.SansBold)
    {
        float widest = texts.Select(text => Width(text, size, font)).DefaultIfEmpty().Max();
        return widest > width ? size * width / widest : size;
    }

    /// <summary>No font of this machine has the character.</summary>
    public static bool Lacks(int character) => character != '?' && !IsSilent(character) && GlyphOf(Font.Sans, character) == GlyphOf(Font.Sans, '?');

    internal static SKFont SkiaFont(SKTypeface typeface, float size, bool bolder) => new(typeface, size)
    {
        Subpixel = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
        BaselineSnap = false,
        Embolden = bolder,
    };

    internal static Glyph GlyphOf(Font font, int character) =>
        Glyphs.GetOrAdd((Language, font, character), static key => Find(key.Item1, key.Item2, key.Item3));

    /// <summary>Characters that have no picture: controls, joiners and variation selectors.</summary>
    internal static bool IsSilent(int character) =>
        character < ' ' || character is >= 0x7F and < 0xA0 or 0xAD or 0x61C or >= 0x200B and <= 0x200F or >= 0x202A and <= 0x202E
            or >= 0x2060 and <= 0x206F or >= 0xFE00 and <= 0xFE0F or 0xFEFF or >= 0xE0000 and <= 0xE0FFF;

    private static bool IsBold(Font font) => font is Font.SansBold or Font.SerifBold;

    private static SKFontStyle Style(Font font) => IsBold(font) ? SKFontStyle.Bold : SKFontStyle.Normal;

    private static SKTypeface Load(TextLanguage language, Font font)
    {
        foreach (string family in FontFamilies.For(language, font is Font.Serif or Font.SerifBold))
            if (SKFontManager.Default.MatchFamily(family, Style(font)) is { } typeface) return typeface;
        Log.Warning($"None of the known fonts is installed for {language} {font}");
        return SKFontManager.Default.MatchCharacter(null, Style(font), [Tag(language)], language == TextLanguage.English ? 'a' : '一') ?? SKTypeface.Default;
    }

    private static string Tag(TextLanguage language) => language switch
    {
        TextLanguage.Chinese => "zh-CN",
        TextLanguage.English => "en",
        _ => "ja",
    };

    private static Glyph Find(TextLanguage language, Font font, int character)
    {
        var typeface = Typefaces.GetOrAdd((language, font), static key => Load(key.Item1, key.Item2));
        ushort id = GlyphId(typeface, character);
        if (id == 0)
        {
            // An English font has no kanji: they follow the Japanese forms.
            string tag = Tag(language == TextLanguage.English ? TextLanguage.Japanese : language);
            var other = SKFontManager.Default.MatchCharacter(typeface.FamilyName, Style(font), [tag], character);
            id = other is null ? (ushort)0 : GlyphId(other, character);
            if (id == 0) return character == '?' ? new Glyph(typeface, 0, .5f, 0, false) : Find(language, font, '?');
            typeface = other!;
        }
        bool bolder = IsBold(font) && typeface.FontWeight < 600;
        float width = Measure(typeface, id, bolder);
        if (character is < '0' or > '9') return new Glyph(typeface, id, width, 0, bolder);
        float cell = DigitWidths.GetOrAdd((typeface, bolder), static key =>
            Enumerable.Range('0', 10).Max(digit => Measure(key.Item1, GlyphId(key.Item1, digit), key.Item2)));
        return new Glyph(typeface, id, cell, (cell - width) / 2, bolder);
    }

    private static ushort GlyphId(SKTypeface typeface, int character)
    {
        using var font = new SKFont(typeface);
        return font.GetGlyph(character);
    }

    private static float Measure(SKTypeface typeface, ushort id, bool bolder)
    {
        const float size = 256;
        using var font = SkiaFont(typeface, size, bolder);
        return font.GetGlyphWidths([id])[0] / size;
    }
}

using System.Text;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Whether a text is written in the letters of its language.</summary>
internal static class Spelling
{
    /// <summary>The characters of simplified Chinese. Japanese forms such as 対 are not among them.</summary>
    private static readonly Encoding Simplified =
        CodePagesEncodingProvider.Instance.GetEncoding(20936, new EncoderReplacementFallback(""), DecoderFallback.ReplacementFallback)!;

    /// <summary>A language is offered under its own name.</summary>
    private static readonly string[] Everywhere = ["日本語", "中文"];

    public static string? Fault(string text, Language.LANGUAGE language)
    {
        if (text.EnumerateRunes().FirstOrDefault(static letter => Fonts.Lacks(letter.Value)) is { Value: > 0 } lacking) return $"has no glyph for U+{lacking.Value:X4}";
        if (Everywhere.Contains(text)) return null;
        string foreign = string.Concat(text.Where(letter => language switch
        {
            Language.LANGUAGE.English => IsKana(letter) || IsKanji(letter),
            Language.LANGUAGE.Chinese => IsKana(letter) || (IsKanji(letter) && Simplified.GetByteCount([letter]) == 0),
            _ => false,
        }).Distinct());
        return foreign.Length > 0 ? $"has Japanese in it: {foreign}" : null;
    }

    private static bool IsKana(char letter) => letter is >= 'ぁ' and <= 'ヺ';

    private static bool IsKanji(char letter) => letter is >= '\u4E00' and <= '\u9FFF';
}

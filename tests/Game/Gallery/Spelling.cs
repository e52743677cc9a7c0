using System.Text;
using System.Text.RegularExpressions;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Whether a text is written in the letters of its language.</summary>
internal static class Spelling
{
    /// <summary>Chinese too, but too rare for the code page.</summary>
    private const char Hakama = '袴';

    /// <summary>The characters of simplified Chinese. Japanese forms such as 対 are not among them.</summary>
    private static readonly Encoding Simplified =
        CodePagesEncodingProvider.Instance.GetEncoding(20936, new EncoderReplacementFallback(""), DecoderFallback.ReplacementFallback)!;

    /// <summary>
    /// What is the same in every language: the languages' own names, the game's name, moves in the notation of shogi, and the single characters
    /// of seals, flags and signs, which are pictures.
    /// </summary>
    private static readonly Regex Everywhere = new(@"日本語|中文|#?タヴァルネ(将棋)?|[▲△]\S+|^[あ中勝印詰対休]$");

    public static string? Fault(string text, Language.LANGUAGE language)
    {
        if (text.EnumerateRunes().FirstOrDefault(static letter => Fonts.Lacks(letter.Value)) is { Value: > 0 } lacking) return $"has no glyph for U+{lacking.Value:X4}";
        string foreign = string.Concat(Everywhere.Replace(text, "").Where(letter => language switch
        {
            Language.LANGUAGE.English => IsKana(letter) || IsKanji(letter),
            Language.LANGUAGE.Chinese => IsKana(letter) || (IsKanji(letter) && letter != Hakama && Simplified.GetByteCount([letter]) == 0),
            _ => false,
        }).Distinct());
        return foreign.Length > 0 && !TeachesAPiece(text) ? $"has Japanese in it: {foreign}" : null;
    }

    /// <summary>The help on the pieces names the characters that stand on them.</summary>
    private static bool TeachesAPiece(string text) => text.Length > 2 && Localization.Table.Rows
        .Any(row => row.Key.StartsWith("help.koma.", StringComparison.Ordinal) && row.Value.Skip(1).Any(help => help.Contains(text, StringComparison.Ordinal)));

    private static bool IsKana(char letter) => letter is >= 'ぁ' and <= 'ヺ';

    private static bool IsKanji(char letter) => letter is >= '\u4E00' and <= '\u9FFF';
}

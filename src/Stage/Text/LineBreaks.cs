using System.Buffers;
using System.Globalization;
using System.Text;

namespace Shogi.Stage;

/// <summary>Where a line may end.</summary>
internal static class LineBreaks
{
    private const int FirstWide = 0x2E80;

    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "。、，．・：；？！?!,.:;）」』】〕〉》］｝)]}”’%％ー〜～…‥々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ");
    private static readonly SearchValues<char> NeverLast = SearchValues.Create("（「『【〔〈《［｛([{“‘▲△☗☖¥￥$#＃");

    public static bool Allowed(int before, int after)
    {
        if (after == ' ') return false;
        if (before == ' ') return after != '…';
        if (after <= char.MaxValue && NeverFirst.Contains((char)after)) return false;
        if (before <= char.MaxValue && NeverLast.Contains((char)before)) return false;
        return !(InWord(before) && InWord(after));
    }

    /// <summary>Japanese and Chinese have no spaces to tell where a word ends, so it is guessed from the characters.</summary>
    public static Joint Between(int before, int after)
    {
        if (!Allowed(before, after)) return Joint.None;
        if (before == ' ' && after == '-') return Joint.Tight;
        if (before == ' ' || (before < FirstWide && after < FirstWide) || IsOneOf(before, "。、，：；？！")) return Joint.Pause;
        // Hiragana after one of these may as well be the rest of a word; を is never part of one.
        if (before == 'を' || (IsOneOf(before, "はがにでとのもへやてばら") && !IsHiragana(after)) || IsOneOf(after, "「『（“")) return Joint.Phrase;
        return before is >= '0' and <= '9' || (IsKatakana(before) && IsKatakana(after)) ? Joint.Tight : Joint.Letter;
    }

    private static bool IsOneOf(int character, string some) => character <= char.MaxValue && some.Contains((char)character, StringComparison.Ordinal);

    private static bool IsHiragana(int character) => character is >= 'ぁ' and <= 'ゖ';

    private static bool IsKatakana(int character) => character is >= 'ァ' and <= 'ー';

    /// <summary>Letters and digits of scripts that put spaces between words.</summary>
    private static bool InWord(int character)
    {
        if (character >= FirstWide) return false;
        if (character is '\'' or '"' or '’' or '-' or '_' or '/' or '.' or ',' or '+' or ':' or '@') return true;
        return Rune.GetUnicodeCategory(new Rune(character)) is
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter or UnicodeCategory.ModifierLetter
            or UnicodeCategory.OtherLetter or UnicodeCategory.NonSpacingMark or UnicodeCategory.DecimalDigitNumber;
    }
}

using System.Buffers;
using System.Globalization;
using System.Text;

namespace Shogi.Stage;

/// <summary>Where a line may end.</summary>
internal static class LineBreaks
{
    private static readonly SearchValues<char> NeverFirst = SearchValues.Create(
        "。、，．・：；？！?!,.:;）」』】〕〉》］｝)]}”’%％ー〜～…‥々ゝゞヽヾぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ");
    private static readonly SearchValues<char> NeverLast = SearchValues.Create("（「『【〔〈《［｛([{“‘▲△☗☖¥￥$#＃");

    public static bool Allowed(int before, int after)
    {
        if (after == ' ') return false;
        if (before == ' ') return true;
        if (after <= char.MaxValue && NeverFirst.Contains((char)after)) return false;
        if (before <= char.MaxValue && NeverLast.Contains((char)before)) return false;
        return !(InWord(before) && InWord(after));
    }

    /// <summary>Letters and digits of scripts that put spaces between words.</summary>
    private static bool InWord(int character)
    {
        if (character >= 0x2E80) return false;
        if (character is '\'' or '"' or '’' or '-' or '_' or '/' or '.' or ',' or '+' or ':' or '@') return true;
        return Rune.GetUnicodeCategory(new Rune(character)) is
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter or UnicodeCategory.ModifierLetter
            or UnicodeCategory.OtherLetter or UnicodeCategory.NonSpacingMark or UnicodeCategory.DecimalDigitNumber;
    }
}

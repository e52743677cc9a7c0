using System.Globalization;

namespace Shogi.Game.Store;

/// <summary>Lists of whole numbers in one text.</summary>
public static class TypeConverter
{
    /// <summary>The numbers of the text, or none at all when one of its pieces is no number.</summary>
    public static List<int> ParseStringToIntList(string? text, char separator)
    {
        var numbers = new List<int>();
        foreach (var piece in (text ?? "").Split(separator))
        {
            if (!int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)) return [];
            numbers.Add(number);
        }
        return numbers;
    }

    public static string ParseIntListToString(IReadOnlyList<int>? numbers, char separator) =>
        string.Join(separator, (numbers ?? []).Select(number => number.ToString(CultureInfo.InvariantCulture)));
}

using System.Globalization;

namespace Shogi.Game.Store;

/// <summary>Whole numbers as saved texts and forms join them.</summary>
public static class Numbers
{
    public static string Join(char separator, params IEnumerable<int> numbers) =>
        string.Join(separator, numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Null when the text is no whole number.</summary>
    public static int? Read(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Null unless every piece is a number.</summary>
    public static int[]? Split(string text, char separator)
    {
        string[] pieces = text.Split(separator);
        int[] numbers = new int[pieces.Length];
        for (int i = 0; i < pieces.Length; i++)
            if (!int.TryParse(pieces[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
        return numbers;
    }
}

namespace Shogi.Game.Ui;

/// <summary>1st, 2nd, 3rd, 11th, 21st.</summary>
public static class Ordinals
{
    public static string Suffix(int number) => number % 100 is >= 11 and <= 13 ? "th" : (number % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };

    /// <summary>With its ending in English; the other languages put their own words around the bare number.</summary>
    public static string InWords(int number) => FormattableString.Invariant($"{number}{(Language.IsEnglish ? Suffix(number) : "")}");
}

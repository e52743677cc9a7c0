/*
 * Replaces known working words, then sets missing blanks and a capital: "armor_Blie" becomes
 * "Armor Blue".
 */
using System.Text.RegularExpressions;

namespace Shogi.Game.Avatars;

/// <summary>The catalogue's English names are partly working names, such as "Acc2_12" or "armor_Blie". This makes words of them.</summary>
internal static partial class EnglishName
{
    private static readonly Dictionary<string, string> Meant = new(StringComparer.Ordinal)
    {
        ["Acc1"] = "Glasses",
        ["Acc2"] = "Accessory",
        ["Blie"] = "Blue",
        ["Cilled"] = "Chilled",
        ["FacePaint"] = "Face paint",
        ["Karigunu"] = "Kariginu",
        ["Kyousoku"] = "Armrest",
        ["PrinceCushion"] = "Prince's cushion",
        ["Wahuku"] = "Wafuku",
        ["tsuno"] = "Horns",
    };

    public static string Readable(string name)
    {
        // This must come before the blanks are set: "Acc2_12" gives "Accessory_12" here, whereas
        // "Acc 2 12" would no longer match "Acc2".
        name = Word().Replace(name, static word => Meant.GetValueOrDefault(word.Value, word.Value));
        name = string.Join('\n', MissingBlank().Replace(name, " ").Split('\n', StringSplitOptions.TrimEntries));
        return name.Length > 0 ? char.ToUpperInvariant(name[0]) + name[1..] : name;
    }

    [GeneratedRegex("Acc[12]|[A-Za-z]+")]
    private static partial Regex Word();

    /// <summary>
    /// The second alternative matches an empty place, so nothing is lost: "Hat2" becomes "Hat 2".
    /// </summary>
    [GeneratedRegex("_|(?<=[a-z])(?=[0-9(])")]
    private static partial Regex MissingBlank();
}

using System.Globalization;
using Shogi.Server.Settings;

namespace Shogi.Server.Avatars;

/// <summary>The parts that are served: those that come with the game, and over them the operator's.</summary>
internal static class Catalogue
{
    public const string PartFile = "master/avatars.json", SetFile = "master/avatar-sets.json";

    private const int BackHair = 1, LastCategory = 11;

    /// <summary>
    /// The fingerprints of all catalogues that the game has come with, oldest first. Each after the first raises the served version by one: games
    /// keep a table until there is a newer one, and an operator who has a file of their own doesn't know that ours has changed.
    /// </summary>
    public static readonly string[] Editions = ["DA1B77638BF5", "3BA5EEE7C882"];

    /// <summary>A row takes the place of the game's row of its id, or else joins at the end.</summary>
    public static MasterTable<MasterAvatarMpo> With(MasterTable<MasterAvatarMpo> own)
    {
        var parts = new OrderedDictionary<int, MasterAvatarMpo>();
        foreach (var row in OfTheGame().Concat(own.Rows)) parts[row.id] = row;
        foreach (var row in own.Rows)
        {
            void Check(bool holds, string mistake) => Content.Check(holds, PartFile, $"id {row.id}", mistake);
            Check(row.category is >= 0 and <= LastCategory and not BackHair, "category must be 0 or 2 to 11");
            Check(row.sex is >= 0 and <= 3, "sex must be 0 to 3");
            Check(row.price is >= -1 and <= 99999, "price must be -1 to 99999");
            Check(row is { name: not "", name_en: not "", name_cn: not "" }, "it needs its name in three languages");
            Check(parts.Values.Count(other => (other.category, other.category_id) == (row.category, row.category_id)) == 1, "another part of its category has its category_id");
        }
        return own with { Version = own.Version + Editions.Length - 1, Rows = [.. parts.Values] };
    }

    public static void CheckSets(List<MasterAvatarSetMpo> sets, List<MasterAvatarMpo> parts)
    {
        foreach (var set in sets)
        {
            Content.Check(set.discount_rate is >= 0 and < 100, SetFile, $"id {set.id}", "discount_rate must be 0 to 99");
            foreach (int item in (int[])[set.item1, set.item2, set.item3, set.item4, set.item5, set.item6])
                Content.Check(item == 0 || parts.Exists(part => part.id == item && part.price >= 0), SetFile, $"id {set.id}", $"no part {item} is for sale");
        }
    }

    private static IEnumerable<MasterAvatarMpo> OfTheGame()
    {
        using var table = new StreamReader(typeof(Catalogue).Assembly.GetManifestResourceStream("catalogue.tsv")!);
        while (table.ReadLine() is { } line)
        {
            if (line is "" or ['#', ..]) continue;
            string[] cells = line.Replace("\\n", "\n", StringComparison.Ordinal).Split('\t');
            int Number(int at) => int.Parse(cells[at], CultureInfo.InvariantCulture);
            yield return new MasterAvatarMpo
            {
                id = Number(0),
                category = Number(1),
                category_id = Number(2),
                sex = Number(3),
                sub_hair = Number(4),
                price = Number(5),
                name = cells[6],
                name_en = cells[7],
                name_cn = cells[8],
                sprite_name_1 = cells[9],
                sprite_name_2 = cells[10],
                sub_value = Number(11),
                face_pos_x = Number(12),
                face_pos_y = Number(13),
            };
        }
    }
}

/*
 * Compares the three category tables with fixed expectations and reports one rule for each, so a
 * table that was reordered at its head or regrouped is noticed.
 */
using System.Globalization;

namespace Shogi.Tools.TsumeChecker;

/// <summary>What the category tables must look like: the daily run draws one problem from each group.</summary>
internal static class Categories
{
    /// <summary>
    /// Sizes[i] is how often category i must occur, for 0 to 10; the easy ones add up to 2100
    /// entries. First holds the table's opening entries in order.
    /// </summary>
    public static readonly (string Name, int[] Sizes, int[] First)[] Tables =
    [
        ("stageCategoryEasy", [192, 191, 191, 191, 191, 191, 191, 191, 191, 190, 190], [0, 3, 5, 4, 3, 3, 4, 2, 3, 7]),
        ("stageCategoryNormal", [147, 145, 145, 146, 145, 146, 145, 146, 145, 145, 145], [7, 6, 6, 7, 7, 6, 5, 8, 7, 5]),
        ("stageCategoryHard", [128, 127, 128, 127, 127, 127, 128, 127, 127, 127, 127], [5, 9, 7, 6, 7, 6, 6, 4, 4, 7]),
    ];

    private static int[] Read(string folder, string name) =>
        [.. File.ReadAllText(Path.Combine(folder, name + ".txt")).Split(',').Select(entry => int.Parse(entry, CultureInfo.InvariantCulture))];

    public static void Judge(string folder, Report report)
    {
        foreach (var (name, sizes, first) in Tables)
        {
            var table = Read(folder, name);
            var counts = Enumerable.Range(0, 11).Select(category => table.Count(entry => entry == category));
            // The length is compared as well because counts only sees 0 to 10: an extra entry of
            // 11 would leave all the counts right.
            report.Rule($"entries in {name}", table.Length,
                table.Length == sizes.Sum() && counts.SequenceEqual(sizes) && table.Take(10).SequenceEqual(first),
                "fixed group sizes and first ten entries");
        }
    }
}

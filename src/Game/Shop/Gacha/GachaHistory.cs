/*
 * Keeps the latest draws in SaveData as one string of fields joined by '_', three to an entry:
 * part id, Zevovu count, time.
 */
using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Shop;

/// <summary>One part among the latest draws of the gacha that runs.</summary>
public sealed record GachaHistory(int getItemID, int getZevovuCount, DateTime getTime)
{
    private const int saveGachaHistoryLimit = 30;

    /// <summary>Newest first. What can't be read is left out.</summary>
    public static List<GachaHistory> Load() =>
    [
        .. from entry in SaveData.GachaHistory.Split('_').Chunk(3)
           where entry.Length == 3
           select new GachaHistory(Number(entry[0]), Number(entry[1]), DateTimeConverter.StringToDateTime(entry[2])) into entry
           where entry.getItemID > 0
           select entry,
    ];

    /// <summary>
    /// New results go first, so the limit drops the oldest: 10 results before 25 kept entries make
    /// 35, and the last 5 go.
    /// </summary>
    public static void Add(IEnumerable<GachaResult> results, DateTime time) => SaveData.GachaHistory = string.Join('_', results
        .Select(result => new GachaHistory(result.Part.id, result.Zevovu, time)).Concat(Load()).Take(saveGachaHistoryLimit)
        .Select(static entry => string.Create(DateTimeConverter.StandardCultureInfo, $"{entry.getItemID}_{entry.getZevovuCount}_{entry.getTime}")));

    /// <summary>
    /// Signs, spaces and overflow give 0, so Load drops an entry with such an id but keeps one with
    /// such a count.
    /// </summary>
    internal static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
}

using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>Counts what a player does until the title reports it: the date of the first entry, "@", then "type,count" joined by "_" in order of type.</summary>
public static class ActionLog
{
    /// <summary>The log with one more action. A damaged one stays as it is.</summary>
    public static string Count(string log, int type, string damaged)
    {
        if (log.Length == 0) return FormattableString.Invariant($"{DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow(), "G")}@{type},1");
        string[] parts = log.Split('@');
        var counts = new SortedDictionary<int, int>();
        foreach (string entry in parts.ElementAtOrDefault(1)?.Split('_') ?? [""])
        {
            if (entry.Split(',') is not [var kind, var times]
                || !int.TryParse(kind, CultureInfo.InvariantCulture, out int key) || !int.TryParse(times, CultureInfo.InvariantCulture, out int count))
            {
                Log.Error(damaged);
                return log;
            }
            counts[key] = count;
        }
        counts[type] = counts.GetValueOrDefault(type) + 1;
        return $"{parts[0]}@{string.Join('_', counts.Select(static pair => FormattableString.Invariant($"{pair.Key},{pair.Value}")))}";
    }
}

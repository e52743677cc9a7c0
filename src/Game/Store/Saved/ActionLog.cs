using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>
/// Counts what a player does until the title reports it: the date of the first entry, "@", then "type,count" joined by "_" in order of type.
/// A log with sub-kinds has "type,kind,count".
/// </summary>
public static class ActionLog
{
    /// <summary>The log with one more action. A damaged one stays as it is.</summary>
    public static string Count(string log, int type, string damaged, int? kind = null)
    {
        string[] parts = log.Length == 0 ? [DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow(), "G")] : log.Split('@');
        var counts = new SortedDictionary<(int Type, int? Kind), int>();
        foreach (string entry in log.Length == 0 ? [] : parts.ElementAtOrDefault(1)?.Split('_') ?? [""])
        {
            if (Numbers.Split(entry, ',') is not { } numbers || numbers.Length != (kind is null ? 2 : 3))
            {
                Log.Error(damaged);
                return log;
            }
            counts[(numbers[0], kind is null ? null : numbers[1])] = numbers[^1];
        }
        counts[(type, kind)] = counts.GetValueOrDefault((type, kind)) + 1;
        var entries = counts.Select(static pair => Numbers.Join(',', pair.Key.Kind is int sub ? [pair.Key.Type, sub, pair.Value] : [pair.Key.Type, pair.Value]));
        return $"{parts[0]}@{string.Join('_', entries)}";
    }
}

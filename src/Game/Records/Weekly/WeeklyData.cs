using Shogi.Game.Store;

namespace Shogi.Game.Records;

/// <summary>The games of a week, stored as "Monday@online games@local games"; the games are joined by "_", the three numbers of each by ",".</summary>
public sealed record WeeklyData(DateTime mondayDateTime, IReadOnlyList<WeeklyData.Entry> Online, IReadOnlyList<WeeklyData.Entry> Normal)
{
    public static WeeklyData Empty(DateTime monday = default) => new(monday, [], []);

    /// <summary>None when the text is no week.</summary>
    public static WeeklyData? Read(string text) =>
        text.Split('@') is [var date, var online, var normal, ..]
        && DateTimeConverter.TryRead(date, out var monday)
        && ReadGames(online) is { } onlineGames && ReadGames(normal) is { } normalGames
            ? new(monday, onlineGames, normalGames)
            : null;

    public string Write() => $"{DateTimeConverter.DateTimeToString(mondayDateTime, "yyyy/MM/dd H:mm:ss")}@{WriteGames(Online)}@{WriteGames(Normal)}";

    private static List<Entry>? ReadGames(string text)
    {
        List<Entry> games = [];
        foreach (string entry in text.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            int?[] fields = [.. entry.Split(',').Select(Numbers.Read)];
            if (fields is not [int result, int gain, int strategy, ..] || fields.Contains(null)) return null;
            games.Add(new(result, gain, strategy));
        }
        return games;
    }

    private static string WriteGames(IEnumerable<Entry> games) =>
        string.Join('_', games.Select(static game => FormattableString.Invariant($"{game.Result},{game.Gain},{game.Strategy}")));

    /// <param name="Result">0 won, 1 lost, 2 drawn.</param>
    /// <param name="Gain">Online the change of the rating; else the player type + 1 of the computer that was beaten, or -1.</param>
    /// <param name="Strategy">Id of the first opening recognised, 0 for none.</param>
    public readonly record struct Entry(int Result, int Gain, int Strategy)
    {
        public bool Won => Result == 0;
    }
}

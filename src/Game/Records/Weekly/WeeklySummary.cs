using System.Globalization;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>What the report says about a week's games of one kind; dashes when they are too few.</summary>
/// <param name="Gain">Online the change of the rating, else the highest level beaten.</param>
public sealed record WeeklySummary(string Games, string Wins, string Rate, string Streak, string Gain, string Strategy)
{
    private const string Dash = "-";

    public static WeeklySummary Of(IReadOnlyList<WeeklyData.Entry> games, bool online)
    {
        if (games.Count < WeeklyReport.minPlayNum) return new(Count(Dash), Count(Dash), Dash + "%", Count(Dash), Dash, Dash);
        var won = games.Where(static game => game.Won).ToList();
        int run = 0, streak = 0;
        foreach (var game in games) streak = Math.Max(streak, run = game.Won ? run + 1 : 0);
        string gain = online ? games.Sum(static game => (long)game.Gain).ToString(CultureInfo.InvariantCulture)
            : won.Count > 0 ? RecordWords.Opponent(won.Max(static game => game.Gain) - 1)
            : Dash;
        // Groups come in the order of their first game, and the first of the largest is taken.
        int? strategy = games.Where(static game => game.Strategy != 0).GroupBy(static game => game.Strategy).MaxBy(static group => group.Count())?.Key;
        return new(
            Count(games.Count), Count(won.Count), FormattableString.Invariant($"{100f * won.Count / games.Count:F1}%"), Count(streak), gain,
            strategy is { } id ? SenkeiData.Name(id, (int)Language.NowLanguage) : Dash);
    }

    private static string Count(object number) => Localization.GetText("1431", number);
}

/*
 * Builds the text of the operator's "reports" command. Each feature supplies a Report with a
 * heading and a query; List runs the queries one after another in the order of the features, and
 * prints the newest entries of each under its heading. Players' names and texts pass through Plain
 * on their way into the output.
 */
using System.Globalization;
using System.Text;

namespace Shogi.Server.Messages;

/// <summary>Shows the operator what players have sent.</summary>
internal sealed class Reports(IEnumerable<IReported> features, ServerClock clock) : ICommands
{
    private const int Most = 200;

    public IEnumerable<Command> Commands => [new("reports", $"lists what players have reported and written, the newest {Most} of each kind", (sql, _) => List(sql))];

    /// <summary>What a player has typed must neither steer the operator's terminal nor pass for another entry.</summary>
    private static string Plain(string text) => string.Concat(text.ReplaceLineEndings("\n").TrimEnd().Select(static letter =>
        letter == '\n' ? "\n    " : char.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format ? " " : $"{letter}"));

    private async Task<string> List(Sql sql)
    {
        var list = new StringBuilder();
        foreach (var report in features.Select(static feature => feature.Report))
        {
            // The feature's query becomes a subquery, so it may group and join as it likes, while
            // order and limit apply to its finished rows. It must therefore name its columns at,
            // who and what, as Entry expects.
            var entries = await sql.Query<Entry>($"select * from ({report.Query}) entries order by at desc limit {Most}");
            list.Append(report.Heading).Append(entries.Count == 0 ? ": none\n" : ":\n");
            // An entry starts two spaces in and its text four, as do the further lines that Plain
            // makes, so a typed line break can't look like the start of a new entry.
            foreach (var entry in entries) list.Append(CultureInfo.InvariantCulture, $"  {ServerClock.Text(clock.Wall(entry.At))} {Plain(entry.Who)}\n    {Plain(entry.What)}\n");
        }
        return list.ToString().TrimEnd();
    }

    private sealed class Entry
    {
        public long At { get; init; }
        public string Who { get; init; } = "";
        public string What { get; init; } = "";
    }
}

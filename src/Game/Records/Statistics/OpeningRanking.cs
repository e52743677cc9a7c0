using Shogi.Game.Backend;
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The openings played most or won most with: the player's own, or everybody's of the last days.</summary>
public sealed class OpeningRanking(Figures figures, OpeningRanking.Order order)
{
    public const int Places = 10;

    /// <summary>The server is asked for today and so many days before; shorter periods are cut out of that.</summary>
    public const int LongestPeriod = 29;

    /// <summary>The server's rows of online games (true) and of the others, for both orders and for as long as the game runs.</summary>
    private static readonly Dictionary<bool, List<SenkeiRateDto>> Received = [];

    private bool _checked;

    public enum Order
    {
        Count,
        WinRate,
    }

    public enum View
    {
        Own,

        /// <summary>Everybody's is asked for; the own lines are still there.</summary>
        Waiting,
        Everybody,
    }

    public event Action? Changed;
    public event Action? Failed;

    public View Shown { get; private set; }
    public int nowDays { get; private set; } = LongestPeriod;
    public IReadOnlyList<Line> Lines { get; private set; } = [];

    public void UserText() => Show(View.Own, figures.With);

    public void AllText()
    {
        if (_checked || (order == Order.WinRate && Received.ContainsKey(figures.Online)))
        {
            SetAllText(Received.GetValueOrDefault(figures.Online) ?? []);
            return;
        }
        if (Shown == View.Waiting) return;
        Shown = View.Waiting;
        if (figures.Online) SenkeiRate.GetSenkeiRateList(LongestPeriod, Take, Fail);
        else SenkeiRate.GetCPUSenkeiRateList(LongestPeriod, Take, Fail);

        void Take(SenkeiRateJson reply)
        {
            if (reply.senkeiRateList is { Count: > 0 } rows) Received[figures.Online] = rows;
            _checked = true;
            if (Shown == View.Waiting) AllText();
        }

        void Fail()
        {
            // With nothing to fall back on it is asked for again: an empty list would say that nobody has played.
            _checked = Received.ContainsKey(figures.Online);
            if (Shown != View.Waiting) return;
            UserText();
            Failed?.Invoke();
        }
    }

    public void ChangeDays(int days)
    {
        nowDays = days;
        AllText();
    }

    public void SetAllText(IEnumerable<SenkeiRateDto> rows)
    {
        // The rows are dated by the server's calendar.
        var since = ServerZone.Now.Date.AddDays(-nowDays);
        var kept = rows.Where(row => DateTimeConverter.StringToDateTime(row.insert_date) >= since).ToLookup(static row => row.senkei_id);
        Show(View.Everybody, opening => (kept[opening.Id].Sum(static row => (long)row.count), kept[opening.Id].Sum(static row => (long)row.win)));
    }

    private void Show(View view, Func<Formation, (long Games, long Wins)> played)
    {
        var all = SenkeiData.All.Select(opening => (opening.Id, Played: played(opening))).Where(static opening => opening.Played.Games > 0).ToList();
        long total = all.Sum(static opening => opening.Played.Games);
        var places = new Line[Places];
        foreach (var (id, (games, wins)) in all)
        {
            Line line = order == Order.Count ? new(id, games, Figures.Percent(games, total)) : new(id, wins, Figures.Percent(wins, games));
            // Of two equal ones the earlier in the table keeps its place.
            int weakest = places.Index().MinBy(place => Value(place.Item)).Index;
            if (Value(line) > Value(places[weakest])) places[weakest] = line;
        }
        for (int i = 0; i < Places; i++)
            for (int j = 0; j < Places; j++)
                if (Value(places[i]) > Value(places[j])) (places[i], places[j]) = (places[j], places[i]);
        (Shown, Lines) = (view, [.. places.Where(static line => line.Id != 0)]);
        Changed?.Invoke();
    }

    private double Value(Line line) => order == Order.Count ? line.Count : line.Percent;

    /// <param name="Count">The games, or in the order of the win rate the wins.</param>
    public readonly record struct Line(int Id, long Count, float Percent);
}

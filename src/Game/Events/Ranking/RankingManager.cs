/*
 * Holds which period of the ranking is chosen and turns the server's answers into lines with
 * places. RankingChange picks the kind of period and GenerationTimeSet the time; the latter shows
 * a remembered list at once or asks the server. Each change of state goes through Tell, which
 * rebuilds the lines, counts up a number and raises Changed. A reply is shown only if that number
 * is still the one its request was given.
 */
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The ranking of online wins: which period is looked at, and what the server has told during this visit.</summary>
public sealed class RankingManager
{
    public const int rankMax = 100;

    public static readonly DateTime RankingStartDate = new(2018, 3, 1);

    /// <summary>
    /// Keyed by the day, or by the first of the month, so that any time within a period finds the
    /// same list.
    /// </summary>
    private readonly Dictionary<(bool Daily, DateTime Period), RankingJson> _lists = [];
    private readonly Dictionary<string, OnlineDto> _profiles = new(StringComparer.Ordinal);
    /// <summary>
    /// Counted up by each Tell; a request compares it with the number it got to see whether
    /// something else has been chosen since.
    /// </summary>
    private int _asked;

    public enum RankingType
    {
        Daily,
        Month1,
        Month2,
        Generation,
    }

    public enum Progress
    {
        Loading,
        Shown,
        Failed,

        /// <summary>A past month is to be chosen.</summary>
        Choosing,
    }

    public event Action? Changed;

    public RankingType rankingType { get; private set; }
    public DateTime rankingTime { get; private set; }
    public Progress State { get; private set; }
    public IReadOnlyList<Line> Lines { get; private set; } = [];

    /// <summary>The player's wins in the period; null while they aren't known.</summary>
    public int? UserScore { get; private set; }

    /// <summary>Null outside the list.</summary>
    public int? UserRank => Lines.FirstOrDefault(static line => line.Own)?.Place;

    /// <summary>From last month back to the first, each with its number.</summary>
    public static List<(int Number, DateTime Month)> PastMonths()
    {
        var now = LoginTimer.NowDateTime;
        // The current month isn't counted: July 2018 gives 7 - 3 = 4, thus June as number 4 back
        // to March as number 1. In March 2018 the list is empty, and an earlier clock is held at
        // 0.
        int count = Math.Max(0, (now.Year - RankingStartDate.Year) * 12 + now.Month - RankingStartDate.Month);
        return [.. Enumerable.Range(1, count).Reverse().Select(static number => (number, RankingStartDate.AddMonths(number - 1)))];
    }

    public static void RankingScorePlusCheck(bool win)
    {
        if (win && ServerSave.RankingSendSetting != 0 && SaveData.GenerateId != "") Ranking.InsertRankingList();
    }

    public void RankingChange(RankingType type)
    {
        rankingType = type;
        // Nothing is asked until a month is picked. Tell still counts up, so a reply under way for
        // the former tab is dropped.
        if (type == RankingType.Generation) Tell(Progress.Choosing);
        else GenerationTimeSet(LoginTimer.NowDateTime.AddMonths(type == RankingType.Month2 ? -1 : 0));
    }

    public void GenerationTimeSet(DateTime time)
    {
        rankingTime = time;
        bool daily = rankingType == RankingType.Daily;
        // Any type but Daily counts as a month, including one picked from the past.
        var period = (daily, daily ? time.Date : new DateTime(time.Year, time.Month, 1));
        if (_lists.TryGetValue(period, out var known))
        {
            Tell(Progress.Shown, known);
            return;
        }
        int asked = Tell(Progress.Loading);
        Ranking.GetRankingList(time, daily ? 1 : 0, reply =>
        {
            // Stored even when it comes too late to be shown, so that going back needs no second
            // request. An empty list isn't stored and is asked for again next time.
            if (reply.rankingList is { Count: > 0 }) _lists[period] = reply;
            // An equal number also means that rankingType is still that of the request, on which
            // the choice of score in Tell depends.
            if (asked == _asked) Tell(Progress.Shown, reply);
        }, () =>
        {
            if (asked == _asked) Tell(Progress.Failed);
        });
    }

    /// <summary>The player has another name, which the lists and the card of this visit don't know.</summary>
    public void NameRegistration()
    {
        // Only the player's own card holds the old name. The lists may stay, since Line.Name reads
        // the own name from SaveData whenever it is asked.
        _profiles.Remove(SaveData.GenerateId);
        if (State == Progress.Shown) Changed?.Invoke();
    }

    /// <summary>
    /// A remembered profile is shown before this returns, another one only when the server answers.
    /// An empty id, a failure or an empty reply never calls show.
    /// </summary>
    public void Profile(string generateId, Action<OnlineDto> show)
    {
        if (_profiles.TryGetValue(generateId, out var known)) show(known);
        else if (generateId != "") Ranking.GetUserProfileList(generateId, reply =>
        {
            if (reply.userList is [{ } user, ..]) show(_profiles[generateId] = Card(user));
        });
    }

    private static OnlineDto Card(RankingCustomUserDto user) => new()
    {
        id = user.id,
        generate_id = user.generate_id,
        name = user.generate_id == SaveData.GenerateId ? SaveData.UserName : user.name,
        rank = user.rank,
        rate = user.rate,
        count_all = user.count_all,
        count_win = user.count_win,
        win_consective = user.win_consective,
        tactics = user.tactics,
        log_battle = user.log_battle,
        icon = user.icon,
        battle_card = user.battle_card,
    };

    /// <summary>Answers to what was asked before this are no longer shown.</summary>
    private int Tell(Progress state, RankingJson? reply = null)
    {
        int Wins(RankingDto row) => rankingType == RankingType.Daily ? row.score_daily : row.score;
        List<RankingDto> rows = [.. (reply?.rankingList ?? []).Take(rankMax)];
        // Places are counted from the order of the rows, so the server's list has to come best
        // first: wins of 9, 7, 7, 4 give places 1, 2, 2, 4.
        Lines = [.. rows.Zip(Places.For(rows.Select(Wins)), (row, place) => new Line(place, row, Wins(row)))];
        // Without a reply the score is unknown and stays null; a reply without an entry for the
        // player means 0 wins.
        UserScore = reply is null ? null : reply.myRanking is { } own ? Wins(own) : 0;
        State = state;
        _asked++;
        Changed?.Invoke();
        return _asked;
    }

    public sealed record Line(int Place, RankingDto Player, int Wins)
    {
        public bool Own => Player.generate_id == SaveData.GenerateId;

        public string Name => Own ? SaveData.UserName : Player.user_name ?? "";
    }
}

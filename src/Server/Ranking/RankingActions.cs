/*
 * Turns won online games into ranking scores and serves the lists made from them. Count takes the
 * wins not yet marked in event_games and adds them to two rows of ranking_wins, one for the day
 * and one for the month. List picks one such period and joins it with ranking_names, so a player
 * needs a row in both tables to appear. Report also runs Count before it stores the name and
 * country that the player sent.
 */
using System.Globalization;
using Shogi.Server.Events;
using Shogi.Server.Online;
using Shogi.Server.Settings;

namespace Shogi.Server.Ranking;

/// <summary>Online wins by day and by month, as the hub has seen them. A report only brings name and country.</summary>
internal sealed class RankingActions(ServerClock clock, GeneralSettings settings) : IActions, IChore
{
    /// <summary>
    /// At most this many players are listed, and the int2 of this settings row opens the ranking
    /// when it isn't 0.
    /// </summary>
    private const int Listed = 100, SwitchRow = 19;

    private readonly bool _isOpen = settings.Row(SwitchRow).int2 != 0;

    private const string Rows = """
        select a.generate_id, n.name as user_name, n.country,
            coalesce((select wins from ranking_wins where account_id = a.id and period = @month), 0) as score,
            coalesce((select wins from ranking_wins where account_id = a.id and period = @day), 0) as score_daily
        from ranking_wins w join accounts a on a.id = w.account_id join ranking_names n on n.account_id = a.id
        where w.period = @period and not a.blocked
        """;

    public void Map(Routes routes)
    {
        routes.Read("/Ranking/GetRankingList", List);
        routes.Write("/Ranking/InsertRankingList2", Report);
        routes.Write("/Ranking/UpDateRankingNameList", Rename);
        routes.Read("/Ranking/GetUserProfileList", ProfileOf, Access.AboutOthers);
    }

    /// <summary>Counts the wins that haven't been counted, each for the day on which it was won.</summary>
    public async Task Count(Sql sql, long account)
    {
        // Marking and reading are one statement, so a win is handed out for counting once and a
        // repeated call finds nothing.
        var wins = await sql.Query<long>("update event_games set in_ranking = true where account_id = @account and result = @Won and not in_ranking returning at",
            new { account, EventGames.Won });
        // Tested after the marking: wins from a time when the ranking is closed stay marked and
        // don't flow in when it opens.
        if (!_isOpen || wins.Count == 0) return;
        // Without this row the join in Rows would leave the player out. An existing name and
        // country stay as they are.
        await sql.Execute("""
            insert into ranking_names (account_id, name, country) values (@account, coalesce((select name from profiles where account_id = @account), ''), '')
            on conflict do nothing
            """, new { account });
        // Two wins on 31 May 2024 and one on 1 June add 2 to 20240531 and to 202405, then 1 to
        // 20240601 and to 202406.
        foreach (var day in wins.GroupBy(stamp => clock.Wall(stamp).Date))
        {
            // A day's row keeps the stamp of its first insert, because a conflict changes only the
            // wins. A month's row has a null stamp and so no age by which Tidy could compare it.
            await sql.Execute("""
                insert into ranking_wins (account_id, period, wins, at) values (@account, @day, @wins, @at), (@account, @month, @wins, null)
                on conflict (account_id, period) do update set wins = ranking_wins.wins + excluded.wins
                """, new { account, day = Day(day.Key), month = Month(day.Key), wins = day.Count(), at = day.First() });
        }
    }

    public Task Tidy(Database database) => database.DropBefore("ranking_wins", "at", clock.StampBefore(Housekeeping.Kept));

    /// <summary>
    /// May 2024 gives 202405. Days and months share the period column; with four-digit years a
    /// month has six digits and a day eight, so they can't collide.
    /// </summary>
    private static int Month(DateTime time) => time.Year * 100 + time.Month;

    private static int Day(DateTime time) => Month(time) * 100 + time.Day;

    private static async Task<RankingJson> List(Call call)
    {
        // The caller's own date chooses the period, and 19 is the length of the pattern below.
        var (text, daily) = (call.Form.Text("dateTimeString", 19), call.Form.Flag("getType"));
        if (!DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)) throw new Refusal("no such time");
        var asked = new { call.Caller.Id, period = daily ? Day(time) : Month(time), day = Day(time), month = Month(time), Listed };
        // Equal wins are ordered by the lower account id. The caller's own row is asked for
        // separately, since it may lie beyond the limit; none is found without a win in that
        // period.
        return new RankingJson
        {
            rankingList = await call.Sql.Query<RankingDto>($"{Rows} order by w.wins desc, w.account_id limit @Listed", asked),
            myRanking = await call.Sql.First<RankingDto>($"{Rows} and w.account_id = @Id", asked),
        };
    }

    private async Task<RankingJson> Report(Call call)
    {
        var who = new { call.Caller.Id, name = PlayerName.Clean(call.Form.Text("user_name")), country = PlayerName.Clean(call.Form.Text("country")) };
        // Games that an earlier version has left to their reports.
        await Count(call.Sql, call.Caller.Id);
        // Comes after Count, which may have just created the row. A player without one is not
        // added here.
        await call.Sql.Execute("update ranking_names set name = @name, country = @country where account_id = @Id", who);
        return new RankingJson();
    }

    /// <summary>
    /// Changes the name in the ranking and among the cup entrants, and leaves the country alone.
    /// Where the player has no row, the update does nothing.
    /// </summary>
    private static async Task<RankingJson> Rename(Call call)
    {
        var who = new { call.Caller.Id, name = PlayerName.Clean(call.Form.Text("userName")) };
        await call.Sql.Execute("update ranking_names set name = @name where account_id = @Id", who);
        await call.Sql.Execute("update cup_entrants set name = @name where account_id = @Id", who);
        return new RankingJson();
    }

    /// <summary>
    /// An unknown id, or an account without a profile, gives an empty list and no refusal.
    /// </summary>
    private static async Task<RankingCustomUserJson> ProfileOf(Call call) => new()
    {
        userList = await call.Sql.Query<RankingCustomUserDto>("""
            select a.id, a.generate_id, p.name, p.rank, p.rate, p.count_all, p.count_win, p.win_consective, p.tactics, p.log_battle, p.icon, p.battle_card
            from accounts a join profiles p on p.account_id = a.id where a.generate_id = @id
            """, new { id = call.Form.Text("generate_id") }),
    };
}

/*
 * Runs a monthly contest in which finished games bring or cost points. Count takes a player's
 * uncounted games from event_games and adds them to their row in cup_entrants, one row per player
 * and month. Fill tells the game which cup it is in, Ranking lists the best, Report updates name
 * and figure, and Collect fixes the final place of last month's cup. Places are worked out from
 * the points whenever they are asked for, until Collect stores one as final_rank.
 */
using Shogi.Server.Online;

namespace Shogi.Server.Events;

/// <summary>The cup of each month. It counts the games that the hub has seen; a report brings name and figure, and its totals are believed only of a developer.</summary>
internal sealed class Cup : IEventPart, IActions, IChore
{
    private const string File = "events/cup.json";
    private const int Listed = 100, MostTold = 1_000_000;
    /// <summary>
    /// The aliases must match the properties of UserCupEventDto, which the rows are read into. Here
    /// rank is the collected place, while rank_number is filled in later by code.
    /// </summary>
    private const string Columns = "e.account_id as user_id, e.name as user_name, e.avatar, e.games as play_count, e.points as get_point, e.final_rank as rank";
    private const string Ranked = "cup_entrants e join accounts a on a.id = e.account_id where e.event_id = @Number and e.games >= @Matches and not a.blocked";

    private readonly ServerClock _clock;
    private readonly Plan _plan;

    public Cup(Content content, ServerClock clock)
    {
        (_clock, _plan) = (clock, content.Read<Plan>(File));
        // With at least one game needed, the zeros that Standing gives to one who hasn't played
        // can't earn a place.
        Content.Check(_plan is { Matches: > 0, Moves: >= 0 }, File, "matches, moves", "a rank needs a game at least");
        Content.CheckIds(_plan.Prizes, static prize => prize.rank, File);
        Content.Check(_plan.Prizes.TrueForAll(static prize => prize is { rank: >= 0, item_type: 0, item_volume: > 0 }), File, "prizes", "each gives some koban");
        Content.Check(_plan.Prizes.Exists(static prize => prize.rank == 0), File, "prizes", "one must have rank 0");
    }

    public void Map(Routes routes)
    {
        routes.Read("/CupEvent/GetRankingCupEvent", Ranking);
        routes.Write("/CupEvent/UpdateUserData", Report);
        routes.Write("/CupEvent/ReceivedReward", Collect, Access.HandsOver);
    }

    /// <summary>A game holds one cup at a time: last month's while its prize waits, else the running one.</summary>
    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        var month = Period.OfMonth(now.AddMonths(-1));
        var own = await Entrant(call.Sql, call.Caller.Id, month);
        // Last month's cup is kept only if its place is uncollected (rank 0) and enough games were
        // played (rank_number above 0). Otherwise month is reassigned within the call, so that the
        // fields below describe the same cup as own.
        if (own is not { rank: 0, rank_number: > 0 }) own = await Entrant(call.Sql, call.Caller.Id, month = Period.OfMonth(now));
        var cup = new CupEventDto
        {
            event_id = month.Number,
            need_matches = _plan.Matches,
            need_turns = _plan.Moves,
            win_point = _plan.Win,
            lose_point = _plan.Loss,
            draw_point = _plan.Draw,
            start_datetime = ServerClock.Date(month.Start),
            end_datetime = ServerClock.Date(month.End),
            reward_limit_datetime = ServerClock.Date(Period.OfMonth(month.Next).End),
        };
        // The limit given above is the end of the following month, which fits Collect: it accepts
        // only the cup of the month before the current one.
        reply.cupEventJson = new CupEventJson { cupEventDto = cup, cupEventRewardDtoList = _plan.Prizes, userCupEventDto = own };
    }

    /// <summary>Counts the games that haven't been counted, each for the month in which it ended.</summary>
    public async Task Count(Sql sql, long account)
    {
        // Marking and fetching are one statement, so a game isn't fetched again by a later call.
        // Games with too few moves stay unmarked and bring nothing.
        var games = await sql.Query<Game>("update event_games set in_cup = true where account_id = @account and moves >= @Moves and not in_cup returning id, result, at",
            new { account, _plan.Moves });
        foreach (var ended in games.GroupBy(game => Period.OfMonth(_clock.Wall(game.At))))
        {
            // Keep writes totals and not differences, so the present standing has to be read
            // first.
            var own = await Standing(sql, account, ended.Key);
            // In their order, since the total never falls below 0.
            int points = ended.OrderBy(static game => game.Id).Aggregate(own.get_point, (total, game) =>
                Math.Max(0, total + game.Result switch { EventGames.Won => _plan.Win, EventGames.Lost => _plan.Loss, _ => _plan.Draw }));
            // The order above changes the result. If a win gave 10 and a loss took 10, a player
            // with 5 points who lost and then won would go 5, 0, 10; won and then lost would give
            // 5, 15, 5.
            await Keep(sql, account, ended.Key, own.play_count + ended.Count(), points);
        }
    }

    /// <summary>
    /// Goes by the time at which Keep last wrote the row, not by the month of the cup.
    /// </summary>
    public Task Tidy(Database database) => database.DropBefore("cup_entrants", "at", _clock.StampBefore(Housekeeping.Kept));

    private async Task<CupEventRankingJson> Ranking(Call call)
    {
        // The account number settles the order of equal points, so the list doesn't change from
        // call to call.
        var rows = await call.Sql.Query<UserCupEventDto>($"select {Columns} from {Ranked} order by e.points desc, e.account_id limit @Listed",
            new { Number = call.Form.Int("event_id"), _plan.Matches, Listed });
        // Equal points share a place, and the next one skips: 30, 20, 20, 10 become 1, 2, 2, 4. It
        // takes the first row with the same points, so the list must be sorted by points. Entrant
        // reaches the same places by counting those with more.
        foreach (var row in rows) row.rank_number = rows.FindIndex(other => other.get_point == row.get_point) + 1;
        return new CupEventRankingJson { rankingCupEventDtoList = rows };
    }

    private async Task<UserCupEventJson> Report(Call call)
    {
        var (form, month) = (call.Form, Period.OfMonth(_clock.Now));
        var (cup, name, avatar) = (form.Int("event_id"), PlayerName.Clean(form.Text("user_name")), form.Text("avatar"));
        if (cup != month.Number) throw new Refusal("this cup doesn't run");
        // Games that an earlier version has left to their reports.
        await Count(call.Sql, call.Caller.Id);
        // Needs both the account's own flag and the one in the form. It comes after Count, so the
        // given totals replace what was just added up.
        if (call.Caller.Debug && form.Flag("debug")) await Keep(call.Sql, call.Caller.Id, month, form.Int("play_count", 0, MostTold), form.Int("get_point", 0, MostTold));
        // Changes an existing row only. One who has no counted game this month has none, and is
        // answered with zeros.
        await call.Sql.Execute("update cup_entrants set name = @name, avatar = @avatar where account_id = @Id and event_id = @Number",
            new { call.Caller.Id, month.Number, name, avatar });
        return new UserCupEventJson { userCupEventDto = await Entrant(call.Sql, call.Caller.Id, month) };
    }

    /// <summary>Until a report has brought name and figure, they are those that the player shows online.</summary>
    private Task Keep(Sql sql, long account, Period month, int games, int points) => sql.Execute("""
        insert into cup_entrants (account_id, event_id, name, avatar, games, points, at)
        values (@account, @Number, coalesce((select name from profiles where account_id = @account), ''),
            coalesce((select icon from profiles where account_id = @account), ''), @games, @points, @Stamp)
        on conflict (account_id, event_id) do update set games = excluded.games, points = excluded.points, at = excluded.at
        """, new { account, month.Number, games, points, _clock.Stamp });

    private async Task Collect(Call call)
    {
        // Stepping back from a longer month still lands in the one before: 31 March gives 28 or 29
        // February.
        var month = Period.OfMonth(_clock.Now.AddMonths(-1));
        if (call.Form.Int("event_id") != month.Number) throw new Refusal("this cup has no prize to collect");
        var own = await Entrant(call.Sql, call.Caller.Id, month);
        // 0 means uncollected, so a place is stored as it is, and -1 marks one who had too few
        // games. Since only a row with 0 is updated, a second attempt changes nothing and is
        // refused below, as is a player without a row.
        int collected = await call.Sql.Execute("update cup_entrants set final_rank = @rank where account_id = @Id and event_id = @Number and final_rank = 0",
            new { call.Caller.Id, month.Number, rank = own.rank_number > 0 ? own.rank_number : -1 });
        if (collected == 0) throw new Refusal("no prize waits");
    }

    /// <summary>With the place among the others, once there is one.</summary>
    private async Task<UserCupEventDto> Entrant(Sql sql, long account, Period month)
    {
        var own = await Standing(sql, account, month);
        // With too few games rank_number stays 0, which Fill and Collect read as having no place.
        if (own.play_count >= _plan.Matches)
            own.rank_number = 1 + await sql.First<int>($"select count(*) from {Ranked} and e.points > @get_point", new { month.Number, _plan.Matches, own.get_point });
        return own;
    }

    /// <summary>Zeros for one who hasn't played.</summary>
    private static async Task<UserCupEventDto> Standing(Sql sql, long account, Period month) =>
        await sql.First<UserCupEventDto>($"select {Columns} from cup_entrants e where e.account_id = @account and e.event_id = @Number", new { account, month.Number })
        ?? new UserCupEventDto { user_id = (int)account };

    /// <summary>
    /// Win, Loss and Draw are added as they stand, so points are taken away only by a negative
    /// number.
    /// </summary>
    private sealed record Plan(int Matches, int Moves, int Win, int Loss, int Draw, List<CupEventRewardDto> Prizes);

    /// <summary>
    /// At is the stamp that decides the month, and Id gives the order in which results are added
    /// up.
    /// </summary>
    private sealed record Game
    {
        public long Id { get; init; }
        public int Result { get; init; }
        public long At { get; init; }
    }
}

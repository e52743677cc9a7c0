using Shogi.Server.Online;

namespace Shogi.Server.Events;

/// <summary>The cup of each month. It counts the games that the hub has seen, whatever totals a game sends; only a developer's are believed.</summary>
internal sealed class Cup : IEventPart, IActions, IChore
{
    private const string File = "events/cup.json";
    private const int Listed = 100, MostTold = 1_000_000;
    private const string Columns = "e.account_id as user_id, e.name as user_name, e.avatar, e.games as play_count, e.points as get_point, e.final_rank as rank";
    private const string Ranked = "cup_entrants e join accounts a on a.id = e.account_id where e.event_id = @Number and e.games >= @Matches and not a.blocked";

    private readonly ServerClock _clock;
    private readonly Plan _plan;

    public Cup(Content content, ServerClock clock)
    {
        (_clock, _plan) = (clock, content.Read<Plan>(File));
        Content.Check(_plan is { Matches: > 0, Moves: >= 0 }, File, "matches, moves", "a rank needs a game at least");
        Content.CheckIds(_plan.Prizes, static prize => prize.rank, File);
        Content.Check(_plan.Prizes.TrueForAll(static prize => prize is { rank: >= 0, item_type: 0, item_volume: > 0 }), File, "prizes", "each gives some koban");
        Content.Check(_plan.Prizes.Exists(static prize => prize.rank == 0), File, "prizes", "one must have rank 0");
    }

    public void Map(Routes routes)
    {
        routes.Read("/CupEvent/GetRankingCupEvent", Ranking);
        routes.Write("/CupEvent/UpdateUserData", Count);
        routes.Write("/CupEvent/ReceivedReward", Collect);
    }

    /// <summary>A game holds one cup at a time: last month's while its prize waits, else the running one.</summary>
    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        var month = Period.OfMonth(now.AddMonths(-1));
        var own = await Entrant(call, month);
        if (own is not { rank: 0, rank_number: > 0 }) own = await Entrant(call, month = Period.OfMonth(now));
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
        reply.cupEventJson = new CupEventJson { cupEventDto = cup, cupEventRewardDtoList = _plan.Prizes, userCupEventDto = own };
    }

    public Task Tidy(Database database) => database.DropBefore("cup_entrants", "at", _clock.StampBefore(Housekeeping.Kept));

    private async Task<CupEventRankingJson> Ranking(Call call)
    {
        var rows = await call.Sql.Query<UserCupEventDto>($"select {Columns} from {Ranked} order by e.points desc, e.account_id limit @Listed",
            new { Number = call.Form.Int("event_id"), _plan.Matches, Listed });
        foreach (var row in rows) row.rank_number = rows.FindIndex(other => other.get_point == row.get_point) + 1;
        return new CupEventRankingJson { rankingCupEventDtoList = rows };
    }

    private async Task<UserCupEventJson> Count(Call call)
    {
        var month = Period.OfMonth(_clock.Now);
        var (cup, name, avatar) = (call.Form.Int("event_id"), PlayerName.Clean(call.Form.Text("user_name")), call.Form.Text("avatar"));
        if (cup != month.Number) throw new Refusal("this cup doesn't run");
        var games = await call.Sql.Query<Game>(
            "update event_games set in_cup = true where account_id = @Id and at >= @since and moves >= @Moves and not in_cup returning id, result",
            new { call.Caller.Id, since = _clock.StampOf(month.Start), _plan.Moves });
        var own = await Entrant(call, month);
        if (games.Count == 0 && !call.Caller.Debug) return new UserCupEventJson { userCupEventDto = own };
        // In their order, since the total never falls below 0.
        int points = games.OrderBy(static game => game.Id).Aggregate(own.get_point, (total, game) =>
            Math.Max(0, total + game.Result switch { EventGames.Won => _plan.Win, EventGames.Lost => _plan.Loss, _ => _plan.Draw }));
        int played = own.play_count + games.Count;
        if (games.Count == 0) (points, played) = (call.Form.Int("get_point", 0, MostTold), call.Form.Int("play_count", 0, MostTold));
        await call.Sql.Execute("""
            insert into cup_entrants (account_id, event_id, name, avatar, games, points, at) values (@Id, @Number, @name, @avatar, @games, @points, @Stamp)
            on conflict (account_id, event_id) do update
            set name = excluded.name, avatar = excluded.avatar, games = excluded.games, points = excluded.points, at = excluded.at
            """, new { call.Caller.Id, month.Number, name, avatar, games = played, points, _clock.Stamp });
        return new UserCupEventJson { userCupEventDto = await Entrant(call, month) };
    }

    private async Task Collect(Call call)
    {
        var month = Period.OfMonth(_clock.Now.AddMonths(-1));
        if (call.Form.Int("event_id") != month.Number) throw new Refusal("this cup has no prize to collect");
        var own = await Entrant(call, month);
        int collected = await call.Sql.Execute("update cup_entrants set final_rank = @rank where account_id = @Id and event_id = @Number and final_rank = 0",
            new { call.Caller.Id, month.Number, rank = own.rank_number > 0 ? own.rank_number : -1 });
        if (collected == 0) throw new Refusal("no prize waits");
    }

    /// <summary>The caller's row; zeros for one who hasn't played.</summary>
    private async Task<UserCupEventDto> Entrant(Call call, Period month)
    {
        var own = await call.Sql.First<UserCupEventDto>($"select {Columns} from cup_entrants e where e.account_id = @Id and e.event_id = @Number",
            new { call.Caller.Id, month.Number }) ?? new UserCupEventDto { user_id = (int)call.Caller.Id };
        if (own.play_count >= _plan.Matches)
            own.rank_number = 1 + await call.Sql.First<int>($"select count(*) from {Ranked} and e.points > @get_point", new { month.Number, _plan.Matches, own.get_point });
        return own;
    }

    private sealed record Plan(int Matches, int Moves, int Win, int Loss, int Draw, List<CupEventRewardDto> Prizes);

    private sealed record Game
    {
        public long Id { get; init; }
        public int Result { get; init; }
    }
}

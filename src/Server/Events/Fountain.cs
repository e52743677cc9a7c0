/*
 * Keeps its points in two tables: fountain_totals has the sum of all players for an event,
 * fountain_shares one player's points in one lap, with what has been paid for them. EventGames
 * calls Pour for a finished game, and Boost pours once more for a win. Rewards are settled in the
 * player's own calls: CollectSteps pays the steps that a share has reached, and Fill also marks
 * the ended laps. State describes the fountain for the reply, so it has to run after the pouring
 * and the paying.
 */
using Shogi.Server.Settings;

namespace Shogi.Server.Events;

/// <summary>The fountain that all players fill together. Only games that the hub has seen pour into it.</summary>
internal sealed class Fountain(Content content, MasterData master, ServerClock clock) : IEventPart, IActions, IChore
{
    /// <summary>Laps of one player that a reply settles; more wait for the next.</summary>
    private const int LapsAtOnce = 100;

    /// <summary>
    /// The parts are passed only for the check of the plan's ids; the plan itself doesn't keep
    /// them.
    /// </summary>
    private readonly FountainPlan _plan = FountainPlan.Read(content, master.Avatars.Rows);

    /// <summary>
    /// Reads the clock at each use, so a method that needs the same fortnight throughout must keep
    /// it in a local, as Boost does.
    /// </summary>
    private Fortnight? Running => Fortnight.Of(clock.Now) is { HasDrawers: false } fortnight ? fortnight : null;

    public void Map(Routes routes)
    {
        routes.Write("/UserEvent/CheckShiShiodoshiReward", call => CollectSteps(call, Running ?? throw new Refusal("no fountain runs")), Access.HandsOver);
        routes.Write("/UserEvent/PresentMaterial", Boost, Access.HandsOver);
    }

    /// <summary>During the drawers the last fountain comes once more to whom it still owes something: others may have ended a lap on its last evening.</summary>
    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        var current = Fortnight.Of(now);
        var fortnight = current.HasDrawers ? current.Previous : current;
        // Without a key there is no player to pay, so due stays empty and nothing is marked as
        // paid.
        var due = call.HasKey ? await CollectSteps(call, fortnight) : new ShishiodoshiRewardJson();
        int total = await Total(call.Sql, fortnight);
        // A lap has ended once the total lies in a later one: with laps of 100 points and a total
        // of 250, LapOf gives 3, so laps 1 and 2 are due. The flag end_paid lets each share count
        // once, and the number of rows changed is the number of rewards.
        if (call.HasKey)
        {
            due.lap_end_reward_get_count = await call.Sql.Execute("""
                update fountain_shares set end_paid = true
                where account_id = @account and event_id = @Id and lap < @lap and points >= @LeastShare and not end_paid
                """, new { account = call.Caller.Id, fortnight.Id, lap = _plan.LapOf(total), _plan.LeastShare });
        }
        bool owes = due is { shishiodoshiRewardList.Count: > 0 } or { lap_end_reward_get_count: > 0 };
        // Only ever adds the wish to keep the reply, as another part may have asked for it before.
        call.KeepsReply |= owes;
        if (owes || !current.HasDrawers) reply.shishiodoshiEventData = await State(call, fortnight, total, due);
    }

    /// <summary>-1 while no fountain runs.</summary>
    public async Task<int> TotalOrNone(Sql sql) => Running is { } fortnight ? await Total(sql, fortnight) : -1;

    /// <summary>The points go to the player's share of the lap in which the game began, which is the one its result shows.</summary>
    public async Task Pour(Sql sql, long account, int points, int totalAtStart)
    {
        // A game that ends during the drawers pours nothing, even if it began while a fountain
        // ran.
        if (Running is not { } fortnight) return;
        var pour = new { account, fortnight.Id, lap = _plan.LapOf(totalAtStart), points, clock.Stamp };
        await sql.Execute("""
            insert into fountain_totals (event_id, points) values (@Id, @points)
            on conflict (event_id) do update set points = fountain_totals.points + excluded.points
            """, pour);
        // On a conflict only the points change. The time stays that of the first pour into the
        // lap, and Tidy goes by it.
        await sql.Execute("""
            insert into fountain_shares (account_id, event_id, lap, points, at) values (@account, @Id, @lap, @points, @Stamp)
            on conflict (account_id, event_id, lap) do update set points = fountain_shares.points + excluded.points
            """, pour);
    }

    public Task Tidy(Database database) => database.DropBefore("fountain_shares", "at", clock.StampBefore(Housekeeping.Kept));

    private static Task<int> Total(Sql sql, Fortnight fortnight) => sql.First<int>("select points from fountain_totals where event_id = @Id", new { fortnight.Id });

    /// <summary>The points of a win once more, once for each win.</summary>
    private async Task<ShishiodoshiEventDataJson> Boost(Call call)
    {
        var fortnight = Running ?? throw new Refusal("no fountain runs");
        // Takes the latest win of this fortnight that is not boosted yet. The outer "not boosted"
        // is no repetition: if two calls pick the same win, the second finds it marked and changes
        // no row.
        int boosted = await call.Sql.Execute("""
            update event_games set boosted = true where not boosted
            and id = (select max(id) from event_games where account_id = @Id and result = @Won and at >= @since and not boosted)
            """, new { call.Caller.Id, EventGames.Won, since = clock.StampOf(fortnight.Period.Start) });
        if (boosted == 0) throw new Refusal("no win is left to double");
        // These points go to the lap that the fountain is in now, not to the one in which the win
        // was played.
        await Pour(call.Sql, call.Caller.Id, FountainPoints.Win, await Total(call.Sql, fortnight));
        // The total is read again to include the points just poured. CollectSteps runs before
        // State, so that State sees a first part that was paid in this very call.
        var state = await State(call, fortnight, await Total(call.Sql, fortnight), await CollectSteps(call, fortnight));
        return new ShishiodoshiEventDataJson { shishiodoshiEventData = state, addMaterialVolume = FountainPoints.Win };
    }

    /// <summary>Hands over every step that has been reached and not paid, by the server's own count.</summary>
    private async Task<ShishiodoshiRewardJson> CollectSteps(Call call, Fortnight fortnight)
    {
        // Must be asked before the updates below: they raise paid_points, and a first part falling
        // due now would look as if it had been handed over earlier.
        bool hadFirst = await HadFirst(call, fortnight);
        List<ShishiodoshiRewardDto> rows = [];
        // The order by lap gives the first part to the earliest lap that reaches it.
        var shares = await call.Sql.Query<Share>(
            "select lap, points, paid_points from fountain_shares where account_id = @account and event_id = @Id and points > paid_points order by lap limit @LapsAtOnce",
            new { account = call.Caller.Id, fortnight.Id, LapsAtOnce });
        foreach (var share in shares)
        {
            // Moves the mark only if paid_points is still what was read. If another call was
            // quicker, paid is 0 and the steps below are skipped, so none is handed over twice.
            // Points poured since the read stay above the mark for the next call.
            int paid = await call.Sql.Execute(
                "update fountain_shares set paid_points = @Points where account_id = @account and event_id = @Id and lap = @Lap and paid_points = @PaidPoints",
                new { account = call.Caller.Id, fortnight.Id, share.Lap, share.Points, share.PaidPoints });
            // With steps at 10, 30 and 50, a share paid up to 10 that now has 40 gets only the
            // step at 30.
            foreach (var step in _plan.Steps.Where(step => paid == 1 && step.Points > share.PaidPoints && step.Points <= share.Points))
            {
                bool first = step.Kind == FountainPlan.FirstPart;
                // Every lap passes the same steps, but the first part is given once in an event;
                // after that its step brings tickets. "with" makes a copy, so the shared plan
                // stays unchanged.
                rows.Add((first && hadFirst ? step with { Kind = FountainPlan.Tickets, Amount = _plan.TicketsForFirst } : step).Row(fortnight.Id));
                hadFirst |= first;
            }
        }
        return new ShishiodoshiRewardJson
        {
            shishiodoshiRewardList = rows,
            rewradAvatarIdList = fortnight.Turn(_plan.Sets).First,
            lapEndAvatarList = LapParts(fortnight),
            convert_first_avatar_volume = _plan.TicketsForFirst,
            convert_avatar_volume = _plan.TicketsForLap,
        };
    }

    /// <summary>
    /// Steps rise, so Find meets the lowest step of this kind, and a share in any lap paid up to it
    /// is proof enough. A plan without such a step gives false and needs no query.
    /// </summary>
    private async Task<bool> HadFirst(Call call, Fortnight fortnight) =>
        _plan.Steps.Find(static step => step.Kind == FountainPlan.FirstPart) is { } first && await call.Sql.First<int>(
            "select 1 from fountain_shares where account_id = @account and event_id = @Id and paid_points >= @Points limit 1",
            new { account = call.Caller.Id, fortnight.Id, first.Points }) == 1;

    /// <summary>
    /// now_point is the total of the whole event, whereas user_get_point is the player's share in
    /// the current lap alone.
    /// </summary>
    private async Task<ShishiodoshiEventDto> State(Call call, Fortnight fortnight, int total, ShishiodoshiRewardJson due) => new()
    {
        shishiodoshiEventMasterList = _plan.Rows(fortnight),
        now_point = total,
        reward_data = due,
        rewrad_avatar_id_list = fortnight.Turn(_plan.Sets).First,
        user_get_point = await call.Sql.First<int>("select points from fountain_shares where account_id = @account and event_id = @Id and lap = @lap",
            new { account = call.Caller.Id, fortnight.Id, lap = _plan.LapOf(total) }),
        contribution_reward_list = [.. _plan.Steps.Select(step => step.Row(fortnight.Id))],
        is_avatar_get = await HadFirst(call, fortnight) ? 1 : 0,
        lap_end_avatar_list = LapParts(fortnight),
    };

    private List<ShishiodoshiLapEndAvatarDto> LapParts(Fortnight fortnight) =>
        [.. fortnight.Turn(_plan.Sets).Lap.Select((part, order) => new ShishiodoshiLapEndAvatarDto { event_id = fortnight.Id, avatar_id = part, reward_order = order })];

    private sealed record Share
    {
        public int Lap { get; init; }
        public int Points { get; init; }
        public int PaidPoints { get; init; }
    }
}

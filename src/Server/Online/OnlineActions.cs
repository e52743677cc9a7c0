using Shogi.Server.Hub;
using Shogi.Server.Messages;
using Shogi.Server.Openings;

namespace Shogi.Server.Online;

/// <summary>What a game asks before and after it plays on a hub.</summary>
internal sealed class OnlineActions(HubDirectory hubs, OnlineSwitches switches, ServerClock clock) : IActions, IReported
{
    private const int ListedOpenings = 10, DaysOfOpenings = 30;

    public Report Report => new("Players rated bad", """
        select max(r.at) as at, a.generate_id || ' (' || max(r.name) || ')' as who,
            'bad in ' || count(*) filter (where not o.good) || ' of ' || count(*) || ' ratings' as what
        from opponent_ratings o join online_records r on r.id = o.record_id join accounts a on a.id = r.account_id
        group by a.generate_id having count(*) filter (where not o.good) > 0
        """);

    public void Map(Routes routes)
    {
        routes.Write("/Online/UpdateOnline2", Update);
        routes.Write("/Online/GetOnlineInfoList", Info, Access.WayBack);
        routes.Read("/Online/GetOnlineStatus", Status);
        routes.Write("/Online/SendRating", RateOpponent);
        routes.Read("/User/GetProfileData", ProfileOfOther);
    }

    /// <summary>No game reads the list.</summary>
    private async Task<OnlineJson> Update(Call call)
    {
        await Profile.Of(call.Form).Save(call.Sql, call.Caller.Id, clock.Stamp);
        return new OnlineJson { onlineList = [] };
    }

    private async Task<OnlineInfoJson> Info(Call call)
    {
        await Update(call);
        var sums = await call.Sql.Query<SenkeiRateDto>(
            "select senkei_id, sum(games) as count, sum(wins) as win from opening_days where online = true and day >= @since group by senkei_id order by senkei_id",
            new { since = DayNumber.Of(clock.Now.AddDays(-DaysOfOpenings)) });
        var openings = sums.Where(static row => row.senkei_id != 0).OrderByDescending(static row => row.count).ToList();
        // As if each had also five wins and five losses: one lucky game doesn't lead the list.
        var best = openings.OrderByDescending(static row => (row.win + 5.0) / (row.count + 10)).Take(ListedOpenings);
        var reply = new OnlineInfoJson
        {
            onlineInfoList = [switches.Info],
            favoriteSenkeiInfoList = [.. openings.Take(ListedOpenings)],
            highwinSenkeiInfoList = [.. best.OrderByDescending(static row => (double)row.win / row.count)],
            allSenkeiCount = sums.Find(static row => row.senkei_id == 0)?.count ?? 0,
        };
        await hubs.Direct(call.Sql, call.Caller.Id, reply);
        return reply;
    }

    private async Task<OnlineStatusJson> Status(Call call) => new()
    {
        list = [.. (await hubs.Bands(call.Sql)).Select(static players => new OnlineStatusDto { num = players })],
        komaochi = switches.Info.komaochi,
    };

    /// <summary>The first rating counts. Who the opponent was is told by the record, not by the form.</summary>
    private static async Task RateOpponent(Call call)
    {
        bool good = !call.Form.Flag("send_type");
        long record = await call.Sql.First<long?>("""
            select theirs.id from online_records own join online_records theirs on theirs.play_id = own.play_id and theirs.play_order <> own.play_order
            where own.play_id = @playId and own.account_id = @Id
            """, new { playId = call.Form.Text("play_id"), call.Caller.Id }) ?? throw new Refusal("no such game");
        await call.Sql.Execute("insert into opponent_ratings (record_id, account_id, good) values (@record, @Id, @good) on conflict do nothing",
            new { record, call.Caller.Id, good });
    }

    private static async Task<UserProfileJson> ProfileOfOther(Call call)
    {
        var profile = await Profile.Find(call.Sql, call.Form.Int("user_id")) ?? throw new Refusal("no such player");
        return new UserProfileJson
        {
            userProfileDto = new()
            {
                user_name = profile.Name,
                rank = profile.Rank,
                rate = profile.Rate,
                count_all = profile.CountAll,
                count_win = profile.CountWin,
                winning_streak = profile.WinConsective,
                // Whatever its name says, the game shows it as the favourite opening.
                win_rate = profile.Tactics,
                log_battle = profile.LogBattle,
                icon = profile.Icon,
                battle_card = profile.BattleCard,
            },
        };
    }
}

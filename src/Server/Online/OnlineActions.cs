/*
 * Answers the calls that surround online play: storing the caller's profile, telling the state of
 * online play with the caller's opening figures, counting players, rating an opponent and showing
 * another player's profile. Info is the widest: it saves the profile as Update does, gathers the
 * openings from stored games, and passes its reply to the hub directory before returning it.
 * Ratings are tied to the opponent's game record, and the operator sees the bad ones through
 * Report.
 */
using Shogi.Server.Hub;
using Shogi.Server.Messages;
using Shogi.Server.Openings;

namespace Shogi.Server.Online;

/// <summary>What a game asks before and after it plays on a hub.</summary>
internal sealed class OnlineActions(HubDirectory hubs, OnlineSwitches switches, ServerClock clock) : IActions, IReported
{
    /// <summary>Of the caller's own openings, for each of the two lists beside a wait.</summary>
    private const int ListedOpenings = 3;

    /// <summary>
    /// One entry for each account with at least one bad rating, such as "bad in 2 of 7 ratings".
    /// The rows of an account span several games and perhaps several names, so max picks one name,
    /// and the time is that of its latest rated game. Accounts with good ratings alone are left out
    /// by the having clause.
    /// </summary>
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
        // A result of 0 is a win. The rows come with the most played opening first, and the list
        // of favourites below relies on that order.
        var openings = await call.Sql.Query<SenkeiRateDto>("""
            select u.senkei_id, count(*) as count, count(*) filter (where r.result = 0) as win
            from opening_games g join opening_uses u on u.game_id = g.id join online_records r on r.play_id = g.play_id and r.account_id = g.account_id
            where g.account_id = @Id group by u.senkei_id order by count(*) desc, u.senkei_id
            """, new { call.Caller.Id });
        // As if each had also five wins and five losses: one lucky game doesn't lead the list.
        var best = openings.OrderByDescending(static row => (row.win + 5.0) / (row.count + 10)).Take(ListedOpenings);
        // The padded rate only chooses the three openings; they are then shown in the order of
        // their true rate. One win in one game counts as 6/11, about 0.55, and so ranks behind 30
        // wins in 40, which count as 35/50 = 0.7. If both are chosen, the single win still comes
        // first with its true rate of 1. The count is never 0, since an opening has a row only if
        // it was played.
        var reply = new OnlineInfoJson
        {
            onlineInfoList = [switches.Info],
            favoriteSenkeiInfoList = [.. openings.Take(ListedOpenings)],
            highwinSenkeiInfoList = [.. best.OrderByDescending(static row => (double)row.win / row.count)],
            allSenkeiCount = await call.Sql.First<int>("select count(*) from opening_games where account_id = @Id", new { call.Caller.Id }),
        };
        await hubs.Direct(call.Sql, call.Caller.Id, reply);
        return reply;
    }

    /// <summary>
    /// One number for each band, in the order in which the hub directory gives them.
    /// </summary>
    private async Task<OnlineStatusJson> Status(Call call) => new()
    {
        list = [.. (await hubs.Bands(call.Sql)).Select(static players => new OnlineStatusDto { num = players })],
        komaochi = switches.Info.komaochi,
    };

    /// <summary>The first rating counts. Who the opponent was is told by the record, not by the form.</summary>
    private static async Task RateOpponent(Call call)
    {
        // The form's flag marks a bad rating, so it is turned round for the column "good".
        bool good = !call.Form.Flag("send_type");
        // Starts from the caller's own record of the game and takes the one with the other play
        // order. A caller who wasn't in that game has no such record and is refused. The nullable
        // type is needed to tell a missing row from an id.
        long record = await call.Sql.First<long?>("""
            select theirs.id from online_records own join online_records theirs on theirs.play_id = own.play_id and theirs.play_order <> own.play_order
            where own.play_id = @playId and own.account_id = @Id
            """, new { playId = call.Form.Text("play_id"), call.Caller.Id }) ?? throw new Refusal("no such game");
        // A second rating of the same record by the same caller is dropped without an error, so a
        // game may repeat its report.
        await call.Sql.Execute("insert into opponent_ratings (record_id, account_id, good) values (@record, @Id, @good) on conflict do nothing",
            new { record, call.Caller.Id, good });
    }

    private static async Task<UserProfileJson> ProfileOfOther(Call call)
    {
        // A player who has never sent a profile is refused just like one who doesn't exist.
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

using Shogi.Rules;
using Shogi.Server.Hub;
using Shogi.Server.Ranking;

namespace Shogi.Server.Events;

/// <summary>Notes the games that count for the events, and counts them at once for cup and ranking. What a report says of a game is believed only when it finds one here.</summary>
internal sealed class EventGames(Fountain fountain, Cup cup, RankingActions ranking, ServerClock clock) : IGameFollower, IChore
{
    public const int Won = (int)Outcome.Won, Lost = (int)Outcome.Lost;

    /// <summary>Whoever doesn't is not told of events that only online games can move.</summary>
    public static async Task<bool> PlaysOnline(Call call) =>
        await call.Sql.First<int>("select 1 from event_games where account_id = @Id limit 1", new { call.Caller.Id }) == 1;

    public Task<int> FountainTotal(Sql sql) => fountain.TotalOrNone(sql);

    public async Task Follow(Sql sql, FinishedGame game)
    {
        if (game.Setup.AmongFriends) return;
        foreach (var (_, player, outcome) in game.Sides)
            await Note(sql, player.Account, outcome, game.Moves.Count, game.Setup.FountainTotal, game.EndedAt);
    }

    /// <param name="totalAtStart">The fountain's, as the players were told it.</param>
    public async Task Note(Sql sql, long account, Outcome outcome, int moves, int totalAtStart, long endedAt)
    {
        await sql.Execute("insert into event_games (account_id, result, moves, at) values (@account, @result, @moves, @endedAt)",
            new { account, result = (int)outcome, moves, endedAt });
        await fountain.Pour(sql, account, outcome == Outcome.Won ? FountainPoints.Win : FountainPoints.Other, totalAtStart);
        await cup.Count(sql, account);
        await ranking.Count(sql, account);
    }

    public Task Tidy(Database database) => database.DropBefore("event_games", "at", clock.StampBefore(Housekeeping.Kept));
}

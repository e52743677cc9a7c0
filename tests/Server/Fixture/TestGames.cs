using Shogi.Rules;
using Shogi.Server.Events;
using Shogi.Server.Hosting;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests;

internal static class TestGames
{
    /// <summary>Notes games for the events as the hub would, without playing them. Gives the fountain's total before the last.</summary>
    public static Task<int> Games(this TestServer server, long account, Outcome outcome, int count = 1, int moves = 60) => server.Get<Database>().Write(async sql =>
    {
        var games = server.Get<EventGames>();
        int total = 0;
        for (int game = 0; game < count; game++) await games.Note(sql, account, outcome, moves, total = await games.FountainTotal(sql), server.Get<ServerClock>().Stamp);
        return total;
    });
}

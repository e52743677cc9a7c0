/*
 * Runs the server as separate processes on one shared database and checks how they work together
 * when one is killed. Processes with hub number 0 answer the calls of accounts, those with 1 or 2
 * hold the rooms and games. Players ask any of the former for the list of hubs, and Direct then
 * points them to the one that is named. What a killed hub knew must come back from the database.
 */
using Shogi.Server.Hub;

namespace Shogi.Server.Tests.Hub;

/// <summary>Real processes on the test's database, which is a PostgreSQL in the second run.</summary>
public sealed class ClusterTests : HubTest
{
    [Fact]
    public async Task PlayersMeetThroughAnyProcessAndComeBackToTheirHubAfterItWasKilled()
    {
        // The fixture's server only looks into the tables here.
        await Server.Stop();
        Server.Options = Server.Options with { Hub = 0 };
        await Server.Start();
        using ServerProcess restA = Process(0), restB = Process(0), hub1 = Process(1), hub2 = Process(2);
        await Task.WhenAll(restA.Start(), restB.Start(), hub2.Start());
        var (one, other) = (await Player("Taro", server: restA.Address), await Player("Hanako", server: restB.Address));
        // Hub 2 runs alone so far, so it has to be named first. Hub 1 starts only after both
        // players were directed, which fixes where the game is played.
        await Eventually(async () => (await one.Account.Info(restA.Address)).mst_server_no == 2);
        await Direct(one, restA, static info => info.mst_server_no);
        await Direct(other, restB, static info => info.mst_server_no);
        await hub1.Start();
        await one.Join();
        await other.Join();
        var (first, second) = await ScriptedPlayer.Start(one, other);
        await Play(first, second, "7g7f 3c3d 8h2b+ 3a2b");
        string kifu = first.Kifu;
        // The game must be stored with its four moves before the kill, or the comeback could not
        // show the same kifu.
        await Eventually(async () => (await Server.Query<StoredGame>("select setup, progress from hub_games where stage = 1")).SingleOrDefault()?.Restore(default).Game.Moves.Count == 4);
        hub2.Kill();

        await first.Line.WaitForDisconnect();
        // Goes to the wrong hub on purpose: hub 1 must refuse instead of making up a game that it
        // doesn't hold.
        first.Hub = hub1.Address;
        Assert.Equal("on another hub", (await Assert.ThrowsAsync<HubException>(first.Comeback)).Message);
        // Now server_no is asked for, the hub of the player's own game. It must still be hub 2,
        // although that one is dead.
        await Direct(first, restB, static info => info.server_no);
        await Direct(second, restA, static info => info.server_no);
        Assert.Equal((hub2.Address, hub2.Address), (first.Hub, second.Hub));
        await hub2.Start();
        await first.Comeback();
        // With one player back the game waits; it goes on when the second is back too.
        Assert.Equal((KyokuState.NextKyokuWait, kifu), (first.Game!.State, first.Kifu));
        await second.Comeback();
        Assert.Equal((KyokuState.Playing, kifu), (second.Game!.State, second.Kifu));
        Assert.Equal(first.Game.OnePlayUseHaveTime, second.Game.OnePlayUseHaveTime);
        await Eventually(async () => await first.Account.Info(restA.Address) is { mst_server_no: 2, friend_server_no: 1 }
            && (await first.Account.Call<OnlineStatusJson>(restB.Address, "/Online/GetOnlineStatus")).list![0].num == 2);
        // Drops the bishop that was won in the exchange, which is possible only if the pieces in
        // hand were restored as well as the board.
        await Play(first, second, "B*4e");
        await second.Resign();
        Assert.Equal(["1 0 0 5", "1 1 1 5"], await Records());
        Assert.Empty(new[] { restA, restB, hub1, hub2 }.SelectMany(static process => process.Errors));
    }

    [Fact]
    public async Task ANumberBelongsToOneLivingProcess()
    {
        await Server.Stop();
        using ServerProcess one = Process(1), other = Process(1);
        await one.Start();
        Assert.Contains("--hub", (await Assert.ThrowsAsync<InvalidOperationException>(other.Start)).Message);
        // A killed process can't give its number back, so the next one has to take it over from a
        // dead owner.
        one.Kill();
        await other.Start();
        other.Kill();
        // At the same moment one of them is first.
        var starts = await Task.WhenAll(((ServerProcess[])[one, other]).Select(static async process => await Record.ExceptionAsync(process.Start)));
        // The failures were caught as values, so that the loser doesn't hide the winner: exactly
        // one start may have none.
        Assert.Single(starts, static failure => failure is null);
    }

    /// <summary>
    /// Sets the player's hub by the number that the given function picks from the info. Single
    /// throws if that number is missing from the list or stands there twice.
    /// </summary>
    private static async Task Direct(ScriptedPlayer player, ServerProcess rest, Func<OnlineInfoJson, int> number)
    {
        var info = await player.Account.Info(rest.Address);
        player.Hub = new Uri(info.hubs!.Single(hub => hub.Number == number(info)).Address);
    }

    /// <summary>
    /// Only makes the process; the test starts it. Without a database address the shared data
    /// folder is what joins the processes.
    /// </summary>
    private ServerProcess Process(int hub) =>
        new(Server.Options.DataFolder, ["--hub", $"{hub}", .. Server.Options.Database is { } database ? ["--database", database] : Array.Empty<string>()]);
}

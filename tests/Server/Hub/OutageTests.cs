/*
 * Checks what the hub does while its PostgreSQL fails, once through a trigger that raises an error
 * and once through a cut connection. Moves must go on, but a result waits until it can be stored.
 * Both tests are skipped on any other database.
 */
namespace Shogi.Server.Tests.Hub;

/// <summary>A result that isn't stored is told to nobody.</summary>
public sealed class OutageTests : HubTest
{
    [Fact]
    public async Task MovesGoOnWithoutTheDatabaseAndTheEndWaitsForIt()
    {
        Assert.SkipUnless(TestDatabase.IsPostgres, "Only a PostgreSQL can be told to fail like this");
        var (first, second) = await Strangers();
        // Updates of hub_games now fail with 57P03, PostgreSQL's code for a server that can't
        // accept connections, so the hub waits and tries again.
        await Server.Execute("""
            create function away() returns trigger language plpgsql as 'begin raise exception using errcode = ''57P03''; end';
            create trigger away before update on hub_games execute function away()
            """);
        await Play(first, second, "7g7f 3c3d");
        // Not awaited yet, because the reply is held back until the result is stored.
        var resigning = first.Resign();
        await Eventually(() => Task.FromResult(Server.Lines.Any(static line => line.Text.Contains("A game waits for the database", StringComparison.Ordinal))));
        Assert.DoesNotContain(second.Heard, static command => command.commandType == CommandType.Resign);

        await Server.Execute("drop trigger away on hub_games");
        await resigning;
        await second.Hear(CommandType.Resign);
        Assert.Equal(["1 0 1 2", "1 1 0 2"], await Records());
    }

    [Fact]
    public async Task WithoutTheDatabaseAPlayerIsKnownByTheSeatAndNoTimeRunsAgainstOneWhoIsRefused()
    {
        Assert.SkipUnless(TestDatabase.IsPostgres, "Only a PostgreSQL can be away");
        // The server reaches its database through this line, so it must be restarted with the new
        // address before the line can be cut.
        using var line = new DatabaseLine(Server.Options.Database!);
        await Server.Stop();
        Server.Options = Server.Options with { Database = line.Address };
        await Server.Start();
        var (first, second) = await Strangers();
        var stranger = await Player();
        await Play(first, second, "7g7f 3c3d");
        // What the seats know must outlive the process.
        await Server.Stop();
        await Server.Start();
        await Task.WhenAll(first.Comeback(), second.Comeback());
        Pass(Define.FirstClockDelay);

        line.Cut();
        await Cut(first, second);
        await first.Comeback();
        await Play(first, second, "2g2f 8c8d");
        // This player has no seat, so without the database nothing tells the hub who is calling.
        await Assert.ThrowsAsync<IOException>(() => stranger.Join());
        // As if the save had moved to another computer, whose secret no seat knows.
        await Cut(first, second);
        var unknown = new ScriptedPlayer(first.Account with { Secret = "another" }, Server.Address);
        await Assert.ThrowsAsync<IOException>(unknown.Comeback);
        // Even twice the longest absence brings no verdict while the hub can't check who wants to
        // come back.
        Pass(2 * Define.LongestAbsence);
        Assert.DoesNotContain(second.Heard, static command => command.commandType == CommandType.Resign);

        line.Mend();
        await stranger.Join();
        Pass(20);
        await first.Comeback();
        // Two moves without loss of time make 30 + 10 + 10 = 50, and the 20 seconds after mending
        // leave at most 30. Had the outage counted, nothing would be left.
        Assert.InRange(first.Game!.OnePlayUseHaveTime![0], 20, 30);
        await Play(first, second, "2f2e");
        await Cut(second, first);
        // With the database back, staying away costs the game again.
        Pass(Define.LongestAbsence);
        Assert.Equal(second.Seat, (await first.Hear(CommandType.Resign)).playerIndex);
    }
}

namespace Shogi.Server.Tests.Hub;

/// <summary>A result that isn't stored is told to nobody.</summary>
public sealed class OutageTests : HubTest
{
    [Fact]
    public async Task MovesGoOnWithoutTheDatabaseAndTheEndWaitsForIt()
    {
        Assert.SkipUnless(TestDatabase.IsPostgres, "Only a PostgreSQL can be told to fail like this");
        var (first, second) = await Strangers();
        await Server.Execute("""
            create function away() returns trigger language plpgsql as 'begin raise exception using errcode = ''57P03''; end';
            create trigger away before update on hub_games execute function away()
            """);
        await Play(first, second, "7g7f 3c3d");
        var resigning = first.Resign();
        await Eventually(() => Task.FromResult(Server.Lines.Any(static line => line.Text.Contains("A game waits for the database", StringComparison.Ordinal))));
        Assert.DoesNotContain(second.Heard, static command => command.commandType == CommandType.Resign);

        await Server.Execute("drop trigger away on hub_games");
        await resigning;
        await second.Hear(CommandType.Resign);
        Assert.Equal(["1 0 1 2", "1 1 0 2"], await Records());
    }
}

namespace Shogi.Server.Tests.Hub;

/// <summary>A running hub and scripted players, whose lines end with the test.</summary>
public abstract class HubTest : ServerTest
{
    private readonly List<ScriptedPlayer> _players = [];

    public override async ValueTask DisposeAsync()
    {
        foreach (var player in _players) await player.DisposeAsync();
        await base.DisposeAsync();
    }

    internal async Task<ScriptedPlayer> Player(string name = "Taro", int rank = 0, int rate = 250, Uri? server = null)
    {
        _players.Add(await ScriptedPlayer.Register(server ?? Server.Address, name, rank, rate));
        return _players[^1];
    }

    /// <summary>Two strangers whose game has begun.</summary>
    internal async Task<(ScriptedPlayer First, ScriptedPlayer Second)> Strangers(Uri? server = null)
    {
        var (one, other) = (await Player("Taro", 3, 400, server), await Player("Hanako", 5, 500, server));
        await one.Join();
        await other.Join();
        return await ScriptedPlayer.Start(one, other);
    }

    /// <summary>Two friends with ten minutes each.</summary>
    internal async Task<(ScriptedPlayer First, ScriptedPlayer Second)> Friends(string password = "open sesame", Uri? server = null)
    {
        var (host, guest) = (await Player("Taro", server: server), await Player("Hanako", server: server));
        await host.Host(password);
        await guest.Visit(password);
        return await ScriptedPlayer.Start(host, guest);
    }

    /// <summary>Plays moves in turn, from wherever the game stands, until both have heard them.</summary>
    internal static async Task Play(ScriptedPlayer first, ScriptedPlayer second, string moves)
    {
        foreach (string move in moves.Split(' '))
        {
            int played = first.MoveCount;
            await (played % 2 == 0 ? first : second).Move(move);
            await first.Until(() => first.MoveCount > played);
            await second.Until(() => second.MoveCount > played);
        }
    }

    /// <summary>For what the server does beside its replies.</summary>
    internal static async Task Eventually(Func<Task<bool>> holds)
    {
        for (int tries = 0; !await holds(); tries++)
        {
            Assert.True(tries < 3000, "It never happened");
            await Task.Delay(10);
        }
    }

    /// <summary>Cuts a line, and waits until the hub has noticed.</summary>
    internal static async Task Cut(ScriptedPlayer player, ScriptedPlayer witness)
    {
        await player.DisposeAsync();
        await Eventually(async () => (await witness.Ready(requestInit: false)).Members![player.Seat].gameStatus!.IsDisConnect);
    }

    internal void Pass(double seconds) => Server.Time.Advance(TimeSpan.FromSeconds(seconds));

    /// <summary>Each as "play id's number, side, result, moves".</summary>
    internal async Task<List<string>> Records() =>
        [.. (await Server.Query<string>("select play_id || ' ' || play_order || ' ' || result || ' ' || play_count from online_records order by id")).Select(static row => row.Split('_')[1])];
}

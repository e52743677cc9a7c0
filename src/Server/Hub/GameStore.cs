using System.Text.Json;
using Microsoft.Extensions.Logging;
using Shogi.Server.Online;
using Shogi.Server.Records;

namespace Shogi.Server.Hub;

/// <summary>Takes down that a game is about to begin, and how it has ended. While the database is away it tries again and again.</summary>
internal sealed class GameStore(Database database, RecordStore records, IEnumerable<IGameFollower> followers, ServerOptions options, ServerClock clock, Allowance allowance,
    ILogger<GameStore> log) : IChore
{
    /// <summary>Of one player: one every minute and a half, day and night.</summary>
    private const int MostADay = 1000;

    private const string Games = "games";

    /// <summary>After so long without a move a game's hub is taken to be gone for good, and its players are free.</summary>
    private static readonly TimeSpan Abandoned = TimeSpan.FromDays(1);

    /// <summary>
    /// Gives the setup with the players' figures and the fountain's total as they are now. Null during maintenance, and when one of the two may no
    /// longer play: their lines may be older than a block, a deletion or a move of the save, and a script may play without end.
    /// </summary>
    public Task<GameSetup?> Begin(GameSetup asked, CancellationToken stopping) => Write(async sql =>
    {
        if (await Maintenance.EndTime(sql) is not null) return null;
        foreach (var player in asked.Players)
            if (await Doorkeeper.Find(sql, player.SecretHash) is not { MayPlay: true } || !await allowance.Spend(sql, player.Account, Games, MostADay)) return null;
        var setup = asked with { Players = [await Refreshed(sql, asked.Players[0]), await Refreshed(sql, asked.Players[1])], FountainTotal = 0 };
        foreach (var follower in followers) setup = setup with { FountainTotal = setup.FountainTotal + await follower.FountainTotal(sql) };
        await Insert(sql, setup, stage: 0, progress: null);
        await sql.Execute("""
            insert into hub_seats (account_id, hub, play_id) values (@Account, @Hub, @PlayId)
            on conflict (account_id) do update set hub = excluded.hub, play_id = excluded.play_id
            """, setup.Players.Select(player => new { player.Account, options.Hub, setup.PlayId }));
        return (GameSetup?)setup;
    }, stopping);

    /// <summary>To be asked before a player meets another, whom a game that can't begin would cost the line.</summary>
    public Task<bool> MayBegin(Sql sql, long account) => allowance.IsLeft(sql, account, Games, MostADay);

    public Task End(FinishedGame game, CancellationToken stopping) => Store(game with { EndedAt = clock.Stamp }, stopping);

    private Task Store(FinishedGame game, CancellationToken stopping) => Write(async sql =>
    {
        foreach (long account in game.Setup.Players.Select(static player => player.Account).Order()) await sql.LockAccount(account);
        string progress = JsonSerializer.Serialize(game.Progress);
        if (await sql.Execute("update hub_games set stage = 2, progress = @progress, at = @Stamp where play_id = @PlayId and stage < 2",
            new { game.Setup.PlayId, progress, clock.Stamp }) == 0)
        {
            // It went with the account of a player, whose opponent must not lose by that.
            game = game with { Setup = game.Setup with { Players = [await Remaining(sql, game.Setup.Players[0]), await Remaining(sql, game.Setup.Players[1])] } };
            // Or an attempt that seemed to fail has succeeded.
            if (await Insert(sql, game.Setup, stage: 2, progress) == 0) return false;
            log.LogWarning("The game {PlayId} was no longer in the database when it ended, and has been stored anew", game.Setup.PlayId);
        }
        await records.Add(sql, game);
        foreach (var follower in followers) await follower.Follow(sql, game);
        return true;
    }, stopping);

    public Task Forget(string playId, CancellationToken stopping) =>
        Write(sql => sql.Execute("delete from hub_games where play_id = @playId and stage < 2", new { playId }), stopping);

    /// <summary>The games that were running when this hub ended.</summary>
    public Task<List<StoredGame>> Interrupted(CancellationToken stopping) => Write(async sql =>
    {
        await sql.Execute("delete from hub_games where hub = @Hub and stage < 2 and progress is null", new { options.Hub });
        return await sql.Query<StoredGame>("select hub, setup, progress from hub_games where hub = @Hub and stage < 2", new { options.Hub });
    }, stopping);

    /// <summary>Null when nothing came of the last game that the player sat down to.</summary>
    public Task<StoredGame?> Last(long account) => database.Read(sql => sql.First<StoredGame>(
        "select g.hub, g.setup, g.progress from hub_seats s join hub_games g on g.play_id = s.play_id where s.account_id = @account and g.stage > 0", new { account }));

    public async Task Tidy(Database database)
    {
        await database.DropBefore("hub_games", "at", clock.StampBefore(Housekeeping.Kept));
        await database.Write(sql => sql.Execute("delete from hub_games where stage < 2 and at < @long", new { @long = clock.StampBefore(Abandoned) }));
    }

    private Task<int> Insert(Sql sql, GameSetup setup, int stage, string? progress) => sql.Execute("""
        insert into hub_games (play_id, hub, account0_id, account1_id, stage, setup, progress, at)
        values (@PlayId, @Hub, @first, @second, @stage, @json, @progress, @Stamp) on conflict do nothing
        """, new
    {
        setup.PlayId,
        options.Hub,
        first = setup.Players[0].Account,
        second = setup.Players[1].Account,
        stage,
        json = JsonSerializer.Serialize(setup),
        progress,
        clock.Stamp,
    });

    /// <summary>What may be kept of a player.</summary>
    private static async Task<Player> Remaining(Sql sql, Player player) =>
        await sql.First<int>("select count(*) from accounts where id = @Account and status = @deleted", new { player.Account, StatusCode.deleted }) == 0
            ? player
            : new Player(player.Account, player.Platform, new Profile()) { IsDeleted = true };

    /// <summary>A rematch is played with the ratings that the last game has left.</summary>
    private static async Task<Player> Refreshed(Sql sql, Player player) =>
        await Profile.Find(sql, player.Account) is { } profile ? player with { Profile = profile with { Name = player.Profile.Name } } : player;

    private async Task<T> Write<T>(Func<Sql, Task<T>> work, CancellationToken stopping)
    {
        for (int attempt = 0; ; attempt++)
        {
            try { return await database.Write(work); }
            catch (Exception exception) when (database.IsOutage(exception))
            {
                if (attempt == 0) log.LogWarning("A game waits for the database: {Reason}", exception.Message);
                await Task.Delay(TimeSpan.FromMilliseconds(Math.Min(100 * attempt, 2000)), stopping);
            }
        }
    }
}

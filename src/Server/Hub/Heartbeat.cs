using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hub;

/// <summary>Notes in the database where this hub is, that it is alive and how full it is.</summary>
internal sealed class Heartbeat(Hall hall, HubNumber number, Outages outages, Database database, ServerOptions options, ServerClock clock, ILogger<Heartbeat> log)
    : BackgroundService, IAsyncDisposable
{
    public static readonly TimeSpan Every = TimeSpan.FromSeconds(3);

    private readonly SemaphoreSlim _gate = new(1);
    private bool _wasEmpty = true;

    public Task Beat() => Note(hall.Rates(), clock.Stamp);

    public override async Task StopAsync(CancellationToken cancellation)
    {
        await base.StopAsync(cancellation);
        await Note([], aliveAt: 0);
    }

    /// <summary>A start that fails, on a taken port say, disposes without a stop.</summary>
    public async ValueTask DisposeAsync()
    {
        if (ExecuteTask is { IsCompleted: false }) await StopAsync(CancellationToken.None);
        Dispose();
    }

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        while (true)
        {
            var pause = Task.Delay(Every, options.Time, stopping);
            await Beat();
            await pause;
        }
    }

    private async Task Note(List<int> rates, long aliveAt)
    {
        if (options.Hub == 0) return;
        await _gate.WaitAsync();
        try
        {
            // The server inside a game has no other process to tell, and should let the disk sleep.
            if (options.IsInsideGame && _wasEmpty && rates.Count == 0) return;
            await number.Keep();
            int[] bands = new int[RatingBands.Lowest.Length];
            foreach (int rate in rates) bands[RatingBands.Of(rate)]++;
            await database.Write(sql => sql.Execute("""
                insert into hubs (number, address, alive_at, players, bands) values (@Hub, @Address, @aliveAt, @Count, @bands)
                on conflict (number) do update set address = excluded.address, alive_at = excluded.alive_at, players = excluded.players, bands = excluded.bands
                """, new { options.Hub, options.Address, aliveAt, rates.Count, bands = string.Join(',', bands) }));
            _wasEmpty = rates.Count == 0;
            outages.Note(isAway: false);
        }
        catch (Exception exception)
        {
            if (database.IsOutage(exception)) outages.Note(isAway: true);
            log.Log(database.IsOutage(exception) ? LogLevel.Warning : LogLevel.Error, "The hub could not say that it is alive: {Reason}", exception.Message);
        }
        finally
        {
            _gate.Release();
        }
    }
}

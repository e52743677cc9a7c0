/*
 * Keeps the newest progress of each game in memory until one background loop writes it to the
 * database. Noting rings a bell; the loop wakes, saves the whole batch and pauses, and a failed
 * batch stays for another try.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using System.Threading.Channels;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hub;

/// <summary>Saves running games beside their echoes: whatever has gathered meanwhile goes into one transaction.</summary>
internal sealed class ProgressWriter(Database database, ServerClock clock, ILogger<ProgressWriter> log) : BackgroundService
{
    /// <summary>Between two transactions, so that a busy hub leaves the database to others too.</summary>
    private static readonly TimeSpan Pause = TimeSpan.FromMilliseconds(20), PauseAfterFailure = TimeSpan.FromSeconds(2);

    private readonly ConcurrentDictionary<string, GameProgress> _unsaved = [];
    /// <summary>
    /// One waiting ring is enough, as a save takes everything gathered; further rings are dropped.
    /// </summary>
    private readonly Channel<bool> _bell = Channel.CreateBounded<bool>(1);

    public void Note(string playId, GameProgress progress)
    {
        // Stored before the ring, or the loop could wake, find nothing and leave this unsaved.
        _unsaved[playId] = progress;
        _bell.Writer.TryWrite(true);
    }

    public override async Task StopAsync(CancellationToken cancellation)
    {
        await base.StopAsync(cancellation);
        // For what came during the last pause, once the loop has ended.
        await Save();
    }

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        await foreach (bool _ in _bell.Reader.ReadAllAsync(stopping)) await Task.Delay(await Save() ? Pause : PauseAfterFailure, stopping);
    }

    private async Task<bool> Save()
    {
        if (_unsaved.ToArray() is not { Length: > 0 } games) return true;
        try
        {
            // A game that has ended meanwhile stays ended.
            await database.Write(sql => sql.Execute("update hub_games set stage = 1, progress = @json, at = @Stamp where play_id = @Key and stage < 2",
                games.Select(game => new { game.Key, json = JsonSerializer.Serialize(game.Value), clock.Stamp })));
            // Removes an entry only if its value is still the one written; newer progress stays
            // for the next ring.
            foreach (var game in games) _unsaved.TryRemove(game);
            return true;
        }
        catch (Exception exception)
        {
            log.Log(database.IsOutage(exception) ? LogLevel.Warning : LogLevel.Error, "Running games could not be saved: {Reason}", exception.Message);
            // Otherwise the kept games would wait for somebody's next note.
            _bell.Writer.TryWrite(true);
            return false;
        }
    }
}

using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>Has the chores done.</summary>
internal sealed class Housekeeping(IEnumerable<IChore> chores, Database database, ServerOptions options, ILogger<Housekeeping> log) : BackgroundService
{
    /// <summary>How long reports and records are kept.</summary>
    public static readonly TimeSpan Kept = TimeSpan.FromDays(90);

    public async Task Tidy()
    {
        foreach (var chore in chores)
        {
            try { await chore.Tidy(database); }
            catch (Exception exception) when (database.IsOutage(exception))
            {
                log.LogWarning("The chores wait for the database: {Reason}", exception.Message);
                return;
            }
            catch (Exception exception) { log.LogError(exception, "The chore {Chore} failed", chore.GetType().Name); }
        }
    }

    protected override async Task ExecuteAsync(CancellationToken stopping)
    {
        if (!options.Tidies) return;
        // Not while the game that the server lives in is still starting.
        for (var pause = TimeSpan.FromSeconds(10); ; pause = TimeSpan.FromHours(1))
        {
            await Task.Delay(pause, options.Time, stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            if (stopping.IsCancellationRequested) return;
            await Tidy();
        }
    }
}

using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>Has the chores done.</summary>
internal sealed class Housekeeping(IEnumerable<IChore> chores, Database database, ServerOptions options, ServerClock clock, ILogger<Housekeeping> log) : BackgroundService
{
    /// <summary>How long reports and records are kept.</summary>
    public static readonly TimeSpan Kept = TimeSpan.FromDays(90);

    /// <summary>After a longer leap of the clock the believed time follows it by a step an hour: a wrong clock must not drop what players have earned.</summary>
    private static readonly TimeSpan Leap = TimeSpan.FromDays(30), Step = TimeSpan.FromDays(5);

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
            try { await TidyByBelievedClock(); }
            catch (Exception exception) when (database.IsOutage(exception)) { log.LogWarning("The chores wait for the database: {Reason}", exception.Message); }
            catch (Exception exception) { log.LogError(exception, "The chores could not begin"); }
        }
    }

    private async Task TidyByBelievedClock()
    {
        long now = clock.Stamp, believed = await database.Read(static sql => sql.First<long?>("select at from believed_time")) ?? now;
        bool leaps = Math.Abs(now - believed) > Leap.TotalSeconds;
        if (!leaps) await Tidy();
        await database.Write(sql => sql.Execute("insert into believed_time (id, at) values (1, @at) on conflict (id) do update set at = excluded.at",
            new { at = leaps ? believed + Math.Sign(now - believed) * (long)Step.TotalSeconds : now }));
    }
}

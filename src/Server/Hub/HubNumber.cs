using System.Diagnostics;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hub;

/// <summary>This process's number among the hubs. It has it alone: another of the same number would take its games up while they run.</summary>
internal sealed class HubNumber(Database database, ServerOptions options, ILogger<HubNumber> log) : IDisposable
{
    /// <summary>For a process that is still ending.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Checks in vain after which the number is taken to be another's, and not still our own lost connection's.</summary>
    private const int MostMisses = 10;

    private IDisposable? _held;
    private int _misses;

    /// <exception cref="Refusal">A living process has the number.</exception>
    public async Task Take(CancellationToken cancellation)
    {
        for (long began = Stopwatch.GetTimestamp(); !await Hold(); await Task.Delay(250, cancellation))
        {
            if (Stopwatch.GetElapsedTime(began) > Patience)
                throw new Refusal($"Hub {options.Hub} of this database runs already. Give each process another number with --hub; with 0 it hosts no games.");
        }
    }

    /// <summary>Takes it again after the database was away.</summary>
    public async Task Keep()
    {
        _misses = await Hold() ? 0 : _misses + 1;
        if (_misses == MostMisses) log.LogError("While the database was away another process has become hub {Hub} too: end one of them, or give it another --hub", options.Hub);
    }

    public void Dispose() => _held?.Dispose();

    private async Task<bool> Hold() => options.Hub == 0 || options.IsInsideGame || (_held = await database.Hold("hubs", options.Hub, _held)) is not null;
}

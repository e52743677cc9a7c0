/*
 * Loads one server process with many simultaneous games and prints how promptly moves arrive and
 * how well the hub's clock agrees with the players. Measure registers and seats all pairs first,
 * then runs one Play task for each pair against the shared stopwatch, and at last lets one player
 * of each pair resign at once. The Play tasks put their samples into two concurrent queues, which
 * Spread sums up. Turns before WarmUp are played but not sampled, and the processor times are
 * taken from the same moment on.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime;
using Shogi.Server.Tests;
using Shogi.Wire;

namespace Shogi.Bench;

/// <summary>The published server on SQLite while many games run at once, a move a second each, every player on a TLS connection of their own.</summary>
internal sealed class HubBenchmark : IBenchmark
{
    /// <summary>Long enough for the server to collect its garbage several times.</summary>
    private const int WarmUp = 8, Seconds = 60;

    /// <summary>
    /// SHOGI_GAMES is kept within 1 to 2000; a missing or unreadable value gives 2000.
    /// </summary>
    private static readonly int Games = int.TryParse(Environment.GetEnvironmentVariable("SHOGI_GAMES"), out int games) ? Math.Clamp(games, 1, 2000) : 2000;

    private readonly ConcurrentQueue<double> _echoes = [], _clockErrors = [];
    /// <summary>
    /// Restarted just before play, as Play reads each turn's due time as an offset from that
    /// moment. It must not be restarted while games run.
    /// </summary>
    private readonly Stopwatch _watch = new();

    public string Name => "hub";

    public void Run()
    {
        if (Published.Server is not { } program)
        {
            Console.WriteLine("This needs the published server: start it with bench/run");
            return;
        }
        var folder = Directory.CreateTempSubdirectory("shogi-hub-");
        try
        {
            // Declared inside the try, so the server is disposed before the finally block deletes
            // its folder.
            using var server = new ServerProcess(folder.FullName) { Program = program };
            Measure(server).GetAwaiter().GetResult();
        }
        finally { folder.Delete(recursive: true); }
    }

    private async Task Measure(ServerProcess server)
    {
        await server.Start();
        var pairs = new ScriptedPlayer[Games][];
        _watch.Start();
        // Only 16 games are set up at a time, which keeps the rush of registrations apart from the
        // load that is to be measured.
        await Parallel.ForAsync(0, Games, new ParallelOptions { MaxDegreeOfParallelism = 16 }, async (game, _) =>
        {
            var pair = pairs[game] = [await ScriptedPlayer.Register(server.Address), await ScriptedPlayer.Register(server.Address)];
            await pair[0].Host($"room {game}", TimeLimitType.HaveTime, 60);
            await pair[1].Visit($"room {game}");
            await ScriptedPlayer.Start(pair[0], pair[1]);
        });
        Console.WriteLine($"{Games:N0} games begun in {_watch.Elapsed.TotalSeconds:F0} s");

        // All players share this process, and a pause of its collector would be taken for the hub's.
        GC.TryStartNoGCRegion(Games * 2_000_000L);
        _watch.Restart();
        var playing = Task.WhenAll(pairs.Select((pair, game) => Task.Run(() => Play(pair, game))));
        await Task.Delay(TimeSpan.FromSeconds(WarmUp));
        var (before, ownBefore, from) = (server.Process.TotalProcessorTime, Environment.CpuUsage.TotalTime, _watch.Elapsed);
        await playing;
        // The runtime leaves the region by itself once more than the reserved memory is allocated,
        // and ending it then would throw.
        if (GCSettings.LatencyMode == GCLatencyMode.NoGCRegion) GC.EndNoGCRegion();
        // Counts from the end of the warm-up, like both processor times, so dividing one by the
        // other gives the share of a core.
        var time = _watch.Elapsed - from;
        Console.WriteLine($"{_echoes.Count:N0} moves in {time.TotalSeconds:F1} s; the server: {(server.Process.TotalProcessorTime - before) / time:P0} of a core, "
            + $"at most {server.Process.PeakWorkingSet64 / 1_000_000} MB; the players: {(Environment.CpuUsage.TotalTime - ownBefore) / time:P0} of a core");
        Console.WriteLine($"from sending a move until both have it: {Spread(_echoes)}");
        Console.WriteLine($"a move's time on the hub's clock against the player's own: {Spread(_clockErrors)}");

        _watch.Restart();
        await Task.WhenAll(pairs.Select(static pair => pair[0].Resign()));
        Console.WriteLine($"all ended at once and stored in {_watch.Elapsed.TotalSeconds:F1} s; {server.Errors.Count} errors in the server's log");
        foreach (var player in pairs.SelectMany(static pair => pair)) await player.DisposeAsync();
    }

    private async Task Play(ScriptedPlayer[] pair, int game)
    {
        // Seeded with the game's number, so the dice of a game are the same in each run.
        var dice = new Random(game);
        // Holds when each side last heard from the hub, indexed by Side as clocks is.
        var heardAt = new TimeSpan[2];
        var clocks = new double[2];
        foreach (var player in pair) player.Hearing += _ => heardAt[player.Side] = _watch.Elapsed;
        for (int turn = 0; turn < WarmUp + Seconds; turn++)
        {
            // Spreads the games evenly over each second: of 2000 games, number 500 makes its turn
            // 3 at 3.25 s. A turn that is already late is played at once.
            if (TimeSpan.FromSeconds(turn + (double)game / Games) - _watch.Elapsed is { Ticks: > 0 } pause) await Task.Delay(pause);
            // The first player of the pair moves on even turns, the second on odd ones: ~turn & 1
            // is 1 for turn 0 and 0 for turn 3.
            var (mover, other) = (pair[turn & 1], pair[~turn & 1]);
            if (mover.Position.LegalMoves(mover.Side) is not { Length: > 0 } moves) return;
            // The mover's own thinking time runs from what it last heard to the sending. Both
            // times are read before the move, since its echo overwrites heardAt.
            var (began, sent) = (heardAt[mover.Side], _watch.Elapsed);
            await mover.Move(moves[dice.Next(moves.Length)]);
            await other.Until(() => other.MoveCount > turn);
            double left = ReproductionAction.Seconds(other.Heard[^1].restTimes[mover.Side])!.Value;
            if (turn >= WarmUp)
            {
                _echoes.Enqueue((heardAt.Max() - sent).TotalMilliseconds);
                // If the hub's clock falls from 52.4 to 51.4 s while the player counted 998 ms,
                // the error is 2 ms. The warm-up turns have filled clocks for both sides before
                // the first sample.
                _clockErrors.Enqueue(Math.Abs((clocks[mover.Side] - left) * 1000 - (sent - began).TotalMilliseconds));
            }
            clocks[mover.Side] = left;
        }
    }

    /// <summary>
    /// Needs at least one value. With 120,000 samples, which is 2000 games of 60 turns, the 99 %
    /// mark is at index 118,800.
    /// </summary>
    private static string Spread(IEnumerable<double> milliseconds)
    {
        double[] sorted = [.. milliseconds.Order()];
        return $"median {sorted[sorted.Length / 2]:F1} ms, 99 % {sorted[sorted.Length * 99 / 100]:F1} ms, most {sorted[^1]:F0} ms";
    }
}

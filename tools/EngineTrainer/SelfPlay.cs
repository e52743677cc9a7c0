/*
 * Several threads play games independently, each with its own searcher, table and random numbers,
 * while they share the counters and the output file. A game starts from a varied opening and goes
 * on search by search until a mate, a repetition, a lasting lead or the length limit ends it.
 * Finished games gather in a list per thread and are appended in batches under a lock.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Plays games of the engine against itself and appends them to a file; may be stopped and started again at any time.</summary>
internal static class SelfPlay
{
    private const int LongestGame = 320;

    /// <summary>A score at which a game counts as decided when it lasts for some moves.</summary>
    private const int Decided = 3000;

    public static int Run(string evaluation, string path, int nodes, int threads, int games)
    {
        var played = 0;
        var positions = 0L;
        var watch = Stopwatch.StartNew();
        var gate = new object();
        var seed = (ulong)DateTime.UtcNow.Ticks;
        var workers = Enumerable.Range(0, threads).Select(thread => new Thread(() =>
        {
            var searcher = new Searcher(Players.Evaluator(evaluation), new TranspositionTable(4 << 20));
            var random = new Rng(seed + (ulong)thread * 7777);
            var done = new List<GameFile.Game>();
            // A game is claimed before it is played, so the threads together start no more than
            // the wanted number in this run, whatever the file holds already.
            while (Interlocked.Increment(ref played) <= games)
            {
                var game = Play(searcher, ref random, nodes);
                done.Add(game);
                Interlocked.Add(ref positions, game.Moves.Length);
                // Stopping the run loses the games still in this list.
                if (done.Count < 20) continue;
                lock (gate) GameFile.Append(path, done);
                done.Clear();
                if (thread == 0) Console.WriteLine($"{played} games, {positions} positions, {positions / watch.Elapsed.TotalSeconds:F0}/s");
            }

            lock (gate) GameFile.Append(path, done);
        })).ToList();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());
        return 0;
    }

    private static GameFile.Game Play(Searcher searcher, ref Rng random, int nodes)
    {
        // Every second game is played as well as it can be; the game collection is made of these.
        var clean = random.Below(2) == 0;
        var position = clean ? Openings.Known(ref random, 0) : random.Below(2) == 0 ? Openings.Known(ref random) : Openings.Random(new Rng(random.Next()), 2 + random.Below(12));
        var moves = new List<ushort>();
        var scores = new List<short>();
        // The opening's moves are recorded too, because Samples replays a game from the start
        // position; they carry no score, since nothing searched them.
        for (var ply = 1; ply <= position.Ply; ply++)
        {
            moves.Add((ushort)MoveAt(position, ply));
            scores.Add(GameFile.NoScore);
        }

        searcher.Prepare();
        var decided = 0;
        var strayUntil = clean ? 0 : position.Ply + random.Below(40);
        while (position.Ply < LongestGame)
        {
            Pause.WhileMeasuring();
            if (Repetitions.Count(position) >= 3) return new(0, [.. moves], [.. scores]);
            // With nodes at 1000 the limit is 750, 1000 or 1250.
            var found = searcher.Search(position, new SearchLimits { Nodes = nodes * (3 + random.Below(3)) / 4 }, new StopSignal());
            if (found.Length == 0) return new(position.Side == 0 ? -1 : 1, [.. moves], [.. scores]);
            var best = found[0];
            // Six searches in a row must reach the bound, three by each side; a single lower score
            // starts the count again.
            decided = Math.Abs(best.Score) >= Decided ? decided + 1 : 0;
            if (decided >= 6 || Math.Abs(best.Score) > Score.MateBound)
            {
                // The score is the mover's view, the result that of side 0: -3200 with side 1 to
                // move gives 1.
                return new((best.Score > 0) == (position.Side == 0) ? 1 : -1, [.. moves], [.. scores]);
            }

            // Early on a game sometimes leaves the best path, so that the games differ.
            if (position.Ply < strayUntil && random.Below(8) == 0)
            {
                var stray = found[random.Below(found.Length)];
                if (position.ExchangeGains(stray.Move, 0)) best = stray;
            }

            moves.Add((ushort)best.Move);
            // The score belongs to the first move found, so a different move played instead is
            // stored without one.
            scores.Add(best == found[0] ? (short)Math.Clamp(best.Score, -Score.MaxEvaluation, Score.MaxEvaluation) : GameFile.NoScore);
            position.Do(best.Move);
        }

        return new(0, [.. moves], [.. scores]);
    }

    /// <summary>
    /// Current points at the latest entry, so at ply 5 the first move is at index -4.
    /// </summary>
    private static unsafe int MoveAt(Position position, int ply) => position.Current[ply - position.Ply].Move;
}

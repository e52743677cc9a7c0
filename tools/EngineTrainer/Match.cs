/*
 * Compares two evaluators under equal search limits. Run reads the arguments and starts workers,
 * each with its own pair of Contestants, which draw game numbers from a shared counter and add up
 * results under a lock. Play decides one game from the view of the first name. Two consecutive
 * games share the opening from Start and swap sides, so an uneven opening helps neither player.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Plays two searches against each other from varied openings, each opening with both sides.</summary>
internal static class Match
{
    public static int Run(string[] args)
    {
        var names = args[..2];
        var games = args.Length > 2 ? int.Parse(args[2]) : 200;
        var budget = args.Length > 3 ? int.Parse(args[3]) : 20000;
        var threads = args.Length > 4 ? int.Parse(args[4]) : 3;
        // A positive budget is in nodes, any other in milliseconds with the sign turned: -500
        // allows 500 ms a move.
        var limits = budget > 0 ? new SearchLimits { Nodes = budget } : new SearchLimits { Milliseconds = -budget };
        int wins = 0, losses = 0, draws = 0, next = 0, plies = 0;
        var watch = Stopwatch.StartNew();
        var gate = new object();
        Parallel.For(0, threads, new ParallelOptions { MaxDegreeOfParallelism = threads }, _ =>
        {
            var players = names.Select(name => new Contestant(name)).ToArray();
            while (true)
            {
                var game = Interlocked.Increment(ref next) - 1;
                if (game >= games) break;
                var result = Play(players, game, limits, out var length);
                lock (gate)
                {
                    if (result > 0) wins++;
                    else if (result < 0) losses++;
                    else draws++;
                    plies += length;
                    var played = wins + losses + draws;
                    // Leaves the lock and goes on to the next game. A line appears after every 20
                    // finished games and after the last.
                    if (played % 20 != 0 && played != games) continue;
                    var share = (wins + draws / 2.0) / played;
                    // The margin is a 95 % interval: 60 % after 100 games gives 1.96 * sqrt(0.24 /
                    // 100), about 9.6 %.
                    Console.WriteLine($"{played}: +{wins} -{losses} ={draws} {share:P1} ± {1.96 * Math.Sqrt(share * (1 - share) / played):P1}, {plies / played} plies, {watch.Elapsed.TotalSeconds:F0} s");
                }
            }
        });
        return 0;
    }

    /// <summary>1 when the first player wins, -1 when it loses.</summary>
    private static int Play(Contestant[] players, int game, SearchLimits limits, out int plies)
    {
        var position = Start(game / 2);
        // The side that the first player has. The mover is 0 when that side is to move.
        var first = game & 1;
        foreach (var player in players) player.Begin();
        for (plies = 0; plies < 400; plies++)
        {
            var mover = (position.Side ^ first) & 1;
            if (Repetitions.Decide(position) is { } loser) return loser < 0 ? 0 : loser == first ? -1 : 1;
            var moves = players[mover].Searcher.Search(position, limits, new StopSignal());
            // A score below -20000 for the side to move is taken as lost, which saves playing the
            // game out.
            if (moves.Length == 0 || moves[0].Score < -20000) return mover == 0 ? -1 : 1;
            position.Do(moves[0].Move);
        }

        return 0;
    }

    private static Position Start(int opening)
    {
        // The seed depends on the opening alone, so both games of a pair get the same start.
        var random = new Rng((ulong)opening * 7919 + 17);
        return opening % 2 == 0 ? Openings.Known(ref random) : Openings.Random(random);
    }

    private sealed class Contestant
    {
        /// <summary>
        /// Each contestant has its own transposition table, so neither profits from what the other
        /// has searched.
        /// </summary>
        public Contestant(string name) => Searcher = new Searcher(Players.Evaluator(name), new TranspositionTable(16 << 20));

        public Searcher Searcher { get; }

        public void Begin() => Searcher.Prepare();
    }
}

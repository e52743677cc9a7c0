/*
 * Measures how much stronger each level is than the next lower one. For each level, workers draw
 * game numbers from a shared counter, play them with searchers of their own and add the results
 * under a lock. They stop when the games run out or the lead is statistically clear. The game
 * number alone sets the opening, the side of the higher level and the random seed. Index 0 stands
 * for the higher level throughout.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Plays each engine level against the one below, from varied openings with both sides, and prints the table.</summary>
internal static class LevelTable
{
    private const double Wanted = 0.58;
    private const int MostGames = 200;
    private const int LongestGame = 400;

    public static int Run(int lowest, int highest, int threads)
    {
        Console.WriteLine("level | nodes | against | games | won | lost | drawn | score | plies | seconds a move");
        for (var level = lowest; level <= highest; level++) Play(level, threads);
        return 0;
    }

    private static void Play(int level, int threads)
    {
        var levels = new[] { Level.Of(level), Level.Of(level - 1) };
        int wins = 0, losses = 0, draws = 0, next = 0, plies = 0;
        double seconds = 0, moves = 0;
        var clear = false;
        var gate = new object();
        Parallel.For(0, threads, new ParallelOptions { MaxDegreeOfParallelism = threads }, _ =>
        {
            var searchers = levels.Select(_ => new Searcher(Weights.NewEvaluator(), new TranspositionTable(16 << 20))).ToArray();
            while (!Volatile.Read(ref clear))
            {
                // Increment hands every number out once, so two workers cannot play the same game.
                var game = Interlocked.Increment(ref next) - 1;
                if (game >= MostGames) break;
                var result = Play(searchers, levels, game, out var length, out var time);
                lock (gate)
                {
                    if (result > 0) wins++;
                    else if (result < 0) losses++;
                    else draws++;
                    plies += length;
                    seconds += time;
                    // Half the plies, rounded up, count as the higher level's moves: 81 plies give
                    // 41.
                    moves += (length + 1) / 2;
                    // Every game that was begun counts, so that the end of a clear match favours nobody.
                    var played = wins + losses + draws;
                    var share = (wins + draws / 2.0) / played;
                    // Clear means that the share less 2.6 standard errors still exceeds 0.58. With
                    // 40 games, a share of 0.80 gives 0.80 - 0.16 = 0.64 and stops, while 0.75
                    // gives 0.57 and plays on. Once set, the flag stays set whatever the remaining
                    // games bring.
                    clear |= played >= 40 && share - 2.6 * Math.Sqrt(share * (1 - share) / played) > Wanted;
                }
            }
        });
        var all = wins + losses + draws;
        Console.WriteLine(FormattableString.Invariant(
            $"{level} | {levels[0].Nodes} | {level - 1} | {all} | {wins} | {losses} | {draws} | {100 * (wins + draws / 2.0) / all:F1} % | {plies / all} | {seconds / moves:F3}"));
    }

    /// <summary>1 when the higher level wins, -1 when it loses.</summary>
    private static int Play(Searcher[] searchers, Level[] levels, int game, out int plies, out double seconds)
    {
        // Games 6 and 7 both use opening 3, with sides swapped. Even openings are known ones, odd
        // ones random.
        var opening = new Rng((ulong)(game / 2) * 104729 + 5);
        var position = (game / 2) % 2 == 0 ? Openings.Known(ref opening) : Openings.Random(opening);
        // Seeded by the game and not by the pair, so the two games of an opening draw different
        // random numbers.
        var random = new Rng((ulong)game + 1);
        seconds = 0;
        foreach (var searcher in searchers) searcher.Prepare();
        for (plies = 0; plies < LongestGame; plies++)
        {
            Pause.WhileMeasuring();
            // A negative loser is a draw; otherwise it is the side that loses, compared with game
            // & 1, the side of the higher level.
            if (Repetitions.Decide(position) is { } loser) return loser < 0 ? 0 : loser == ((game & 1) == 0 ? 0 : 1) ? -1 : 1;
            // 0 when the higher level is to move: in an odd game it has side 1, and 1 ^ 1 is 0.
            var mover = position.Side ^ (game & 1);
            var watch = Stopwatch.StartNew();
            var move = levels[mover].Think(searchers[mover], position, new StopSignal(), ref random);
            if (mover == 0) seconds += watch.Elapsed.TotalSeconds;
            if (move == Move.None) return mover == 0 ? -1 : 1;
            position.Do(move);
        }

        return 0;
    }
}

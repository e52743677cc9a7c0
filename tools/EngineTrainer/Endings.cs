/*
 * Tests whether engine levels can convert a won position. Run gives each number to a worker's
 * Table, where FindMate plays a quick game, walks back from its end and returns a position with a
 * proven mate. Finish then plays that position out once for each level, with the strongest level
 * defending. Both rely on Play, which names the end from the view of the side that moves first.
 * The results meet in one locked list, from which Run prints the table and takes the exit code.
 */
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>
/// Takes positions with a proven mate from games that it plays, each with the game before it, and lets the strongest and the
/// weakest engine level of the game finish them against the strongest.
/// </summary>
internal static class Endings
{
    private const int Strongest = 10, Weakest = 3;
    private const int ShortestMate = 5, LongestMate = 15;
    private const int ProofNodes = 100000;
    private const int LongestEnding = 120;

    private enum End
    {
        Mated,
        WasMated,
        Repeated,
        Unfinished,
    }

    /// <summary>Fails when the strongest level misses a mate or either ends in a repetition.</summary>
    public static int Run(int count, int threads)
    {
        List<(int Level, int Proof, End End, int Plies)> results = [];
        Parallel.For(0, count, new ParallelOptions { MaxDegreeOfParallelism = threads }, () => new Table(), (number, _, table) =>
        {
            var (position, proof) = table.FindMate(number);
            foreach (var level in (int[])[Strongest, Weakest])
            {
                var (end, plies) = table.Finish(position, level);
                // List does not allow parallel writes, hence the lock. Each worker adds the
                // strongest level's result first, so GroupBy later puts that level's row on top.
                lock (results) results.Add((level, proof, end, plies));
                if (end != End.Mated) Console.WriteLine($"engine level {level}: {end} after {plies} plies from {Notation.Sfen(position)}");
            }

            return table;
        }, _ => { });

        Console.WriteLine("engine level | endings | plies of the proof | mated | in plies | was mated | repeated | unfinished");
        foreach (var level in results.GroupBy(result => result.Level))
        {
            // A lookup answers with an empty group for an end that did not occur, and
            // DefaultIfEmpty then makes the average 0 where it would throw.
            var ends = level.ToLookup(result => result.End, result => result.Plies);
            Console.WriteLine(FormattableString.Invariant(
                $"{level.Key} | {level.Count()} | {level.Average(result => result.Proof):F1} | {ends[End.Mated].Count()} | {ends[End.Mated].DefaultIfEmpty().Average():F1} | ")
                + $"{ends[End.WasMated].Count()} | {ends[End.Repeated].Count()} | {ends[End.Unfinished].Count()}");
        }

        // The weakest level may be mated or run out of plies without failing the run.
        return results.Any(result => result.End == End.Repeated || (result.Level == Strongest && result.End != End.Mated)) ? 1 : 0;
    }

    /// <summary>What one thread plays with.</summary>
    private sealed class Table
    {
        private readonly Searcher[] _searchers = [.. Enumerable.Range(0, 2).Select(_ => new Searcher(Weights.NewEvaluator(), new TranspositionTable(16 << 20)))];
        private readonly MateSolver _solver = new();

        /// <summary>Plays quick games until one has such a mate near its end, and gives the earliest.</summary>
        public (Position Position, int Plies) FindMate(int number)
        {
            var random = new Rng((ulong)number * 104729 + 11);
            while (true)
            {
                var position = Openings.Known(ref random);
                // A game that was repeated or cut off has no mate at its end. The random state
                // runs on into the next try instead of starting again from the seed.
                if (Play(position, Weakest + 1, Weakest + 1, 300, ref random).End is End.Repeated or End.Unfinished) continue;
                var last = new Stack<int>();
                // Each move is read before it is undone, which takes the position back 15 plies. A
                // stack enumerates from the last push, so the loop below replays the moves in game
                // order and tests the earliest position first.
                for (; last.Count < LongestMate; position.Undo()) last.Push(LastMove(position));
                foreach (var move in last)
                {
                    var proven = _solver.Solve(position, ProofNodes, new StopSignal(), out var plies) != Move.None;
                    // MateIn with 3 plies rejects positions that checks mate in 1 or 3, so that
                    // what is left needs at least 5.
                    if (proven && plies <= LongestMate && !Mates.MateIn(position, ShortestMate - 2)) return (position, plies);
                    position.Do(move);
                }
            }
        }

        public (End End, int Plies) Finish(Position start, int level)
        {
            var position = new Position();
            position.CopyFrom(start);
            // Seeding from the position's key starts both levels from the same random state.
            var random = new Rng(start.Key);
            return Play(position, level, Strongest, LongestEnding, ref random);
        }

        private static unsafe int LastMove(Position position) => position.Current->Move;

        /// <summary>The end as the side to move sees it.</summary>
        private (End End, int Plies) Play(Position position, int level, int against, int longest, ref Rng random)
        {
            foreach (var searcher in _searchers) searcher.Prepare();
            for (var plies = 0; plies < longest; plies++)
            {
                Pause.WhileMeasuring();
                if (Repetitions.Decide(position) is not null) return (End.Repeated, plies);
                var move = Level.Of(plies % 2 == 0 ? level : against).Think(_searchers[plies % 2], position, new StopSignal(), ref random);
                // No move counts as a loss for the side to move. A mate in 5 takes plies 0 to 4;
                // the defender then has no move at ply 5, which is odd, so the result is Mated
                // after 5 plies.
                if (move == Move.None) return (plies % 2 == 0 ? End.WasMated : End.Mated, plies);
                position.Do(move);
            }

            return (End.Unfinished, longest);
        }
    }
}

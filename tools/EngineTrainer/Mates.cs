/*
 * Builds and runs a test for finding mates. Collect looks through the ends of recorded games, uses
 * the MateSolver as a filter and MateIn to determine the shortest length, and writes lines of
 * length, tab and position. Solve reads such lines, searches each position for a fixed time and
 * reports the share found for each length. MateIn is also the exact check that other tools can
 * call for short mates.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Collects positions with a mate of known length from games and measures how many the engine finds.</summary>
internal static class Mates
{
    /// <summary>Writes positions whose shortest mate has 3, 5 or 7 plies, at most the given number of each.</summary>
    public static int Collect(string output, int each, string[] paths)
    {
        var found = new Dictionary<int, List<string>> { [3] = [], [5] = [], [7] = [] };
        var solver = new MateSolver();
        foreach (var game in paths.SelectMany(GameFile.Read))
        {
            if (found.Values.All(list => list.Count >= each)) break;
            var position = new Position();
            for (var ply = 0; ply < game.Moves.Length; ply++)
            {
                position.Do(game.Moves[ply]);
                // Skips all but the positions after the last 12 moves; in a game of 100 moves
                // these are plies 88 to 99.
                if (ply < game.Moves.Length - 12) continue;
                // Asks the solver first, because MateIn tries everything and would be slow on
                // positions without a mate.
                if (solver.Solve(position, 150000, new StopSignal(), out _) == Move.None) continue;
                for (var plies = 1; plies <= 7; plies += 2)
                {
                    if (!MateIn(position, plies)) continue;
                    // A mate in 1 is recognised but not stored: the dictionary has no key 1. The
                    // break then keeps it from being listed as a longer mate.
                    if (plies > 1 && found[plies].Count < each) found[plies].Add($"{plies}\t{Notation.Sfen(position)}");
                    break;
                }
            }
        }

        File.WriteAllLines(output, found.SelectMany(pair => pair.Value));
        Console.WriteLine(string.Join(", ", found.Select(pair => $"{pair.Value.Count} of {pair.Key} plies")));
        return 0;
    }

    /// <summary>Searches each position for a time and counts the mates found.</summary>
    public static int Solve(string path, int milliseconds)
    {
        var searcher = new Searcher(Players.Evaluator("shipped"), new TranspositionTable(16 << 20));
        var results = new Dictionary<string, (int Found, int All, double Longest)>();
        foreach (var line in File.ReadLines(path))
        {
            var fields = line.Split('\t');
            var position = new Position();
            if (!Notation.TrySet(position, fields[1])) throw new FormatException(line);
            searcher.Prepare();
            var watch = Stopwatch.StartNew();
            var moves = searcher.Search(position, new SearchLimits { Milliseconds = milliseconds, MateNodes = 40000 }, new StopSignal());
            var (found, all, longest) = results.GetValueOrDefault(fields[0]);
            // Any mate score for the side to move counts as found, whatever its length. A length
            // met for the first time starts from zeros.
            results[fields[0]] = (found + (moves[0].Score > Score.MateBound ? 1 : 0), all + 1, Math.Max(longest, watch.Elapsed.TotalMilliseconds));
        }

        foreach (var (plies, (found, all, longest)) in results)
        {
            Console.WriteLine($"mate in {plies}: {found} of {all} ({100.0 * found / all:F1} %), longest {longest:F0} ms");
        }

        return 0;
    }

    /// <summary>Whether checks alone mate within the plies, by trying everything.</summary>
    public static bool MateIn(Position position, int plies)
    {
        foreach (var move in position.LegalMoves())
        {
            if (!position.GivesCheck(move)) continue;
            position.Do(move);
            // Stays true if the loop finds no answer, which is mate. At 1 ply any answer refutes
            // the check; with more plies every answer must itself run into a mate within 2 plies
            // fewer.
            var mates = true;
            foreach (var answer in position.LegalMoves())
            {
                mates = false;
                if (plies == 1) break;
                position.Do(answer);
                mates = MateIn(position, plies - 2);
                position.Undo();
                if (!mates) break;
            }

            position.Undo();
            if (mates) return true;
        }

        return false;
    }
}

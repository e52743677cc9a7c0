using System.Text;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>
/// Plays the game collection: games of the engine against itself that begin with the opening book, one a line,
/// six characters a move. A stopped run goes on where it was.
/// </summary>
internal static class GameCollection
{
    private const int Shortest = 50, Longest = 240;

    /// <summary>Where the losing side gives up.</summary>
    private const int Lost = 2500;

    public static int Run(string path, string bookPath, int nodes, int threads, int games)
    {
        using var reader = new StreamReader(bookPath);
        var book = Book.Read(reader) ?? throw new FormatException(bookPath);
        var written = File.Exists(path) ? File.ReadLines(path).Count() : 0;
        var next = written * 2;
        using var output = new StreamWriter(path, append: true) { NewLine = "\n", AutoFlush = true };
        Parallel.For(0, threads, new ParallelOptions { MaxDegreeOfParallelism = threads }, _ =>
        {
            var searcher = new Searcher(Weights.NewEvaluator(), new TranspositionTable(4 << 20));
            while (Volatile.Read(ref written) < games)
            {
                var random = new Rng((ulong)Interlocked.Increment(ref next) * 0x9E3779B97F4A7C15);
                var record = Play(searcher, book, nodes, ref random);
                if (record == null) continue;
                lock (output)
                {
                    if (written >= games) break;
                    output.WriteLine(record);
                    written++;
                }
            }
        });
        Console.WriteLine($"{written} games");
        return 0;
    }

    private static string? Play(Searcher searcher, Book book, int nodes, ref Rng random)
    {
        var position = new Position();
        var text = new StringBuilder();
        var known = true;
        var leave = 8 + random.Below(16);
        searcher.Prepare();
        while (position.Ply < Longest)
        {
            Pause.WhileMeasuring();
            known = known && position.Ply < leave;
            var move = known ? book.Choose(position, ref random) : Move.None;
            if (move == Move.None)
            {
                known = false;
                var found = searcher.Search(position, new SearchLimits { Nodes = nodes * (3 + random.Below(3)) / 4, MateNodes = nodes / 2 }, new StopSignal());
                if (found.Length == 0 || found[0].Score < -Lost || Repetitions.Decide(position) != null)
                {
                    return position.Ply >= Shortest ? text.ToString() : null;
                }

                move = found[0].Move;
            }

            text.Append(Notation.RecordText(position, move));
            position.Do(move);
        }

        return null;
    }
}

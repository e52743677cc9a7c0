/*
 * Prints how fast move generation and search run. Perft times the counting of move sequences at
 * growing depth, and Speed searches a fixed set of positions with a node limit and divides the
 * nodes by the time.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Tools.EngineTrainer;

/// <summary>Numbers about speed.</summary>
internal static class Measure
{
    /// <summary>
    /// Speed adds up nodes and time over the whole list, so its figures compare only between runs
    /// with the same positions.
    /// </summary>
    public static readonly string[] Positions =
    [
        Position.StartSfen,
        "l4S2l/4g1gs1/5p1p1/pr2N1pkp/4Gn3/PP3PPPP/2GPP4/1K7/L3r+s2L w BS2N5Pb 1",
        "6n1l/2+S1k4/2lp4p/1np1B2b1/3PP4/1N1S3rP/1P2+pPP+p1/1p1G5/3KG2r1 b GSN2L4Pgs2p 1",
        "l6nl/5+P1gk/2np1S3/p1p4Pp/3P2Sp1/1PPb2P1P/P5GS1/R8/LN4bKL w RGgsn5p 1",
        "lnsgkg1nl/1r5s1/pppppp1pp/6p2/9/2P6/PP1PPPPPP/1B5R1/LNSGKGSNL b - 5",
        "l2g1g1nl/1ks4r1/1pppp1bpp/p3spp2/9/P1P1SP2P/1PBPP1PP1/2G2S1R1/LN2KG1NL b - 25",
    ];

    public static int Perft()
    {
        var position = new Position();
        for (var depth = 1; depth <= 5; depth++)
        {
            var watch = Stopwatch.StartNew();
            // The counts depend on the rules alone: a change that only makes move generation
            // faster must leave them as they are.
            var count = position.Perft(depth);
            Console.WriteLine($"{depth} {count} {count / watch.Elapsed.TotalSeconds / 1e6:F1} M/s");
        }

        return 0;
    }

    public static int Speed(int nodes, string evaluation)
    {
        var table = new TranspositionTable(16 << 20);
        var searcher = new Searcher(Players.Evaluator(evaluation), table);
        // The first round also pays for just-in-time compilation, so the second gives the steadier
        // speed. Both print one, but only the second prints the lines found.
        for (var round = 0; round < 2; round++)
        {
            var total = 0L;
            var watch = Stopwatch.StartNew();
            foreach (var sfen in Positions)
            {
                var position = new Position();
                if (!Notation.TrySet(position, sfen)) throw new FormatException(sfen);
                searcher.Prepare();
                var moves = searcher.Search(position, new SearchLimits { Nodes = nodes }, new StopSignal());
                // Adds the nodes really searched, which may differ from the limit.
                total += searcher.Nodes;
                if (round == 1)
                {
                    Console.WriteLine($"depth {searcher.FinishedDepth} score {moves[0].Score} {string.Join(' ', moves[0].Line.Select(Notation.MoveText))}");
                }
            }

            Console.WriteLine($"{total / watch.Elapsed.TotalSeconds / 1000:F0} thousand nodes/s");
        }

        return 0;
    }
}

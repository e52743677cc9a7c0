/*
 * Measures two speeds of the engine: counting positions with Perft, and searching three fixed
 * positions on one searcher. Each has an unreported run first, so that start-up costs stay out of
 * the figure printed.
 */
using System.Diagnostics;
using Shogi.Engines.Core;

namespace Shogi.Bench;

/// <summary>The engines' own position: counting legal moves, and searching on one thread with the shipped evaluation.</summary>
internal sealed class EngineBenchmark : IBenchmark
{
    private static readonly string[] Positions =
    [
        Position.StartSfen,
        "l2g1g1nl/1ks4r1/1pppp1bpp/p3spp2/9/P1P1SP2P/1PBPP1PP1/2G2S1R1/LN2KG1NL b - 25",
        "6n1l/2+S1k4/2lp4p/1np1B2b1/3PP4/1N1S3rP/1P2+pPP+p1/1p1G5/3KG2r1 b GSN2L4Pgs2p 1",
    ];

    public string Name => "engine";

    public void Run()
    {
        var position = new Position();
        // The shallower count makes the code hot, and the pause gives the runtime time to compile
        // it better in the background before depth 5 is timed.
        position.Perft(4);
        Thread.Sleep(300);
        var start = Stopwatch.GetTimestamp();
        var count = position.Perft(5);
        Console.WriteLine($"start, depth 5: {count:N0} positions, {count / Stopwatch.GetElapsedTime(start).TotalSeconds / 1e6:F1} million a second");

        var searcher = new Searcher(Weights.NewEvaluator(), new TranspositionTable(16 << 20));
        // Only the second round is printed. Its time also covers setting up the positions and
        // Prepare, spread over roughly three times 700,000 nodes.
        for (var round = 0; round < 2; round++)
        {
            var nodes = 0L;
            start = Stopwatch.GetTimestamp();
            foreach (var sfen in Positions)
            {
                Notation.TrySet(position, sfen);
                searcher.Prepare();
                searcher.Search(position, new SearchLimits { Nodes = 700000 }, new StopSignal());
                nodes += searcher.Nodes;
            }

            if (round == 1) Console.WriteLine($"search: {nodes / Stopwatch.GetElapsedTime(start).TotalSeconds:N0} positions a second");
        }
    }
}

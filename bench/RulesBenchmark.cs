/*
 * Counts the positions reachable from two SFEN positions and prints the best speed of three rounds
 * and the bytes allocated. Count recurses on a single position, playing each move and taking it
 * back, so each round starts from the same state. The move buffers are made beforehand and stay
 * out of the allocation figure.
 */
using System.Diagnostics;
using Shogi.Rules;

namespace Shogi.Bench;

/// <summary>Counts the positions that can arise from a position, the last move counted and not played.</summary>
internal sealed class RulesBenchmark : IBenchmark
{
    public string Name => "rules";

    public void Run()
    {
        Measure("start, depth 5", "lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b - 1", 5);
        Measure("middle game, depth 3", "l6nl/5+P1gk/2np1S3/p1p4Pp/3P2Sp1/1PPb2P1P/P5GS1/R8/LN4bKL w GR5pnsg 1", 3);
    }

    private static void Measure(string name, string sfen, int depth)
    {
        SfenUtil.TryReadPosition(sfen, out var position, out var side);
        // One buffer for each depth, indexed by it: a deeper call must not overwrite the list its
        // caller is still walking through.
        var buffers = new GameProgram.Te[depth + 1][];
        for (var i = 0; i <= depth; i++) { buffers[i] = new GameProgram.Te[Kyokumen.MoveBufferSize]; }
        // An untimed count, no deeper than 3, and a pause let the runtime compile the hot code
        // first.
        Count(position, side, Math.Min(depth, 3), buffers);
        Thread.Sleep(300);

        var best = double.MaxValue;
        long positions = 0, allocated = 0;
        for (var round = 0; round < 3; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            positions = Count(position, side, depth, buffers);
            // The shortest round is the one least disturbed by other work; the allocation printed
            // is that of the last round.
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalSeconds);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Console.WriteLine($"{name}: {positions:N0} positions, {positions / best / 1e6:F1} million a second, {allocated} bytes allocated");
    }

    private static long Count(Kyokumen position, int side, int depth, GameProgram.Te[][] buffers)
    {
        // Depth must start at 1 or more. From the opening position, depth 2 plays 30 moves and
        // only counts the 30 replies to each, which makes 900.
        if (depth == 1) { return position.CountMoves(side); }
        var count = 0;
        position.MakeMoves(side, ref count, ref buffers[depth]);
        long positions = 0;
        for (var i = 0; i < count; i++)
        {
            var te = buffers[depth][i];
            // Move takes te by reference, and Back gets the same te as Move left it, so the two
            // must stay paired.
            position.Move(side, ref te);
            positions += Count(position, 1 - side, depth - 1, buffers);
            position.Back(side, te);
        }
        return positions;
    }
}

using System.Collections;
using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>
/// The computer levels 1 to 7. It mates when it sees a mate, follows the opening book, looks only at the moves that seem best
/// and leaves out those after which the opponent mates quickly.
/// </summary>
public class AI2 : AI1
{
    private const int checkmateNodesMax = 10000;

    private readonly GameProgram.Te[] _generated = new GameProgram.Te[Kyokumen.MoveBufferSize];
    private PNSSolver solver = new() { nodesMax = checkmateNodesMax };

    /// <summary>How many candidates it looks at in a position.</summary>
    protected int maxChildNum = 10;

    /// <summary>The longest mate it looks for.</summary>
    protected int checkmateDepthMax = 3;

    protected internal override void Configure(int aiLevel)
    {
        base.Configure(aiLevel);
        // In the order of their measured strength: looking at many moves is worth more than looking far along a few.
        (maxChildNum, depthMax, evaluationNoise, checkmateDepthMax) = aiLevel switch
        {
            0 => (10, 1, 500, 1),
            1 => (100, 1, 100, 1),
            2 => (3, 7, 50, 3),
            3 => (10, 3, 100, 1),
            4 => (7, 5, 100, 5),
            5 => (70, 3, 40, 3),
            _ => (15, 5, 40, 5),
        };
        // Without its noise the first level would choose the same moves as the second.
        if (aiLevel == 0) noisyMoves = int.MaxValue;
        solver = new PNSSolver { nodesMax = checkmateNodesMax, Cancelled = Life };
    }

    protected override IEnumerator AlphaBeta(int sengo, int depthMax, int alpha, int beta, Kyokumen kyokumen)
    {
        var book = bookManager?.GetOpeningBook(kyokumen, sengo, gameControllerBase?.GetFullGameTurn() ?? 0) ?? [];
        var preparation = Heavy(() => Prepare(sengo, kyokumen, [.. book.Select(line => line[0])]));
        yield return preparation;
        var (mates, first, candidates) = preparation.Result;
        bestVal = mates ? INFINITE : -INFINITE;
        if (first is { } te) bestTe = te;
        if (mates || candidates.Length == 0) yield break;
        yield return TryCandidates(candidates[..Math.Min(maxChildNum, candidates.Length)], sengo, depthMax, alpha, beta, kyokumen);
    }

    protected override int AlphaBetaNonRoot(int sengo, int depth, int depthMax, int alpha, int beta, Kyokumen k)
    {
        var buffer = Buffer(depth);
        var count = 0;
        CalculateNeighbors(sengo, k, ref buffer, ref count);
        return Search(buffer.AsSpan(0, Math.Min(maxChildNum, count)), sengo, depth, depthMax, alpha, beta, k);
    }

    /// <summary>Fills in the candidates of a position, the best first; false when there are none.</summary>
    protected virtual bool CalculateNeighbors(int sengo, Kyokumen k, ref GameProgram.Te[] buffer, ref int count) =>
        CalculateOrderedNeighbors(sengo, k, ref buffer, ref count);

    /// <summary>All legal moves by the value of the position after them.</summary>
    protected bool CalculateOrderedNeighbors(int sengo, Kyokumen k, ref GameProgram.Te[] buffer, ref int count)
    {
        var generated = _generated;
        var found = 0;
        k.MakeMoves(sengo, ref found, ref generated);
        // The place in the list makes every key differ and keeps equal moves in order.
        Span<long> keys = stackalloc long[found];
        for (var i = 0; i < found; i++)
        {
            k.Move(sengo, ref generated[i]);
            keys[i] = -(long)Judge(sengo, k) * Kyokumen.MoveBufferSize + i;
            k.Back(sengo, generated[i]);
        }
        keys.Sort();
        foreach (var key in keys)
        {
            var i = (int)(key % Kyokumen.MoveBufferSize);
            buffer[count++] = generated[i < 0 ? i + Kyokumen.MoveBufferSize : i];
        }
        return found > 0;
    }

    /// <summary>Looks for a mate, else for the candidates that don't walk into one.</summary>
    private (bool Mates, GameProgram.Te? First, GameProgram.Te[] Candidates) Prepare(int sengo, Kyokumen k, GameProgram.Te[] book)
    {
        if (solver.ComputeCheckmate(sengo, k, checkmateDepthMax, 0, true) > 0) return (true, solver.GetAttackTe(), []);
        List<GameProgram.Te> candidates = [.. book];
        if (candidates.Count == 0)
        {
            var buffer = Buffer(0);
            var count = 0;
            CalculateNeighbors(sengo, k, ref buffer, ref count);
            candidates.AddRange(buffer.AsSpan(0, count));
        }
        if (candidates.Count == 0) return (false, null, []);

        var first = candidates[0];
        var nodes = 0;
        for (var j = 0; j < candidates.Count && nodes <= checkmateNodesMax;)
        {
            var te = candidates[j];
            k.Move(sengo, ref te);
            var mate = solver.ComputeCheckmate(1 - sengo, k, Math.Max(checkmateDepthMax - 2, 1), 0, true);
            k.Back(sengo, te);
            nodes += solver.GetNodesCount();
            if (mate > 0) candidates.RemoveAt(j);
            else j++;
        }
        return (false, candidates.Count > 0 ? candidates[0] : first, [.. candidates]);
    }
}

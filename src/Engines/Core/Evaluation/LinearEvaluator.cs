/*
 * Scores a position by table values of its pieces, summed once for each side as seen from its own
 * king, and sets the two sums against each other. Sum reuses the nearest earlier ply whose bit in
 * State.Summed is set and applies the feature changes since; Refresh adds everything up when there
 * is none to use. The sums are kept by ply, so one evaluator must stay with one position.
 */
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>Adds up values of pieces beside each king, as their side sees them.</summary>
internal sealed unsafe class LinearEvaluator(LinearWeights weights) : Evaluator
{
    private const int Tempo = 20;

    private readonly int[] _sums = new int[2 * Position.StackSize];

    public override int Evaluate(Position position)
    {
        var side = position.Side;
        // Where the two sums mirror each other, the difference counts an advantage twice, hence
        // the 2: 1600 and -1600 give 3200 / 16 = 200, with Tempo 220.
        return (Sum(position, side) - Sum(position, side ^ 1)) / (2 * LinearWeights.Scale) + Tempo;
    }

    private int Sum(Position position, int side)
    {
        var last = position.Current;
        var ply = position.Ply;
        var bit = (byte)(1 << side);
        var back = 0;
        for (; (last[-back].Summed & bit) == 0; back++)
        {
            // A side's own king picks its table, so sums from before its move are useless; the
            // other king's move leaves the table as it is.
            if (back == ply || last[-back].KingMoved == side) return Refresh(position, side);
        }

        var sum = _sums[2 * (ply - back) + side];
        if (back == 0) return sum;
        var king = Features.KingIndex(side, position.KingOf(side), out var view);
        ref var table = ref MemoryMarshal.GetArrayDataReference(weights.Values);
        table = ref System.Runtime.CompilerServices.Unsafe.Add(ref table, king * Features.Count);
        for (var state = last - back + 1; state <= last; state++)
        {
            if (state->Removed0 >= 0) sum += At(ref table, view[state->Added0]) - At(ref table, view[state->Removed0]);
            if (state->Removed1 >= 0) sum += At(ref table, view[state->Added1]) - At(ref table, view[state->Removed1]);
        }

        _sums[2 * ply + side] = sum;
        last->Summed |= bit;
        return sum;
    }

    private int Refresh(Position position, int side)
    {
        var features = stackalloc short[40];
        var count = position.CollectFeatures(features);
        var king = Features.KingIndex(side, position.KingOf(side), out var view);
        int sum = weights.KingValues[king];
        for (var i = 0; i < count; i++) sum += weights.Values[king * Features.Count + view[features[i]]];
        _sums[2 * position.Ply + side] = sum;
        position.Current->Summed |= (byte)(1 << side);
        return sum;
    }

    private static int At(ref short table, int index) => System.Runtime.CompilerServices.Unsafe.Add(ref table, index);
}

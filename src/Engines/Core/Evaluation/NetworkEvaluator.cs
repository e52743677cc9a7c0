/*
 * Scores a position with a network plus a linear part, both built on rows or values chosen by each
 * side's king square. For each ply and side _views holds the sum of the rows of the pieces and
 * _values the linear sum. Evaluate has Update bring both sides up to the current ply, then Weigh
 * turns each view into a number. Update carries the nearest valid ply forward through Exchange, or
 * calls Refresh when that side's king has moved since or no ply is valid. State.Summed marks what
 * is valid, so a position can serve only one evaluator.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace Shogi.Engines.Core;

/// <summary>Evaluates with a <see cref="NetworkWeights"/>. A move changes few rows, so each side's view is carried from ply to ply.</summary>
internal sealed unsafe class NetworkEvaluator : Evaluator
{
    /// <summary>Points in one unit of the network's output.</summary>
    public const int Scale = 600;

    /// <summary>
    /// Shorts in one 256-bit vector; the width must be a multiple of it, as the loops take whole
    /// vectors.
    /// </summary>
    private const int Step = 16;

    private readonly NetworkWeights _weights;
    private readonly int _width;
    private readonly short* _rows;
    private readonly short* _output;
    private readonly short[] _viewMemory;
    private readonly short* _views;
    private readonly int[] _values = new int[2 * Position.StackSize];

    public NetworkEvaluator(NetworkWeights weights)
    {
        _weights = weights;
        _width = weights.Width;
        _rows = (short*)Marshal.UnsafeAddrOfPinnedArrayElement(weights.Rows, 0);
        _output = (short*)Marshal.UnsafeAddrOfPinnedArrayElement(weights.Output, 0);
        _viewMemory = GC.AllocateArray<short>(2 * Position.StackSize * _width, pinned: true);
        _views = (short*)Marshal.UnsafeAddrOfPinnedArrayElement(_viewMemory, 0);
    }

    public override int Evaluate(Position position)
    {
        Update(position, 0);
        Update(position, 1);
        var at = 2 * position.Ply;
        var side = position.Side;
        // The side to move comes first and meets the first half of the output weights, whichever
        // side that is; its opponent meets the second half.
        var sum = Weigh(_views + (at + side) * _width, _output) + Weigh(_views + (at + 1 - side) * _width, _output + _width);
        // A sum of One * One * OutputOne is one unit and gives 600 points. Dividing by One first
        // keeps the product with Scale smaller.
        var network = sum / NetworkWeights.One * Scale / (NetworkWeights.One * NetworkWeights.OutputOne);
        return network + (_values[at + side] - _values[at + 1 - side]) / (2 * LinearWeights.Scale);
    }

    private void Update(Position position, int side)
    {
        var last = position.Current;
        var ply = position.Ply;
        var bit = (byte)(1 << side);
        var back = 0;
        for (; (last[-back].Summed & bit) == 0; back++)
        {
            if (back == ply || last[-back].KingMoved == side)
            {
                Refresh(position, side);
                return;
            }
        }

        if (back == 0) return;
        last->Summed |= bit;
        var king = Features.KingIndex(side, position.KingOf(side), out var view);
        var rows = _rows + king * NetworkWeights.RowsPerKing * _width;
        ref var values = ref _weights.Values.Values[king * Features.Count];
        var source = _views + (2 * (ply - back) + side) * _width;
        var target = _views + (2 * ply + side) * _width;
        var value = _values[2 * (ply - back) + side];
        for (var state = last - back + 1; state <= last; state++)
        {
            if (state->Removed0 >= 0)
            {
                int removed = view[state->Removed0], added = view[state->Added0];
                value += Unsafe.Add(ref values, added) - Unsafe.Add(ref values, removed);
                // The first exchange reads the old ply and writes the new one; later ones, such as
                // the second of a capture, work in place on the new.
                Exchange(source, target, rows + removed * _width, rows + added * _width);
                source = target;
            }

            if (state->Removed1 >= 0)
            {
                int removed = view[state->Removed1], added = view[state->Added1];
                value += Unsafe.Add(ref values, added) - Unsafe.Add(ref values, removed);
                Exchange(source, target, rows + removed * _width, rows + added * _width);
                source = target;
            }
        }

        // Source is unchanged after, say, a null move or a plain move of the other king; the
        // target has not been written then and needs the whole view.
        if (source != target) new Span<short>(source, _width).CopyTo(new Span<short>(target, _width));
        _values[2 * ply + side] = value;
    }

    private void Refresh(Position position, int side)
    {
        var features = stackalloc short[40];
        var count = position.CollectFeatures(features);
        var king = Features.KingIndex(side, position.KingOf(side), out var view);
        var rows = _rows + king * NetworkWeights.RowsPerKing * _width;
        var target = _views + (2 * position.Ply + side) * _width;
        for (var column = 0; column < _width; column += Step)
        {
            // The row after the features is the starting sum. Sixteen columns are added up over
            // all pieces before one store.
            var sum = Vector256.Load(rows + Features.Count * _width + column);
            for (var i = 0; i < count; i++) sum += Vector256.Load(rows + view[features[i]] * _width + column);
            sum.Store(target + column);
        }

        int value = _weights.Values.KingValues[king];
        for (var i = 0; i < count; i++) value += _weights.Values.Values[king * Features.Count + view[features[i]]];
        _values[2 * position.Ply + side] = value;
        position.Current->Summed |= (byte)(1 << side);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Exchange(short* source, short* target, short* removed, short* added)
    {
        // Source and target may be the same, as each block is loaded before it is stored.
        for (var column = 0; column < _width; column += Step)
        {
            (Vector256.Load(source + column) - Vector256.Load(removed + column) + Vector256.Load(added + column)).Store(target + column);
        }
    }

    // Each number counts with its square, between 0 and 1.
    private int Weigh(short* view, short* output)
    {
        var sum = Vector256<int>.Zero;
        var top = Vector256.Create((short)NetworkWeights.One);
        for (var column = 0; column < _width; column += Step)
        {
            var value = Vector256.Min(Vector256.Max(Vector256.Load(view + column), Vector256<short>.Zero), top);
            // Fits 16 bits, because no output weight exceeds 127.
            var weighed = value * Vector256.Load(output + column);
            if (Avx2.IsSupported)
            {
                // Multiplies by the value a second time, which makes the square, and adds
                // neighbouring products in 32 bits; the other branch groups them differently but
                // reaches the same total.
                sum += Avx2.MultiplyAddAdjacent(weighed, value);
            }
            else
            {
                sum += Vector256.WidenLower(weighed) * Vector256.WidenLower(value) + Vector256.WidenUpper(weighed) * Vector256.WidenUpper(value);
            }
        }

        return Vector256.Sum(sum);
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>How well moves have done in this search, by themselves and as answers to earlier moves.</summary>
internal sealed unsafe class Histories
{
    /// <summary>Kinds times squares.</summary>
    public const int Places = 16 * 81;

    private const int Limit = 8192;

    private readonly short[] _memory = GC.AllocateArray<short>((2 << 14) + Places * 16 + 2 * (Places + 1) * Places, pinned: true);

    private readonly int[] _counters = new int[Places + 1];

    public Histories()
    {
        Quiets = (short*)Marshal.UnsafeAddrOfPinnedArrayElement(_memory, 0);
        Captures = Quiets + (2 << 14);
        Replies = Captures + Places * 16;
        Follows = Replies + (Places + 1) * Places;
    }

    /// <summary>By side and move.</summary>
    public short* Quiets { get; }

    /// <summary>By place and the captured kind.</summary>
    public short* Captures { get; }

    /// <summary>By the place of the opponent's last move and of this move.</summary>
    public short* Replies { get; }

    /// <summary>By the place of one's own last move and of this move.</summary>
    public short* Follows { get; }

    /// <summary>The quiet move that last refuted a move.</summary>
    public int[] Counters => _counters;

    /// <summary>A kind on a square as its side sees it, so that both sides learn together.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Place(int side, int piece, int square) => (piece & 15) * 81 + (side == 0 ? square : 80 - square);

    /// <summary>The place to which a move of the side to move leads.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Place(Position position, int move) =>
        Place(position.Side, Move.IsDrop(move) ? Move.DropKind(move) : position.PieceOn(Move.From(move)), Move.To(move));

    public void Clear()
    {
        _memory.AsSpan().Clear();
        _counters.AsSpan().Clear();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Learn(short* entry, int bonus) => *entry += (short)(bonus - *entry * Math.Abs(bonus) / Limit);
}

using System.Numerics;
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

/// <summary>
/// A set of squares. Files 1 to 7 lie in the low word and files 8 and 9 in the high one, so that no file is split
/// and everything that moves along a file is one 64-bit operation.
/// </summary>
internal readonly struct Bitboard(ulong low, ulong high) : IEquatable<Bitboard>
{
    public const int LowSquares = 63;

    private const ulong LowMask = (1UL << 63) - 1;
    private const ulong HighMask = (1UL << 18) - 1;

    public readonly ulong Low = low;
    public readonly ulong High = high;

    public bool IsEmpty => (Low | High) == 0;

    public bool Any => (Low | High) != 0;

    public int Count => BitOperations.PopCount(Low) + BitOperations.PopCount(High);

    public bool MoreThanOne
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => ((Low & (Low - 1)) | (High & (High - 1))) != 0 || (Low != 0 && High != 0);
    }

    /// <summary>The lowest square; the set must not be empty.</summary>
    public int First
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Low != 0 ? BitOperations.TrailingZeroCount(Low) : LowSquares + BitOperations.TrailingZeroCount(High);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard Of(int square) =>
        square < LowSquares ? new(1UL << square, 0) : new(0, 1UL << (square - LowSquares));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Has(int square) =>
        ((square < LowSquares ? Low >> square : High >> (square - LowSquares)) & 1) != 0;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Pop(ref Bitboard set)
    {
        if (set.Low != 0)
        {
            var square = BitOperations.TrailingZeroCount(set.Low);
            set = new(set.Low & (set.Low - 1), set.High);
            return square;
        }

        var high = BitOperations.TrailingZeroCount(set.High);
        set = new(0, set.High & (set.High - 1));
        return LowSquares + high;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard operator &(Bitboard a, Bitboard b) => new(a.Low & b.Low, a.High & b.High);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard operator |(Bitboard a, Bitboard b) => new(a.Low | b.Low, a.High | b.High);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard operator ^(Bitboard a, Bitboard b) => new(a.Low ^ b.Low, a.High ^ b.High);

    /// <summary>The squares of <paramref name="a"/> that are not in <paramref name="b"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard operator -(Bitboard a, Bitboard b) => new(a.Low & ~b.Low, a.High & ~b.High);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Bitboard operator ~(Bitboard a) => new(~a.Low & LowMask, ~a.High & HighMask);

    /// <summary>Every square one rank towards the second player's side. The caller keeps the far rank empty.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Bitboard Up() => new(Low >> 1, High >> 1);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Bitboard Down() => new((Low << 1) & LowMask, (High << 1) & HighMask);

    public bool Equals(Bitboard other) => Low == other.Low && High == other.High;

    public override bool Equals(object? obj) => obj is Bitboard other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(Low, High);
}

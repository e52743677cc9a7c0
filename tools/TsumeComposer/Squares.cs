using System.Numerics;
using System.Runtime.CompilerServices;

namespace Shogi.Tools.TsumeComposer;

/// <summary>
/// A set of board squares. A square is file * 9 + rank, both from 0, seen as in a diagram
/// (file 0 at the right edge, rank 0 at the top). Files 0 to 6 live in <see cref="Low"/>, the rest in <see cref="High"/>.
/// </summary>
internal readonly struct Squares(ulong low, ulong high) : IEquatable<Squares>
{
    private const int LowCount = 63;
    public const ulong FullLow = (1UL << 63) - 1, FullHigh = (1UL << 18) - 1;

    public readonly ulong Low = low, High = high;

    public static Squares All => new(FullLow, FullHigh);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares Of(int square) => square < LowCount ? new(1UL << square, 0) : new(0, 1UL << (square - LowCount));

    public bool Any
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => (Low | High) != 0;
    }

    public int Count => BitOperations.PopCount(Low) + BitOperations.PopCount(High);

    /// <summary>The lowest square; the set must not be empty.</summary>
    public int First
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Low != 0 ? BitOperations.TrailingZeroCount(Low) : LowCount + BitOperations.TrailingZeroCount(High);
    }

    /// <summary>The highest square; the set must not be empty.</summary>
    public int Last
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => High != 0 ? LowCount + 63 - BitOperations.LeadingZeroCount(High) : 63 - BitOperations.LeadingZeroCount(Low);
    }

    public Squares WithoutFirst
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Low != 0 ? new(Low & (Low - 1), High) : new(0, High & (High - 1));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Has(int square) => square < LowCount ? (Low >> square & 1) != 0 : (High >> (square - LowCount) & 1) != 0;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares operator &(Squares a, Squares b) => new(a.Low & b.Low, a.High & b.High);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares operator |(Squares a, Squares b) => new(a.Low | b.Low, a.High | b.High);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares operator ^(Squares a, Squares b) => new(a.Low ^ b.Low, a.High ^ b.High);
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Squares operator ~(Squares a) => new(~a.Low & FullLow, ~a.High & FullHigh);

    public bool Equals(Squares other) => Low == other.Low && High == other.High;
    public override bool Equals(object? obj) => obj is Squares other && Equals(other);
    public override int GetHashCode() => HashCode.Combine(Low, High);
}

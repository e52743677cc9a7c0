using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

/// <summary>
/// Pieces in hand packed into one word: pawns in the low 8 bits, then 4 bits a kind. The highest bit of each field
/// stays free, so that two hands compare in one subtraction.
/// </summary>
internal static class Hand
{
    private const uint Guards = 0x88888880;

    private static ReadOnlySpan<byte> Shifts => [0, 0, 8, 12, 16, 20, 24, 28];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint One(int kind) => 1u << Shifts[kind];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Count(uint hand, int kind) =>
        (int)(hand >> Shifts[kind]) & (kind == Kind.Pawn ? 0x7F : 7);

    /// <summary>Whether a hand holds at least as many pieces of every kind.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool Covers(uint hand, uint other) => (((hand | Guards) - other) & Guards) == Guards;
}

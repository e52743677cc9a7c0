using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

/// <summary>Pieces in hand packed into one word: pawns in the low 8 bits, then 4 bits a kind.</summary>
internal static class Hand
{
    private static ReadOnlySpan<byte> Shifts => [0, 0, 8, 12, 16, 20, 24, 28];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint One(int kind) => 1u << Shifts[kind];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Count(uint hand, int kind) =>
        (int)(hand >> Shifts[kind]) & (kind == Kind.Pawn ? 0x7F : 7);
}

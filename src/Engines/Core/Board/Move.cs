using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

/// <summary>
/// A move in 15 bits: target square, source square (81 + kind - 1 for a drop) and the promotion flag.
/// A square is 9 x (file - 1) + (rank - 1). Zero is no move.
/// </summary>
internal static class Move
{
    public const int None = 0;
    public const int Null = 127;
    public const int PromoteFlag = 1 << 14;

    private const int DropBase = 80;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Board(int from, int to) => to | (from << 7);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Drop(int kind, int to) => to | ((DropBase + kind) << 7);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int To(int move) => move & 127;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int From(int move) => (move >> 7) & 127;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool IsDrop(int move) => ((move >> 7) & 127) > DropBase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int DropKind(int move) => ((move >> 7) & 127) - DropBase;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool IsPromotion(int move) => (move & PromoteFlag) != 0;
}

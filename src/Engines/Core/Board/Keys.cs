using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>Random numbers that name a piece on a square; the same in every run.</summary>
internal static unsafe class Keys
{
    public const ulong Side = 0x9E3779B97F4A7C15;

    private static readonly ulong* Table = Make();

    public static ulong Of(int piece, int square) => Table[piece * 81 + square];

    /// <summary>One number for both hands.</summary>
    public static ulong Hands(uint black, uint white)
    {
        var x = (black | ((ulong)white << 32)) * 0xD6E8FEB86659FD93;
        x ^= x >> 32;
        x *= 0xD6E8FEB86659FD93;
        return x ^ (x >> 29);
    }

    private static ulong* Make()
    {
        var table = (ulong*)NativeMemory.AlignedAlloc(32 * 81 * sizeof(ulong), 64);
        var random = new Rng(20260101);
        for (var i = 0; i < 32 * 81; i++) table[i] = random.Next();
        return table;
    }
}

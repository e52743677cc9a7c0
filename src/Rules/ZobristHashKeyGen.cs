namespace Shogi.Rules;

/// <summary>64-bit keys of positions from a fixed table: the same in every run and on every machine.</summary>
public sealed class ZobristHashKeyGen
{
    public static ZobristHashKeyGen Instance { get; } = new();

    private readonly ulong[] seeds_board = new ulong[9 * 9 * 32];
    private readonly ulong[] seeds_turn = new ulong[2];
    private readonly ulong[] seeds_hand = new ulong[2 * 9 * 19];

    private ulong _x = 123456789;
    private ulong _y = 362436069;
    private ulong _z = 521288629;
    private ulong _w = 88675123;

    private ZobristHashKeyGen()
    {
        foreach (var table in (ulong[][])[seeds_board, seeds_turn, seeds_hand])
        {
            for (var i = 0; i < table.Length; i++) { table[i] = xor128(); }
        }
    }

    /// <summary>The key of the whole position with the side to move: tells repetitions.</summary>
    public ulong generateByFullState(Kyokumen kyokumen, int turn)
    {
        var key = seeds_turn[turn & 1];
        var at = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            foreach (var code in kyokumen.Board[dan].AsSpan(1, 9))
            {
                key ^= seeds_board[at + (int)code];
                at += 32;
            }
        }
        return key ^ HandKey(kyokumen, 0);
    }

    /// <summary>
    /// The key as the side to move sees the position, over its first home ranks and both hands: one arrangement has one
    /// key, whichever side is in it.
    /// </summary>
    public ulong generate(Kyokumen kyokumen, int turn, int danWidth)
    {
        var flip = turn & 1;
        ulong key = 0;
        for (var i = 0; i < danWidth; i++)
        {
            for (var j = 0; j < 9; j++)
            {
                var code = flip == 1
                    ? KyokumenUtil.SwitchOwner(kyokumen.Board[9 - i][9 - j])
                    : kyokumen.Board[i + 1][j + 1];
                key ^= seeds_board[(i * 9 + j) * 32 + (int)code];
            }
        }
        return key ^ HandKey(kyokumen, flip);
    }

    private ulong HandKey(Kyokumen kyokumen, int flip)
    {
        ulong key = 0;
        for (var side = 0; side < 2; side++)
        {
            for (var kind = 1; kind <= 7; kind++)
            {
                key ^= seeds_hand[((side ^ flip) * 9 + kind) * 19 + Math.Max(0, kyokumen.Hand[side][kind])];
            }
        }
        return key;
    }

    private ulong xor128()
    {
        var t = _x ^ (_x << 11);
        _x = _y;
        _y = _z;
        _z = _w;
        return _w = _w ^ (_w >> 19) ^ (t ^ (t >> 8));
    }
}

namespace Shogi.Engines.Core;

/// <summary>
/// Numbers of the facts that evaluations add up: a piece of a side on a square, or the n-th piece of a kind in a hand.
/// Kings are no facts; they choose the table that the facts are looked up in.
/// </summary>
internal static unsafe class Features
{
    public const int HandCount = 76;
    public const int Count = HandCount + 26 * 81;

    /// <summary>King squares seen from their own side, with files 6 to 9 mirrored to 4 to 1.</summary>
    public const int Kings = 45;

    private static readonly short[] HandStart = [0, 0, 18, 22, 26, 30, 34, 36];
    private static readonly short[] BoardStart = new short[32];

    // Four views: as the first player sees it, as the second player sees it, and both with the files mirrored.
    private static readonly ushort[] Views = GC.AllocateArray<ushort>(4 * Count, pinned: true);
    private static readonly ushort* ViewTable = (ushort*)System.Runtime.InteropServices.Marshal.UnsafeAddrOfPinnedArrayElement(Views, 0);

    static Features()
    {
        var next = HandCount;
        for (var kind = 1; kind < 16; kind++)
        {
            if (kind is Kind.King or 13) continue;
            BoardStart[kind] = (short)next;
            BoardStart[kind + Kind.White] = (short)(next + 81);
            next += 162;
        }

        for (var feature = 0; feature < Count; feature++)
        {
            if (feature < HandCount)
            {
                var other = (feature + 38) % HandCount;
                Views[feature] = Views[2 * Count + feature] = (ushort)feature;
                Views[Count + feature] = Views[3 * Count + feature] = (ushort)other;
                continue;
            }

            var group = (feature - HandCount) / 81;
            var square = (feature - HandCount) % 81;
            Views[feature] = (ushort)feature;
            Views[Count + feature] = (ushort)(HandCount + (group ^ 1) * 81 + 80 - square);
            Views[2 * Count + feature] = (ushort)(HandCount + group * 81 + MirrorFile(square));
            Views[3 * Count + feature] = (ushort)(HandCount + (group ^ 1) * 81 + MirrorFile(80 - square));
        }
    }

    /// <summary>The n-th piece (from 0) of a kind in a side's hand.</summary>
    public static short InHand(int side, int kind, int n) => (short)(side * 38 + HandStart[kind] + n);

    public static short OnBoard(int piece, int square) => (short)(BoardStart[piece] + square);

    public static int MirrorFile(int square) => (8 - square / 9) * 9 + square % 9;

    /// <summary>The table for a king: its number, and through <paramref name="view"/> how features are to be read.</summary>
    public static int KingIndex(int side, int kingSquare, out ushort* view)
    {
        // A side without a king, as in mate problems, is judged as if it had one at home.
        var square = kingSquare == Position.NoKing ? Kings - 1 : side == 0 ? kingSquare : 80 - kingSquare;
        var mirrored = square >= Kings;
        view = ViewTable + (side + (mirrored ? 2 : 0)) * Count;
        return mirrored ? MirrorFile(square) : square;
    }

    /// <summary>What a feature is, seen from its own view: kind (0 for none), whether it is the enemy's, its square or -1 for a hand, and its count.</summary>
    public static (int Kind, bool Enemy, int Square, int Number) Describe(int feature)
    {
        if (feature < HandCount)
        {
            var inHand = feature % 38;
            var kind = Kind.Rook;
            while (HandStart[kind] > inHand) kind--;
            return (kind, feature >= 38, -1, inHand - HandStart[kind]);
        }

        var group = (feature - HandCount) / 81;
        var index = group / 2 + 1;
        if (index >= Kind.King) index++;
        if (index >= 13) index++;
        return (index, (group & 1) != 0, (feature - HandCount) % 81, 0);
    }
}

namespace Shogi.Engines.Core;

/// <summary>What a position remembers of each ply: enough to undo the move, to see repetitions and to update an evaluation.</summary>
internal struct State
{
    public ulong BoardKey;
    public ulong Key;
    public Bitboard Checkers;
    public int Move;
    public byte Piece;
    public byte Captured;

    /// <summary>How many of its own last moves in a row gave check, for the side that reached this position.</summary>
    public short Checks;

    /// <summary>Plies since the start or the last null move: how far repetitions are looked for.</summary>
    public short Reversible;

    // Features that the move took away and brought (see Features); -1 for none.
    public short Removed0, Removed1, Added0, Added1;

    /// <summary>Side whose king moved, or -1.</summary>
    public sbyte KingMoved;

    /// <summary>Bit 0 and 1: the evaluation's sums of the first and second player are up to date for this ply.</summary>
    public byte Summed;
}

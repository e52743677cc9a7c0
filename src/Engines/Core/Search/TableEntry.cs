namespace Shogi.Engines.Core;

/// <summary>What the table knows of a position.</summary>
internal readonly struct TableEntry(ulong data)
{
    private const int DepthOffset = 8;

    public int Move => (int)(data & 0x7FFF);

    public int Score => (short)(data >> 16);

    public int Evaluation => (short)(data >> 32);

    public int Depth => (int)((data >> 48) & 0xFF) - DepthOffset;

    public Bound Bound => (Bound)((data >> 56) & 3);

    public int Age => (int)(data >> 58);

    /// <summary>Whether the true value is known to be at least the score, or else at most.</summary>
    public bool Proves(bool atLeast) => Bound == Bound.Exact || Bound == (atLeast ? Bound.Lower : Bound.Upper);

    public static ulong Pack(int move, int score, int evaluation, int depth, Bound bound, int age) =>
        (ulong)(uint)move
        | ((ulong)(ushort)score << 16)
        | ((ulong)(ushort)evaluation << 32)
        | ((ulong)(byte)(depth + DepthOffset) << 48)
        | ((ulong)bound << 56)
        | ((ulong)age << 58);
}

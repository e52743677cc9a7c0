namespace Shogi.Engines.Core;

/// <summary>What the search knows of the position it is in, for the steps that decide how much of it to look at.</summary>
internal unsafe ref struct Visit
{
    public Frame* Frame;
    public ulong Key;
    public int Depth, Ply;

    /// <summary>The window is open: the position may come to lie on the best line.</summary>
    public bool IsPv;

    /// <summary>One of its moves is expected to refute the move before.</summary>
    public bool Cut;

    public bool InCheck;

    /// <summary>The side to move stands better than at its last turn.</summary>
    public bool Improving;

    /// <summary>The table has an <see cref="Entry"/> for it.</summary>
    public bool Known;

    public TableEntry Entry;
    public int TableMove, TableScore;

    /// <summary>See <see cref="Frame.Excluded"/>.</summary>
    public int Excluded;
}

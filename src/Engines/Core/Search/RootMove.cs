namespace Shogi.Engines.Core;

/// <summary>A legal move of the searched position with what the search found out about it.</summary>
internal sealed class RootMove(int move)
{
    public int Move { get; } = move;

    public int Score { get; set; } = Core.Score.None;

    /// <summary>The score of the last finished depth that gave it one.</summary>
    public int LastScore { get; set; } = Core.Score.None;

    /// <summary>The depth that was finished last gave it a score; else it only proved worse than the best.</summary>
    public bool IsFresh { get; set; }

    /// <summary>Positions that the last depth looked at for it.</summary>
    public long Effort { get; set; }

    /// <summary>The moves expected after it, starting with itself.</summary>
    public int[] Line { get; set; } = [move];
}

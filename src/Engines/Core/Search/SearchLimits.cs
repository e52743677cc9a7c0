namespace Shogi.Engines.Core;

/// <summary>When a search ends. Whatever comes first holds; the first depth is always finished unless it is stopped.</summary>
internal sealed record SearchLimits
{
    public long Nodes { get; init; } = long.MaxValue;

    public int Depth { get; init; } = Searcher.MaxDepth;

    public int Milliseconds { get; init; } = int.MaxValue;

    /// <summary>Positions that a separate search for a mate by checks may look at before anything else.</summary>
    public int MateNodes { get; init; }

    /// <summary>How many root moves get a score of their own.</summary>
    public int Lines { get; init; } = 1;

    /// <summary>After this time a search may end as soon as its move is settled.</summary>
    public int SettledMilliseconds { get; init; } = int.MaxValue;

    /// <summary>A score this far from even counts as settled at once.</summary>
    public int DecidedScore { get; init; } = int.MaxValue;
}

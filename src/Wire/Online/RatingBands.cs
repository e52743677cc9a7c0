using System.Collections.Immutable;

namespace Shogi.Wire;

/// <summary>The bands in which the players who are online are counted.</summary>
public static class RatingBands
{
    public static readonly ImmutableArray<int> Lowest = [0, 800, 900, 1000, 1100, 1200, 1300, 1450, 1600, 1700, 1900, 2100, 2300, 2500, 2700];

    public static int Of(int rate) => Math.Max(0, Lowest.Count(lowest => lowest <= rate) - 1);
}

namespace Shogi.Wire;

/// <summary>What an online game adds to the fountain for each of its players.</summary>
public static class FountainPoints
{
    public const int Win = 3, Other = 1;
}

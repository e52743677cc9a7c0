namespace Shogi.Wire;

/// <summary>What game and server agree on about the mating problems. A set is 0, 1 or 2: mate in 1, 3 or 5.</summary>
public static class TsumeLimits
{
    public const int Sets = 3, Favorites = 10;

    /// <summary>Reach rates are kept for every so many stages.</summary>
    public const int ReachStep = 100;

    /// <summary>What the calls name the counts of each set, and of a fourth that has no problems.</summary>
    public static IReadOnlyList<string> Tables { get; } = ["tbl_win_rate_1", "tbl_win_rate_3", "tbl_win_rate_5", "tbl_win_rate_7"];

    public static int LastStage(int set) => set switch { 0 => 2100, 1 or 2 => 12000, _ => 0 };
}

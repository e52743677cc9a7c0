using Shogi.Game.Store;

namespace Shogi.Game.Ui;

/// <summary>The ranks by rating, and what a player's name may not hold.</summary>
public static class MyPageData
{
    private const int KyuCount = 25;
    private const int LowestRate = 250, KyuStep = 50;
    private const string DanNumbers = "初二三四五六七八九";

    private static readonly int[] DanRates = [1500, 1600, 1750, 1900, 2050, 2200, 2350, 2500, 2650];

    /// <summary>From the lowest to the highest.</summary>
    public static IReadOnlyList<Rank> RankMaster { get; } = [.. Enumerable.Range(0, KyuCount + DanRates.Length).Select(Make)];

    public static IReadOnlyList<string> NGWords { get; } = [",", "#", "$", "'", "\"", "=", "%", ">", "<"];

    public static Rank NowRankGet => RankMaster[RateToRankIndex(SaveData.OnlineRate)];

    public static int RateToRankIndex(int rate) => RankMaster.LastOrDefault(rank => rank.rate <= rate)?.index ?? 0;

    /// <summary>The name holds something that the game's lists are separated by.</summary>
    public static bool CheckNGWord(string name) => NGWords.Any(word => name.Contains(word, StringComparison.Ordinal));

    private static Rank Make(int index)
    {
        int dan = index - KyuCount;
        if (dan < 0) return new Rank(index, LowestRate + KyuStep * index, KyuCount - index, 0, $"{KyuCount - index}級", $"{KyuCount - index}Kyu");
        return new Rank(index, DanRates[dan], dan + 1, 1, $"{DanNumbers[dan]}段", $"{dan + 1}Dan");
    }

    /// <param name="rate">The lowest rating of the rank.</param>
    /// <param name="kyuDan">0 for kyu, 1 for dan.</param>
    /// <param name="rankStringEN">Also shown in Chinese.</param>
    public sealed record Rank(int index, int rate, int number, int kyuDan, string rankString, string rankStringEN)
    {
        public string Name => Language.IsJapanese ? rankString : rankStringEN;
    }
}

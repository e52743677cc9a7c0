using System.Globalization;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using VK;

namespace Shogi.Game.Online;

/// <summary>Whom the next search is for. The lobby sets it.</summary>
public static class Matching
{
    /// <summary>So many more players each new search should take in, on either side.</summary>
    private const int PlayersPerWidening = 5;

    /// <summary>Empty for a search among strangers.</summary>
    public static string FriendPassword { get; set; } = "";

    public static bool FriendMode => FriendPassword != "";
    public static MatchingParameter CurrentMatchingParameter { get; set; } = new();

    /// <summary>0 for even games, 1 for a handicap room.</summary>
    public static int MatchingRoomType { get; set; }

    /// <summary>The lowest and the highest rank of an opponent.</summary>
    public static (int Low, int High) MatchingRankRange { get; private set; } = (0, 99);

    /// <summary>The players in each band of ratings, as the lobby has last seen them.</summary>
    public static IReadOnlyList<int> onlineStatusList { get; set; } = [];

    public static void FriendReset() => FriendPassword = "";

    public static void SetMatchingRankRange(int leftRank, int rightRank)
    {
        if (leftRank < 0 || rightRank < 0) Log.Error("MatchingRankRange error: 段位指定の範囲外");
        else MatchingRankRange = (Math.Min(leftRank, rightRank), Math.Max(leftRank, rightRank));
    }

    /// <summary>The chosen ranks, widened for a player who has searched again. A range beyond the table takes in everybody as it is.</summary>
    public static string GetMatchingRankRange(int searchAgainCount)
    {
        var (low, high) = MatchingRankRange;
        var ranks = MyPageData.RankMaster;
        if (searchAgainCount > 0 && high < ranks.Count) (low, high) = (Widen(low, -1) ?? 0, Widen(high, 1) ?? ranks.Count - 1);
        var (lowest, highest) = (RateOf(low), RateOf(high));
        int within = onlineStatusList.Where((_, band) => band >= RatingBands.Of(lowest) && band <= RatingBands.Of(highest)).Sum();
        Log.Info($"マッチング範囲設定：{low}_{high}, レート：{lowest}～{highest}, マッチング人数：{within}");
        return string.Create(CultureInfo.InvariantCulture, $"{low}_{high}");

        int RateOf(int rank) => ranks[Math.Min(rank, ranks.Count - 1)].rate;

        int? Widen(int rank, int step)
        {
            int players = 0;
            for (int band = RatingBands.Of(ranks[rank].rate) + step; band >= 0 && band < onlineStatusList.Count; band += step)
                if ((players += onlineStatusList[band]) >= searchAgainCount * PlayersPerWidening) return MyPageData.RateToRankIndex(RatingBands.Lowest[band]);
            return null;
        }
    }

    internal static JoinRequest Request(int searchAgainCount)
    {
        var rule = CurrentMatchingParameter;
        return new(
            SaveData.GenerateId, Room.Platform, ApplicationExtensions.Version, Room.NoEvent, SaveData.UserName, FriendMode ? FriendPassword : Define.NoFriend,
            GetMatchingRankRange(searchAgainCount), rule.Create, rule.FirstPlayer, rule.Teai, (int)rule.TimeType, rule.TimeNum, FriendMode ? 0 : MatchingRoomType);
    }
}

using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shell;

/// <summary>The player as the others see him or her.</summary>
public static class MyPageManager
{
    /// <summary>A rating that was just won or lost changes the rank together with the saved one.</summary>
    public static MyPageData.Rank Rank => MyPageData.RankMaster[SaveData.OnlineRank];

    public static bool IsBeginner => SaveData.OnlineCountAll < Avatars.PlayHistory.BeginnerGames;

    public static int WinPercent => SaveData.OnlineCountAll > 0 ? (int)(SaveData.OnlineCountWin * 100L / SaveData.OnlineCountAll) : 0;

    /// <summary>The last ten results from the oldest on, each with the opponent's rank.</summary>
    public static IReadOnlyList<Avatars.PlayHistory> PlayHistory => Avatars.PlayHistory.Read(SaveData.OnlineBattleLog);
}

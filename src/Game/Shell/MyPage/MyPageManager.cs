using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shell;

/// <summary>The player as the others see him or her.</summary>
public static class MyPageManager
{
    private const int BeginnerGames = 10;

    public enum Result { Win, Loss, Draw, Disconnected }

    /// <summary>A rating that was just won or lost changes the rank together with the saved one.</summary>
    public static MyPageData.Rank Rank => MyPageData.RankMaster[SaveData.OnlineRank];

    public static bool IsBeginner => SaveData.OnlineCountAll < BeginnerGames;

    public static int WinPercent => SaveData.OnlineCountAll > 0 ? (int)(SaveData.OnlineCountWin * 100L / SaveData.OnlineCountAll) : 0;

    /// <summary>The last ten results from the oldest on, each with the opponent's rank.</summary>
    public static IReadOnlyList<(MyPageData.Rank Rank, Result Result)> PlayHistory =>
        [.. SaveData.OnlineBattleLog.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Read).OfType<(MyPageData.Rank, Result)>()];

    private static (MyPageData.Rank, Result)? Read(string entry)
    {
        string[] parts = entry.Split('_');
        if (parts.Length < 2 || !int.TryParse(parts[0], out int rank) || !int.TryParse(parts[1], out int result) || !Enum.IsDefined((Result)result)) return null;
        return (MyPageData.RankMaster[Math.Clamp(rank, 0, MyPageData.RankMaster.Count - 1)], (Result)result);
    }
}

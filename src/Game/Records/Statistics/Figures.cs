/*
 * Reads the saved counters of one kind of game, chosen once by the online flag. Nothing is kept
 * here, so each access gives the stored value of that moment. The averages share one division,
 * which leaves out computer games that were interrupted.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>The player's counters of online games or of those against the computer, and what follows from them.</summary>
public sealed class Figures(bool online)
{
    /// <summary>Code 13 would be a promoted gold.</summary>
    public static IReadOnlyList<int> Pieces { get; } = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14, 15];

    public bool Online => online;
    public int Games => online ? SaveData.OnlineCountAll : SaveData.CpuCountAll;
    public int Wins => online ? SaveData.OnlineCountWin : SaveData.CpuCountWin;
    public int BestStreak => online ? SaveData.OnlineBestWinConsective : SaveData.CpuBestWinConsective;

    // The averages of a game.
    public int Moves => Average(online ? SaveData.OnlineTotleTe : SaveData.CpuTotleTe);
    public int ChecksGiven => Average(online ? SaveData.OnlineTotleOute : SaveData.CpuTotleOute);
    public int ChecksReceived => Average(online ? SaveData.OnlineTotleEnemyOute : SaveData.CpuTotleEnemyOute);
    public int Seconds => Average(online ? SaveData.OnlineTotleThinkTime : SaveData.CpuTotleThinkTime);

    /// <summary>
    /// Beyond the last rank there is no element, the subtraction gives null and the result is 0.
    /// With 1150 points and the next rank at 1200 it is 50.
    /// </summary>
    public static int ToNextRank => MyPageData.RankMaster.ElementAtOrDefault(MyPageData.NowRankGet.index + 1)?.rate - SaveData.OnlineRate ?? 0;

    /// <summary>
    /// Without games the result is 0, where a division would give NaN.
    /// </summary>
    public static float Percent(float part, float whole) => whole > 0 ? part / whole * 100 : 0;

    public static string OneDecimal(float number) => FormattableString.Invariant($"{number:f1}");

    public int RookGames(SaveData.HishaSuziType file) => online ? SaveData.OnlineHishaSuziLoad(file) : SaveData.GetCpuHishaSuziCount(file);

    public int PieceMoves(int piece) => online ? SaveData.OnlineKomaUseCountLoad(piece) : SaveData.GetCpuKomaCount(piece);

    public (long Games, long Wins) With(Formation opening) => online
        ? (SaveData.SenkeiCountLoad(opening.Id), SaveData.SenkeiWinCountLoad(opening.Id))
        : (SaveData.GetCpuSenkeiCount(opening.Id), SaveData.GetCpuSenkeiWinCount(opening.Id));

    /// <summary>
    /// 250 moves in 4 computer games, 2 of them interrupted, make 125. Halves go to the even
    /// number: 2.5 becomes 2 and 3.5 becomes 4. Without a game to count it is 0.
    /// </summary>
    private int Average(float total)
    {
        int games = online ? Games : Games - SaveData.CpuCountInterrupted;
        return games > 0 ? (int)MathF.Round(total / games, MidpointRounding.ToEven) : 0;
    }
}

using Shogi.Game.Store;

namespace Shogi.Game.Economy;

/// <summary>Counts results for the spot between two game screens.</summary>
public static class InterstitialJudge
{
    private const int ResultIntersititialFirstNum = 0;

    /// <summary>Counts one more, and tells whether enough have been seen.</summary>
    public static bool ResultShowJudge()
    {
        SaveData.ResultInterstitialPlayCount++;
        SaveData.Store.FlushSoon();
        return SaveData.ResultInterstitialPlayCount >= ResultIntersititialFirstNum;
    }
}

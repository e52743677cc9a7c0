namespace Shogi.Game.Economy;

/// <summary>The title's offer of a reward for trying another app. No list of offers is fetched, so its turn never comes.</summary>
public static class IncentiveManager2
{
    public static bool IsShowAppIncentive() => false;

    /// <summary>Without an offer there is no dialog: the title goes on.</summary>
    public static void ShowDilog(Action closed) => closed();
}

namespace Shogi.Game.Economy;

/// <summary>The spots inside a screen, such as beside the board. They are switched off: no screen leaves room for one.</summary>
public static class ImmersiveAdManager
{
    /// <summary>True: nothing is to be requested.</summary>
    public static bool NonAdCheck() => true;

    /// <summary>No desktop can show one, so the request ends here and the screen never hears of it again.</summary>
    public static void RequestImmersiveInGameDisplayAd()
    {
    }
}

using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>The spots inside a screen, such as beside the board. They are switched off: no screen leaves room for one.</summary>
public static class ImmersiveAdManager
{
    /// <summary>True: nothing is to be requested.</summary>
    public static bool NonAdCheck() => true;

    /// <summary>Nothing is fetched, and the screen never hears of it again.</summary>
    public static void RequestImmersiveInGameDisplayAd() => Log.Info("Immersive ad requesting now…");

    /// <summary>Shows what is held, which is nothing.</summary>
    public static void ShowAd()
    {
    }

    public static void DestroyImmersiveInGameDisplayAd() => Log.Info("Immersive ad destroyed.");
}

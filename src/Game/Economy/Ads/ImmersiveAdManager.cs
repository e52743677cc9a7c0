namespace Shogi.Game.Economy;

/// <summary>The spots inside a screen, such as beside the board. They are switched off: no screen leaves room for one.</summary>
public static class ImmersiveAdManager
{
    /// <summary>True: nothing is to be requested.</summary>
    public static bool NonAdCheck() => true;
}

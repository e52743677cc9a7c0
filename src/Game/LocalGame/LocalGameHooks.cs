namespace Shogi.Game.LocalGame;

/// <summary>
/// What games on this machine need of features that stand beside them. Each starts harmless and its owner sets it once, at start-up.
/// </summary>
public static class LocalGameHooks
{
    /// <summary>The invitation to online play; it gets the level and whether the person won.</summary>
    public static Action<int, bool> OnlineInduction { get; set; } = static (_, _) => { };
}

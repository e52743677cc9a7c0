namespace Shogi.Game.LocalGame;

/// <summary>
/// What games on this machine need of features that stand beside them. Each starts harmless and its owner sets it once, at start-up.
/// </summary>
public static class LocalGameHooks
{
    /// <summary>The second prompt to rate the game; it gets the result and tells whether it opened.</summary>
    public static Func<int, bool> SecondRateDialog { get; set; } = static _ => false;

    /// <summary>The newer prompt; it gets whether the person won and whether it may open.</summary>
    public static Action<bool, bool> RateDialog2 { get; set; } = static (_, _) => { };
}

namespace Shogi.Game.Store;

/// <summary>What this folder needs of features that stand on top of it. Each starts harmless; its owner sets it once, at start-up.</summary>
public static class StoreHooks
{
    /// <summary>Hears every new online rating; the platform account sends it on while it is signed in.</summary>
    public static Action<int> RateChanged { get; set; } = _ => { };

    public static Action SendSnapshot { get; set; } = () => { };
}

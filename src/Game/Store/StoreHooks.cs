namespace Shogi.Game.Store;

/// <summary>What this folder needs of features that stand on top of it. Each starts harmless; its owner sets it once, at start-up.</summary>
public static class StoreHooks
{
    public static Action SendProfile { get; set; } = () => { };
}

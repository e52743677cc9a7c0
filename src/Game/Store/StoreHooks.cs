namespace Shogi.Game.Store;

/// <summary>What this folder needs of features that stand on top of it. Each starts harmless; its owner sets it once, at start-up.</summary>
public static class StoreHooks
{
    /// <summary>Highest online rating.</summary>
    public static Func<int> MaxRate { get; set; } = () => 2800;

    /// <summary>An online opponent is searched, and the computer fills in.</summary>
    public static Func<bool> IsWaiting { get; set; } = () => false;

    /// <summary>The app is in an online room.</summary>
    public static Func<bool> IsMatching { get; set; } = () => false;

    public static Action SendProfile { get; set; } = () => { };
}

namespace Shogi.Game.Store;

/// <summary>Whether the one who plays works on the game.</summary>
public static class Developer
{
    /// <summary>The server knows the user as a developer.</summary>
    public static bool DebugMode { get; set; }
}

namespace Shogi.Game.Backend;

/// <summary>What the player should know about the start of the server inside.</summary>
public enum HomeTrouble
{
    None,

    /// <summary>Its file was damaged and has been put aside; it runs on a new one.</summary>
    Renewed,

    /// <summary>It doesn't run.</summary>
    Failed,
}

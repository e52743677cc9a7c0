namespace Shogi.Game.Store;

/// <summary>Seconds after which a line counts as dead, as the server tunes them. 0 or less turns a test off.</summary>
public static class OnlineGameParameter
{
    /// <summary>From a move to its echo.</summary>
    public static float FRMoveTe { get; set; } = 3;

    /// <summary>Between two signs of life of the hub.</summary>
    public static float FRCheckAlive { get; set; } = 10;
}

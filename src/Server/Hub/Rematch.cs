namespace Shogi.Server.Hub;

/// <summary>How far a player is on the way to the room's next game.</summary>
internal enum Rematch
{
    None,
    Wished,

    /// <summary>Has asked for the new game's rule and clocks.</summary>
    Arrived,
}

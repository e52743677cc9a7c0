namespace Shogi.Game.Online;

public enum MatchState
{
    /// <summary>The hub has been asked for a seat.</summary>
    Joining,

    /// <summary>Alone in a room.</summary>
    Waiting,

    /// <summary>Somebody has come, and the one who waited is being told so.</summary>
    Found,

    /// <summary>A new game waits for its screen.</summary>
    Seated,

    /// <summary>The hub has been told that this player is ready.</summary>
    Readying,

    /// <summary>The hub has answered, and waits for the other player.</summary>
    Ready,

    Playing,

    /// <summary>On the way back to a game, after a lost line or a new start.</summary>
    Returning,

    /// <summary>Back in a game, which waits for its screen.</summary>
    Restored,

    /// <summary>The hub has the result. The room stays open for greetings and a rematch.</summary>
    Ended,

    Closed,
}

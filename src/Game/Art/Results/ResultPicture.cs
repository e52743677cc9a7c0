namespace Shogi.Game.Art.Results;

/// <summary>How a game ended for the player; the first four are numbered as the game numbers its results.</summary>
public enum ResultPicture
{
    Won,
    Lost,
    Repetition,
    MoveLimit,
    /// <summary>The player's clock ran out.</summary>
    TimeUp,
    /// <summary>The opponent's clock ran out.</summary>
    OpponentTimeUp,
}

namespace Shogi.Rules;

/// <summary>How a recorded game came to its end, as record files name it.</summary>
public enum GameEnding
{
    /// <summary>The side to move gave up.</summary>
    Resignation,

    /// <summary>The side to move has no move.</summary>
    Mate,

    /// <summary>The clock of the side to move ran out.</summary>
    TimeUp,

    /// <summary>The side that moved last has lost: it repeated a check, or left an online game while the other one was to move.</summary>
    Forfeit,

    /// <summary>The side to move has lost: the evasion of its last check was the fourth repetition.</summary>
    Foul,

    /// <summary>A draw: the same position for the fourth time.</summary>
    Repetition,

    /// <summary>A draw: the game went beyond the move limit.</summary>
    MoveLimit,
}

namespace Shogi.Rules;

/// <summary>Why a game ended.</summary>
public enum EndReason
{
    /// <summary>The loser has no move left.</summary>
    Mate,
    Resignation,
    TimeUp,

    /// <summary>The same position for the fourth time: a draw.</summary>
    Repetition,

    /// <summary>The same, but the loser gave check with every move on the way.</summary>
    PerpetualCheck,

    /// <summary>One move more than <see cref="GameProgram.MoveLimit"/>: a draw.</summary>
    MoveLimit,
}

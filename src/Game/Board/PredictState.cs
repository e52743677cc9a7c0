namespace Shogi.Game.Board;

/// <summary>The two steps of a move with preview.</summary>
public enum PredictState
{
    None,

    /// <summary>A target has been marked; a second tap on it plays the move.</summary>
    GoableTap,
}

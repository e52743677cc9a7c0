namespace Shogi.Game.Art.Board;

/// <summary>What a square can be marked with. <see cref="BoardMarks"/> draws them.</summary>
public enum Mark
{
    /// <summary>The square the last move went to.</summary>
    LastMove,
    LastMoveOrigin,
    /// <summary>The chosen piece; the piece itself is drawn with a lift of 6.</summary>
    Selected,
    /// <summary>An empty square the chosen piece can go to.</summary>
    Reach,
    /// <summary>A piece the chosen piece can take.</summary>
    Capture,
    /// <summary><see cref="Reach"/> for those who like the whole square tinted.</summary>
    ReachSquare,
    CaptureSquare,
    Hint,
    /// <summary>Where the assistant would move from or to.</summary>
    Assistant,
    /// <summary>The same for a move that promotes.</summary>
    AssistantPromoting,
    /// <summary>A king in check; its strength pulses twice.</summary>
    Check,
    /// <summary>The target marked by a first tap: tapping it again plays the move.</summary>
    Preview,
    /// <summary>A move made in advance, which the opponent may still upset.</summary>
    PreMove,
    /// <summary>A piece of the player's that can be taken.</summary>
    Danger,
    /// <summary>A piece of the opponent's that can be taken.</summary>
    Chance,
}

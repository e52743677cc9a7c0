namespace Shogi.Game.Art.Pieces;

/// <summary>The looks a player can choose, in the order in which the choice is stored.</summary>
public enum PieceStyle
{
    /// <summary>One character, bold brush.</summary>
    Japanese,
    /// <summary>A letter under a symbol.</summary>
    English,
    /// <summary>Two characters, bold brush.</summary>
    Kinki,
    /// <summary>Two characters, fine brush.</summary>
    Minase,
    /// <summary>One printed character with the piece's moves marked on the rim.</summary>
    Beginner,
}

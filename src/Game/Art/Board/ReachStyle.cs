namespace Shogi.Game.Art.Board;

/// <summary>How the squares a chosen piece can go to are shown, in the order in which the choice is stored.</summary>
public enum ReachStyle
{
    /// <summary>A dot on an empty square, four corners round a piece that can be taken.</summary>
    Dots,
    /// <summary>The whole square tinted, with a frame round a piece that can be taken.</summary>
    Squares,
}

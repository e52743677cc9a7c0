namespace Shogi.Game.Art.Board;

/// <summary>The boards a player can choose, in the order in which the choice is stored.</summary>
public enum BoardStyle
{
    /// <summary>Light kaya wood.</summary>
    Normal,
    /// <summary>Dark walnut.</summary>
    Honkaya,
    /// <summary>Paper and ink.</summary>
    Hiba,
}

namespace Shogi.Game.Board;

/// <summary>How the pieces in hand are shown. Either way they can be played.</summary>
public enum HandStyle
{
    /// <summary>Wood with a slot for each kind.</summary>
    Tray,

    /// <summary>A line of paper with the player's name and only the pieces held.</summary>
    Strip,
}

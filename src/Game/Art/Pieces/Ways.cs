namespace Shogi.Game.Art.Pieces;

/// <summary>Directions in which a piece can go, left and right together.</summary>
[Flags]
public enum Ways
{
    None = 0,
    Front = 1,
    FrontDiagonal = 2,
    Side = 4,
    Back = 8,
    BackDiagonal = 16,
    /// <summary>The knight's leap.</summary>
    Jump = 32,
    Diagonal = FrontDiagonal | BackDiagonal,
    Straight = Front | Side | Back,
    LikeGold = Straight | FrontDiagonal,
    All = Straight | Diagonal,
}

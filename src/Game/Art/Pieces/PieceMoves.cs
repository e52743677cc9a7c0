/*
 * Looks up, for any piece code, the directions it may take one step in and those it may slide
 * along.
 */
namespace Shogi.Game.Art.Pieces;

/// <summary>How a piece moves: by one step, or any number of squares.</summary>
public readonly record struct PieceMoves(Ways Steps, Ways Slides)
{
    /// <summary>
    /// The arms are tried from the top, so promoted rooks, bishops and kings are settled before the
    /// arm that makes other promoted pieces move like a gold.
    /// </summary>
    public static PieceMoves Of(int piece) => (PieceCode.Kind(piece), PieceCode.IsPromoted(piece)) switch
    {
        (PieceCode.Rook, false) => new(Ways.None, Ways.Straight),
        (PieceCode.Rook, true) => new(Ways.Diagonal, Ways.Straight),
        (PieceCode.Bishop, false) => new(Ways.None, Ways.Diagonal),
        (PieceCode.Bishop, true) => new(Ways.Straight, Ways.Diagonal),
        (PieceCode.King, _) => new(Ways.All, Ways.None),
        (PieceCode.Gold, _) or (_, true) => new(Ways.LikeGold, Ways.None),
        (PieceCode.Silver, _) => new(Ways.Front | Ways.Diagonal, Ways.None),
        (PieceCode.Knight, _) => new(Ways.Jump, Ways.None),
        (PieceCode.Lance, _) => new(Ways.None, Ways.Front),
        _ => new(Ways.Front, Ways.None),
    };
}

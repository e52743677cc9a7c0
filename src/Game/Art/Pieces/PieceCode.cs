namespace Shogi.Game.Art.Pieces;

/// <summary>
/// A piece as the rules number it: 1 to 8 are pawn, lance, knight, silver, gold, bishop, rook and king, 8 more is promoted, 16 more belongs to
/// the second side. 0 is an empty square.
/// </summary>
public static class PieceCode
{
    public const int Pawn = 1, Lance = 2, Knight = 3, Silver = 4, Gold = 5, Bishop = 6, Rook = 7, King = 8;
    private const int Promoted = 8, Second = 16;

    /// <summary>1 to 8, whatever its side and however promoted.</summary>
    public static int Kind(int piece) => (piece & 7) == 0 && piece != 0 ? King : piece & 7;

    public static bool IsPromoted(int piece) => (piece & 15) > Promoted;

    public static bool IsSecond(int piece) => piece > Second;

    /// <summary>The same piece in the other side's hands.</summary>
    public static int OtherSide(int piece) => piece == 0 ? 0 : piece ^ Second;

    /// <summary>Whether there is such a piece: a gold and a king have no promoted side.</summary>
    public static bool Exists(int piece) => piece is > 0 and < 32 and not (13 or 16 or 29);
}

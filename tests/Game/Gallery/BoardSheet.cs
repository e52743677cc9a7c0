/*
 * Draws one gallery page of a full game board, with a hand tray on either side of it. Position
 * reads the placement text once into a table and returns a lookup by file and rank, which the
 * board drawing then asks for each square. The lifted piece is drawn last, on top of the finished
 * board.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The board of a game with both trays, where the game shows them.</summary>
public class BoardSheet : IGallerySheet
{
    private const string Middle = "lnsgk3l/6gs1/p1ppppn1p/9/1r7/2P3R2/PP1PPPP1P/2G6/LNS1KGSNL";

    public IEnumerable<GalleryPage> Pages =>
    [
        new("board", canvas => DrawGame(canvas, BoardStyle.Normal, PieceStyle.Japanese)),
    ];

    /// <summary>The pieces of a position written in the usual short form.</summary>
    public static Func<int, int, int> Position(string sfen)
    {
        // Files and ranks count from 1, so row and column 0 stay empty. Reading starts at file 9:
        // in "6gs1" the 6 moves to file 3, g lands there and s on file 2.
        var pieces = new int[10, 10];
        int file = 9, rank = 1;
        bool promoted = false;
        foreach (char c in sfen)
        {
            if (c == '/') (file, rank) = (9, rank + 1);
            else if (char.IsDigit(c)) file -= c - '0';
            else if (c == '+') promoted = true;
            else
            {
                pieces[file--, rank] = PieceSheet.Piece(c, promoted);
                promoted = false;
            }
        }
        return (file, rank) => pieces[file, rank];
    }

    private static void DrawGame(SKCanvas canvas, BoardStyle board, PieceStyle style)
    {
        canvas.Clear(Palette.Washi);
        var geometry = BoardGeometry.Game;
        static int Hand(int kind) => kind switch { PieceCode.Bishop => 1, PieceCode.Pawn => 2, _ => 0 };
        TrayArt.Draw(canvas, TrayGeometry.Opposite, style, Hand);
        TrayArt.Draw(canvas, TrayGeometry.Near, style, Hand);
        var pieceAt = Position(Middle);
        BoardArt.DrawWood(canvas, geometry, board);
        BoardArt.DrawGrid(canvas, geometry, board);
        // The rook on (3, 6) is left out here because the next line draws it lifted; otherwise it
        // would appear twice.
        BoardArt.DrawPieces(canvas, geometry, style, (file, rank) => (file, rank) == (3, 6) ? 0 : pieceAt(file, rank));
        BoardArt.DrawPiece(canvas, geometry, style, pieceAt(3, 6), 3, 6, lift: 6);
    }
}

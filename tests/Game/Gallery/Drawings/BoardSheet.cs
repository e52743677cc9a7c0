/*
 * Paints shogi boards for the gallery: a game with both trays, a hint, the marks, the arrows, and
 * boards at small sizes. Reading Pages only pairs names with drawing methods; nothing is painted
 * until a page's Draw is called. Position turns a string into a lookup by file and rank, which
 * BoardArt.Draw takes for its pieces; PieceSheet uses it too. Each drawing method clears the
 * canvas first and then works from back to front, so the order of its calls decides what covers
 * what.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The board of a game with both trays, where the game shows them.</summary>
public class BoardSheet : IGallerySheet
{
    /// <summary>
    /// DrawGame and DrawMarks name squares of this position by number, so a change here must be
    /// carried over to them: the rook that is lifted stands on (3, 6), the knight it can take on
    /// (3, 3). There are 14 pawns and no bishop on the board, so two pawns and a bishop in each
    /// tray make up the full 18 and 2.
    /// </summary>
    private const string Middle = "lnsgk3l/6gs1/p1ppppn1p/9/1r7/2P3R2/PP1PPPP1P/2G6/LNS1KGSNL";

    public IEnumerable<GalleryPage> Pages =>
    [
        new("board", canvas => DrawGame(canvas, BoardStyle.Normal, PieceStyle.Japanese)),
        new("board-en", canvas => DrawGame(canvas, BoardStyle.Normal, PieceStyle.English, latin: true)),
        new("board-walnut", canvas => DrawGame(canvas, BoardStyle.Honkaya, PieceStyle.Kinki)),
        new("board-paper", canvas => DrawGame(canvas, BoardStyle.Hiba, PieceStyle.Minase)),
        new("board-hint", DrawHint),
        new("board-marks", DrawMarks),
        new("board-arrows", DrawArrows),
        new("board-small", DrawSmall),
    ];

    /// <summary>The pieces of a position written in the usual short form.</summary>
    public static Func<int, int, int> Position(string sfen)
    {
        // Ten by ten, so that files and ranks from 1 to 9 index directly; 0 is an empty square.
        var pieces = new int[10, 10];
        int file = 9, rank = 1;
        bool promoted = false;
        foreach (char c in sfen)
        {
            // A rank runs from file 9 down to 1. In "2P3R2" the 2 moves the file from 9 to 7,
            // where P goes, and the 3 moves it from 6 to 3, where R goes. Pass the board part
            // only: a blank and what follows it would be read as pieces.
            if (c == '/') (file, rank) = (9, rank + 1);
            else if (char.IsDigit(c)) file -= c - '0';
            else if (c == '+') promoted = true;
            else
            {
                pieces[file--, rank] = PieceSheet.Piece(c, promoted);
                // A plus counts for the next letter alone.
                promoted = false;
            }
        }
        return (file, rank) => pieces[file, rank];
    }

    private static void DrawGame(SKCanvas canvas, BoardStyle board, PieceStyle style, bool latin = false)
    {
        canvas.Clear(Palette.Washi);
        static int Hand(int kind) => kind switch { PieceCode.Bishop => 1, PieceCode.Pawn => 2, _ => 0 };
        TrayArt.Draw(canvas, TrayGeometry.Opposite, style, Hand);
        TrayArt.Draw(canvas, TrayGeometry.Near, style, Hand);
        var pieceAt = Position(Middle);
        // The selected rook is left out here and painted afterwards, raised by 6, so that it
        // covers the board and is not seen twice. The reach marks follow its lines: along the rank
        // to file 6, since its own pawn stands on file 7, and up the file to the knight.
        BoardArt.Draw(canvas, BoardGeometry.Game, board, style, (file, rank) => (file, rank) == (3, 6) ? 0 : pieceAt(file, rank), latin,
            (Mark.LastMove, 3, 3), (Mark.LastMoveOrigin, 2, 1), (Mark.Selected, 3, 6), (Mark.Capture, 3, 3), (Mark.Reach, 3, 5), (Mark.Reach, 3, 4),
            (Mark.Reach, 1, 6), (Mark.Reach, 2, 6), (Mark.Reach, 4, 6), (Mark.Reach, 5, 6), (Mark.Reach, 6, 6));
        BoardArt.DrawPiece(canvas, BoardGeometry.Game, style, pieceAt(3, 6), 3, 6, lift: 6);
    }

    private static void DrawHint(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        var geometry = BoardGeometry.Game;
        var tray = TrayGeometry.Near;
        TrayArt.DrawWood(canvas, tray);
        TrayArt.DrawFrame(canvas, tray, PieceCode.Pawn, Palette.Hint);
        for (int kind = 1; kind <= 7; kind++) TrayArt.DrawSlot(canvas, tray, PieceStyle.Japanese, kind, kind is 1 or 6 ? 1 : 0);
        // File 7 is empty between the rook on rank 2 and the king on rank 8, so a pawn dropped on
        // (7, 6) does stop the check. That pawn is not in the string; it is painted below, a
        // little transparent.
        BoardArt.Draw(canvas, geometry, BoardStyle.Normal, PieceStyle.Japanese,
            Position("lnsgkg1nl/2r3s2/p2ppp1pp/6p2/1p7/9/PP1PPPPPP/2K4R1/LNSG1GSNL"), false,
            (Mark.LastMove, 7, 2), (Mark.LastMoveOrigin, 8, 2), (Mark.Check, 7, 8), (Mark.Hint, 7, 6));
        BoardArrows.Check(canvas, geometry, (7, 2), (7, 8));
        BoardArt.DrawPiece(canvas, geometry, PieceStyle.Japanese, PieceCode.Pawn, 7, 6, opacity: 0.95);
        // Has to follow the pawn, which would otherwise cover it.
        BoardMarks.DrawAbove(canvas, geometry, Mark.Hint, 7, 6);
        HintBalloon.Draw(canvas, geometry, 7, 6, "▲7六歩", "王手！ 歩で飛車の道を止めます");
    }

    private static void DrawMarks(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        var geometry = BoardGeometry.Game;
        // Assistant, Preview and PreMove each fall once on a piece and once on an empty square,
        // such as (5, 3) and (5, 4).
        BoardArt.Draw(canvas, geometry, BoardStyle.Normal, PieceStyle.Japanese, Position(Middle), false,
            (Mark.Assistant, 9, 3), (Mark.Assistant, 9, 4), (Mark.AssistantPromoting, 9, 1), (Mark.AssistantPromoting, 9, 2),
            (Mark.Preview, 5, 3), (Mark.Preview, 5, 4), (Mark.PreMove, 4, 3), (Mark.PreMove, 4, 4), (Mark.CaptureSquare, 6, 3),
            (Mark.ReachSquare, 6, 4), (Mark.Chance, 1, 1), (Mark.Chance, 2, 2), (Mark.Chance, 3, 2), (Mark.Chance, 3, 3), (Mark.Chance, 1, 3),
            (Mark.Danger, 3, 6), (Mark.Danger, 1, 7), (Mark.Danger, 7, 8), (Mark.Check, 5, 9));
        BoardArrows.Suggestion(canvas, geometry, (8, 5), (7, 3), Palette.Fuji);
        BoardArrows.Suggestion(canvas, geometry, (8, 7), (8, 6), Palette.Fuji);
    }

    private static void DrawArrows(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        (int Piece, bool Own)[] pieces =
        [
            (1, true), (2, true), (3, true), (4, true), (5, true), (6, true), (7, true), (8, true), (14, true), (15, false), (19, false), (20, false),
        ];
        for (int i = 0; i < pieces.Length; i++)
        {
            // The side is given apart from the code: 15 is the first side's promoted rook, yet it
            // is passed with false.
            var (piece, own) = pieces[i];
            var geometry = new BoardGeometry(i % 3 * 240 - 128, i / 3 * 320 - 160, 56, 60);
            canvas.Save();
            // Nine squares of 56 are 504 wide, more than twice a cell of 240, so without the clip
            // each board would run over its neighbours.
            canvas.ClipRect(SKRect.Create(i % 3 * 240 + 4, i / 3 * 320 + 4, 232, 312));
            BoardArt.DrawWood(canvas, geometry, BoardStyle.Normal);
            BoardArt.DrawGrid(canvas, geometry, BoardStyle.Normal);
            BoardArt.DrawPiece(canvas, geometry, PieceStyle.Japanese, piece, 5, 5);
            BoardArrows.Moves(canvas, geometry, 5, 5, piece, own);
            canvas.Restore();
        }
    }

    /// <summary>Down to 24 pixels a cell every style must still be read, also on a board turned round.</summary>
    private static void DrawSmall(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        var styles = Enum.GetValues<PieceStyle>();
        for (int i = 0; i < 6; i++)
        {
            // The row step of 330 is exactly nine squares of 34 and two margins of 12, so taller
            // squares would make the boards overlap. The sixth board, the turned one, takes the
            // first piece style again.
            var geometry = new BoardGeometry(16 + i % 2 * 350, 16 + i / 2 * 330, 32, 34, 12, Turned: i == 5);
            BoardArt.Draw(canvas, geometry, (BoardStyle)(i % 3), styles[i % 5], Position(Middle), latin: i == 1);
        }
        for (int i = 0; i < 3; i++)
            BoardArt.Draw(canvas, new BoardGeometry(10 + i * 236, 1010, 24, 26, 7), (BoardStyle)i, styles[i], Position(Middle));
    }
}

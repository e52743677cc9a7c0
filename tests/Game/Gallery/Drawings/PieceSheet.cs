/*
 * Compares the five piece styles on one page, with a corner of each of three boards at the bottom.
 * Piece turns a letter into a number, and the drawing here and BoardSheet.Position both rely on
 * it. DrawPieces paints straight on the canvas, one card for each style and then the boards, which
 * get their pieces from BoardSheet.Position.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>All five styles at full and at half size, and a corner of each board.</summary>
public class PieceSheet : IGallerySheet
{
    /// <summary>
    /// The index of a letter is its piece code, so the order must not change; the dot fills 0, the
    /// empty square.
    /// </summary>
    private const string Letters = ".PLNSGBRK";

    public IEnumerable<GalleryPage> Pages => [new("pieces", DrawPieces)];

    /// <summary>A piece by its letter; capitals are the first side's.</summary>
    public static int Piece(char letter, bool promoted = false) =>
        Letters.IndexOf(char.ToUpperInvariant(letter)) + (promoted ? 8 : 0) + (char.IsLower(letter) ? 16 : 0);

    private static void DrawPieces(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        canvas.Write("駒と盤", 24, 34, 32, Palette.Ink, font: Font.SerifBold);
        (PieceStyle, string)[] styles =
        [
            (PieceStyle.Japanese, "日本語"), (PieceStyle.English, "English"), (PieceStyle.Kinki, "錦旗"),
            (PieceStyle.Minase, "水無瀬"), (PieceStyle.Beginner, "入門"),
        ];
        float y = 62;
        // Five cards at a step of 194 bring y from 62 to 1032, just above the boards at 1038.
        foreach (var (style, name) in styles)
        {
            var card = SKRect.Create(12, y, 696, 188);
            canvas.ShadowRound(card, 14, 3, 5, 0.13);
            canvas.FillRound(card, 14, Palette.Paper);
            canvas.StrokeRound(card, 14, Palette.Line, 1.5f);
            canvas.Write(name, card.Left + 18, y + 34, 25, Palette.Ink, font: Font.SerifBold);
            // From the sixth piece on, each stands 3 closer to the one before, which keeps the
            // last within the card.
            for (int i = 0; i < 8; i++)
                PieceArt.Draw(canvas, style, Piece("KRBGSNLP"[i]), card.Left + 166 + i * 70.5f - (i > 4 ? (i - 4) * 3 : 0), y + 47, 72);
            // K and G are missing because king and gold do not promote.
            for (int i = 0; i < 6; i++)
                PieceArt.Draw(canvas, style, Piece("RBSNLP"[i], true), card.Left + 166 + i * (i > 1 ? 69 : 70) - (i > 2 ? (i - 2) * 3 : 0), y + 136, 72);
            for (int i = 0; i < 6; i++)
                PieceArt.Draw(canvas, style, Piece("KRGSNP"[i]), card.Left + 36 + i % 3 * 36, y + (i < 3 ? 112 : 156), 36);
            for (int i = 0; i < 3; i++)
                PieceArt.Draw(canvas, style, Piece("RSP"[i], true), card.Left + 584 + i * 38, y + 150, 36);
            y += 194;
        }
        (BoardStyle, PieceStyle, string)[] boards =
        [
            (BoardStyle.Normal, PieceStyle.Japanese, "榧"), (BoardStyle.Honkaya, PieceStyle.Kinki, "胡桃"), (BoardStyle.Hiba, PieceStyle.Minase, "紙と墨"),
        ];
        for (int i = 0; i < boards.Length; i++)
        {
            var (board, style, name) = boards[i];
            var view = SKRect.Create(12 + i * 236, 1038, 224, 224);
            canvas.ShadowRound(view, 10, 4, 6, 0.3);
            canvas.Save();
            canvas.ClipRound(view, 10);
            // Nine squares of 62 and two margins of 22 put the board's right edge on that of the
            // view. About three files and three ranks remain visible, so the position has its
            // pieces only there.
            BoardArt.Draw(canvas, new BoardGeometry(view.Right - 62 * 9 - 44, view.Top, 62, 67, 22), board, style, BoardSheet.Position("6+R1l/7k1/7Bp/9/9/9/9/9/9"));
            canvas.Restore();
            // Comes after Restore, so the clip no longer applies. The label grows by 20 a
            // character: two make it 64 wide, three 84.
            canvas.FillRound(SKRect.Create(view.Left + 10, view.Bottom - 42, name.Length * 20 + 24, 32), 8, Palette.Ink.Fade(0.86));
            canvas.Write(name, view.Left + 22, view.Bottom - 26, 20, Palette.White, font: Font.SerifBold);
        }
    }
}

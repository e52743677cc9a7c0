/*
 * Draws the suggested move held in HintTe: the piece on its destination, a mark above it and, when
 * _play has a hint text, a balloon beside it. DrawHint decides what is shown and hands the text to
 * DrawBalloon, which picks a free spot and paints from the shadow up to the lettering. HintMarkSet
 * and HintMarkReset decide whether there is a move to draw.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Shell.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

// The hint: the piece where it should go, and the move in words beside it.
public partial class BoardView
{
    private const float BalloonHeight = 84, Pointer = 23, TextLeft = 74, TextSize = 34;

    private void DrawHint(SKCanvas canvas, BoardGeometry board)
    {
        if (_game.HintTe is not { } te) return;
        var (file, rank) = Square(te._to);
        // A promoting move shows the promoted face, 8 above the plain one: 2 becomes 10, while 10
        // stays 10 because its remainder by 16 is no longer below 8.
        var koma = te.promote && (int)te.koma % 16 < 8 ? te.koma + 8 : te.koma;
        BoardArt.DrawPiece(canvas, board, Style, (int)koma, file, rank, opacity: .95);
        BoardMarks.DrawAbove(canvas, board, Mark.Hint, file, rank);
        if (_play is { hintText.Length: > 0 } play) DrawBalloon(canvas, board, te, play.hintText);
    }

    private static void DrawBalloon(SKCanvas canvas, BoardGeometry board, GameProgram.Te te, string text)
    {
        var target = board.Square(10 - te._to.suji, 10 - te._to.dan);
        float width = TextLeft + Fonts.Width(text, TextSize, Font.SerifBold) + 28;
        // A drop leaves no square that the balloon could hide, so an empty rectangle takes its
        // place.
        var origin = te.IsDrop ? SKRect.Empty : board.Square(10 - te._from.suji, 10 - te._from.dan);
        // Beside the square, else above or below it: wherever neither edge nor the piece to be moved is in the way.
        float x = Math.Clamp(target.MidX - width / 2, board.Grid.Left, board.Grid.Right - width);
        SKRect[] places =
        [
            SKRect.Create(target.Right + Pointer, target.MidY - BalloonHeight / 2, width, BalloonHeight),
            SKRect.Create(target.Left - Pointer - width, target.MidY - BalloonHeight / 2, width, BalloonHeight),
            SKRect.Create(x, target.Top - Pointer - BalloonHeight, width, BalloonHeight),
            SKRect.Create(x, target.Bottom + Pointer, width, BalloonHeight),
        ];
        // The order of the places is the preference: right, left, above, below. When none passes,
        // the one below is taken all the same.
        var box = places.FirstOrDefault(place => board.Outer.Contains(place) && !place.IntersectsWith(origin), places[3]);
        canvas.ShadowRound(box, 16, 5, 8, .4);
        using (var builder = new SKPathBuilder())
        {
            // The side is read back from the gap of 23 between square and box. The tip stays 5 off
            // the square and the base reaches 2 into the box, so 18 of the pointer show.
            var (tip, left, right) = box.Left > target.Right ? (new SKPoint(target.Right + 5, target.MidY), new SKPoint(box.Left + 2, target.MidY - 20), new SKPoint(box.Left + 2, target.MidY + 20))
                : box.Right < target.Left ? (new SKPoint(target.Left - 5, target.MidY), new SKPoint(box.Right - 2, target.MidY - 20), new SKPoint(box.Right - 2, target.MidY + 20))
                : box.Bottom < target.Top ? (new SKPoint(target.MidX, target.Top - 5), new SKPoint(target.MidX - 20, box.Bottom - 2), new SKPoint(target.MidX + 20, box.Bottom - 2))
                : (new SKPoint(target.MidX, target.Bottom + 5), new SKPoint(target.MidX - 20, box.Top + 2), new SKPoint(target.MidX + 20, box.Top + 2));
            builder.MoveTo(tip);
            builder.LineTo(left);
            builder.LineTo(right);
            builder.Close();
            using var pointer = builder.Detach();
            canvas.FillPath(pointer, Palette.Paper);
        }
        canvas.FillRound(box, 16, Palette.Paper);
        Icons.Draw(canvas, Icon.Hint, box.Left + 44, box.MidY, 36, Palette.Hint, 2);
        canvas.Write(text, box.Left + TextLeft, box.MidY, TextSize, Palette.Ink, font: Font.SerifBold);
    }
}

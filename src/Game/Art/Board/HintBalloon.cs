/*
 * Sizes a balloon from its texts, finds a place for it near a square and paints it with a pointer
 * towards that square. Draw measures first, because Place needs the finished size and Pointer
 * needs the chosen place. Place tries spots beside the square, asking Hides about those that fit,
 * and falls back to above or below when none will do. Nothing is kept between calls.
 */
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>The balloon that names the hinted move beside its square. It covers neither that square nor the piece that goes there, nor its way.</summary>
public static class HintBalloon
{
    private const float Gap = 23;

    /// <summary>Draws the balloon for a move to a square, with a line of explanation if there is one.</summary>
    /// <param name="origin">Where the piece stands; empty for a drop.</param>
    public static void Draw(SKCanvas canvas, BoardGeometry board, int file, int rank, string move, string note = "", SKRect origin = default)
    {
        var square = board.Square(file, rank);
        // The move needs 74 units before it for the icon and 28 after it, the note 28 on both
        // sides; the wider line decides.
        float width = MathF.Max(74 + Fonts.Width(move, 34, Font.SerifBold) + 28, note.Length == 0 ? 0 : Fonts.Width(note, 22) + 56);
        // The cap equals the width of the room in Place, which keeps the bounds of the clamp for a
        // centred balloon in order.
        width = MathF.Min(width, board.Outer.Width - 16);
        var size = new SKSize(width, note.Length == 0 ? 84 : 130);
        var place = Place(board.Outer, square, size, origin);

        canvas.ShadowRound(place, 16, 5, 8, 0.4);
        using (var pointer = Pointer(place, square)) canvas.FillPath(pointer, Paper);
        canvas.FillRound(place, 16, Paper);
        Icons.Draw(canvas, Icon.Hint, place.Left + 44, place.Top + 42, 36, Hint, 2);
        canvas.Write(move, place.Left + 74, place.Top + 42, 34, Ink, font: Font.SerifBold, max: width - 102, fit: TextFit.OneLine);
        if (note.Length > 0) canvas.Write(note, place.Left + 28, place.Top + 94, 22, InkMid, max: width - 56);
    }

    /// <summary>To the right of the square, else to its left, else above or below it.</summary>
    public static SKRect Place(SKRect board, SKRect square, SKSize size, SKRect origin)
    {
        var room = SKRect.Inflate(board, -8, -8);
        // At each height the right side is tried before the left. On the Game board a balloon 200
        // wide for file 1 would start at 693 + 23 = 716, past the room's right edge at 704, so it
        // goes to 619 - 23 - 200 = 396.
        foreach (float y in (float[])[square.Top - 70, square.Top - 6 - size.Height, square.Bottom + 6])
        {
            foreach (float x in (float[])[square.Right + Gap, square.Left - Gap - size.Width])
            {
                // Only the height is clamped. Moving x as well could push the balloon over the
                // square, so one too wide for its side is rejected instead.
                var beside = SKRect.Create(new SKPoint(x, Math.Clamp(y, room.Top, room.Bottom - size.Height)), size);
                if (room.Contains(beside) && !Hides(beside, origin, square)) return beside;
            }
        }
        float middle = Math.Clamp(square.MidX - size.Width / 2, room.Left, room.Right - size.Width);
        var above = SKRect.Create(new SKPoint(middle, square.Top - Gap - size.Height), size);
        var below = SKRect.Create(new SKPoint(middle, square.Bottom + Gap), size);
        // Over the opponent's tray rather than over the piece.
        return Hides(above, origin, square) || (above.Top < board.Top && !Hides(below, origin, square)) ? below : above;
    }

    private static bool Hides(SKRect place, SKRect origin, SKRect square)
    {
        if (origin.IsEmpty) return false;
        var wide = SKRect.Inflate(place, 8, 8);
        // Samples the straight line between the two centres in steps of 2%.
        for (float way = 0; way < 1; way += .02f)
            if (wide.Contains(origin.MidX + (square.MidX - origin.MidX) * way, origin.MidY + (square.MidY - origin.MidY) * way)) return true;
        return place.IntersectsWith(origin);
    }

    private static SKPath Pointer(SKRect place, SKRect square)
    {
        var tip = new SKPoint(square.MidX, square.MidY - 12);
        SKPoint first, second;
        if (place.Left >= square.Right || place.Right <= square.Left)
        {
            bool right = place.Left >= square.Right;
            // 36 is the corner radius of 16 plus half the pointer's base of 40, so the base stays
            // on the straight part of the side. It begins 2 units inside the balloon, which is
            // painted afterwards and hides the seam.
            float x = right ? place.Left + 2 : place.Right - 2, y = Math.Clamp(tip.Y, place.Top + 36, place.Bottom - 36);
            tip.X = right ? square.Right + 5 : square.Left - 5;
            (first, second) = (new SKPoint(x, y - 20), new SKPoint(x, y + 20));
        }
        else
        {
            bool above = place.Bottom <= square.Top;
            float y = above ? place.Bottom - 2 : place.Top + 2;
            tip.Y = above ? square.Top - 5 : square.Bottom + 5;
            (first, second) = (new SKPoint(tip.X - 20, y), new SKPoint(tip.X + 20, y));
        }
        using var path = new SKPathBuilder();
        path.MoveTo(first);
        path.LineTo(tip);
        path.LineTo(second);
        path.Close();
        return path.Detach();
    }
}

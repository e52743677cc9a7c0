using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>
/// The marks that explain a position at a glance. Those under "below" lie between the wood and the grid, the others over the pieces; each
/// takes a file and a rank.
/// </summary>
public static class BoardMarks
{
    private static readonly SKColor Halo = Rgb(0xFFF8E6);
    private static readonly SKColor Choice = Rgb(0x1D4A86), ChoiceFill = Rgb(0x2C5E9E);
    private static readonly SKColor Moved = Rgb(0xD9661F);
    internal static readonly SKColor Check = Rgb(0xC8301C);
    /// <summary>The assistant's second colour, for moves that promote.</summary>
    private static readonly SKColor FujiPromoted = Rgb(0xA23A5E);

    // ---- below the grid and the pieces

    public static void LastMove(SKCanvas canvas, BoardGeometry board, int file, int rank) => Tint(canvas, board, file, rank, Moved, 0.42);

    public static void LastMoveOrigin(SKCanvas canvas, BoardGeometry board, int file, int rank) => Tint(canvas, board, file, rank, Moved, 0.20);

    /// <summary>The square of the chosen piece, which itself is drawn with a lift of 6.</summary>
    public static void Selection(SKCanvas canvas, BoardGeometry board, int file, int rank)
    {
        Tint(canvas, board, file, rank, ChoiceFill, 0.34);
        Frame(canvas, board.Square(file, rank), board.Unit, Choice, 2, 4, 7);
    }

    public static void HintFill(SKCanvas canvas, BoardGeometry board, int file, int rank) => Tint(canvas, board, file, rank, Rgb(0x2E9A6C), 0.40);

    /// <summary>The square of a king in check; let the strength pulse twice.</summary>
    public static void CheckedKing(SKCanvas canvas, BoardGeometry board, int file, int rank, double strength = 1) =>
        Tint(canvas, board, file, rank, Check, 0.34 * strength);

    /// <summary>Dims every square that isn't lit, to lead the eye to where a chosen piece can go.</summary>
    public static void Shade(SKCanvas canvas, BoardGeometry board, Func<int, int, bool> lit, double strength = 0.16)
    {
        for (int rank = 1; rank <= 9; rank++)
            for (int file = 1; file <= 9; file++)
                if (!lit(file, rank)) Tint(canvas, board, file, rank, Scrim, strength);
    }

    // ---- over the pieces

    /// <summary>A square the chosen piece can go to.</summary>
    public static void Reach(SKCanvas canvas, BoardGeometry board, int file, int rank, bool capture, ReachStyle style = ReachStyle.Dots)
    {
        var centre = board.Centre(file, rank);
        float unit = board.Unit;
        if (style == ReachStyle.Squares)
        {
            Tint(canvas, board, file, rank, ChoiceFill, capture ? 0.20 : 0.34);
            if (capture) Frame(canvas, board.Square(file, rank), unit, Choice, 4, 4, 7);
        }
        else if (capture) Corners(canvas, board.Square(file, rank), unit, Choice);
        else
        {
            canvas.FillCircle(centre.X, centre.Y, 12 * unit, Halo.Fade(0.75));
            canvas.FillCircle(centre.X, centre.Y, 9.5f * unit, Choice);
        }
    }

    /// <summary>The ring round the square the hint points at; the hinted piece is drawn there first, at 95 %.</summary>
    public static void HintRing(SKCanvas canvas, BoardGeometry board, int file, int rank) => Ring(canvas, board.Square(file, rank), board.Unit, Hint);

    /// <summary>Where the assistant would move from or to; a move that promotes has its own colour.</summary>
    public static void Assistant(SKCanvas canvas, BoardGeometry board, int file, int rank, bool promotes = false)
    {
        var colour = promotes ? FujiPromoted : Fuji;
        Tint(canvas, board, file, rank, colour, 0.24);
        Ring(canvas, board.Square(file, rank), board.Unit, colour);
    }

    /// <summary>The target marked by a first tap: the same square tapped again plays the move.</summary>
    public static void Preview(SKCanvas canvas, BoardGeometry board, int file, int rank)
    {
        Tint(canvas, board, file, rank, ChoiceFill, 0.34);
        Frame(canvas, board.Square(file, rank), board.Unit, Choice, 2, 4, 7);
        Badge(canvas, board, file, rank, Choice, "M5 12.6l4.7 4.7L19.2 7.2");
    }

    /// <summary>A move made in advance, which the opponent may still upset.</summary>
    public static void PreMove(SKCanvas canvas, BoardGeometry board, int file, int rank)
    {
        float unit = board.Unit;
        Tint(canvas, board, file, rank, AiMid, 0.22);
        var frame = board.Square(file, rank);
        frame.Inflate(-4 * unit, -4 * unit);
        using var halo = Draw.Stroke(Halo.Fade(0.9), 7 * unit);
        canvas.DrawRoundRect(frame, 5 * unit, 5 * unit, halo);
        using var dashes = SKPathEffect.CreateDash([9 * unit, 8 * unit], 0);
        using var line = Draw.Stroke(AiMid, 4 * unit);
        line.PathEffect = dashes;
        canvas.DrawRoundRect(frame, 5 * unit, 5 * unit, line);
    }

    /// <summary>A piece that can be taken: one of the player's own is in danger, one of the opponent's is a chance.</summary>
    public static void Target(SKCanvas canvas, BoardGeometry board, int file, int rank, bool own)
    {
        if (own) Badge(canvas, board, file, rank, Shu, "M12 5.4v8M12 18.4v.1");
        else Badge(canvas, board, file, rank, Matsu, "M12 6.2a5.8 5.8 0 1 0 .01 0M12 2.8v5M12 16.2v5M2.8 12h5M16.2 12h5");
    }

    /// <summary>The ring the hint and the assistant put round a square or a slot.</summary>
    public static void Ring(SKCanvas canvas, SKRect square, float unit, SKColor colour)
    {
        square.Inflate(-unit, -unit);
        canvas.StrokeRound(square, 6 * unit, Halo, 7 * unit);
        square.Inflate(-unit, -unit);
        canvas.StrokeRound(square, 6 * unit, colour, 5 * unit);
    }

    private static void Tint(SKCanvas canvas, BoardGeometry board, int file, int rank, SKColor colour, double strength)
    {
        using var paint = Draw.Fill(colour.Fade(strength));
        canvas.DrawRect(board.Square(file, rank), paint);
    }

    private static void Frame(SKCanvas canvas, SKRect square, float unit, SKColor colour, float inset, float width, float halo)
    {
        square.Inflate(-inset * unit, -inset * unit);
        using var line = Draw.Stroke(Halo.Fade(0.9), halo * unit);
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
        line.Color = colour;
        line.StrokeWidth = width * unit;
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
    }

    private static void Corners(SKCanvas canvas, SKRect square, float unit, SKColor colour)
    {
        square.Inflate(-4 * unit, -4 * unit);
        float length = 17 * unit;
        using var builder = new SKPathBuilder();
        foreach (var (x, inwardX) in ((float, float)[])[(square.Left, length), (square.Right, -length)])
        {
            foreach (var (y, inwardY) in ((float, float)[])[(square.Top, length), (square.Bottom, -length)])
            {
                builder.MoveTo(x + inwardX, y);
                builder.LineTo(x, y);
                builder.LineTo(x, y + inwardY);
            }
        }
        using var corners = builder.Detach();
        canvas.StrokePath(corners, Halo.Fade(0.9), 9 * unit);
        canvas.StrokePath(corners, colour, 5 * unit);
    }

    /// <summary>A small sign on the upper right corner of a square, where no piece has its name.</summary>
    private static void Badge(SKCanvas canvas, BoardGeometry board, int file, int rank, SKColor colour, string sign)
    {
        var square = board.Square(file, rank);
        float unit = board.Unit, x = square.Right - 13 * unit, y = square.Top + 13 * unit;
        canvas.FillCircle(x, y, 12.5f * unit, Halo);
        canvas.FillCircle(x, y, 10.5f * unit, colour);
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(15 * unit / 24);
        canvas.Translate(-12, -12);
        canvas.StrokePath(Draw.Svg(sign), White, 3.4f);
        canvas.Restore();
    }
}

using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>
/// The marks that explain a position at a glance. Each has a part below the grid and the pieces and a part above them (one may be empty), so a
/// screen draws the same list of marks twice.
/// </summary>
public static class BoardMarks
{
    internal static readonly SKColor Halo = Rgb(0xFFF8E6), Check = Rgb(0xC8301C), Choice = Rgb(0x1D4A86);
    private static readonly SKColor ChoiceFill = Rgb(0x2C5E9E), Moved = Rgb(0xD9661F);
    /// <summary>The assistant's second colour: its own, reddened by promotion.</summary>
    private static readonly SKColor FujiPromoted = Rgb(0xA23A5E);

    /// <summary>The mark of a square the chosen piece can go to, as the player likes it.</summary>
    public static Mark Reach(ReachStyle style, bool capture) => (style, capture) switch
    {
        (ReachStyle.Squares, false) => Mark.ReachSquare,
        (ReachStyle.Squares, true) => Mark.CaptureSquare,
        (_, false) => Mark.Reach,
        _ => Mark.Capture,
    };

    /// <summary>The part that lies on the wood: draw it before the grid. <paramref name="strength"/> fades a tint in or out.</summary>
    public static void DrawBelow(SKCanvas canvas, BoardGeometry board, Mark mark, int file, int rank, double strength = 1)
    {
        var square = board.Square(file, rank);
        if (Tint(mark) is var (colour, opacity))
        {
            using var paint = Draw.Fill(colour.Fade(opacity * strength));
            canvas.DrawRect(square, paint);
        }
        if (mark is Mark.Selected or Mark.Preview) Frame(canvas, square, board.Unit, Choice, inset: 2);
    }

    /// <summary>The part that lies over the pieces.</summary>
    public static void DrawAbove(SKCanvas canvas, BoardGeometry board, Mark mark, int file, int rank)
    {
        var square = board.Square(file, rank);
        float unit = board.Unit;
        switch (mark)
        {
            case Mark.Reach:
                canvas.FillCircle(square.MidX, square.MidY, 12 * unit, Halo.Fade(0.75));
                canvas.FillCircle(square.MidX, square.MidY, 9.5f * unit, Choice);
                break;
            case Mark.Capture:
                Corners(canvas, square, unit);
                break;
            case Mark.CaptureSquare:
                Frame(canvas, square, unit, Choice, inset: 4);
                break;
            case Mark.Hint:
                Ring(canvas, square, unit, Hint);
                break;
            case Mark.Assistant:
                Ring(canvas, square, unit, Fuji);
                break;
            case Mark.AssistantPromoting:
                Ring(canvas, square, unit, FujiPromoted);
                break;
            case Mark.Preview:
                Badge(canvas, square, unit, Choice, "M5 12.6l4.7 4.7L19.2 7.2");
                break;
            case Mark.PreMove:
                Dashes(canvas, square, unit);
                break;
            case Mark.Danger:
                Badge(canvas, square, unit, Shu, "M12 5.4v8M12 18.4v.1");
                break;
            case Mark.Chance:
                Badge(canvas, square, unit, Matsu, "M12 6.2a5.8 5.8 0 1 0 .01 0M12 2.8v5M12 16.2v5M2.8 12h5M16.2 12h5");
                break;
        }
    }

    /// <summary>The ring the hint and the assistant put round a square.</summary>
    public static void Ring(SKCanvas canvas, SKRect square, float unit, SKColor colour)
    {
        square.Inflate(-unit, -unit);
        canvas.StrokeRound(square, 6 * unit, Halo, 7 * unit);
        square.Inflate(-unit, -unit);
        canvas.StrokeRound(square, 6 * unit, colour, 5 * unit);
    }

    private static (SKColor Colour, double Opacity)? Tint(Mark mark) => mark switch
    {
        Mark.LastMove => (Moved, 0.42),
        Mark.LastMoveOrigin => (Moved, 0.20),
        Mark.Selected or Mark.Preview or Mark.ReachSquare or Mark.CaptureSquare => (ChoiceFill, 0.34),
        Mark.Hint => (Rgb(0x2E9A6C), 0.40),
        Mark.Assistant => (Fuji, 0.30),
        Mark.AssistantPromoting => (FujiPromoted, 0.30),
        Mark.Check => (Check, 0.34),
        Mark.PreMove => (AiMid, 0.28),
        _ => null,
    };

    private static void Frame(SKCanvas canvas, SKRect square, float unit, SKColor colour, float inset)
    {
        square.Inflate(-inset * unit, -inset * unit);
        using var line = Draw.Stroke(Halo.Fade(0.9), 7 * unit);
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
        line.Color = colour;
        line.StrokeWidth = 4 * unit;
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
    }

    private static void Dashes(SKCanvas canvas, SKRect square, float unit)
    {
        square.Inflate(-4 * unit, -4 * unit);
        using var line = Draw.Stroke(Halo.Fade(0.9), 7 * unit);
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
        using var dashes = SKPathEffect.CreateDash([9 * unit, 8 * unit], 0);
        line.PathEffect = dashes;
        line.Color = AiMid;
        line.StrokeWidth = 4 * unit;
        canvas.DrawRoundRect(square, 5 * unit, 5 * unit, line);
    }

    private static void Corners(SKCanvas canvas, SKRect square, float unit)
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
        canvas.StrokePath(corners, Choice, 5 * unit);
    }

    /// <summary>A small sign on the upper right corner of a square, where no piece has its name.</summary>
    private static void Badge(SKCanvas canvas, SKRect square, float unit, SKColor colour, string sign)
    {
        float x = square.Right - 13 * unit, y = square.Top + 13 * unit;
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

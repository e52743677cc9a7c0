using Shogi.Game.Art.Pieces;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Board;

/// <summary>Lines and arrows over the pieces.</summary>
public static class BoardArrows
{
    /// <summary>From a piece that gives check to the king.</summary>
    public static void Check(SKCanvas canvas, BoardGeometry board, (int File, int Rank) from, (int File, int Rank) to, double strength = 1)
    {
        var (start, end) = BetweenRims(board, from, to, 42, 40);
        Arrow(canvas, start, end, BoardMarks.Check.Fade(strength), 6 * board.Unit, 5 * board.Unit, BoardMarks.Halo.Fade(0.85 * strength));
    }

    /// <summary>A move that is suggested, by a hint or by the assistant, each in its colour.</summary>
    public static void Suggestion(SKCanvas canvas, BoardGeometry board, (int File, int Rank) from, (int File, int Rank) to, SKColor colour, bool captures = false)
    {
        var (start, end) = BetweenRims(board, from, to, captures ? 34 : 30, captures ? 30 : 0);
        Arrow(canvas, start, end, colour, 8 * board.Unit, 5 * board.Unit, BoardMarks.Halo.Fade(0.9));
    }

    /// <summary>
    /// Where a piece goes from its square: a short arrow is one step, a long one any number of squares, the knight's two leap.
    /// <paramref name="own"/> tells the player's pieces from the opponent's.
    /// </summary>
    public static void Moves(SKCanvas canvas, BoardGeometry board, int file, int rank, int piece, bool own)
    {
        var colour = own ? BoardMarks.Choice : Shu;
        int forward = PieceCode.IsSecond(piece) ? 1 : -1;
        var moves = PieceMoves.Of(piece);
        foreach (var (way, aside, ahead) in Directions)
        {
            bool slides = moves.Slides.HasFlag(way);
            if (!slides && !moves.Steps.HasFlag(way)) continue;
            foreach (int side in aside == 0 ? (ReadOnlySpan<int>)[0] : [-1, 1])
            {
                (int File, int Rank) next = (file + aside * side, rank + ahead * forward);
                if (!OnBoard(next)) continue;
                (int File, int Rank) second = (next.File + aside * side, next.Rank + ahead * forward);
                var start = board.Centre(file, rank);
                var end = board.Centre(next.File, next.Rank);
                var step = end - start;
                if (slides) end = OnBoard(second) ? board.Centre(second.File, second.Rank) - Times(step, 0.15f) : end + Times(step, 0.3f);
                else if (way != Ways.Jump) end -= Times(step, 0.18f);
                Arrow(canvas, start + Times(step, way == Ways.Jump ? 0.28f : 0.46f), end, colour, 7 * board.Unit, 5 * board.Unit, BoardMarks.Halo.Fade(0.9));
            }
        }
    }

    /// <summary>An arrow with its tip at a point, on a halo that keeps it clear of whatever lies below.</summary>
    public static void Arrow(SKCanvas canvas, SKPoint from, SKPoint to, SKColor colour, float width, float halo, SKColor haloColour)
    {
        var along = to - from;
        float length = along.Length;
        if (length < 1) return;
        along = Times(along, 1 / length);
        var neck = to - Times(along, MathF.Min(width * 2.1f, length));
        var aside = new SKPoint(-along.Y * width * 1.35f, along.X * width * 1.35f);
        using var builder = new SKPathBuilder();
        builder.MoveTo(to);
        builder.LineTo(neck + aside);
        builder.LineTo(neck - aside);
        builder.Close();
        using var head = builder.Detach();

        using var line = Draw.Stroke(haloColour, width + halo);
        canvas.DrawLine(from, neck, line);
        canvas.StrokePath(head, haloColour, halo);
        line.Color = colour;
        line.StrokeWidth = width;
        canvas.DrawLine(from, neck, line);
        canvas.FillPath(head, colour);
    }

    private static readonly (Ways Way, int Aside, int Ahead)[] Directions =
    [
        (Ways.Front, 0, 1), (Ways.FrontDiagonal, 1, 1), (Ways.Side, 1, 0), (Ways.BackDiagonal, 1, -1), (Ways.Back, 0, -1), (Ways.Jump, 1, 2),
    ];

    private static bool OnBoard((int File, int Rank) square) => square is { File: >= 1 and <= 9, Rank: >= 1 and <= 9 };

    private static SKPoint Times(SKPoint point, float factor) => new(point.X * factor, point.Y * factor);

    /// <summary>The stretch between two pieces that covers neither; neighbours leave room for a short arrow all the same.</summary>
    private static (SKPoint Start, SKPoint End) BetweenRims(BoardGeometry board, (int File, int Rank) from, (int File, int Rank) to, float after, float before)
    {
        var start = board.Centre(from.File, from.Rank);
        var end = board.Centre(to.File, to.Rank);
        var along = end - start;
        float length = along.Length;
        if (length < 1) return (start, end);
        float shrink = MathF.Min(1, length * 0.6f / ((after + before) * board.Unit)) * board.Unit / length;
        return (start + Times(along, after * shrink), end - Times(along, before * shrink));
    }
}

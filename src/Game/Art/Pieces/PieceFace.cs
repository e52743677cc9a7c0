/*
 * Writes the signs of one piece in the style asked for, with y growing from the tip towards the
 * base. Paint chooses the layout, the character methods turn the piece's number into text, and
 * Letters fits each letter into a box measured in shares of w and h, while strokes and marks are
 * measured in unit. The piece has to exist, because its kind serves as an index into strings.
 */
using Shogi.Game.Art.Lettering;
using SkiaSharp;
using static Shogi.Game.Art.Pieces.PieceCode;

namespace Shogi.Game.Art.Pieces;

/// <summary>What is written on a piece in each of the styles.</summary>
internal static class PieceFace
{
    private static readonly SKColor RimMark = Palette.Rgb(0x1F5F8B);

    /// <summary>Writes on a piece of w x h pointing up round (0,0).</summary>
    public static void Paint(SKCanvas canvas, PieceStyle style, int piece, float w, float h, float unit, SKColor ink, bool problem)
    {
        switch (style)
        {
            case PieceStyle.English:
                PaintEnglish(canvas, piece, w, h, unit, ink);
                break;
            case PieceStyle.Kinki:
                PaintTwo(canvas, Hand.BoldBrush, TwoCharacters(piece, problem), ink, 0,
                    new(w * 0.56f, h * 0.33f, 1.9f * unit), new(w * 0.62f, h * 0.33f, 1.9f * unit), new(w * 0.50f, h * 0.55f, 2.6f * unit), h);
                break;
            case PieceStyle.Minase:
                PaintTwo(canvas, Hand.FineBrush, TwoCharacters(piece, problem), ink, -0.10f,
                    new(w * 0.50f, h * 0.335f, unit), new(w * 0.54f, h * 0.345f, unit), new(w * 0.42f, h * 0.58f, 1.2f * unit), h);
                break;
            case PieceStyle.Beginner:
                // The letter stays within 0.235 w of the middle, which leaves the rim free for the
                // marks, such as those for sideways moves at 0.36 w.
                Letters.DrawFitted(canvas, Hand.Sans, OneCharacter(piece, problem), 0, h * 0.09f, w * 0.47f, h * 0.42f, 0, ink);
                PaintMoves(canvas, PieceMoves.Of(piece), w, h, unit);
                break;
            default:
                // The hiragana と would look like a giant beside the kanji.
                bool tokin = Kind(piece) == Pawn && IsPromoted(piece);
                Letters.DrawFitted(canvas, Hand.BoldBrush, OneCharacter(piece, problem), 0, h * 0.075f,
                    w * 0.66f * (tokin ? 0.72f : 1), h * 0.60f * (tokin ? 0.86f : 1), 2.3f * unit, ink);
                break;
        }
    }

    /// <summary>
    /// The king is dealt with first, since both strings have seven letters and its index would be
    /// 7. Piece 14, a promoted bishop, has kind 6 and so index 5, 馬. The 金 among the promoted
    /// letters holds a place so that 馬 and 龍 keep theirs; a gold has no promoted side.
    /// </summary>
    private static char OneCharacter(int piece, bool problem) =>
        Kind(piece) == King ? KingCharacter(piece, problem) : (IsPromoted(piece) ? "と杏圭全金馬龍" : "歩香桂銀金角飛")[Kind(piece) - 1];

    private static string TwoCharacters(int piece, bool problem) => (Kind(piece), IsPromoted(piece)) switch
    {
        (Pawn, false) => "歩兵",
        (Pawn, true) => "と",
        (Lance, false) => "香車",
        (Lance, true) => "成香",
        (Knight, false) => "桂馬",
        (Knight, true) => "成桂",
        (Silver, false) => "銀将",
        (Silver, true) => "成銀",
        (Gold, _) => "金将",
        (Bishop, false) => "角行",
        (Bishop, true) => "龍馬",
        (Rook, false) => "飛車",
        (Rook, true) => "龍王",
        _ => KingCharacter(piece, problem) + "将",
    };

    /// <summary>
    /// Piece 24, the second side's king, gives 王, or 玉 when problem is set; piece 8 gives 玉 either
    /// way.
    /// </summary>
    private static char KingCharacter(int piece, bool problem) => IsSecond(piece) && !problem ? '王' : '玉';

    private readonly record struct Box(float Width, float Height, float Stroke);

    /// <summary>
    /// The text has one or two letters; と is the one that takes the box alone. With boxes 0.33 h
    /// high the upper letter runs from -0.30 h to 0.03 h and the lower from 0.08 h to 0.41 h, a gap
    /// of 0.05 h before the strokes thicken them.
    /// </summary>
    private static void PaintTwo(SKCanvas canvas, Hand hand, string text, SKColor ink, float slant, Box upper, Box lower, Box alone, float h)
    {
        if (text.Length == 1) Write(text[0], 0.08f, alone);
        else
        {
            Write(text[0], -0.135f, upper);
            Write(text[1], 0.245f, lower);
        }

        void Write(char letter, float y, Box box) =>
            Letters.DrawFitted(canvas, hand, letter, 0, h * y, box.Width, box.Height, box.Stroke, ink, slant);
    }

    private static void PaintEnglish(SKCanvas canvas, int piece, float w, float h, float unit, SKColor ink)
    {
        bool promoted = IsPromoted(piece);
        // A promoted piece keeps its letter and gets a plus, for which the letter moves 0.07 w to
        // the left. Piece 15, a promoted rook, has kind 7 and so index 6, R.
        Letters.DrawFitted(canvas, Hand.Serif, "PLNSGBRK"[Kind(piece) - 1], promoted ? -w * 0.07f : 0, h * 0.235f, w * 0.46f, h * 0.36f, 0.9f * unit, ink);
        canvas.Save();
        canvas.Translate(0, -h * 0.165f);
        canvas.Scale(unit * 0.92f);
        canvas.FillPath(Draw.Svg(PieceSymbols.Of(piece)), ink);
        canvas.Restore();
        if (!promoted) return;
        float x = w * 0.31f, y = h * 0.12f, arm = 4.6f * unit;
        canvas.Line(x - arm, y, x + arm, y, ink, 2.8f * unit);
        canvas.Line(x, y - arm, x, y + arm, ink, 2.8f * unit);
    }

    /// <summary>Marks on the rim: a dot is one step, an arrow any number of squares, a ring the knight's leap.</summary>
    private static void PaintMoves(SKCanvas canvas, PieceMoves moves, float w, float h, float unit)
    {
        Mark(Ways.Front, 0, -0.335f, 0);
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            Mark(Ways.FrontDiagonal, 0.29f * side, -0.245f, 45 * side);
            Mark(Ways.Side, 0.36f * side, 0.08f, 90 * side);
            Mark(Ways.BackDiagonal, 0.355f * side, 0.385f, 135 * side);
            if (moves.Steps.HasFlag(Ways.Jump)) canvas.StrokeCircle(side * w * 0.20f, -h * 0.335f, 3.2f * unit, RimMark, 2.1f * unit);
        }
        Mark(Ways.Back, 0, 0.405f, 180);

        // The arrow's path points up, so the angle turns it outwards, clockwise when positive: 45
        // on the right, -45 on the left. Steps and slides are tested apart, so one piece can show
        // dots in some directions and arrows in others.
        void Mark(Ways way, float x, float y, float angle)
        {
            if (moves.Steps.HasFlag(way)) canvas.FillCircle(x * w, y * h, 2.7f * unit, RimMark);
            if (!moves.Slides.HasFlag(way)) return;
            canvas.Save();
            canvas.Translate(x * w, y * h);
            canvas.RotateDegrees(angle);
            canvas.Scale(unit);
            canvas.FillPath(Draw.Svg("M0-6 4.6 3 1.4 3 1.4 6-1.4 6-1.4 3-4.6 3Z"), RimMark);
            canvas.Restore();
        }
    }
}

/*
 * Turns a RuleDiagram into a corner of a board with its marks, arrows and cross. The constructor
 * reads the position and moves once, and the two drawing methods add what lies below and above the
 * pieces. Both ask Checks, which finds a check from the position itself, so a diagram need not
 * name it.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>Draws a <see cref="RuleDiagram"/>: blue for what may be done, vermilion with a cross for what may not.</summary>
internal sealed class RulePicture : BoardCutting
{
    private const float CellWidth = 104, CellHeight = 115, Margin = 27, Edge = 9;

    /// <summary>Where the piece in hand waits, on squares that no diagram uses.</summary>
    private static readonly SKRect Hand = SKRect.Create(22, 100, 124, 156);

    private readonly GameProgram.Te? _move, _last;
    private readonly bool _forbidden;
    private readonly int _side;

    public RulePicture(RuleDiagram diagram) : base(32, 126, 656, 640)
    {
        Position = SfenUtil.Sfen2Kyokumen(diagram.Sfen, out _side);
        (_move, _last, _forbidden) = (Read(diagram.Move), Read(diagram.Last), diagram.Forbidden);
        // The board is larger than the picture, and the offset chooses the corner. Across, 656 -
        // 936 - 54 = -334 keeps the right edge in view. Down, 0 shows the far camp, while 640 - 9
        // - 1035 - 54 = -458 leaves the near edge 9 above the foot.
        Board = new BoardGeometry(Width - 9 * CellWidth - 2 * Margin, diagram.Far ? 0 : Height - Edge - 9 * CellHeight - 2 * Margin, CellWidth, CellHeight, Margin);

        // An empty text gives null, which the drawing methods skip; of any other, only the first
        // move counts.
        static GameProgram.Te? Read(string move) => move.Length == 0 ? null : KifuUtility.StringToKifu(move)[0];
    }

    protected override BoardGeometry Board { get; }
    protected override Kyokumen Position { get; }

    protected override void DrawBelow(SKCanvas canvas)
    {
        if (_last is { } last)
        {
            Below(Mark.LastMove, last._to);
            // A drop comes from the hand and has no square of origin to mark.
            if (!last.IsDrop) Below(Mark.LastMoveOrigin, last._from);
        }
        if (_move is { IsDrop: false } move) Below(Mark.Selected, move._from);
        // One mark is enough for a double check, since both end on the same king; DrawAbove gives
        // each its own arrow.
        if (Checks() is [var check, ..]) Below(Mark.Check, check._to);

        void Below(Mark mark, GameProgram.Pos place) => BoardMarks.DrawBelow(canvas, Board, mark, Square(place).File, Square(place).Rank);
    }

    protected override void DrawAbove(SKCanvas canvas)
    {
        foreach (var check in Checks()) BoardArrows.Check(canvas, Board, Square(check._from), Square(check._to));
        if (_move is not { } move) return;
        var (file, rank) = Square(move._to);
        var target = Board.Square(file, rank);
        if (_forbidden) canvas.FillRound(target, 0, BoardMarks.Check.Fade(.3));
        // An occupied target gets the capture mark, and an empty one a faint copy of the piece
        // that would arrive.
        if (PieceAt(Position, file, rank) != 0) BoardMarks.DrawAbove(canvas, Board, Mark.Capture, file, rank);
        else BoardArt.DrawPiece(canvas, Board, Pieces, (int)move.koma, file, rank, opacity: .62);
        if (_forbidden) DrawCross(canvas, target);

        var from = move.IsDrop ? DrawHand(canvas, move.koma) : Board.Centre(Square(move._from).File, Square(move._from).Rank);
        var to = new SKPoint(target.MidX, target.MidY);
        var way = SKPoint.Normalize(to - from);
        // Both ends are cut back so that the arrow does not cover the pieces. One rank forward,
        // 115 long, leaves 115 - 32 - 26 = 57; two ranks leave 230 - 32 - 54 = 144.
        float start = move.IsDrop ? 70 : 32, end = (to - from).Length > 150 ? 54 : 26;
        BoardArrows.Arrow(canvas, from + new SKPoint(way.X * start, way.Y * start), to - new SKPoint(way.X * end, way.Y * end),
            _forbidden ? Palette.Shu : BoardMarks.Choice, 9, 6, BoardMarks.Halo.Fade(.9));
    }

    private static void DrawCross(SKCanvas canvas, SKRect square)
    {
        // Each shape is drawn twice, wider in the halo colour first, so that a rim remains around
        // the red.
        canvas.StrokeRound(SKRect.Inflate(square, -1.5f, -1.5f), 7, BoardMarks.Halo, 9);
        canvas.StrokeRound(SKRect.Inflate(square, -3, -3), 6, Palette.Shu, 6);
        canvas.FillCircle(square.Right - 4, square.Top + 4, 24, BoardMarks.Halo);
        canvas.FillCircle(square.Right - 4, square.Top + 4, 21, Palette.Shu);
        Icons.Draw(canvas, Icon.Close, square.Right - 4, square.Top + 4, 28, Palette.White, 3);
    }

    /// <summary>
    /// Returns the centre of the piece drawn, from which the arrow of a drop sets out.
    /// </summary>
    private static SKPoint DrawHand(SKCanvas canvas, KOMAINF piece)
    {
        canvas.Card(Hand, 14);
        canvas.Write(Localization.GetText("help.rule.hand"), Hand.MidX, Hand.Top + 22, 19, Palette.InkSoft, TextAlign.Centre, Font.SansBold, Hand.Width - 12);
        var centre = new SKPoint(Hand.MidX, Hand.Top + 94);
        PieceArt.Draw(canvas, Pieces, (int)piece, centre.X, centre.Y, CellWidth);
        return centre;
    }

    /// <summary>
    /// Looks at the king of the side that the position's text names: the first for 0, otherwise the
    /// second.
    /// </summary>
    private List<GameProgram.Te> Checks()
    {
        Position.GetKingPosi(out var first, out var second);
        return Position.GetOute(_side, _side == 0 ? first : second);
    }
}

/*
 * Paints a formation as a board diagram in the player's chosen looks. Draw lays down wood and
 * grid, then goes through the formation's squares and puts a piece on each, or a dashed box where
 * the square has to be empty. Setting another formation goes through Change.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Openings;

/// <summary>A formation on the player's own board and pieces: what must stand where, and the squares that must be empty.</summary>
public sealed class FormationDiagram(float x, float y) : Node(x, y, Board.Outer.Width, Board.Outer.Height)
{
    /// <summary>
    /// Starts at 0,0, so squares are in the node's own coordinates, and its outer size is also the
    /// size of the node.
    /// </summary>
    private static readonly BoardGeometry Board = new(0, 0, 60, 65, 18);

    public Formation? Formation { get; set => Change(ref field, value); }

    protected override float KeptMargin => 34;

    /// <summary>
    /// Draw depends on these settings, which lie outside the node. One that is left out here would
    /// not count as a change of look.
    /// </summary>
    protected override int Look => HashCode.Combine(SaveData.LooksOfBoard, SaveData.LooksOfKoma, Language.NowLanguage);

    protected override void Draw(SKCanvas canvas)
    {
        var style = (BoardStyle)SaveData.LooksOfBoard;
        BoardArt.DrawWood(canvas, Board, style, Language.IsEnglish);
        BoardArt.DrawGrid(canvas, Board, style);
        // Without a formation the bare board remains.
        foreach (var square in Formation?.Squares ?? [])
        {
            if (square.Piece == KOMAINF.EMPTY) DrawEmpty(canvas, Board.Square(square.File, square.Rank));
            else BoardArt.DrawPiece(canvas, Board, (PieceStyle)SaveData.LooksOfKoma, (int)square.Piece, square.File, square.Rank);
        }
    }

    private static void DrawEmpty(SKCanvas canvas, SKRect square)
    {
        var box = SKRect.Inflate(square, -6, -6);
        var blue = Palette.Rgb(0x1D4A86);
        canvas.FillRound(box, 6, Palette.Rgb(0xFFF8E6, .62));
        using var dashes = SKPathEffect.CreateDash([7, 5], 0);
        // Butt caps keep the gaps at their full 5; round ones would reach 1.25 into each end and
        // halve them.
        using var line = Art.Draw.Stroke(blue, 2.5f, SKStrokeCap.Butt);
        line.PathEffect = dashes;
        canvas.DrawRoundRect(box, 6, 6, line);

        // No English word for it can be read in so small a square.
        if (Language.IsEnglish) Icons.Draw(canvas, Icon.Close, box.MidX, box.MidY, 24, blue, 2.4f);
        else canvas.Write("空", box.MidX, box.MidY, 22, blue, TextAlign.Centre, Font.SansBold);
    }
}

using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>How a piece moves, shown beside it when it is held down for a while.</summary>
public sealed class PieceHelpDialog : Node
{
    private const double displayTime = .8;
    private const float Cell = 50, Rim = 10, Apart = 8;

    private Routine? _timing;
    private int _piece;

    public PieceHelpDialog() : base(0, 0, 5 * Cell + 2 * Rim, 5 * Cell + 2 * Rim) => Active = false;

    /// <param name="piece">As it is seen: one of the second side points downwards.</param>
    /// <param name="place">Its square.</param>
    public void LongPushSet(int piece, SKRect place)
    {
        DialogClose();
        _timing = Run(Time());

        IEnumerator Time()
        {
            yield return Wait.Seconds(displayTime);
            _piece = piece;
            X = Math.Clamp(place.MidX - Width / 2, Apart, App.CanvasWidth - Width - Apart);
            // Where it would stand in the row above the board, it goes below the piece.
            Y = place.Top - Height - Apart is var above and > 100 ? above : place.Bottom + Apart;
            Active = true;
        }
    }

    public void DialogClose()
    {
        _timing?.Stop();
        Active = false;
    }

    protected override void Draw(SKCanvas canvas)
    {
        var board = new BoardGeometry(Rim - 2 * Cell, Rim - 2 * Cell, Cell, Cell, 0);
        canvas.ShadowRound(Box, 16, 6, 10, .3);
        canvas.Card(Box);
        for (int line = 0; line <= 5; line++)
        {
            canvas.Line(Rim + line * Cell, Rim, Rim + line * Cell, Height - Rim, Palette.Line, 1.5f);
            canvas.Line(Rim, Rim + line * Cell, Width - Rim, Rim + line * Cell, Palette.Line, 1.5f);
        }
        BoardArt.DrawPiece(canvas, board, (PieceStyle)SaveData.LooksOfKoma, _piece, 5, 5);
        BoardArrows.Moves(canvas, board, 5, 5, _piece, own: true);
    }
}

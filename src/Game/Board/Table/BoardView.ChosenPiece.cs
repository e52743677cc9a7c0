/*
 * Draws the selected piece in a node of its own, so its slow change of light need not repaint the
 * table. Follow notices a new selection and restarts the Breathe routine, which updates the light
 * and asks for a redraw; Draw then takes the piece from the view's Resting, which is none while it
 * is carried or the board is animating.
 */
using System.Collections;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

public partial class BoardView
{
    /// <summary>The chosen piece breathes: it darkens for a second and brightens for another. It may do so for minutes, so it is drawn apart.</summary>
    private sealed class ChosenPiece : Node
    {
        private const double Breath = 1, Step = .1, Depth = .2;

        private readonly BoardView _view;
        private PanelNode? _piece;
        private Routine? _breathing;
        private double _light;

        public ChosenPiece(BoardView view, GameMoveController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
        {
            _view = view;
            this.Follow(game, () =>
            {
                var piece = game.selectNode is { fly: true } chosen ? chosen : null;
                // Other board changes leave the rhythm alone; only a different piece starts it
                // afresh.
                if (piece == _piece) return;
                (_piece, _light) = (piece, 1);
                _breathing?.Stop();
                _breathing = piece is null ? null : Run(Breathe());
            });
        }

        protected override void Draw(SKCanvas canvas)
        {
            if (_view.Resting is not { } piece) return;
            // The view skips this slot entirely, so the full count is drawn here.
            if (piece.isHand) _view.HandOf(piece.handPlayerIndex)?.DrawSlot(canvas, (int)piece.komaInf, piece.Count, PieceArt.Held, _light);
            else BoardArt.DrawPiece(canvas, _view.Now, Style, (int)piece.komaInf, 10 - piece.suji, 10 - piece.dan, PieceArt.Held, problem: _view.Problem, light: _light);
        }

        private IEnumerator Breathe()
        {
            for (double began = App.Current.Clock.Time; ;)
            {
                yield return Wait.Seconds(Step);
                // The clock runs on meanwhile, so the rhythm resumes in step without needless
                // redraws.
                if (_view.Resting is null) continue;
                double way = (App.Current.Clock.Time - began) / Breath % 2;
                // A triangle wave over two seconds: the light is 1 at the start, 0.9 after half a
                // second, 0.8 after one, and 1 again after two.
                _light = 1 - Depth * (1 - Math.Abs(1 - way));
                Invalidate();
            }
        }
    }
}

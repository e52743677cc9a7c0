/*
 * Holds one current panel, a square or a hand slot, and frames it while this node has a visible
 * focus. Arrow keys pass through Go, which picks the next panel by its place on the canvas rather
 * than by its indices, so turned boards and hands need no cases of their own. Enter and Space hand
 * the panel to the view's Tap, the same path a click takes.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Plays by keyboard: the arrows go over the squares and the pieces in hand, Enter does what a click there does.</summary>
internal sealed class BoardCursor : Node
{
    private readonly GameMoveController _game;
    private readonly BoardView _view;
    private PanelNode _at;

    public BoardCursor(GameMoveController game, BoardView view)
        : base(view.Board.Outer.Left, view.Board.Outer.Top, view.Board.Outer.Width, view.Board.Outer.Height)
    {
        (_game, _view) = (game, view);
        // Row index 3 is rank 10 - 3 = 7 and index 7 is rank 3, so the start mirrors with the
        // board.
        _at = game.panelNodeArray[game.IsTurned ? 7 : 3][5];
        // While a record is shown the arrows step through it.
        this.Follow(game, () => Focusable = game.Record is null);
    }

    private bool IsSeen => App.Current.Input is { FocusVisible: true } input && input.Focus == this;

    protected override bool OnKey(KeyEvent e)
    {
        if (_game.Record is not null) return false;
        switch (e.Key)
        {
            case Key.Enter or Key.Space:
                // A held key is still consumed but taps once, or it would choose and let go by
                // turns.
                if (!e.Repeated) _view.Tap(_at);
                return true;
            // At the sides the cursor stays; above and below the buttons follow.
            case Key.Left: Go(-1, 0); return true;
            case Key.Right: Go(1, 0); return true;
            // False when nothing lies that way, which leaves the key to others.
            case Key.Up: return Go(0, -1);
            case Key.Down: return Go(0, 1);
            default: return false;
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (!IsSeen) return;
        var place = SKRect.Inflate(_view.PlaceOf(_at), -3, -3);
        // PlaceOf answers in canvas coordinates, while drawing here starts at this node's corner.
        place.Offset(-X, -Y);
        canvas.StrokeRound(place, 8, Palette.Paper, 8);
        canvas.StrokeRound(place, 8, Palette.GoldDeep, 4);
    }

    private bool Go(int dx, int dy)
    {
        var from = _view.PlaceOf(_at);
        PanelNode? best = null;
        float nearest = float.MaxValue;
        foreach (var panel in _view.Squares().Concat(_game.handPanels.SelectMany(static hand => hand).Where(static slot => slot is { HasPiece: true })))
        {
            var to = _view.PlaceOf(panel);
            if (to.IsEmpty) continue;
            float x = to.MidX - from.MidX, y = to.MidY - from.MidY;
            float along = x * dx + y * dy, aside = Math.Abs(x * dy) + Math.Abs(y * dx);
            // The lowest score of distance plus twice the sideways offset wins: going down, 50
            // away and 10 aside scores 70 and beats 80 straight ahead. The minimum of 4 rules out
            // the current panel and those behind; left and right also stay within 20 of the row.
            if (along < 4 || (dx != 0 && aside > 20) || along + 2 * aside >= nearest) continue;
            (best, nearest) = (panel, along + 2 * aside);
        }
        if (best is null) return false;
        _at = best;
        Invalidate();
        return true;
    }
}

using Shogi.Game.Board;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>A dialog over a problem: the squares around the king stay clear, and the sheet keeps to the other half of the board.</summary>
public abstract class KingDialog : OneStepDialog
{
    private const float High = 100;

    private readonly TumeshogiGameController _game;
    private readonly BoardView _board;
    private readonly Spotlight _shade;
    private readonly float _low;

    protected KingDialog(TumeshogiGameController game, BoardView board, float low, float height, TextSource? title = null) : base(40, low, 640, height, title, scrim: 0)
    {
        (_game, _board, _low) = (game, board, low);
        _shade = BackFilter.Add(new Spotlight(.5f));
    }

    public static bool IsKingLow(TumeshogiGameController game, BoardView board) => game.King is { } king && board.PlaceOf(king).Top > board.Board.Grid.MidY;

    public override void Open()
    {
        if (_game.King is { } king)
        {
            var (square, grid) = (_board.PlaceOf(king), _board.Board.Grid);
            float width = 4 * square.Width, height = 4 * square.Height;
            // Of the two ways to lay four squares around one, that towards the middle of the board.
            float left = square.Left - (square.MidX > grid.MidX ? 2 : 1) * square.Width, top = square.Top - (square.MidY > grid.MidY ? 1 : 2) * square.Height;
            _shade.Holes = [SKRect.Create(Math.Clamp(left, grid.Left, grid.Right - width), Math.Clamp(top, grid.Top, grid.Bottom - height), width, height)];
        }
        Sheet.Y = IsKingLow(_game, _board) ? High : _low;
        base.Open();
    }
}

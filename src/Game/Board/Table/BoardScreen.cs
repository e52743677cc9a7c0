using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The ground of a screen with a board, which it brings to life. The screen adds the parts it needs.</summary>
public class BoardScreen : Node
{
    public BoardScreen(GameControllerBase game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Attach(new BoardRunner(game));
        Attach(new AtPlay());
    }
}

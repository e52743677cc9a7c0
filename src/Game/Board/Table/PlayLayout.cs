using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The usual parts of a game against the computer, put together. It lies on a <see cref="BoardScreen"/>.</summary>
public sealed class PlayLayout : Node
{
    public PlayLayout(GameMoveController game, Action home, params Tool[] tools) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new TurnRow(game));
        Plates = Add(new PlayerPlates(game));
        Board = Add(new BoardView(game, TableGeometry.Play));
        Add(new UiButton(16, 12, 72, 72, Icon.Home) { Name = "home", Clicked = game.DropSelection + home });
        Turn = Add(new UiButton(632, 12, 72, 72, Icon.Flip) { Name = "flip", Clicked = game.Flip });
        Add(new ToolBar(game, tools));
        Question = Add(new PromotionDialog(game, Board));
    }

    public BoardView Board { get; }
    public PlayerPlates Plates { get; }
    public PromotionDialog Question { get; }

    /// <summary>Turns the board round.</summary>
    public UiButton Turn { get; }
}

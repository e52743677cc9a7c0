using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The plates beside the trays of <see cref="TableGeometry.Play"/>, by side. They change places when the board is turned.</summary>
public sealed class PlayerPlates : Node
{
    private readonly UiPlate[] _plates;

    public PlayerPlates(GameControllerBase game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _plates = [.. Enumerable.Range(0, 2).Select(side => Add(new UiPlate(0, 0, side == 1) { Side = new TextSource(() => game.SideName(side)) }))];
        this.Follow(game, () =>
        {
            for (int side = 0; side < 2; side++)
            {
                (_plates[side].X, _plates[side].Y) = game.IsNear(side) ? (8, 1010) : (444, 100);
                _plates[side].ToMove = game.SideOnTurn == side && game is not GameMoveController { gameEnd: true };
            }
        });
    }

    public UiPlate this[int side] => _plates[side];
}

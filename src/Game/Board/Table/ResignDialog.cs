/*
 * Puts a yes/no question before GameMoveController.Resignation, which runs from the Danger button
 * alone, and ignores Open while the game's CanResign is false.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Board;

/// <summary>Asks before a game is given up.</summary>
public sealed class ResignDialog(GameMoveController game) : MessageDialog(
    Localization.Label("play.resign"), Localization.Label("play.resign.text"),
    new(Localization.Label("play.resign.no")), new(Localization.Label("play.resign.yes"), ButtonKind.Danger, game.Resignation))
{
    public override void Open()
    {
        if (game.CanResign) base.Open();
    }
}

using Shogi.Game.Board;
using Shogi.Game.Store;

namespace Shogi.Game.Shell;

/// <summary>The first steps of a new player.</summary>
public sealed class BasicSettingManager
{
    /// <summary>Takes from the server's settings which help with the moves is offered.</summary>
    public static void SetMoveDisplay() => SettingManager.MoveType =
        ServerSave.MoveArrow == 1 ? MoveDisplaySettingType.Arrow
        : ServerSave.MoveBalloon == 1 ? MoveDisplaySettingType.Balloon
        : MoveDisplaySettingType.None;

    public void Initialize(Action closeAction) => closeAction();
}

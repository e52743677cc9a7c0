using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Lets a board live as long as the node that this is attached to.</summary>
public sealed class BoardRunner(GameControllerBase game) : Component
{
    public GameControllerBase Game => game;

    protected override void Step() => game.Step(App.Current.Clock.Delta);

    protected override void LateStep() => game.Settle();

    protected override void OnDestroyed() => game.Dispose();
}

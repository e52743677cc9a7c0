using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Lets a board live as long as its screen.</summary>
public sealed class BoardRunner(GameControllerBase game) : Component
{
    protected override void Step() => game.Step(App.Current.Clock.Delta);

    protected override void OnDestroyed() => game.Dispose();
}

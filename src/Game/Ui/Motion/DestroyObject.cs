using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Destroys its node some seconds after it is first shown, also when it is hidden by then.</summary>
public sealed class DestroyObject(double destroyTime) : Component
{
    protected override void Start() => After(destroyTime, Node.Destroy);
}

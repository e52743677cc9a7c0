using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Destroys its node once it has drifted so far from its parent's origin, to either side.</summary>
public sealed class DestroyObjectDistance(float limitX = 250, float limitY = 450) : Component
{
    protected override void Step()
    {
        if (Math.Abs(Node.X) >= limitX || Math.Abs(Node.Y) >= limitY) Node.Destroy();
    }
}

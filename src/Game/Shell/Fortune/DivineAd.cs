using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Belongs to the frame of a spot inside the fortune. That spot stays empty, so the frame's animation never plays.</summary>
public sealed class DivineAd(DivineManager divineManager) : Component
{
    /// <summary>For the animation's end.</summary>
    public void EndImmersiveAdAnimation() => divineManager.isFinishedImmersiveAdAnimation = true;
}

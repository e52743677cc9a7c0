using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Lays out when its node is shown and after everything else in a frame. Places that stay as they are cause no drawing.</summary>
internal sealed class Arranger(Action arrange) : Component
{
    protected override void OnEnabled() => arrange();

    protected override void LateStep() => arrange();
}

using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Where a player without an account waits while the server is closed.</summary>
internal sealed class MaintenanceScreen : Node
{
    public MaintenanceScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Add(new TitleCurtain());
        FullMaintenanceDialog.AddTo(this, scrim: 0);
    }
}

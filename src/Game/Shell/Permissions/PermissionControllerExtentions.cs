using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Asks without an explanation at first, and leads on to a scene once it is allowed.</summary>
public sealed class PermissionControllerExtentions(int invalidDialogCount = 1, int nextScene = 1) : PermissionController
{
    private int _invalidDialogCounter;

    public override void RequestPermissions(RuntimePermissionsDialog? dialog) => base.RequestPermissions(_invalidDialogCounter++ >= invalidDialogCount ? dialog : null);

    public override void Success(List<Permission>? permissions)
    {
        base.Success(permissions);
        App.Current.Scenes.Load(nextScene);
    }
}

/*
 * Holds the permissions to ask for and passes them to RuntimePermissions, which answers through
 * Success or Failure. IsRuntime is set from request to answer, and further requests are ignored
 * meanwhile.
 */
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Asks for the permissions of a scene, one request at a time.</summary>
public abstract class PermissionControllerBase : Component, IRequestPermissionsEvent
{
    public Permission[] Permissions { get; init; } = [];
    public Action? SuccessEvent { get; init; }
    public Action? FailureEvent { get; init; }

    protected bool IsRuntime { get; private set; }

    public virtual void RequestPermissions(RuntimePermissionsDialog? dialog)
    {
        if (IsRuntime) return;
        // Set before the call, so that an immediate answer can clear it again.
        IsRuntime = true;
        RuntimePermissions.RequestPermissions(this, dialog, Permissions);
    }

    public virtual void Success(List<Permission>? permissions)
    {
        IsRuntime = false;
        SuccessEvent?.Invoke();
    }

    public virtual void Failure(List<Permission>? permissions)
    {
        // Cleared before the event, whose handler may then ask again.
        IsRuntime = false;
        FailureEvent?.Invoke();
    }
}

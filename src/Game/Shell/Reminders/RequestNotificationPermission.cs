using Shogi.Game.Backend;
using Shogi.Game.Store;

namespace Shogi.Game.Shell;

/// <summary>Asks for the right to show notifications, and never again after a refusal. A desktop that has none hasn't refused.</summary>
public static class RequestNotificationPermission
{
    public const string NotificationPermissionDeniedKey = "AqU9fLPH3BnURRym";

    public static bool NotificationDenied { get => SaveKeys.Flag(NotificationPermissionDeniedKey); set => SaveKeys.SetNow(NotificationPermissionDeniedKey, value); }

    public static async Task RequestNotificationPermissionAsync(Action? action = null)
    {
        if (NotificationDenied || Notifications.Service is not { } service) return;
        var answer = await service.Permission;
        if (answer is NotificationPermission.Denied or NotificationPermission.DeniedDontAskAgain) NotificationDenied = true;
        else if (answer == NotificationPermission.Allowed) action?.Invoke();
    }
}

namespace Shogi.Game.Backend;

public static class Notifications
{
    /// <summary>Set before the start by a program that has a desktop with notifications.</summary>
    public static INotificationService? Service { get; set; }

    /// <summary>False too while the desktop hasn't answered.</summary>
    public static bool HasAuthorized => Service?.Permission is { IsCompletedSuccessfully: true, Result: NotificationPermission.Allowed };
}

namespace Shogi.Game.Backend;

/// <summary>The desktop's notifications.</summary>
public interface INotificationService
{
    /// <summary>The answer once it is known; never fails.</summary>
    Task<NotificationPermission> Permission { get; }

    void Show(Notification notification);

    /// <summary>These come at their times, also when the game has quit by then, in the place of all that were waiting.</summary>
    void Schedule(IReadOnlyList<Notification> notifications);
}

/*
 * Takes the place of the desktop's notifications in a check, which sets the permission beforehand
 * and reads the two lists afterwards.
 */
using Shogi.Game.Backend;

namespace Shogi.Game.Tests;

/// <summary>A desktop that remembers what it was asked to show.</summary>
internal sealed class Desk : INotificationService
{
    public Task<NotificationPermission> Permission { get; set; } = Task.FromResult(NotificationPermission.Allowed);
    public List<string> Shown { get; } = [];
    public IReadOnlyList<Notification> Waiting { get; set; } = [];

    public void Show(Notification notification) => Shown.Add($"{notification.Title} {notification.Body}");

    /// <summary>
    /// Replaces the earlier plan as a whole, so an empty list cancels everything.
    /// </summary>
    public void Schedule(IReadOnlyList<Notification> notifications) => Waiting = notifications;
}

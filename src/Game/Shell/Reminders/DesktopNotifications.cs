using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Server.Hosting;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>
/// Notifications on a Linux desktop. One that is to come later is a file in the profile, named after its time; an <see cref="Alarm"/> starts the
/// game's program for it. The file is the reminder: whoever deletes it has cancelled it, and it is deleted before it is shown.
/// </summary>
public sealed class DesktopNotifications(string profile) : INotificationService
{
    /// <summary>With this word and a file the program shows that reminder and ends.</summary>
    public const string Option = "--remind";

    private const string Ending = ".reminder";

    private readonly string _folder = Path.Combine(Path.GetFullPath(profile), "reminders");

    public Task<NotificationPermission> Permission { get; } = Ask();

    public static bool Deliver(string file)
    {
        if (!file.EndsWith(Ending, StringComparison.Ordinal) || !File.Exists(file)) return false;
        string[] parts = File.ReadAllText(file).Split('\n', 2);
        File.Delete(file);
        return parts is [var title, var body] && SessionBus.Notify(new(title, body)).GetAwaiter().GetResult();
    }

    public void Show(Notification notification) => _ = SessionBus.Notify(notification);

    public void Schedule(IReadOnlyList<Notification> notifications)
    {
        try
        {
            if (Directory.Exists(_folder))
            {
                Alarm.Cancel(_folder);
                Directory.Delete(_folder, recursive: true);
            }
            if (notifications.Count == 0) return;
            Directory.CreateDirectory(_folder);
            Alarm.Set(_folder, [.. notifications.OrderBy(static notification => notification.Due).Select(Write)]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The reminders could not be changed: {exception.Message}");
        }
    }

    private static async Task<NotificationPermission> Ask() =>
        await SessionBus.HasNotifications().ConfigureAwait(false) ? NotificationPermission.Allowed : NotificationPermission.NotificationsBlockedForApp;

    private (long Due, string File) Write(Notification notification, int number)
    {
        // The alarm goes by the machine's own clock.
        long due = new DateTimeOffset(notification.Due - ShiftedTime.Ahead, TimeSpan.Zero).ToUnixTimeSeconds();
        string file = Path.Combine(_folder, string.Create(CultureInfo.InvariantCulture, $"{due}-{number}{Ending}"));
        File.WriteAllText(file, $"{notification.Title}\n{notification.Body}");
        return (due, file);
    }
}

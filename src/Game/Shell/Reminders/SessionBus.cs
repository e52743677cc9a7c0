using Shogi.Stage;
using Tmds.DBus.Protocol;
using Notification = Shogi.Game.Backend.Notification;

namespace Shogi.Game.Shell;

/// <summary>The two things that are said to the notification service of a Linux desktop. False when there is none, or it doesn't answer.</summary>
internal static class SessionBus
{
    private const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static Task<bool> HasNotifications() => Call(static bus =>
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, "GetServerInformation");
        return writer.CreateMessage();
    });

    public static Task<bool> Notify(Notification notification) => Call(bus =>
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
        writer.WriteString("shogi");
        writer.WriteUInt32(0);
        writer.WriteString("applications-games");
        writer.WriteString(notification.Title.Replace('\0', ' '));
        // The body is markup to the service.
        writer.WriteString(notification.Body.Replace('\0', ' ').Replace("&", "&amp;", StringComparison.Ordinal).Replace("<", "&lt;", StringComparison.Ordinal)
            .Replace(">", "&gt;", StringComparison.Ordinal));
        writer.WriteArray(Array.Empty<string>());
        writer.WriteDictionary(new Dictionary<string, VariantValue>());
        writer.WriteInt32(-1);
        return writer.CreateMessage();
    });

    private static Task<bool> Call(Func<DBusConnection, MessageBuffer> message) => Task.Run(async () =>
    {
        try
        {
            if (DBusAddress.Session is not { Length: > 0 } address) return false;
            using var bus = new DBusConnection(address);
            await bus.ConnectAsync().AsTask().WaitAsync(Patience);
            await bus.CallMethodAsync(message(bus)).WaitAsync(Patience);
            return true;
        }
        // Whatever is wrong with the desktop's bus, the game goes on without notifications.
        catch (Exception exception)
        {
            Log.Info($"No notifications: {exception.Message}");
            return false;
        }
    });
}

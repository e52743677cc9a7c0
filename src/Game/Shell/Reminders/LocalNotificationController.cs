using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Leaves the reminders that the player has asked for when the game goes, and takes them back when it comes.</summary>
public sealed class LocalNotificationController : Component
{
    private Notification[] _reserved = [];

    /// <summary>For developers: both reminders come within seconds, whatever the switches say.</summary>
    public static bool check { get => field && Developer.DebugMode; set; }

    /// <summary>Seconds until the next fortune; far below 0 before the first.</summary>
    private static int GetTime1 => (int)Math.Clamp(DailyFortune.Remaining.TotalSeconds, int.MinValue, int.MaxValue);

    /// <summary>Asks for the right to show notifications when a reminder is switched on and it is missing.</summary>
    public static async Task ChangeNotificationSetting(Action? denyAction = null)
    {
        if ((SaveData.NoticeDivine != 1 && SaveData.NoticeReturn != 1) || Notifications.HasAuthorized || Notifications.Service is not { } service) return;
        if (await service.Permission is NotificationPermission.Denied or NotificationPermission.DeniedDontAskAgain) denyAction?.Invoke();
    }

    /// <summary>One of each kind, however often it is called.</summary>
    public void SetNotification()
    {
        if (!Notifications.HasAuthorized) return;
        var now = DateTimeConverter.DateTimeNow().ToUniversalTime();
        now = now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        (bool IsUse, int Seconds, string Key)[] kinds =
        [
            (check || SaveData.NoticeDivine == 1, check ? 10 : GetTime1, "reminder.fortune"),
            (check || SaveData.NoticeReturn == 1, check ? 20 : SaveData.NoticeReturnTime, "reminder.return"),
        ];
        Notification[] wanted = [.. kinds.Where(static kind => kind is { IsUse: true, Seconds: > 0 })
            .Select(kind => new Notification(Localization.GetText("reminder.title"), Localization.GetText(kind.Key), now.AddSeconds(kind.Seconds)))];
        if (wanted.SequenceEqual(_reserved)) return;
        Notifications.Service!.Schedule(_reserved = wanted);
        foreach (var reminder in wanted) Log.Info($"Reserve {reminder.Body} Notification");
    }

    public void NotificationAllCancel() => Notifications.Service?.Schedule(_reserved = []);

    protected override void Awake()
    {
        App.Current.Paused += SetNotification;
        App.Current.Quitting += SetNotification;
        App.Current.Resumed += NotificationAllCancel;
        _ = RequestNotificationPermission.RequestNotificationPermissionAsync();
        NotificationAllCancel();
    }

    protected override void OnDestroyed()
    {
        App.Current.Paused -= SetNotification;
        App.Current.Quitting -= SetNotification;
        App.Current.Resumed -= NotificationAllCancel;
    }
}

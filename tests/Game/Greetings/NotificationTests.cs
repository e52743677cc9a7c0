/*
 * Tests reminders on the device, pushes from the server and the permission both depend on. Begin
 * puts _desk in place as the notification service and then starts the game, so a test reads from
 * Waiting what is still to come and from Shown what has arrived. Reminders are left when the game
 * pauses or quits and taken back when it returns. Pushes depend on a token and a topic for the
 * language, which the tests look up in the server's tables.
 */
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class NotificationTests : GameTest
{
    /// <summary>
    /// One desk serves the whole test, across restarts of the game, so Shown gathers the pushes of
    /// several runs.
    /// </summary>
    private readonly Desk _desk = new();

    /// <summary>
    /// The fortune is ready eight hours after the last one, so two hours after it 21600 seconds
    /// remain. After eight hours, or with no fortune yet, there is nothing to wait for. The
    /// reminder to come back is due after five days, 432000 seconds. In the developers' mode 10 and
    /// 20 take their place.
    /// </summary>
    [Theory]
    // Hours since the last fortune, the two switches, the developers' switch; and after how many seconds reminders come.
    [InlineData(null, 1, 1, false, "432000")]
    [InlineData(2, 1, 1, false, "21600 432000")]
    [InlineData(8, 1, 1, false, "432000")]
    [InlineData(2, 1, 0, false, "21600")]
    [InlineData(2, 0, 0, false, "")]
    [InlineData(null, 0, 0, true, "10 20")]
    public void RemindersAreLeftOnceAndTakenBackOnReturn(int? hours, int fortune, int comeBack, bool check, string seconds)
    {
        var now = new DateTime(2030, 5, 10, 12, 0, 0);
        // A reminder from an earlier run must be gone as soon as the game has started.
        _desk.Waiting = [new("of", "the last run")];
        using var game = Begin(KnownPlayer());
        Assert.Empty(_desk.Waiting);
        // The clock stands still, so the seconds until each reminder come out exact.
        DateTimeConverter.Machine = () => now;
        SaveData.DivineTime = hours is { } ago ? LoginTimer.NowDateTime.AddHours(-ago).ToPattern() : "";
        (SaveData.NoticeDivine, SaveData.NoticeReturn, Developer.DebugMode, LocalNotificationController.check) = (fortune, comeBack, check, true);
        // A pause leaves the reminders and the return takes them back; without that, quitting
        // would leave them twice.
        game.App.Pause();
        game.App.Resume();
        Assert.Empty(_desk.Waiting);
        game.Quit();
        Assert.Equal(seconds, string.Join(' ', _desk.Waiting.Select(reminder => (reminder.Due - now.ToUniversalTime()).TotalSeconds)));
    }

    [Fact]
    public void APushArrivesOnceInThePlayersLanguageAndAgainAfterNotificationsWereOff()
    {
        var game = Begin(KnownPlayer());
        game.App.Scenes.Load(Scene.Title);
        Push("one");
        // The second hour brings nothing new, which shows that a push isn't delivered again.
        Hour();
        Hour();
        Assert.Equal(["jp one"], _desk.Shown);

        // The change of language must replace the old topic, not add to it: one subscription is
        // left, and of the three pushes only the Chinese one arrives.
        SettingManager.LocalizeToggleChange(Language.LANGUAGE.Chinese);
        game.Settle();
        Assert.Equal(["shogi_topic_cn"], Server.Query<string>("select topic from push_subscriptions"));
        Push("two");
        // The push was sent before the restart and is still delivered to the next run.
        Again(NotificationPermission.Allowed);
        Assert.Equal(["jp one", "cn two"], _desk.Shown);

        Again(NotificationPermission.NotificationsBlockedForApp);
        // Blocked notifications remove the token, but the topic stays marked as subscribed, so
        // pushes resume once they are allowed again.
        Assert.Equal((0, true, true), (Server.Query<string>("select token from push_tokens").Count, SaveData.GetTopicSubscribed("shogi_topic_cn"), PushMessagingController.IsInitialized));
        game.App.Pause();
        Assert.Empty(_desk.Waiting);
        // Sent while there is no token, so it is lost for good and doesn't turn up later among the
        // shown ones.
        Push("missed");
        Again(NotificationPermission.Allowed);
        Push("three");
        Hour();
        Assert.Equal(["jp one", "cn two", "cn three"], _desk.Shown);
        game.Quit();
        Assert.Equal(("将棋", "下将棋的时间吧?"), (_desk.Waiting[0].Title, _desk.Waiting[0].Body));
        game.Dispose();

        static void Push(string text) => Array.ForEach(["jp", "en", "cn"], language => Server.Command("push", language, language, text));

        void Hour()
        {
            // Two steps of 1801 seconds make just over an hour.
            for (int i = 0; i < 2; i++) game.App.Step(1801);
            game.Wait(.2);
        }

        // Starts the game anew on the same preferences. The answer to the permission is set before
        // Begin, because the start asks for it.
        void Again(NotificationPermission answer)
        {
            game.Dispose();
            Forget();
            _desk.Permission = Task.FromResult(answer);
            game = Begin(game.App.Preferences);
        }
    }

    [Fact]
    public void ATopicThatCouldNotBeChangedIsChangedTheNextTime()
    {
        using var game = Begin(KnownPlayer());
        int done = 0;
        Server.Away = true;
        _ = PushMessagingController.SubscribeLocalizationTopic(1, () => done++);
        game.Settle();
        // The failed change reports nothing, keeps the old topic and ends the attempt; a flag left
        // set would block the next one.
        Assert.Equal((0, true, false), (done, SaveData.GetTopicSubscribed("shogi_topic_jp"), PushMessagingController.IsSubscribing));
        Server.Away = false;
        _ = PushMessagingController.SubscribeLocalizationTopic(1, () => done++);
        // Asked while the first change is still running, this one is dropped: done ends at 1, not
        // 11, and the topic is the English one.
        _ = PushMessagingController.SubscribeLocalizationTopic(2, () => done += 10);
        game.Wait(.2);
        Assert.Equal((1, "shogi_topic_en"), (done, Assert.Single(Server.Query<string>("select topic from push_subscriptions"))));
    }

    /// <summary>
    /// A refusal by the player is remembered and the callback runs once. Notifications blocked for
    /// the app count as no refusal.
    /// </summary>
    [Theory]
    [InlineData(NotificationPermission.Denied, true)]
    [InlineData(NotificationPermission.NotificationsBlockedForApp, false)]
    public void OnlyARefusalIsRememberedAndTold(NotificationPermission answer, bool refused)
    {
        _desk.Permission = Task.FromResult(answer);
        using var game = Begin(KnownPlayer());
        int told = 0;
        _ = LocalNotificationController.ChangeNotificationSetting(() => told++);
        Assert.Equal((refused, refused ? 1 : 0), (RequestNotificationPermission.NotificationDenied, told));
        (SaveData.NoticeDivine, SaveData.NoticeReturn) = (0, 0);
        _ = LocalNotificationController.ChangeNotificationSetting(() => Assert.Fail("No reminder is switched on"));
    }

    [Theory]
    [InlineData(NotificationPermission.Allowed, true)]
    [InlineData(NotificationPermission.NotificationsBlockedForApp, false)]
    public void RemindersCanBeChosenOnlyWhereTheyCome(NotificationPermission answer, bool offered)
    {
        _desk.Permission = Task.FromResult(answer);
        using var game = Begin(KnownPlayer());
        game.App.Scenes.Load(Scene.Setting);
        game.Wait(.3);
        // The two reminder rows depend on the permission. The length of the day is there in both
        // cases and shows that the settings did open.
        Assert.Equal([offered, offered, true], ((string[])["notice.fortune", "notice.return", "daily.length"]).Select(row => game.Look("setting." + row) is not null));
    }

    private Headless Begin(IPreferences profile)
    {
        // Must come before Start, which already takes back old reminders through this service.
        Notifications.Service = _desk;
        var game = Start(profile);
        game.Wait(.3);
        return game;
    }
}

/*
 * Checks which events run on which day and that the title survives late, missing or damaged
 * replies. Many tests fetch a real reply with Fetch, alter it, and pass it to the title's
 * UserEventManager through Take, which hands the parts to the drawers, fountain, cup, reminder and
 * news. Others move the server's clock, take the server away or restart the game. The last one
 * covers the paced queue that carries reports to the server.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Events;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Tests.Events.Occasion;

namespace Shogi.Game.Tests.Events;

/// <summary>The calendar, and what the title makes of a reply.</summary>
public sealed class FetchTests : GameTest
{
    /// <summary>
    /// Looks the manager up anew at every call and needs the title to be the current scene.
    /// </summary>
    private static UserEventManager Hub(Headless game) => game.App.Scenes.Root!.Find<TitleManager>()!.userEventManager;

    /// <summary>
    /// The callback fills the local while Settle lets the game run, so the reply is there on
    /// return.
    /// </summary>
    private static UserEventMasterJson Fetch(Headless game)
    {
        UserEventMasterJson? fetched = null;
        UserEventConnection.GetUserEventMasterList(reply => fetched = reply);
        game.Settle();
        return fetched!;
    }

    private static bool Exists(int part) => AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(part) is not null;

    [Fact]
    public void OnEveryDayOfThreeYearsOneEventAndACupRunWithRewardsOfTheCatalogue()
    {
        using var game = StartAt(Drawers);
        HashSet<int> ids = [];
        HashSet<string> sets = [];
        for (var day = Drawers.Date; day < Drawers.AddYears(3); day = day.AddDays(1))
        {
            // Mondays begin an event and Sundays end one.
            At(day.DayOfWeek == DayOfWeek.Sunday ? day.AddSeconds(86399) : day);
            MasterDataController.Load();
            Hub(game).Take(Fetch(game));
            var fountain = ShishiodoshiEventManager.State;
            // Exactly one of the two events may run: the drawers are ready just when there is no
            // fountain.
            Assert.True(DrawerBox.IsReady == (fountain is null) && CupEventManager.IsOnShow && !CupEventManager.IsShowRewardDialog, $"{day}");
            // An event seen on an earlier day had its rewards checked then. Only the checks above
            // are repeated daily.
            if (!ids.Add(fountain?.Event.event_id ?? DrawerBox.NowUserEventMaster!.event_id)) continue;
            // Rows without a positive item_id name no avatar part and are left out.
            List<int> parts = fountain is null
                ? [.. DrawerBox.NowUserEventRewardList.Append(DrawerBox.CompleteReward!).Select(static row => row.item_id).Where(static id => id > 0)]
                : [.. fountain.Record.rewrad_avatar_id_list!, .. fountain.Record.lap_end_avatar_list!.Select(static row => row.avatar_id)];
            Assert.All(parts, static part => Assert.True(Exists(part)));
            // The first set is the one that must be contained: the finished costume's part for
            // every category has to be among the rewards.
            if (fountain is null) Assert.Subset(Enum.GetValues<AvatarCategory>().Select(DrawerBox.CompleteAvatarData.GetAvatarFullIndex).ToHashSet(), parts.ToHashSet());
            sets.Add(string.Join(' ', parts));
        }
        // Three years hold about 156 weeks, so 79 events last two weeks each, the final one being
        // cut off by the end of the loop. Their rewards repeat among 9 sets.
        Assert.Equal((79, 9), (ids.Count, sets.Count));
    }

    [Fact]
    public void APlayerInAnotherZoneSeesTheEventEndAtItsOwnMoment()
    {
        // Moves nine hours toward the other side of UTC, which keeps the made-up zone within the
        // 14 hours that .NET allows. A machine at -5 gets +4, and one at +9 gets 0.
        var lead = TimeSpan.FromHours(TimeZoneInfo.Local.BaseUtcOffset.Hours < 0 ? 9 : -9);
        var zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeZoneInfo.Local.GetUtcOffset(DrawersEnd) + lead, null, null);
        var far = Server.Running;
        Server.Away = true;
        // The zone is changed while the server is away, so it is in force when the server comes
        // back.
        far.Options = far.Options with { Zone = zone };
        Server.Away = false;
        var last = DrawersEnd.AddSeconds(-1);
        (Server.Now, DateTimeConverter.Machine) = (last, () => last - lead);
        using var game = Start(KnownPlayer());
        game.WaitFor(static () => DrawerBox.IsReady);
        var period = EventPeriod.Of(DrawerBox.NowUserEventMaster!);
        Assert.Equal(TimeSpan.FromSeconds(1), period.Rest);
        Assert.Contains($"{last - lead:M/d H:mm}", EventPeriod.Until(period.Last).ToString());
        // The remaining second runs out in the game itself, with no new fetch, and the drawers
        // must close by then.
        game.Wait(1.1);
        Assert.False(DrawerBox.IsReady || game.Shows("banner.drawers"));

        // The server's clock had stood still. Moved to the end, it offers the fountain that
        // follows the drawers.
        Server.Now = DrawersEnd;
        PassGreetings();
        game.Revisit();
        Assert.True(game.Shows("banner.fountain"));
    }

    [Fact]
    public void WithoutTheServerTheTitleGoesOnAndKnownDrawersStay()
    {
        using var game = StartAt(Drawers);
        Server.Away = true;
        game.Revisit();
        Assert.True(UserEventManager.UserEventShown && game.Shows("banner.drawers"));
        using var second = game.RestartAt(Drawers);
        // After a restart nothing is remembered of the event, so no banner appears, but the
        // loading overlay must be gone for the title to stay usable.
        Assert.False(LoadingOverlay.Instance.Active || second.Shows("banner.drawers"));
        second.Tap("title.setting");
        second.WaitForScene(Scene.Setting);
    }

    [Fact]
    public void OneElementOfNonsenseKeepsNoOtherFromItsFeature()
    {
        using var game = StartAt(Fountain);
        // Every entry damages one feature's part of the reply, with null elements, a zero limit, a
        // missing object or an unreadable date.
        Action<UserEventMasterJson>[] spoilers =
        [
            static reply => reply.userEventMasterList = [null!],
            static reply => reply.shishiodoshiEventData!.shishiodoshiEventMasterList!.ForEach(static row => row.max_point = 0),
            static reply => reply.shishiodoshiEventData = new(),
            static reply => reply.stackShogiEventDto!.end_datetime = "soon",
            static reply => reply.gachaEventJson = new() { mstGachaEvents = [null!] },
            static reply => reply.cupEventJson!.userCupEventDto = null,
            static reply => reply.mstEventNoticeDtoList = [null!],
        ];
        int told = 0;
        Hub(game).NewsArrived += _ => told++;
        foreach (var spoil in spoilers)
        {
            // A fresh reply for every round keeps one spoiler's damage out of the next.
            var reply = Fetch(game);
            reply.NewsDtoList = [new() { spot = 9 }];
            spoil(reply);
            Hub(game).Take(reply);
            game.Wait(.1);
        }
        // The news arrived in all seven rounds, so no damaged feature stopped the ones beside it.
        Assert.Equal(spoilers.Length, told);
        // A reply marked as presence brings no news even when it carries some, so the count stays
        // the same.
        Hub(game).Take(new UserEventMasterJson { presence = true, NewsDtoList = [new()] });
        Assert.Equal(spoilers.Length, told);
        ExpectErrors("could not be taken", "サーバー時間未取得");
    }

    [Fact]
    public void APopUpThatFailsOnNonsenseHoldsUpNoOther()
    {
        using var game = StartAt(Drawers);
        var (reply, hub) = (Fetch(game), Hub(game));
        // The null reward breaks the cup's pop-up and the unknown event type 9 breaks the
        // reminder. Marking the drawers for information gives the third pop-up something to show.
        reply.cupEventJson!.cupEventRewardDtoList = [null!];
        reply.userEventMasterList!.ForEach(static row => row.information = 1);
        hub.Take(reply);
        hub.Reminder.MstEventNoticeDtoList = [new() { event_type = 9, event_id = -1, rest_seccond = 60 }];
        hub.Reminder.Initialize((EventEndingSoonDialog.EventType)9, 1, Drawers, Drawers.AddSeconds(60));
        // An action normally starts the next one through its callback. One that throws never calls
        // it, so the queue has to move on by itself for drawers.all to appear.
        game.App.Scenes.Root!.Find<TitleManager>()!.waitActionManager.Initialize(
        [
            new(static () => true, hub.Reminder.Open), new(static () => true, static next => CupEventManager.OpenRewardDialog(false, next)),
            new(static () => true, hub.Events.OpenNews),
        ]);
        game.Dismiss("drawers.all");
        ExpectErrors("A routine failed");
    }

    [Theory]
    [InlineData(7, 7200, 0, false)]
    [InlineData(8, 7200, 0, true)]
    [InlineData(8, 7200, 1, false)]
    [InlineData(7, 3600, 0, true)]
    [InlineData(8, -1, 0, false)]
    public void TheReminderFollowsItsOwnRowAndSkipsWhatIsOver(int id, int left, int points, bool due)
    {
        using var game = StartAt(Fountain);
        var reminder = new EventEndingSoonDialog
        {
            MstEventNoticeDtoList = [new() { event_type = 2, event_id = -1, rest_seccond = 86400 }, new() { event_type = 2, event_id = 7, rest_seccond = 3600 }],
        };
        reminder.Initialize(EventEndingSoonDialog.EventType.Shishiodoshi, id, Fountain.AddDays(-13), Fountain.AddSeconds(left), points);
        Assert.Equal(due, reminder.IsDue);
    }

    [Fact]
    public void APlayerIsToldOfTheDrawersAndRemindedOfThemOnce()
    {
        using var first = StartAt(Drawers);
        Games(Me, Outcome.Lost);
        // 26 hours and 239 seconds before the end are 1 day, 2 hours, 3 minutes and 59 seconds.
        // The 59 spare seconds keep the text at 1, 2, 3 while the game starts.
        using var game = first.RestartAt(DrawersEnd.AddHours(-26).AddSeconds(-239));
        game.WaitFor(() => game.Shows("1347"));
        Assert.True(game.Shows(Localization.GetText("987", 1, 2, 3)));
        game.Dismiss("1347");
        game.Dismiss("drawers.all");
        game.Revisit();
        Assert.False(game.Shows("common.close"));
    }

    [Fact]
    public void QueuedReportsKeepTheirPaceAndAreAllSentAtAPause()
    {
        using var game = StartAt(Drawers);
        List<int> sent = [];
        // The first report throws. It may cost only itself, not the ones queued behind it.
        RequestSendQueue.Enqueue(static () => throw new InvalidOperationException("broken on purpose"));
        foreach (int number in Enumerable.Range(1, 5)) RequestSendQueue.Enqueue(() => sent.Add(number));
        game.App.Scenes.Load(Scene.Setting);
        game.Wait(.8);
        // In .8 seconds the broken report and two more have left the queue. The count depends on
        // the pace, so changing the interval changes this line.
        Assert.Equal([1, 2], sent);
        game.App.Pause();
        // A pause sends the rest at once and in order.
        Assert.Equal([1, 2, 3, 4, 5], sent);
        ExpectErrors("broken on purpose");
    }
}

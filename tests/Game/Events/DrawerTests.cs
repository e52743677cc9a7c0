/*
 * Plays the event of 25 drawers, which are opened with koban at the exchange or one at a time
 * after a win, and whose completion brings a costume. Leave shortens the chest to the named places
 * in the reward list, so a test can start near the end. Judge reports a game's outcome and returns
 * a function telling whether the pop-ups that follow have finished, which is why it is asked again
 * after dialogs are dismissed. Results are read from DrawerBox, SaveData and the server's tables.
 */
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Server.Avatars;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Tests.Events.Occasion;

namespace Shogi.Game.Tests.Events;

public sealed class DrawerTests : GameTest
{
    /// <summary>Places in the event's list.</summary>
    private const int APart = 0, TwoKoban = 14, FiveSakin = 21;

    private static bool HasCostume => DrawerBox.PrizeOf(DrawerBox.CompleteReward!).Part!.IsOwned;

    /// <summary>
    /// Picks the button for this many drawers and confirms. It returns after a fifth of a second
    /// with the result still on screen, so the caller has to dismiss it or quit.
    /// </summary>
    private static void Buy(Headless game, int count)
    {
        game.Tap(Localization.GetText("1504", count));
        game.Tap("drawers.open");
        game.Wait(.2);
    }

    /// <summary>
    /// Balances are set after the start, so later sums are exact. With no places given, the chest
    /// stays full.
    /// </summary>
    private static Headless AtTheExchange(int koban, params int[] left)
    {
        var game = StartAt(Drawers);
        (SaveData.Diamond, SaveData.Sakin) = (koban, 0);
        if (left.Length > 0) Leave(left);
        game.OpenBanner("drawers");
        game.Tap("drawers.exchange");
        game.Wait(.4);
        return game;
    }

    [Fact]
    public void TheWholeChestGivesEachRewardOnceAndAQuitLosesNoReport()
    {
        using var game = AtTheExchange(125);
        int owls = SaveData.Zevovu;
        foreach (int count in (int[])[10, 10])
        {
            Buy(game, count);
            game.Press(Key.Escape);
            game.Dismiss("drawers.got");
        }
        // Only 5 drawers remain, so ten can't be bought, and the costume is not given before the
        // chest is empty.
        Assert.False(game.Find<UiButton>(Localization.GetText("1504", 10)).Enabled || HasCostume);
        Buy(game, 5);
        // The reports of the last purchase are still queued. The restart comes while they wait,
        // and the server must have them all afterwards.
        Assert.True(RequestSendQueue.Count > 5);
        using var second = game.RestartAt(Drawers);
        // A drawer costs 5 koban, so 50 + 50 + 25 use up the 125. The 12 left over therefore all
        // came out of drawers.
        Assert.Equal((12, 20, owls + 3, true), (SaveData.Diamond, SaveData.Sakin, SaveData.Zevovu, HasCostume));
        // 0 to 25 makes 26 finds, one more than there are drawers, since completing the chest adds
        // its own.
        Assert.Equal(Enumerable.Range(0, 26), Server.Query<int>("select opened from drawer_finds where bought order by opened"));
        Assert.Equal(["14 25 5", "14 50 10", "14 50 10"], Server.History("InsertDiamondUse", "type_id", "use_num", "sub_int").Order());
        second.OpenBanner("drawers");
        Assert.False(second.Shows("drawers.exchange"));
    }

    [Fact]
    public void NothingIsChargedWithoutTheKobanOrAfterTheEnd()
    {
        using var game = AtTheExchange(24);
        var exchange = game.Find<EventBoxExchangeDialog>();
        // Calls the exchange past its buttons: 25 koban for five drawers with only 24 in hand must
        // be refused.
        exchange.Exchange(5, 25);
        game.Tap(Localization.GetText("1504", 1));
        game.Wait(.4);
        // The event ends between choosing and confirming. The 24 koban would cover one drawer, so
        // only the end can stop this purchase, and it closes the dialog too.
        EventTimers.UserEventRestTimer = 0;
        game.Tap("drawers.open");
        game.Wait(1);
        Assert.Equal((24, 25, false), (SaveData.Diamond, DrawerBox.RestNum, exchange.Alive));
        Assert.True(game.Shows("title.setting"));
    }

    [Fact]
    public void DrawersThatWereWonCanBePulledThoughTheEventEndsUnderADialogBeforeThem()
    {
        using var game = StartAt(Drawers);
        // After a first game the event introduces itself.
        Games(Me, Outcome.Won, 2);
        // Two wins are noted without a pull, so two drawers are owed when the title opens.
        DrawerBox.NoteWin();
        DrawerBox.NoteWin();
        game.Revisit();
        Assert.True(game.Shows("drawers.all"));
        EventTimers.UserEventRestTimer = 0;
        game.Wait(1);
        game.Press(Key.Escape);
        foreach (string drawer in (string[])["drawer.13", "drawer.14"])
        {
            // The event is kept past its end while a drawer is owed. Only after the second pull is
            // it dropped and its banner gone.
            Assert.NotNull(DrawerBox.NowUserEventMaster);
            game.Tap(drawer);
            game.Dismiss("drawers.got");
        }
        Assert.Equal((23, null, false), (DrawerBox.RestNum, DrawerBox.NowUserEventMaster, game.Shows("banner.drawers")));
    }

    [Fact]
    public void ADeveloperMayPullOneMoreDrawerAfterAWin()
    {
        using var game = StartAt(Drawers);
        Developer.DebugMode = true;
        var over = game.Judge(Outcome.Won);
        game.Tap("drawer.1");
        game.Wait(3);
        game.Tap(game.Find<Game.Economy.PrizeDialog>().Tree().OfType<UiButton>().First(static button => button.Icon == Game.Art.Icon.List));
        game.Tap("One more drawer");
        game.Tap("drawer.2");
        game.Dismiss("drawers.got");
        // Two drawers are gone for one win, and the pop-ups count as finished only after the extra
        // one.
        Assert.Equal((23, true), (DrawerBox.RestNum, over()));
    }

    [Fact]
    public void TheLastDrawerCanBeDoubledAndTheCostumeFollows()
    {
        using var game = StartAt(Drawers);
        Leave(FiveSakin);
        SaveData.Sakin = 0;
        // A loss opens no drawer, so the function already answers true.
        Assert.True(game.Judge(Outcome.Lost)());
        var over = game.Judge(Outcome.Won);
        game.Press(Key.Escape);
        game.Tap("drawer.25");
        game.Wait(.1);
        // The prize and the costume are booked as soon as the drawer opens, before any dialog is
        // dismissed, so quitting here would lose neither.
        Assert.Equal((5, true), (SaveData.Sakin, HasCostume));
        game.WatchClip();
        game.Dismiss("drawers.doubled");
        // The doubling is done, but the costume's dialog is still to come, so the sequence has not
        // ended.
        Assert.False(over() || game.Shows("event.double"));
        game.Dismiss("drawers.complete");
        Assert.Equal((10, true), (SaveData.Sakin, over()));
        // The doubled part is reported as a get of its own, 5 and 5 under different types, not as
        // one of 10.
        Assert.Equal(["6 5", "9 5"], Server.History("InsertSakinGet", "type_id", "get_num"));
        // With the chest empty, even a win passes straight through.
        Assert.True(game.Judge(Outcome.Won)());
    }

    [Fact]
    public void AWinOpensOneDrawerHoweverManyAreClicked()
    {
        using var game = StartAt(Drawers);
        Leave(APart, TwoKoban, FiveSakin);
        foreach (int rest in (int[])[2, 1])
        {
            var over = game.Judge(Outcome.Won);
            // The position is read before the first click. The second click then goes to that bare
            // point, without looking the drawer up again.
            var other = game.Find<EventBoxItem>("drawer.25").CanvasBox;
            // Three drawers are left closed, numbers 23 to 25. With rest 2 this clicks 23 and with
            // rest 1 it clicks 24, so 25 is closed both times when the extra click lands on it.
            game.Tap($"drawer.{25 - rest}");
            game.Tap(other.MidX, other.MidY);
            game.Dismiss("drawers.got");
            Assert.Equal((rest, true), (DrawerBox.RestNum, over()));
        }
    }

    [Fact]
    public void ADamagedMarkSpoilsNoOtherAndStillHasADrawer()
    {
        using var game = StartAt(Drawers);
        Leave();
        // Makes 25 marks: one that can't be read, then 24 opened ones. The bad mark counts as a
        // closed drawer, so exactly one remains.
        SaveData.NewEventGetRecord(DrawerBox.NowUserEventMaster!.event_id, "x_" + string.Concat(Enumerable.Repeat("1_", 24)));
        game.Judge(Outcome.Won);
        Assert.Equal(1, DrawerBox.RestNum);
        game.Tap("drawer.25");
        game.Wait(.1);
        // Drawer 25 gives the reward at place 0, so the number on a drawer is not its place in the
        // list.
        Assert.True(DrawerBox.PrizeOf(DrawerBox.NowUserEventRewardList[APart]).Part!.IsOwned);
        ExpectErrors("Mark 0");
    }

    [Fact]
    public void TheDrawersHaveTheirChestUntilTheirOwnPictureCanBeHad()
    {
        Server.EditContent("packs/Fair.sprites", static _ => "= fair\nfill 00FF00 box 0 0 900 700\n");
        Server.EditContent("events/drawers.json", static text => text.Replace("\"version\"", "\"picture\": \"fair\", \"version\"", StringComparison.Ordinal));
        var pack = Server.Running.Get<Packs>().Manifest.Single(static pack => pack.name == "Fair");
        // The real checksum is kept so that it can be put back. While the manifest holds another,
        // the pack can't be accepted and the usual chest must be drawn.
        string hash = pack.sha256;
        pack.sha256 = new string('0', 64);
        using var game = StartAt(Drawers);
        // Draws the current frame and compares one pixel with Lime, which is the 00FF00 that fills
        // the test picture.
        bool IsGreen(float x, float y)
        {
            using var picture = game.App.Capture();
            using var pixels = picture.PeekPixels();
            return pixels.GetPixelColor((int)x, (int)y) == SKColors.Lime;
        }
        (bool Banner, bool Reminder) HavePicture()
        {
            var box = game.Find<UiBanner>("banner.drawers").CanvasBox;
            bool banner = IsGreen(box.Right - 76, box.MidY);
            var sheet = new ReminderSheet(EventEndingSoonDialog.EventType.Box, DrawersEnd, "", static () => { });
            sheet.OpenOnce();
            game.Wait(.6);
            // The sheet's picture is recognised by its height of 300. Single throws if none or
            // several match, so a change of layout shows up here.
            box = sheet.Tree().OfType<Picture>().Single(static picture => picture.Height == 300).CanvasBox;
            return (banner, IsGreen(box.MidX, box.MidY));
        }
        Assert.Equal((false, false), HavePicture());
        pack.sha256 = hash;
        // The picture is tried again on a new visit, with no restart needed.
        game.Revisit();
        Assert.Equal((true, true), HavePicture());
    }
}

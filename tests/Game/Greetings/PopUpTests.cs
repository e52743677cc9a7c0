/*
 * Tests the queue of pop-ups on the title: their order, their conditions and what may hold them up
 * or end them. WaitActionManager takes a list of PopUp, each with a condition and an action that
 * gets a callback to call when it is done. Some tests let the title build the queue from the
 * server's settings, the news and the save; others hand it a list of their own. Begin sets the
 * server's date and starts a known player, and Greeted.CloseAll returns the names of the dialogs
 * in the order they came.
 */
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class PopUpTests() : GameTest(greets: true)
{
    private const string Page = "https://example.org/shogi";

    /// <summary>
    /// On the date set by Begin, 7 is due for a player's first day, and 8 because its season runs
    /// over the turn of the year, from December to June. 9 starts a day later and must stay away.
    /// The picture and one of the parts of 8 don't exist.
    /// </summary>
    private const string ThreeNews = """
        [{ "id": 7, "playerDays": [1, 1], "picture": "news_welcome", "parts": [43, 47], "text": { "ja": "七", "en": "7", "zh": "7" } },
         { "id": 8, "playerDays": [1, 9], "picture": "missing", "parts": [43, 99999], "from": "12-01", "until": "06-01", "text": { "ja": "八", "en": "8", "zh": "8" } },
         { "id": 9, "playerDays": [1, 9], "from": "05-11", "text": { "ja": "九", "en": "9", "zh": "9" } }]
        """;

    [Fact]
    public void ADialogThatNobodyCanSeeHoldsNoPopUpBack()
    {
        using var game = Begin();
        game.CloseAll();
        // One dialog sits below a node that is switched off, the other is destroyed before it is
        // opened. Counting either as open would stop the queue for good.
        var (hidden, gone) = (game.App.Persistent.Add(new Node { Active = false }).Add(new DialogOpenClose()), game.App.Persistent.Add(new DialogOpenClose()));
        gone.Destroy();
        hidden.Open();
        gone.Open();
        Assert.False(DialogOpenClose.IsAnyOpen || gone.IsOpen);
    }

    [Fact]
    public void EscapeBetweenTwoPopUpsDoesNotAskToQuit()
    {
        using var game = Begin();
        game.WaitFor(static () => DialogOpenClose.IsAnyOpen);
        // Escape is pressed at each check, so some presses fall into the gap between two pop-ups,
        // where the title would otherwise ask whether to quit.
        game.WaitFor(() =>
        {
            game.Press(Key.Escape);
            Assert.False(game.Shows("title.exit.yes"));
            return game.Shows("fortune.gift");
        }, 20);
    }

    [Fact]
    public void EverythingThatIsDueComesInItsOrderAndWhatHasNothingToShowHoldsNobodyUp()
    {
        // The broken card reward is due but can't be shown. It may leave an error, but the pop-ups
        // behind it must still come.
        ExpectErrors("対局カード報酬情報が不正");
        var game = Begin();
        game.CloseAll();
        Server.Now += TimeSpan.FromDays(1);
        // A fortune drawn just now keeps the fortune's own pop-ups out of the list.
        SaveData.DivineTime = Server.Now.ToPattern();
        BattleCardFrameGetDialog.BattleCardRewardID = "broken";
        foreach (var (row, column, value) in ((int, string, System.Text.Json.Nodes.JsonNode)[])
            [(1, "int1", 1), (1, "string1", "5.10.0"), (1, "string4", Page), (9, "int1", 1), (9, "int2", 1), (21, "int1", 1), (21, "string1", "5.9.00"), (21, "string2", "新機能")])
            Server.Setting(row, column, value);
        game.Dispose();
        Forget();
        TutorialInductionDialog.isShow = true;
        using var next = Start(game.App.Preferences);
        // The first six names are enough to fix the order. The second visit to the title then
        // opens nothing, so none of them is due twice in a run.
        Assert.Equal(["UpdateContentsDialog", "MarketInduction", "LoginBonusDialog", "RateDialogTitle", "TutorialInductionDialog", "NewsDialog"], next.CloseAll().Take(6));
        next.App.Scenes.Load(Scene.Title);
        Assert.Empty(next.CloseAll());
    }

    [Theory]
    [InlineData("5.10.0", 1, Page, "forced")]
    [InlineData("5.10.0", 1, "", "closable")]
    [InlineData("5.9.0.0", 0, Page, "closable")]
    [InlineData("5.9.0", 1, Page, "none")]
    [InlineData("5.8.12", 1, Page, "none")]
    [InlineData("5.x", 1, Page, "none")]
    public void ANewerVersionIsAnnouncedAndAForcedOneBlocksTheRest(string newest, int force, string page, string prompt)
    {
        Server.Setting(1, "int1", 1);
        Server.Setting(1, "int2", force);
        Server.Setting(1, "string1", newest);
        Server.Setting(1, "string4", page);
        using var game = Begin();
        game.Wait(.3);
        Assert.Equal(prompt != "none", game.Top() is MarketInduction);
        if (prompt == "none") return;
        if (page != "") game.Tap("maintenance.update");
        // With no page nothing was tapped, and the opened links join to an empty text as well.
        Assert.Equal(page, string.Concat(game.Opened));
        Assert.Equal(prompt == "closable", game.Shows("common.close"));
        game.Press(Key.Escape);
        game.Wait(1);
        // Escape closes the prompt where that is allowed, and the queue goes on to the bonus. A
        // forced prompt stays, and the bonus behind it doesn't open.
        Assert.Equal(prompt == "closable", LoginBonusManager.IsOpen);
    }

    [Fact]
    public void ANewPlayerIsNotToldWhatIsNew()
    {
        // The text is there before the player's first run. It must not appear then, nor after the
        // restart, since nothing has changed for this player.
        Server.Setting(21, "int1", 1);
        Server.Setting(21, "string2", "新機能");
        var game = Begin();
        Assert.DoesNotContain("UpdateContentsDialog", game.CloseAll());
        using var next = Restart(game);
        Assert.DoesNotContain("UpdateContentsDialog", next.CloseAll());
    }

    [Theory]
    [InlineData("screen")]
    [InlineData("cover")]
    public void WhatIsNewWaitsUntilItCanBeSeen(string over)
    {
        // The save has seen a run already and the text is set after it, so this time it does count
        // as new.
        using var game = Restart(Begin());
        game.CloseAll();
        Server.Setting(21, "int1", 1);
        Server.Setting(21, "string2", "新機能");
        game.App.Scenes.Load(Scene.Title);
        // The title is covered in the same moment it loads. The announcement must not be marked as
        // seen, so it still comes on the next visit.
        if (over == "screen") TitleManager.Setting();
        else LoadingOverlay.Instance.Active = true;
        game.Wait(1);
        game.App.Scenes.Load(Scene.Title);
        Assert.Contains("UpdateContentsDialog", game.CloseAll());
    }

    [Fact]
    public void ANewcomerGetsTheFirstStepsThenTheBonusAndNewsOnlyOnTheNextDay()
    {
        // There are news for everybody on New Year's Day.
        Server.Now = new DateTime(2030, 1, 1, 12, 0, 0);
        // The clock reads Server.Now at each call, so moving the server's date on by a day moves
        // the device along with it.
        DateTimeConverter.Machine = static () => Server.Now;
        // Started without a profile, so the first steps come before everything else.
        var game = Start();
        game.Wait(1);
        Assert.IsType<BasicSettingDialog>(game.Top());
        game.Tap("wizard.new");
        game.Tap("common.skip");
        // No news follow on the first day, although some are due; the next day brings two.
        Assert.Equal(["LoginBonusDialog", "DivineAnimation", "FortuneSlip", "DivineRewardDialog"], game.CloseAll());
        Server.Now += TimeSpan.FromDays(1);
        using var next = Restart(game);
        Assert.Equal(2, next.CloseAll().Count(static dialog => dialog == "NewsDialog"));
    }

    [Fact]
    public void NewsComeOnceARunUntilTheyAreTickedAway()
    {
        Server.EditContent("news.json", static _ => ThreeNews);
        var game = Begin();
        // Set while the bonus is still open, so that no fortune comes between it and the news.
        SaveData.DivineTime = Server.Now.ToPattern();
        game.Tap("common.close");
        game.Wait(1);
        Assert.Equal((true, true, 2), (game.Shows("七"), game.Shows("news.header"), Parts()));
        game.Tap("news.never");
        game.Tap("common.close");
        game.Wait(1);
        // With one part unknown none is shown, although 43 was fine in the first news, and without
        // its picture the header is left out. The text appears all the same.
        Assert.Equal((true, false, 0), (game.Shows("八"), game.Shows("news.header"), Parts()));
        Assert.Single(game.CloseAll(), "NewsDialog");
        game.App.Scenes.Load(Scene.Title);
        Assert.DoesNotContain("NewsDialog", game.CloseAll());

        using var next = Restart(game);
        next.Wait(.5);
        // The first news was ticked away and stays gone after the restart. The second was merely
        // closed, so it comes again.
        Assert.True(next.Shows("八"));

        int Parts() => game.Top()!.Tree().OfType<Game.Avatars.AvatarGachaItem>().Count();
    }

    [Fact]
    public void LeavingTheTitleOpensNothingMoreAndAFailureEndsTheQueue()
    {
        ExpectErrors("broken on purpose");
        Server.EditContent("news.json", static _ => ThreeNews);
        using var game = Begin();
        game.Wait(.3);
        Assert.True(LoginBonusManager.IsOpen);
        game.App.Scenes.Load(Scene.Setting);
        Assert.Empty(game.CloseAll());
        // The bonus was still open when the title was left, and the fortune behind it was not
        // drawn unseen.
        Assert.Equal("", SaveData.DivineTime);

        List<int> opened = [];
        // The third one throws before it is added, so the list ends at 2.
        PopUp Due(int number) => new(static () => true, next =>
        {
            opened.Add(number == 3 ? throw new InvalidOperationException("broken on purpose") : number);
            next();
        });
        // The entry whose condition is false is passed over without a 0 in the list, and the
        // failure of the third keeps the fourth from opening.
        game.App.Scenes.Root!.Attach<WaitActionManager>().Initialize([Due(1), new(static () => false, _ => opened.Add(0)), Due(2), Due(3), Due(4)]);
        game.Wait(.2);
        Assert.Equal([1, 2], opened);
    }

    [Fact]
    public void OnAMondayTheFortunesSuggestionDoesNotUseUpTheReportOfTheWeek()
    {
        var monday = new DateTime(2030, 5, 13, 12, 0, 0);
        (Server.Now, DateTimeConverter.Machine) = (monday, () => monday);
        // The save is opened by hand first, so that the last week's report can be written into the
        // store the game then starts on.
        SaveData.Open(KnownPlayer());
        SaveData.StageSelectTutorial = 1;
        SaveData.SetWeeklyReportData(1, "2030/05/06 0:00:00@@0,1,0_0,1,0_0,1,0_0,1,0_0,1,0");
        using var game = Start(SaveData.Store);
        // Roll 0 and index 1 give a fortune that suggests tsume, whose slip leads away from the
        // title before the queue has reached the report.
        game.Fortune().Dice = new Greeted.Dice(0, 0, 1);
        game.Tap("common.close");
        game.Tap("fortune.follow");
        game.WaitFor(() => game.App.Scenes.Active != Scene.Title, 3, "for the way to play");
        game.CloseAll();
        game.App.Scenes.Load(Scene.Title);
        // The report comes on the return to the title, and it is used up only by having been
        // shown.
        Assert.Contains("WeeklyReportDialog", game.CloseAll());
        game.App.Scenes.Load(Scene.Title);
        Assert.DoesNotContain("WeeklyReportDialog", game.CloseAll());
    }

    [Theory]
    [InlineData("dialog")]
    [InlineData("screen")]
    [InlineData("cover")]
    public void WhatThePlayerOpensBetweenTwoPopUpsIsNotCoveredAndNoneIsSpentUnseen(string what)
    {
        using var game = Begin();
        game.CloseAll();
        Action? next = null;
        int opened = 0;
        // The first pop-up shows nothing and just hands over its callback, which holds the queue
        // in the gap between the two until next is called.
        game.App.Scenes.Root!.Attach<WaitActionManager>().Initialize([new(static () => true, closed => next = closed), new(static () => true, _ => opened++)]);
        if (what == "dialog") game.Press(Key.Escape);
        else if (what == "screen") TitleManager.Setting();
        else LoadingOverlay.Instance.Active = true;
        next!();
        game.Wait(1);
        // The second must wait as long as a dialog, another screen or the cover is in the way.
        Assert.Equal(0, opened);
        LoadingOverlay.Instance.Active = false;
        Assert.Equal(what == "dialog" ? ["ExitDialog"] : [], game.CloseAll());
        // After the dialog is closed or the cover lifted, the second opens after all. Leaving for
        // another screen ends the queue, so there it never opens.
        Assert.Equal(what == "screen" ? 0 : 1, opened);
    }

    [Fact]
    public void ACandidateThatCannotAnswerKeepsNobodyFromTheOthers()
    {
        ExpectErrors("broken on purpose");
        using var game = Begin();
        game.CloseAll();
        bool opened = false;
        // The second condition throws. The first pop-up still opens, and does so within
        // Initialize, as no frame passes before the check.
        game.App.Scenes.Root!.Attach<WaitActionManager>().Initialize(
            [new(static () => true, _ => opened = true), new(static () => throw new InvalidOperationException("broken on purpose"), static _ => { })]);
        Assert.True(opened);
    }

    private static Headless Begin()
    {
        // The dates in ThreeNews are laid out around this day, so moving it changes which news are
        // due.
        Server.Now = new DateTime(2030, 5, 10, 12, 0, 0);
        return Start(KnownPlayer());
    }
}

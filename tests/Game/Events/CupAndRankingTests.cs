/*
 * Plays the monthly cup, the win ranking and the title's pop-ups against a test server whose clock
 * is moved with At. A test usually starts in the drawers' period, adds games through Win, Games or
 * Rival, and moves to May, where the April cup is over and its prize falls due on the next visit
 * to the title. Prizes are judged by the change in SaveData.Diamond, so the balance is noted
 * before the clock moves. Tests that provoke a logged error name it at the end with ExpectErrors.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Tests.OnlinePlay;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Tests.Events.Occasion;

namespace Shogi.Game.Tests.Events;

public sealed class CupAndRankingTests : GameTest
{
    /// <summary>A day of the next month on which the fountain has nothing to say.</summary>
    private static readonly DateTime May = new(2026, 5, 2, 9, 0, 0);

    /// <summary>
    /// Feeds the manager a reply made by hand, so rank, games played and bands can be combined
    /// without a server. Five games are needed, and the bands keep the order in which they are
    /// given.
    /// </summary>
    private static void Cup(int rank, int games, params int[] bands) => CupEventManager.Initialize(new CupEventJson
    {
        cupEventDto = new() { need_matches = 5 },
        cupEventRewardDtoList = [.. bands.Select(static band => new CupEventRewardDto { rank = band, item_volume = 1 })],
        userCupEventDto = new() { rank_number = rank, play_count = games },
    }, default);

    [Fact]
    public void ADrawerThatWasWonAndNotPulledWaitsOnTheTitleOnce()
    {
        At(Drawers);
        using var table = new Opposite(events: true).AsStrangers();
        table.PlayToMate(Outcome.Won);
        // The result is seen but no drawer is pulled, so the win is still owed when the game
        // restarts.
        table.SeeResult();
        using var game = table.App.RestartAt(Drawers);
        // The event introduces itself first.
        game.Press(Key.Escape);
        game.Tap("drawer.13");
        game.Dismiss("drawers.got");
        game.Revisit();
        // One of 25 drawers is gone, and the second visit offers no further choice because the win
        // has been used.
        Assert.Equal((24, false), (DrawerBox.RestNum, game.Shows("drawers.choose")));
    }

    [Fact]
    public void AgainstARealOpponentAWinOpensADrawerThenFillsTheFountainAndTheCupPaysOnce()
    {
        // Five moves and two matches are enough here, so two short games qualify for the cup. The
        // replacement works on exact text: if the spelling in the content changes, it silently
        // does nothing and the test fails much later.
        Server.EditContent("events/cup.json", static text => text.Replace("\"moves\": 20", "\"moves\": 5").Replace("\"matches\": 5", "\"matches\": 2"));
        Server.EditContent("events/fountain.json", static text => text.Replace("\"lap\": 120", "\"lap\": 4").Replace("\"leastShare\": 5", "\"leastShare\": 3"));
        At(Drawers);
        using var table = new Opposite(events: true).AsStrangers();
        var game = table.App;
        table.PlayToMate(Outcome.Won);
        table.SeeResult();
        game.Tap("drawer.13");
        game.Dismiss("drawers.got");
        game.Dismiss("+10pt");
        Assert.Equal(24, DrawerBox.RestNum);

        // The first opponent has to leave before strangers can be paired again for the second
        // game.
        table.Let(table.Enemy.Leave);
        At(Fountain);
        game.Tap("common.title");
        game.WaitForScene(Scene.Title);
        // Reaching the scene is not enough. The title shows its events after a reply, and the next
        // game should begin with the fountain known.
        game.WaitFor(static () => UserEventManager.UserEventShown);
        table.AsStrangers().PlayToMate(Outcome.Won);
        table.SeeResult();
        game.Dismiss("fountain.got");
        game.Wait(1);
        // One game brings 3 of the shortened lap of 4. The end of the lap is announced only back
        // on the title.
        game.Dismiss("3 / 4");
        game.Dismiss("cup.entered");
        game.Tap("common.title");
        game.Dismiss("fountain.lap.done");
        game.Dismiss("fountain.lap.prize");
        game.App.Scenes.Load(Scene.OnlineRanking);
        game.Tap("ranking.Month1");
        game.WaitFor(() => game.Shows(Localization.GetText("ranking.wins", 2)));

        int koban = SaveData.Diamond;
        At(May);
        game.Revisit();
        game.Dismiss("cup.over");
        game.Revisit();
        // First place pays 30, and the further visit adds nothing. The end in May shows that the
        // next cup has replaced the finished one.
        Assert.Equal((koban + 30, 5), (SaveData.Diamond, CupEventManager.cupEventDto!.end_datetime.Month));
    }

    [Fact]
    public void APrizeWhoseReplyIsLostIsPaidOnceAtTheNextStart()
    {
        using var first = StartAt(Drawers);
        // Six wins against the player's five put the player second, which is worth 20 instead of
        // 30.
        Rival("Haru", 6);
        first.Win(5);
        int koban = SaveData.Diamond;
        At(May);
        first.App.Scenes.Load(Scene.Title);
        // The open call is saved before its reply is handled. Stopping at this moment leaves a
        // request on record whose prize has not been credited, as the next line confirms.
        first.WaitFor(static () => SaveData.OpenCallLoad("cup") != "");
        Assert.Equal(koban, SaveData.Diamond);
        using var second = first.RestartAt(May);
        second.Dismiss("cup.over");
        // A third start shows that the repeated call was closed: no dialog comes back and the 20
        // koban are not paid again.
        using var third = second.RestartAt(May);
        third.Settle();
        Assert.False(third.Shows("cup.over"));
        Assert.Equal(koban + 20, SaveData.Diamond);
    }

    [Fact]
    public void APrizeThatAnOlderGameAskedForInVainIsAskedForAnew()
    {
        using var game = StartAt(Drawers);
        game.Win(5);
        int koban = SaveData.Diamond;
        string field(string name, object value) => $$"""{"Name":"{{name}}","Value":"{{value}}"}""";
        // Writes an unanswered claim straight into the save, with the running cup's id, so that
        // the game finds it after the end as if an earlier run had left it.
        SaveData.OpenCallRecord("cup", $$"""
            {"Key":"0123456789ABCDEF0123456789ABCDEF","Url":"/Shogi/CupEvent/ReceivedReward",
            "Form":[{{field("generate_id", SaveData.GenerateId)}},{{field("event_id", CupEventManager.cupEventDto!.event_id)}},{{field("need_matches", 5)}}],
            "Notes":[{{field("koban", 30)}},{{field("prize", "1_50_1_30")}}]}
            """);
        // The title's own call and the dialog's leave in one frame. Should the second overtake the first, the dialog comes on the next visit only.
        game.App.Background.TakesTurns = true;
        At(May);
        game.Revisit();
        game.Dismiss("cup.over");
        game.Revisit();
        // The prize is paid once although a claim was already on record, and the record is empty
        // afterwards, so nothing is left to repeat.
        Assert.Equal((koban + 30, "", false), (SaveData.Diamond, SaveData.OpenCallLoad("cup"), game.Shows("cup.over")));
    }

    [Fact]
    public void OnlyTheFinalStandingIsPaidThoughAFetchFailsAfterTheEnd()
    {
        using var game = StartAt(Drawers);
        game.Win(5);
        // The rival comes after the player's wins. A standing remembered from before could still
        // name the player first and pay 30, while the final one pays 20.
        Rival("Haru", 6);
        int koban = SaveData.Diamond;
        At(May);
        // Without this table the server cannot answer the title's fetch, although the cup has
        // already ended. The name is put back before the second visit, which then has a complete
        // reply to pay from.
        Server.Execute("alter table daily_missions rename to out_of_order");
        game.Revisit();
        game.Settle();
        Server.Execute("alter table out_of_order rename to daily_missions");
        game.Revisit();
        game.Settle();
        Assert.Equal(koban + 20, SaveData.Diamond);
        ExpectErrors("GetUserEventMaster");
    }

    [Fact]
    public void TheClosestBandIsGivenAndWithoutOneTheQueueGoesOn()
    {
        using var game = StartAt(Drawers);
        // The band chosen is the smallest one not below the rank: rank 5 skips 1 and 3 and gets
        // 10. Rank 11 is beyond them all and falls to band 0, as does rank 0, which means no
        // place. The bands are given unsorted, so their order must not matter.
        foreach (var (rank, band) in ((int, int)[])[(1, 1), (5, 10), (10, 10), (11, 0), (0, 0)])
        {
            Cup(rank, 5, 0, 10, 1, 3);
            Assert.Equal(band, CupEventManager.Band!.rank);
        }
        int closed = 0, koban = SaveData.Diamond;
        // No band reaches rank 11 and there is no band 0, so there is nothing to give. The dialog
        // must still call its continuation, or the pop-ups queued behind it would never open.
        Cup(11, 5, 1, 3);
        CupEventManager.OpenRewardDialog(false, () => closed++);
        Cup(1, 5, 1);
        CupEventManager.OpenRewardDialog(false, () => closed++);
        game.Settle();
        // Both continuations ran and no koban were paid, even though band 1 fits rank 1 in the
        // second call.
        Assert.Equal((2, koban), (closed, SaveData.Diamond));
    }

    [Fact]
    public void OnlyAGainIsCelebratedAShortGameIsExplainedAndAFailedReportShowsNothing()
    {
        using var game = StartAt(Drawers);
        int ended = 0;
        // A win gives 10 points and the loss after it takes 3, hence 7. The leaf appears for the
        // win only.
        foreach (var (outcome, total) in ((Outcome, int)[])[(Outcome.Won, 10), (Outcome.Lost, 7)])
        {
            Games(Me, outcome);
            CupEventManager.ReportGame(outcome, 20);
            CupEventManager.OpenPointChangeDialog(20, static () => { });
            game.WaitFor(() => game.Shows(Localization.GetText("cup.total", total)));
            Assert.Equal(outcome == Outcome.Won, game.Shows("leaf"));
            game.Dismiss("common.close");
        }
        // One move short of the required 20, so a text naming the limit appears in place of
        // points.
        CupEventManager.ReportGame(Outcome.Won, 19);
        CupEventManager.OpenPointChangeDialog(19, () => ended++);
        game.Dismiss(Localization.GetText("1450", 20));
        Server.Away = true;
        CupEventManager.ReportGame(Outcome.Won, 20);
        CupEventManager.OpenPointChangeDialog(20, () => ended++);
        game.Wait(.5);
        // With the server away no dialog opens, yet the continuation still runs, which makes the
        // second of the two.
        Assert.Equal((2, false), (ended, game.Shows("common.close")));
    }

    [Fact]
    public void WhoWasAwayAtTheEndOfAGameIsShownItsPointsThoughTheTitleKnewThem()
    {
        using var game = StartAt(Drawers);
        Games(Me, Outcome.Won, 2);
        // This visit already fetches the total of 20. A gain computed as the new total minus the
        // known one would be 0, so the +10pt expected below has to come from the report itself.
        game.Revisit();
        CupEventManager.ReportGame(Outcome.Won, 20);
        CupEventManager.OpenPointChangeDialog(20, static () => { });
        game.WaitFor(() => game.Shows(Localization.GetText("cup.total", 20)));
        Assert.True(game.Shows("+10pt"));
    }

    [Theory]
    [InlineData(true, 10, 9)]
    [InlineData(false, 0, 0)]
    public void TotalsWithoutAGameAreBelievedOnlyOfOneWhomTheServerKnowsAsADeveloper(bool known, int points, int games)
    {
        using var game = StartAt(Drawers);
        Server.Execute("update accounts set debug = @known", new { known });
        foreach (string tool in (string[])["+10pt", "+9 games"])
        {
            // The client's developer mode is on in both cases. Only the flag in the accounts table
            // differs, so it is the server that accepts or ignores the totals.
            Developer.DebugMode = true;
            game.OpenBanner("cup");
            game.Tap(game.Find<CupDialog>().Tree().OfType<UiButton>().First(static button => button.Icon == Icon.List));
            game.Tap(tool);
            game.Wait(1);
            game.Settle();
        }
        Assert.Equal((points, games), (CupEventManager.userCupEventDto.get_point, CupEventManager.userCupEventDto.play_count));
    }

    [Fact]
    public void TheCupShowsItsPeriodItsPlayersAndTheirCards()
    {
        using var game = StartAt(Drawers);
        // Seven wins make the 70pt row tapped below. The empty name and the unreadable look must
        // not keep the player's card from opening; the look only leaves a logged error.
        Rival("", 7, look: "no figure");
        game.OpenBanner("cup");
        Assert.True(game.Shows("2026/04/01 00:00 ~ 2026/04/30 23:59") && game.Shows(Localization.GetText("cup.missing", 5)));
        game.Tap("70pt");
        game.Settle();
        game.Wait(.3);
        Assert.NotNull(game.Find<OnlineVsProfile>());
        ExpectErrors("An avatar can't be read");
    }

    [Fact]
    public void TheRankingSharesPlacesFollowsItsTabsAndTakesAName()
    {
        // Starting a month early places the rival's nine wins in March, so they belong to the
        // previous month once the clock reaches April.
        using var game = StartAt(Drawers.AddMonths(-1));
        Rival("March", 9);
        At(Drawers);
        game.Revisit();
        foreach (var (name, wins) in ((string, int)[])[("Ten", 10), ("Eight", 8), ("Also", 8)]) Rival(name, wins);
        game.Win(5);
        game.App.Scenes.Load(Scene.OnlineRanking);
        game.WaitFor(() => game.Shows("Also"));
        // Two players with 8 wins share second place, so the player with 5 is fourth and no third
        // place is shown.
        Assert.True(game.Shows(Places.Of(4)) && !game.Shows("3"));
        game.Tap("ranking.name");
        game.Wait(.3);
        game.Type("Aoi");
        game.Tap("name.ok");
        Assert.Contains("Aoi", Server.Query<string>("select name from ranking_names"));

        game.Tap("ranking.Month2");
        game.WaitFor(() => game.Shows("March"));
        Assert.False(game.Shows("Ten") || game.Shows("Also"));
        // Nothing can be fetched from here on. The March list can still be opened by its
        // generation, while the current month ends in text 527.
        Server.Away = true;
        game.Tap("ranking.Generation");
        game.Tap(Localization.GetText("ranking.number", Ordinals.InWords(97)));
        game.WaitFor(() => game.Shows("March"));
        game.Tap("ranking.Month1");
        game.WaitFor(() => game.Shows("527"));
    }
}

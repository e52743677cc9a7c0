/*
 * Checks that a draw is paid and booked once, whatever happens to the server, the clip, the clock
 * or the game on the way. Many tests start with AtGacha, tap through a draw and compare purse,
 * parts, points and history with the server's tables. A draw that was asked for but not booked
 * stays an open call of GachaController; a later start, title or tap settles it, by booking or
 * dropping it. KeptResult holds what was drawn until it has been shown. Server.Away and OnDay act
 * on what follows them, so their place among the taps matters.
 */
using MessagePack;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Tests.Missions;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Tests.Shop.Drawing;
using static Shogi.Game.Tests.Shop.Shopping;

namespace Shogi.Game.Tests.Shop;

public class GachaTests : GameTest
{
    /// <summary>
    /// The price is 50 koban and the rate is the number of tickets to a koban. Of 123 tickets 120
    /// pay 12 koban and leave 38 to pay; of 1000 no more than 500 are taken; 9 are too few for one
    /// koban. Rate 0 takes no tickets, and type 1 takes 50 gacha tickets and nothing else.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 123, 38, 120, 0)]
    [InlineData(0, 10, 1000, 0, 500, 0)]
    [InlineData(0, 10, 9, 50, 0, 0)]
    [InlineData(0, 0, 1000, 50, 0, 0)]
    [InlineData(1, 10, 1000, 0, 0, 50)]
    public void TicketsPayFirst(int type, int rate, int held, int koban, int tickets, int gachaTickets) =>
        Assert.Equal(new(koban, tickets, gachaTickets), GachaCost.Of(new() { draw_type = type, avatar_ticket_rate = rate, ten_draw_price = 50 }, held, 10));

    [Fact]
    public void TheFreeDrawOpensTheOthersAndTenArePaidOnce()
    {
        // The rainbow list is short, so duplicates turn up among eleven draws.
        Lucky(0);
        using var game = AtGacha(100, 123, freeDrawUsed: false);
        Assert.False(game.Shows("gacha.ten") || game.Shows("gacha.rates"));
        game.Taps("gacha.free");
        game.SeeDraw();
        // The free draw costs nothing and earns a point, but is not entered in the player's own
        // history.
        Assert.Equal(((100, 123), 1, 1, ""), (Purse, Owned(), SaveData.RevolutionBonus, SaveData.GachaHistory));

        game.Taps("gacha.ten", "gacha.draw");
        var drawn = GachaController.KeptResult;
        var duplicates = drawn.Where(static result => !result.IsNew).ToList();
        // Ten draws cost 90 koban: 120 tickets pay 12 of them and koban the other 78, which leaves
        // 22 koban and 3 tickets.
        Assert.Equal(((22, 3), 10, 11), (Purse, drawn.Count, SaveData.RevolutionBonus));
        // A draw is either a new part or a duplicate, so eleven less the owned parts are
        // duplicates. The player starts with 1 zevovu and gets 5 for a rainbow duplicate.
        Assert.Equal((11 - Owned(), 1 + 5 * duplicates.Count), (duplicates.Count, SaveData.Zevovu));
        Assert.Equal(drawn.Select(static result => (result.Part.id, result.Zevovu)), GachaHistory.Load().Select(static entry => (entry.getItemID, entry.getZevovuCount)));
        Assert.Equal(["0 100 0 123", "78 22 120 3"], Server.History("InsertGachaHistories", "gold_use_num", "gold_rest_num", "ticket_use", "ticket_have"));
        game.SeeDraw();
        Assert.Empty(GachaController.KeptResult);

        game.Taps("gacha.ten");
        Assert.False(game.Find<UiButton>("refused.short").Enabled);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(.2)]
    [InlineData(.9)]
    [InlineData(2)]
    [InlineData(2.4)]
    [InlineData(2.75)]
    [InlineData(99)]
    public void ASkipAtAnyMomentShowsAllCardsInSilence(double afterTap)
    {
        // A time of -1 skips before the first tap, 99 lets the show run to its end, and the others
        // cut into its course.
        Lucky(100);
        using var game = AtGacha(90);
        game.Taps("gacha.ten", "gacha.draw");
        var show = game.Find<GachaPerformance>();
        if (afterTap >= 0) game.Press(Key.Enter);
        if (afterTap < 99)
        {
            game.Wait(Math.Max(0, afterTap));
            game.Press(Key.Escape);
            // Cleared after the key but before the next frame, so that a sound made by the skip
            // itself is caught.
            game.Sound.Played.Clear();
            game.Step();
            game.Step();
            Assert.Empty(game.Sound.Played);
        }
        else
        {
            game.WaitFor(() => show.Now == GachaPerformance.Phase.Finished, 20);
            Assert.Equal(10, game.Sound.Played.Count(static sound => sound == "sounds/SE_Gacha_Open_Item"));
            Assert.Contains("sounds/SE_Gacha_Open_Box", game.Sound.Played);
            Assert.Contains("sounds/SE_Gacha_Promote", game.Sound.Played);
        }
        Assert.Equal(GachaPerformance.Phase.Finished, show.Now);
        game.Wait(1);
        // After another second, an animation that the skip had left running would show as a card
        // of the wrong breadth or opacity.
        var visible = show.Tree().OfType<Cutout>().Where(static cutout => cutout is { ActiveInTree: true, Opacity: > 0, Breadth: > 0, Parent: not GachaStage }).ToList();
        Assert.All(visible, static cutout => Assert.True(cutout is { Parent: GachaItemIcon, Breadth: 1, Opacity: 1 }));
        // A duplicate has a second picture on its card, so three duplicates would make 13.
        Assert.Equal(10 + GachaController.KeptResult.Count(static result => !result.IsNew), visible.Count);
        game.Press(Key.Enter);
        game.Wait(.3);
        Assert.True(game.Shows("gacha.ten") && GachaController.KeptResult.Count == 0);
    }

    [Theory]
    [InlineData(90, 10)]
    [InlineData(89, 0)]
    public void ALostReplyIsBookedAtTheNextStartIfItCanStillBePaid(int kobanThen, int parts)
    {
        using var first = AtGacha(90);
        first.Taps("gacha.ten");
        // The click is not followed by a frame, so the server has drawn while the game ends with
        // the call still open.
        first.Find<UiButton>("gacha.draw").Click();
        SaveData.Diamond = kobanThen;
        using var game = Restart(first);
        game.Wait(.5);
        Assert.Equal((parts == 0 ? 89 : 0, parts, parts > 0), (SaveData.Diamond, GachaHistory.Load().Count, game.Shows("gacha.result.kept")));
        Assert.False(GachaController.HasOpenCall || GachaController.KeptResult.Count > 0);
        // With 89 koban the price of 90 can't be paid, and the points on the server are taken back
        // along with the draw.
        Assert.Equal((parts, parts), (SaveData.RevolutionBonus, Server.Query<int>("select points from gacha_players").Single()));
    }

    [Fact]
    public void OfADrawWithTooManyPartsTenAreBooked()
    {
        using var first = AtGacha(90);
        first.Taps("gacha.ten");
        first.Find<UiButton>("gacha.draw").Click();
        var reply = new GachaResultJson { gachaResults = [.. Enumerable.Repeat(new GachaResultDto { item_id = 658 }, 5000)], revolutionBonus = 10 };
        // A repeated call is answered with the stored reply, so this changes what the restarted
        // game hears.
        Server.Execute("update replies set reply = @reply", new { reply = MessagePackSerializer.Serialize(reply, cancellationToken: TestContext.Current.CancellationToken) });
        using var game = Restart(first);
        game.Wait(.5);
        // Ten were asked for and 90 koban are paid, so ten of the 5000 are booked.
        Assert.Equal((0, 10, 10), (SaveData.Diamond, GachaHistory.Load().Count, SaveData.RevolutionBonus));
        Assert.Equal((true, 10), (game.Shows("gacha.result.kept"), game.All<GachaItemIcon>().Count()));
    }

    [Fact]
    public void ADrawThatNeverArrivedIsNotMadeFromTheNextGacha()
    {
        using var game = AtGacha(90);
        Server.Away = true;
        game.Taps("gacha.ten", "gacha.draw", "common.close");
        Server.Away = false;
        // Gachas follow each other every 28 days, so the open call now belongs to the one before.
        OnDay(28);
        // The title's own fetch has come first.
        Server.Execute("update gacha_players set event_id = event_id + 1");
        game.Enter(Scene.Title);
        game.Enter(Scene.AvatarShop);
        Assert.Equal((90, 0, false), (SaveData.Diamond, Owned() + GachaHistory.Load().Count, GachaController.HasOpenCall));
    }

    [Fact]
    public void ADrawThatNeverArrivedEarnsNoPointsOnceItsPriceIsSpent()
    {
        using var game = AtGacha(90);
        Server.Away = true;
        // The purchase works without the server and takes 40 koban. The 50 left can't pay the open
        // draw of 90, so the title drops it.
        game.Taps("gacha.ten", "gacha.draw", "common.close", "to.zevovu", "x9", "zevovu.buy.yes");
        Server.Away = false;
        game.Enter(Scene.Title);
        Assert.Equal((50, 0, false), (SaveData.Diamond, Server.Query<int>("select points from gacha_players").Single(), GachaController.HasOpenCall));
    }

    [Theory]
    [InlineData("gacha.one", "gacha.draw")]
    [InlineData("gacha.video", "gacha.video.yes")]
    public void AfterADrawThatNeverArrivedEveryButtonAsksItsOwnQuestion(string button, string question)
    {
        using var game = AtGacha(100);
        Server.Away = true;
        game.Taps("gacha.ten", "gacha.draw");
        Assert.True(game.Shows("gacha.waiting") && game.Shows("gacha.waiting.text"));
        Server.Away = false;
        // The open draw was for ten and this button asks for something else, so the open one is
        // dropped and nothing is drawn until the new question is answered.
        game.Taps("common.close", button);
        Assert.True(game.Shows(question));
        game.Wait(1);
        Assert.Equal((100, 0, 0, false), (SaveData.Diamond, Owned(), Server.Query<int>("select points from gacha_players").Single(), GachaController.HasOpenCall));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TicketsThatWereToPayADrawDontTurnIntoKoban(bool arrived)
    {
        using var first = AtGacha(100, 1000);
        Server.Away = !arrived;
        first.Taps("gacha.ten");
        first.Find<UiButton>("gacha.draw").Click();
        // 900 tickets were to pay the 90 koban. With 3 left the 100 koban would be enough, but a
        // draw must not take koban where tickets were agreed on.
        SaveData.AvatarTicket = 3;
        Server.Away = false;
        using var game = Restart(first);
        Assert.Equal(((100, 3), 0, 0, false), (Purse, Owned(), SaveData.RevolutionBonus, GachaController.HasOpenCall));
        Assert.Equal(0, Server.Query<int>("select points from gacha_players").Single());
    }

    [Fact]
    public void ADrawWhoseClipWasWatchedIsMadeWithoutAnother()
    {
        using var game = AtGacha(10);
        game.Taps("gacha.video", "gacha.video.yes");
        // The draw is asked for when the clip ends, so going away now strikes the draw and not the
        // clip.
        Server.Away = true;
        game.Wait(RewardClip.Length + 1);
        Assert.True(game.Shows("gacha.waiting.free"));
        Server.Away = false;
        // The clip watched before still counts: this tap draws at once, and the next one asks for
        // a clip again.
        game.Taps("common.close", "gacha.video");
        game.SeeDraw();
        Assert.Equal((10, 1, 1), (SaveData.Diamond, SaveData.DrawFreeGachaCount, GachaHistory.Load().Count));
        game.Taps("gacha.video");
        Assert.True(game.Shows("gacha.video.yes"));
    }

    [Fact]
    public void AClipMayEarnAPartThatWasAddedSinceTheStart()
    {
        using var game = AtGacha();
        // The part and the lists change after the start, so the game does not know 900 when it is
        // drawn. It has to get the new row instead of failing the draw.
        Serve(Row(900, AvatarCategory.Food, -1));
        Lucky(0);
        Content("[712, 405, 512, 513, 659, 456, 409, 514, 658, 406, 545, 517]", "[405, 406, 456, 457]");
        Content("[658, 659, 712, 720]", "[900]");
        game.Taps("gacha.video", "gacha.video.yes");
        game.Wait(RewardClip.Length + 1);
        Assert.Equal((1, 1), (SaveData.DrawFreeGachaCount, GachaController.KeptResult.Count));
    }

    [Fact]
    public void ADrawThatTwoScreensWaitForIsPaidOnceAndNeitherHearsOfAFailure()
    {
        using var line = new BadLine();
        using var game = AtGacha(100);
        game.Taps("gacha.one");
        // The request arrives and its reply is lost, so the server holds one draw that both
        // controllers then wait for.
        line.BreakAt(1, arrives: true);
        game.Taps("gacha.draw");
        line.Mend();
        List<GachaController.Outcome> heard = [];
        new GachaController((outcome, _) => heard.Add(outcome)).Resume();
        new GachaController((outcome, _) => heard.Add(outcome)).Resume();
        game.Settle();
        Assert.Equal([GachaController.Outcome.Drawn, GachaController.Outcome.Drawn], heard);
        Assert.Equal((90, 1), (SaveData.Diamond, Owned()));
    }

    [Fact]
    public void NothingIsPaidForAFailureAnEndOrPartsThatAreUnknown()
    {
        using var game = AtGacha(90);
        Server.Away = true;
        game.Taps("gacha.one", "gacha.draw");
        Assert.True(game.Shows("gacha.waiting"));
        Server.Away = false;
        var known = AvatarManager.AvatarMasterList;
        // Without the parts of rarity 1 some of the ten drawn are unknown, and the draw fails as a
        // whole instead of booking the others.
        var silver = GachaEventManager.Held!.Provisions.Where(static prize => prize.rarity == 1).Select(static prize => prize.item_id).ToHashSet();
        AvatarManager.Replace(known.Where(part => !silver.Contains(part.id)), []);
        game.Taps("common.close", "gacha.ten", "gacha.draw");
        Assert.True(game.Shows("gacha.failed"));
        // The full list is back before the last try, so that failure comes from the date alone:
        // day 25 is the first exchange day.
        AvatarManager.Replace(known, []);
        OnDay(25);
        game.Taps("common.close", "gacha.one", "gacha.draw");
        Assert.True(game.Shows("gacha.ended"));
        Assert.Equal((90, 1, 0), (SaveData.Diamond, SaveData.Zevovu, Owned()));
    }

    [Fact]
    public void VideoDrawsAreCountedByTheServersDayAndTheServerHasTheLastWord()
    {
        using var game = AtGacha();
        void Watch()
        {
            game.Taps("gacha.video", "gacha.video.yes");
            game.Wait(RewardClip.Length + 1);
        }
        Watch();
        game.SeeDraw();
        OnDay(1);
        Watch();
        game.SeeDraw();
        // Two clips on two days: the daily count has begun again and is 1, while points and the
        // server's rows add up to 2.
        Assert.Equal((1, 2, 2), (SaveData.DrawFreeGachaCount, SaveData.RevolutionBonus, Server.History("InsertVideo", "type_id").Count));

        // The server's row now disagrees with the game. Its 3 draws use up the day and disable the
        // button, and its used free draw opens the paid ones although the game has its own mark at
        // 0.
        Server.Execute("update gacha_players set video_draws = 3, free_used = 1");
        Watch();
        Assert.False(game.Find<UiButton>("gacha.video").Enabled);
        SaveData.HasPlayedFreeGacha = 0;
        game.Enter(Scene.AvatarShop);
        game.Taps("gacha.free");
        Assert.True(game.Shows("gacha.ten"));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(26, false)]
    public void BonusPointsBuyAPartOrItsZevovu(int day, bool owned)
    {
        using var game = AtGacha();
        // An exchange takes 40 of these 43 points. The game learns of them when it enters the
        // title.
        GivePoints(43);
        if (owned) Part(658).Own();
        OnDay(day);
        game.Enter(Scene.Title);
        // During the gacha the shop offers the exchange in place of the draws; on day 26, an
        // exchange day, the title does.
        if (day == 0)
        {
            game.Enter(Scene.AvatarShop);
            Assert.False(game.Shows("gacha.ten"));
            game.Taps("gacha.bonus");
        }
        game.Taps("choose658", "gacha.bonus.yes");
        // A part that is already owned becomes 5 zevovu on top of the first 1, and the player is
        // not asked to wear it.
        Assert.Equal((true, owned ? 6 : 1, 3, !owned), (Part(658).IsOwned, SaveData.Zevovu, SaveData.RevolutionBonus, game.Shows("shop.wear")));
        Assert.Equal([owned ? "7" : "5"], owned ? Server.History("InsertZevovuGet", "type_id") : Server.History("InsertAvatarBuy", "type"));
        game.Taps(owned ? "common.close" : "shop.wear.no");
        Assert.True(game.Shows(day == 0 ? "gacha.ten" : "title.shop"));
    }

    [Fact]
    public void APrizeThatWasGivenUpAfterAFailureIsNotBoughtInPlaceOfTheNext()
    {
        using var game = AtGacha();
        GivePoints(43);
        game.Enter(Scene.Title);
        game.Enter(Scene.AvatarShop);
        game.Taps("gacha.bonus");
        Server.Away = true;
        // The failed exchange is closed and then cancelled. Were its call kept open, the next
        // choice could be answered with 658.
        game.Taps("choose658", "gacha.bonus.yes", "common.close", "common.cancel");
        Server.Away = false;
        var other = GachaEventManager.Held!.Prizes.First(static prize => prize.Part.id != 658).Part;
        game.Taps($"choose{other.id}", "gacha.bonus.yes");
        Assert.Equal((false, true, 3), (Part(658).IsOwned, other.IsOwned, SaveData.RevolutionBonus));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEffectIsPutOnOnlyOverAWholeBodyThatIsOwned(bool hasOne)
    {
        using var game = AtGacha(day: 4 * 28);
        GivePoints(43);
        if (hasOne) Part(705).Own();
        game.Enter(Scene.Title);
        game.Enter(Scene.AvatarShop);
        game.Taps("gacha.bonus", "choose748", "gacha.bonus.yes");
        Assert.Equal(!hasOne, game.Shows("gacha.bonus.effect"));
        game.Taps(hasOne ? "shop.wear.yes" : "common.close");
        var worn = Game.Avatars.AvatarManager.AvatarLoad();
        // Part 705 is whole body 13. Without a body the effect is bought but not worn, and a note
        // replaces the question.
        Assert.Equal(hasOne ? (13, 1) : (-1, 0), (worn.wholeBody, worn.effect));
    }

    [Fact]
    public void OnlyOfAnEffectItIsSaidThatItNeedsAWholeBody()
    {
        // The two edits belong together: they move 511 from the silver list to the gold one, so
        // that it stands in one of them.
        Content("\"gold\": [405,", "\"gold\": [405, 511,");
        Content("\"silver\": [409, 511,", "\"silver\": [409,");
        using var game = AtGacha();
        GivePoints(43);
        SaveData.OnlineIconSexType = AvatarSex.WholeBody;
        game.Enter(Scene.Title);
        game.Enter(Scene.AvatarShop);
        // Paint on a face that the whole body hides.
        game.Taps("gacha.bonus", "choose511", "gacha.bonus.yes");
        Assert.Equal((true, false, false), (game.Shows(Part(511).name), game.Shows("shop.wear"), game.Shows("gacha.bonus.effect")));
    }

    [Theory]
    [InlineData(25)]
    [InlineData(28)]
    public void TicketsThatAreLeftBecomeZevovuEvenAfterTheExchangeDays(int day)
    {
        Content("\"picture\": \"gacha_finery\",", "\"picture\": \"gacha_finery\", \"byTickets\": true,");
        using var game = AtGacha(500, 500);
        SaveData.GachaTicket = 14;
        Assert.False(game.Shows("toss.title"));
        // With byTickets ten draws take 10 of the 14 gacha tickets and leave the purse alone.
        game.Taps("gacha.ten", "gacha.draw");
        game.SeeDraw();
        // Read after the draw, as duplicates may have added to it. The 4 tickets left then become
        // one zevovu each.
        int zevovu = SaveData.Zevovu;
        OnDay(day);
        game.Enter(Scene.Title);
        // That day 25 is the last of a month, and the reminder of its towers comes first.
        game.ClosePopUps(until: "gacha.tickets");
        Assert.Equal(((500, 500), 0, zevovu + 4, true), (Purse, SaveData.GachaTicket, SaveData.Zevovu, game.Shows("gacha.tickets")));
        // Day 28 belongs to the next gacha, which empties the history; on day 25 the old one still
        // stands.
        Assert.Equal((day == 28, day == 28), (GachaEventManager.IsNew, SaveData.GachaHistory == ""));
    }

    [Fact]
    public void TheHistoryKeepsThirtyAndSurvivesDamage()
    {
        using var game = AtGacha();
        // The 28 good entries are followed by an unreadable one and one that is cut short.
        SaveData.GachaHistory = string.Join('_', Enumerable.Range(1, 28).Select(static id => $"{id}_0_2026/01/02 3:04:05")) + "_x_y_z_7";
        GachaHistory.Add(Enumerable.Repeat(new GachaResult(Part(658), null, false, 5), 10), new DateTime(2026, 2, 3, 4, 5, 6));
        Assert.StartsWith("658_5_2026/02/03 4:05:06_658", SaveData.GachaHistory, StringComparison.Ordinal);
        // Ten new entries go in front and the list stops at 30, so ids 1 to 20 stay and the
        // damaged end is gone.
        Assert.Equal((30, 20), (GachaHistory.Load().Count, GachaHistory.Load()[^1].getItemID));
    }

    [Fact]
    public void APlayerOfSomeDaysIsInvitedOnce()
    {
        using var game = AtGacha(freeDrawUsed: false);
        // The invitation comes at the third login and not again at the fourth. The rows share one
        // game, so their order matters.
        foreach (var (logins, invited) in ((int, bool)[])[(2, false), (3, true), (4, false)])
        {
            SaveData.TotalLogin = logins;
            game.Enter(Scene.Title);
            game.Wait(.5);
            Assert.Equal(invited, game.Shows("gacha.tutorial"));
        }
    }
}

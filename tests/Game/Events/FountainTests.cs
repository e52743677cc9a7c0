/*
 * Checks the fountain from the reckoning of its laps to the payment of its prizes. Apart from the
 * reckoning, which needs no game, a check starts the whole game on a fixed day, notes wins
 * straight on the server, and lets the client fetch what they gave through a judged game, a visit
 * to the title or a restart. The player's purse before and after tells whether a prize came once,
 * twice or not at all. A win pours 3 points and a lap takes 120, counted over all players, so a
 * rival fills what the player's own wins leave open.
 */
using MessagePack;
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Wire;
using static Shogi.Game.Tests.Events.Occasion;

namespace Shogi.Game.Tests.Events;

public sealed class FountainTests : GameTest
{
    /// <summary>In this fortnight a lap gives gold dust.</summary>
    private static readonly DateTime Day = Fountain.AddDays(28 * ((4 - Shogi.Server.Events.Fortnight.Of(Fountain).Id / 2 % 3) % 3));

    /// <summary>
    /// Read anew at each use, because a restart or a finished lap changes it. It is null outside a
    /// fountain's fortnight, so only ask while one runs.
    /// </summary>
    private static FountainState State => ShishiodoshiEventManager.State!;

    /// <summary>
    /// The total at the game's start picks the lap: 240 of 120 each is lap 3 with nothing in it, so
    /// 3 points make 3. From 119 the game stays in lap 1 and shows 122, past the brim. From 130 it
    /// is lap 2, where the 9 own points of lap 1 no longer count, so own is 1.
    /// </summary>
    [Theory]
    [InlineData(240, 0, 240, 3, 3, 3, 3)]
    [InlineData(100, 9, 119, 3, 1, 122, 12)]
    [InlineData(100, 9, 130, 1, 2, 11, 1)]
    public void AGameIsShownInTheLapInWhichItBegan(int total, int own, int atStart, int points, int lap, int progress, int ownAfter)
    {
        var state = FountainState.Of(new() { max_point = 120 }, new() { now_point = total, user_get_point = own }).AfterGame(atStart, points);
        Assert.Equal((lap, progress, ownAfter), (state.Lap, state.Progress, state.Own));
    }

    [Fact]
    public void AWinIsPaidDoubledAndAFailedBoostNeedsNoSecondClip()
    {
        using var game = StartAt(Day);
        var before = Purse;
        var over = game.Judge(Outcome.Won);
        game.Dismiss("fountain.got");
        game.Wait(1);
        Assert.True(game.Shows("3 / 120"));
        // The clip plays to its end, but the request that follows it fails. The later tap on the
        // same button must then double without another clip.
        Server.Away = true;
        game.WatchClip();
        game.Dismiss("event.failed");
        Server.Away = false;
        game.Tap("event.double");
        game.Settle();
        game.Dismiss("fountain.doubled");
        game.Dismiss("fountain.got");
        game.Wait(1);
        // The 3 points of the win have become 6, and the button is gone, so one win can't be
        // doubled twice.
        Assert.True(game.Shows("6 / 120") && !game.Shows("event.double"));
        game.Dismiss("961");
        Assert.Equal(((before.Koban, before.Sakin + 2, before.Tickets + 5), true), (Purse, over()));
    }

    /// <summary>
    /// Each win is worth 3 points and its doubling 3 more. Only 12 proves that the doubling which
    /// failed while the server was away was made good as well; had it been lost, the total would be
    /// 9.
    /// </summary>
    [Fact]
    public void AClipDoublesItsWinThoughTheOneBeforeHadNoAnswer()
    {
        using var game = StartAt(Day);
        game.Judge(Outcome.Won);
        game.Dismiss("fountain.got");
        Server.Away = true;
        game.WatchClip();
        game.Dismiss("event.failed");
        game.Dismiss("961");
        Server.Away = false;
        game.Judge(Outcome.Won);
        game.Dismiss("fountain.got");
        game.WatchClip();
        game.Dismiss("fountain.doubled");
        Assert.Equal([12], Server.Query<int>("select points from fountain_totals"));
    }

    [Fact]
    public void AGameThatEndsAfterItsFountainPoursNothing()
    {
        using var game = StartAt(Day);
        var (total, ended) = (Games(Me, Outcome.Won), 0);
        // The fountain runs out between the game's start and its judging. No frame passes before
        // the assertion, so the callback has to come within the call itself.
        EventTimers.ShishiodoshiEventRestTimer = -1;
        UserEventGameJudge.EventJudge(Outcome.Won, total, () => ended++);
        Assert.Equal((1, false), (ended, game.Shows("event.double")));
    }

    [Fact]
    public void ALapIsCreditedOnceThoughItsReplyIsLostAndItsShowIsLeft()
    {
        using var first = StartAt(Day);
        // The parts are noted now, since the state moves on to lap 2 and its other prizes once
        // this lap is full.
        var (before, firstPart, lapPart) = (Purse, State.PrizeOf(State.Steps[2])!.Part!, State.PrizeOf(State.Steps[5])!.Part!);
        Games(Me, Outcome.Won, 9);
        // 31 wins give 93 points, which with the player's 27 make exactly 120.
        Rival("Haru", 31);
        first.App.Scenes.Load(Scene.Title);
        while (SaveData.OpenCallLoad("events") == "") first.App.Step(.001);
        // The call is recorded as open but its reply hasn't been taken in, so nothing is paid yet.
        // The restart then loses that reply.
        Assert.Equal(before, Purse);

        using var game = first.RestartAt(Day);
        var paid = (before.Koban + 1, before.Sakin + 2 + 5 + 10, before.Tickets + 5);
        Assert.Equal((paid, true, true, 2, 0), (Purse, firstPart.IsOwned, lapPart.IsOwned, State.Lap, State.Own));
        game.Dismiss("fountain.got");
        game.Wait(1);
        Assert.True(game.Shows("fountain.lap.done"));
        // Leaves the title while the lap's dialog still stands. The prizes were credited before
        // the show, so leaving it neither loses nor repeats them.
        game.Revisit();
        Assert.Equal((paid, false), (Purse, game.Shows("common.close")));
        Assert.NotEqual(lapPart, State.PrizeOf(State.Steps[5])!.Part);
    }

    [Fact]
    public void ALapIsPaidThoughTheTitleStoodOpenOverTheNightInWhichTheFountainBegan()
    {
        using var game = StartAt(Day.AddDays(-14));
        At(Day);
        var before = Purse;
        Games(Me, Outcome.Won, 2);
        // 38 wins are 114 points and the player's two are 6, together one full lap.
        Rival("Haru", 38);
        game.Revisit();
        Assert.Equal((before.Koban, before.Sakin + 2 + 10, before.Tickets + 5), Purse);
        foreach (string dialog in (string[])["fountain.got", "fountain.lap.done", "fountain.lap.prize"]) game.Dismiss(dialog);
    }

    [Fact]
    public void WhatTheFountainOwesAtItsEndIsPaidOnceInTheFortnightAfter()
    {
        using var first = StartAt(Day);
        var before = Purse;
        Games(Me, Outcome.Won, 2);
        Rival("Haru", 38);
        using var game = first.RestartAt(Day.AddDays(14));
        var paid = (before.Koban, before.Sakin + 2 + 10, before.Tickets + 5);
        // The next fortnight belongs to the drawers, so the debt is settled although there is no
        // fountain state any more.
        Assert.Equal((paid, true, null), (Purse, DrawerBox.IsReady, ShishiodoshiEventManager.State));
        foreach (string dialog in (string[])["drawers.all", "fountain.got", "fountain.lap.done", "fountain.lap.prize"]) game.Dismiss(dialog);
        game.Revisit();
        Assert.Equal((paid, false), (Purse, game.Shows("common.close")));
    }

    [Fact]
    public void ANonsenseReplyAfterAGameLeavesNoOverlay()
    {
        using var game = StartAt(Day);
        // The server repeats what it has kept for a call that is still open.
        UserEventConnection.CheckShiShiodoshiReward(1, 1);
        // The key of the call is taken while the call is open and put back after its answer, so
        // the next judged game repeats it and gets the kept reply, by then replaced with a list
        // that holds a null.
        string open = SaveData.OpenCallLoad("fountain");
        game.Settle();
        SaveData.OpenCallRecord("fountain", open);
        var nonsense = new ShishiodoshiRewardJson { shishiodoshiRewardList = [null!] };
        Server.Execute("update replies set reply = @body", new { body = MessagePackSerializer.Serialize(nonsense, Protocol.Packing, TestContext.Current.CancellationToken) });
        var over = game.Judge(Outcome.Lost);
        Assert.False(LoadingOverlay.Instance.Active);
        game.Dismiss("fountain.own");
        Assert.True(over());
        ExpectErrors("NullReferenceException");
    }

    [Fact]
    public void APartThatIsOwnedBecomesTickets()
    {
        using var game = StartAt(Day);
        while (State.PrizeOf(State.Steps[5])!.Part is { } part) part.Own();
        // The loop above asks for the prize again after each part, until none is left to give.
        // Nine wins are 27 points, enough for the step whose part has turned into 30 tickets.
        int tickets = SaveData.AvatarTicket;
        Games(Me, Outcome.Won, 9);
        game.Revisit();
        Assert.Equal((tickets + 5 + 30, -3), (SaveData.AvatarTicket, SaveData.ShishiodoshiGetLastLapReward));
        Assert.Equal(30, State.PrizeOf(State.Steps[5])!.Amount);
    }

    [Fact]
    public void NothingHangsWhenTheServerIsAwayOrTheGameBeganWithoutAFountain()
    {
        using var game = StartAt(Day);
        int ended = 0;
        Server.Away = true;
        UserEventGameJudge.EventJudge(Outcome.Lost, 0, () => ended++);
        game.Dismiss("fountain.own");
        Assert.Equal((1, false), (ended, LoadingOverlay.Instance.Active));
        // A start total of -1 stands for a game begun without a fountain; it ends at once, with no
        // dialog to close.
        UserEventGameJudge.EventJudge(Outcome.Won, -1, () => ended++);
        Assert.Equal((2, false), (ended, EventTimers.ShishiodoshiEventNow));
    }
}

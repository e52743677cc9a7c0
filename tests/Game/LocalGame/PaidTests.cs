/*
 * Checks the prices of take-backs and hints and the moment at which they are charged. Sit brings a
 * game to the point where one move and its answer can be taken back; the tests then pay through
 * PaidMatta and PaidHint with diamonds, a key or a clip, and compare the PaidResult with what
 * SaveData and MattaLimits hold afterwards. The daily limits follow the clock of LoginTimer, which
 * the tests set themselves. Five diamonds is the price of both a hint and a take-back.
 */
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.LocalGame;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Stage;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>What take-backs and hints cost, and that nothing is charged for what isn't given.</summary>
public class PaidTests : GameTest
{
    /// <summary>
    /// Twelve diamonds pay for two purchases and leave 2 over, so a charge made twice would show.
    /// The caller has to dispose the stage.
    /// </summary>
    private static (Headless Stage, GameController Game) Sit(FakePlayers players, int diamonds = 12)
    {
        var stage = LocalTable.Start(preferences =>
        {
            preferences.SetInt("cpuLevel", 3);
            preferences.SetInt("DiamondSave", diamonds);
        }, players);
        var game = stage.Begin();
        stage.Wait(2.2);
        stage.Move("77", "76");
        // Two log entries are the person's move and the answer; CanTakeBack has to hold as well
        // before anything can be bought.
        stage.WaitFor(() => game.log.Count == 2 && game.PaidMatta.CanTakeBack);
        return (stage, game);
    }

    [Fact]
    public void ATakeBackIsChargedWhenItStarts()
    {
        var (stage, game) = Sit(new FakePlayers());
        using var _ = stage;
        Assert.Equal(5, MattaLimits.RemainingMattaNum);
        Assert.Equal(PaidResult.Done, game.PaidMatta.UseDiamondButtonOnMatta());
        // The charge falls at the call, before any move has gone back: 12 - 5 = 7 diamonds, 5 - 1
        // = 4 take-backs left in this game and 1 used today.
        Assert.Equal((7, 4, 1), (SaveData.Diamond, MattaLimits.RemainingMattaNum, SaveData.TodayNormalMattaCount));
        Assert.Equal(PaidResult.Busy, game.PaidMatta.UseDiamondButtonOnMatta());
        stage.Wait(3);
        // Both moves are gone and the diamonds still stand at 7, so the call answered with Busy
        // cost nothing.
        Assert.Equal((0, 7), (game.log.Count, SaveData.Diamond));

        stage.Move("27", "26");
        stage.WaitFor(() => game.PaidMatta.CanTakeBack);
        // Four is one below the price. The other way is short too until there is a key to spend.
        SaveData.Diamond = 4;
        Assert.Equal(PaidResult.Short, game.PaidMatta.UseDiamondButtonOnMatta());
        Assert.Equal(PaidResult.Short, game.PaidMatta.UseHaveMattaButton());
        SaveData.HitHaveKey = 1;
        Assert.Equal(PaidResult.Done, game.PaidMatta.UseHaveMattaButton());
        // The key pays instead of diamonds: it drops to 0, the 4 diamonds stay, and the take-back
        // still counts against the game, 4 - 1 = 3.
        Assert.Equal((0, 4, 3), (SaveData.HitHaveKey, SaveData.Diamond, MattaLimits.RemainingMattaNum));
    }

    [Fact]
    public void AClipMustRunToItsEnd()
    {
        var (stage, game) = Sit(new FakePlayers());
        using var _ = stage;
        game.PaidMatta.VideoShow();
        stage.Wait(9);
        // Escape after nine seconds breaks the clip off: the moves stay and no take-back is used
        // up. The second clip is left alone for 14 seconds and does take the moves back, at no
        // cost in diamonds.
        stage.Press(Key.Escape);
        stage.Wait(3);
        Assert.Equal((2, 5, false), (game.log.Count, MattaLimits.RemainingMattaNum, AdReward.Instance.IsShowing));
        game.PaidMatta.VideoShow();
        stage.Wait(14);
        Assert.Equal((0, 4, 12), (game.log.Count, MattaLimits.RemainingMattaNum, SaveData.Diamond));
    }

    [Fact]
    public void AHintForAClipComesTwiceADayAndOthersCostDiamonds()
    {
        var players = new FakePlayers();
        var (stage, game) = Sit(players);
        using var _ = stage;
        LoginTimer.SetBase(new DateTime(2026, 5, 1, 10, 0, 0));
        Assert.Equal(PaidResult.Done, game.PaidHint.HintVideoShow());
        // The engine is busy when the clip ends: the hint is owed until it is free.
        stage.Wait(11);
        stage.WaitFor(() => game.HintTe is not null);
        // The first 18 characters leave out the last digit of the seconds, so any time from
        // 10:00:10 to 10:00:19 passes.
        Assert.Equal("2026/05/01 10:00:1", SaveData.HintVideoLastUseTime[..18]);
        Assert.Equal(PaidResult.Limit, game.PaidHint.HintVideoShow());
        // The hint is still on the board, so another can't be bought and the diamonds stay at 12.
        Assert.Equal(PaidResult.Busy, game.PaidHint.UseDiamondOnHint());
        Assert.Equal(12, SaveData.Diamond);

        stage.Move("27", "26");
        stage.WaitFor(() => game.CanShowHint);
        Assert.Equal(PaidResult.Done, game.PaidHint.UseDiamondOnHint());
        stage.WaitFor(() => game.HintTe is not null);
        Assert.Equal(7, SaveData.Diamond);
        // The clip was used between 10:00:10 and 10:00:19, so at 22:00:30 a little over twelve
        // hours have passed. Null means that there is nothing left to wait for.
        LoginTimer.SetBase(new DateTime(2026, 5, 1, 22, 0, 30));
        Assert.Null(PaidHint.HintVideoRest);
        // What can't be read was never used.
        SaveData.HintVideoLastUseTime = "sometime";
        Assert.Null(PaidHint.HintVideoRest);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHintIsPaidOnlyWhenItIsShown(bool clip)
    {
        var players = new FakePlayers();
        var (stage, game) = Sit(players);
        using var _ = stage;

        // A move overtakes it.
        players.m_fIsThinking = true;
        Ask(clip ? "hint.video" : "hint.diamond");
        stage.Wait(clip ? 12 : 1);
        Assert.True(stage.Shows("hint.thinking") && stage.Shows("board.hint.thinking"));
        stage.Move("27", "26");
        stage.WaitFor(() => game.log.Count == 4 && game.CanShowHint);
        Assert.Equal((12, null), (SaveData.Diamond, PaidHint.HintVideoRest));

        // The engine now answers with no move at all. The person is told that there is no hint,
        // and again nothing is charged.
        players.Answer = static (_, _) => default;
        // The clip has already been watched, so the hint is asked for as one that is owed, without
        // a second clip.
        Ask(clip ? "hint.owed" : "hint.diamond");
        stage.Wait(1);
        Assert.Equal((12, null, true), (SaveData.Diamond, PaidHint.HintVideoRest, stage.Shows("hint.none")));

        players.Answer = null;
        Ask(clip ? "hint.owed" : "hint.diamond");
        stage.WaitFor(() => game.HintTe is not null);
        // Only now is it paid: 12 - 5 = 7 diamonds, or for a clip the time of its use, which
        // starts the wait. The debt is cleared in both cases.
        Assert.Equal((clip ? 12 : 7, clip, false), (SaveData.Diamond, PaidHint.HintVideoRest is not null, game.PaidHint.IsOwed));

        void Ask(string way)
        {
            stage.Wait(4);
            stage.Tap("board.hint");
            stage.Wait(.3);
            stage.Tap(way);
        }
    }

    [Theory]
    [InlineData("hint", 4, false)]
    [InlineData("hint", 5, true)]
    [InlineData("matta", 4, false)]
    [InlineData("matta", 5, true)]
    public void DiamondsStandAboveTheClipAndAreOfferedOnlyToThoseWhoHaveThem(string what, int diamonds, bool offered)
    {
        var (stage, _) = Sit(new FakePlayers(), diamonds);
        using var driver = stage;
        stage.Tap("board." + what);
        stage.Wait(.3);
        var (pay, clip) = (stage.Find<PriceButton>(what + ".diamond"), stage.Find<PriceButton>(what + ".video"));
        // The button is enabled from exactly 5 diamonds, the price. A smaller Y is higher on the
        // screen.
        Assert.Equal((offered, true), (pay.Enabled, pay.Y < clip.Y));
    }

    [Fact]
    public void TakeBacksAreCountedByGameAndByDay()
    {
        using var stage = LocalTable.Start();
        LoginTimer.SetBase(new DateTime(2026, 5, 1, 10, 0, 0));
        MattaLimits.Start(MattaSpot.Normal);
        SaveData.TodayNormalMattaCount = 8;
        MattaLimits.Start(MattaSpot.Normal);
        // A game allows 5 take-backs and a day 10. With 8 used today only 2 are left, and the
        // smaller number holds.
        Assert.Equal(2, MattaLimits.RemainingMattaNum);
        MattaLimits.Use(MattaSpot.Normal);
        MattaLimits.Use(MattaSpot.Normal);
        Assert.Equal((0, 0), (MattaLimits.RemainingMattaNum, MattaLimits.LeftToday(MattaSpot.Normal)));
        // One second past midnight the day's count no longer holds, and a new game has its full 5
        // again.
        LoginTimer.SetBase(new DateTime(2026, 5, 2, 0, 0, 1));
        MattaLimits.Start(MattaSpot.Normal);
        Assert.Equal(5, MattaLimits.RemainingMattaNum);
    }
}

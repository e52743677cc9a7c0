/*
 * Plays the stacking game through its real screen: taps, drags and keys on one side, and the rules
 * around a game on the other, such as waits, continues, records and the change of month. Open
 * starts a fresh profile and enters the screen, Begin starts a game and hands back its controller,
 * and Lose ends it by dropping a piece off the board. Tests then read the controller, SaveData and
 * the server's history. A test that turns the clock or edits server content does so before Open,
 * so that the game starts with it.
 */
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Tests.Stacking;

public sealed class StackingScreenTests : GameTest
{
    internal static Headless Open(int language = 0, Action? prepare = null)
    {
        var player = new Profile();
        player.SetInt("LanguageKeySave", language);
        player.SetInt("BGConfSave", 1);
        var game = Start(player);
        // Runs between Start and the stacking screen: the game is up, so koban can be granted, and
        // the screen opens with them in place.
        prepare?.Invoke();
        return Enter(game);
    }

    internal static StackShogiGameController Begin(Headless game, string button = "stack.start")
    {
        // The controller is fetched before the tap and stays the same object, so a caller can go
        // on using it through the game. After a lost game the button to pass is "stack.again".
        var tower = game.Find<StackShogiScreen>().Game;
        game.Tap(button);
        game.WaitFor(() => tower.currentState == StackShogiState.IsGrabing, 15);
        return tower;
    }

    /// <summary>Drops a piece beside the board.</summary>
    internal static void Lose(Headless game)
    {
        game.Tap(700, 640);
        game.WaitFor(() => game.Shows("stack.over"));
        game.Wait(.6);
    }

    [Fact]
    public void OnlyTheFieldAndTheKeysDropAPiece()
    {
        using var game = Open();
        var tower = Begin(game);
        // None of these may count as a tap on the field. The last one zooms out, which sets up the
        // next step.
        foreach (string button in (string[])["Icon.Settings", "common.close", "stack.score", "stack.next", "Icon.ZoomOut"]) game.Tap(button);
        game.Wait(1);
        // A tap on the field while zoomed out must not drop the piece, nor one that follows
        // straight after ZoomIn.
        game.Tap(360, 640);
        game.Tap("Icon.ZoomIn");
        game.Tap(360, 640);
        game.Wait(1);
        Assert.Empty(tower.Tower!.Played);

        tower.Tower.CurrentPiece.Angle = 0;
        // Where the drag ends decides, not where it begins: 301 is 59 pixels left of 360 and gives
        // -.5, about 118 pixels to a unit.
        game.Drag(new SKPoint(500, 640), new SKPoint(301, 300));
        Assert.Equal(-.5f, tower.Tower.Played[0].X, .01f);
        game.WaitFor(() => tower.currentState == StackShogiState.IsGrabing);
        // Two presses to the right bring the next piece to .16, and Space lets it go.
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Space]) game.Press(key);
        Assert.Equal(.16f, tower.Tower.CurrentPiece.X, .01f);
        Assert.False(tower.Tower.IsHeld);
    }

    [Fact]
    public void ATowerAtRestDrawsNothing()
    {
        using var game = Open();
        var tower = Begin(game);
        tower.Tower!.CurrentPiece.Angle = 0;
        game.Tap(360, 640);
        game.Wait(4);
        using var canvas = new SKNoDrawCanvas(App.CanvasWidth, App.CanvasHeight);
        // Draws once after the tower has come to rest, so that Dirty can only be set by something
        // in the two seconds that follow.
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        game.Wait(2);
        Assert.False(game.App.Dirty);
    }

    [Fact]
    public void TheThirdGameLeavesAWaitThatOutlivesARestartAndCanBePaidOff()
    {
        var game = Open(prepare: static () => Balances.Grant(ItemType.Diamond, 3, default));
        var tower = Begin(game);
        tower.Tower!.CurrentPiece.Angle = 0;
        // The first game scores 1 and sets a record. The second scores 0, so it shows no record,
        // and there is still no wait after it.
        game.Tap(360, 640);
        game.WaitFor(() => tower.score == 1);
        Lose(game);
        Assert.True(game.Shows("stack.record"));
        Begin(game, "stack.again");
        Lose(game);
        Assert.Equal((false, TimeSpan.Zero), (game.Shows("stack.record"), StackShogiEventManager.RestTime));
        Begin(game, "stack.again");
        game.Press(Key.Escape);
        game.Tap("stack.quit");
        game.WaitFor(() => game.Shows("stack.start"));
        // The game that was quit leaves no history row, yet it counts as the third play and starts
        // the wait. Order sorts the rows, so their sequence is not tested.
        Assert.Equal(["0 0", "1 0"], Server.History("InsertPlayStackShogiHistory", "score", "_continue").Order());

        using var again = Enter(Restart(game));
        Assert.Equal((3, 1), (SaveData.PlayCountStackShogi, SaveData.BestScoreOnStackShogi));
        Assert.InRange(StackShogiEventManager.RestTime.TotalSeconds, 500, 600);
        string stamp = SaveData.PlayNextStackShogiDateTime;
        again.Tap("stack.start");
        again.Tap("stack.diamond");
        // A second tap on the same button must not pay again: 3 koban less one price of 2 leave 1.
        // The stamp stays as it was, so paying lets one game in and does not end the wait.
        again.Tap(again.Find<UiButton>("stack.diamond"));
        again.Wait(2);
        Assert.Equal((1, 4, stamp), (SaveData.Diamond, SaveData.PlayCountStackShogi, SaveData.PlayNextStackShogiDateTime));
    }

    [Fact]
    public void AClipBuysTheOneContinueWhenThePurseIsShort()
    {
        // A continue costs 4 koban, so 3 are one short and the diamond button is disabled.
        using var game = Open(prepare: static () => Balances.Grant(ItemType.Diamond, 3, default));
        DailyMissionManager.dailyMissionDtos = [new(1, 0, DailyMissionDto.MissionType.PlayStackShogi, 9, 0, 1)];
        Begin(game);
        Lose(game);
        Assert.Equal(1, SaveData.GetDailyMissionProgress(1));
        game.Tap("stack.continue");
        game.Wait(.5);
        Assert.False(game.Find<UiButton>("stack.diamond").Enabled);
        game.Tap("stack.video");
        game.WaitFor(() => !AdReward.Instance.IsShowing, 15);
        game.Wait(1);
        Lose(game);
        // The continue belongs to the same game: it is not offered a second time, and the play
        // count stays at 1.
        Assert.Equal((false, 3, 1), (game.Shows("stack.continue"), SaveData.Diamond, SaveData.PlayCountStackShogi));
    }

    [Fact]
    public void KobanBuyTheContinueAndEscapeDoesNotBreakTheNextStart()
    {
        using var game = Open(prepare: static () => Balances.Grant(ItemType.Diamond, 9, default));
        var tower = Begin(game);
        Lose(game);
        game.Tap("stack.continue");
        game.Tap("stack.diamond");
        game.Wait(1);
        Assert.Equal((5, true), (SaveData.Diamond, tower.IsRunning));

        Lose(game);
        game.Tap("stack.again");
        // Escape comes while the new game is still being set up. The game must reach its first
        // piece all the same.
        game.Press(Key.Escape);
        game.Wait(2);
        Assert.Equal(StackShogiState.IsGrabing, tower.currentState);
    }

    [Fact]
    public void ANewMonthBeginsAfreshAndTheOldOneTakesNoMoreGames()
    {
        var now = new DateTime(2031, 1, 31, 23, 55, 0);
        Server.Now = now;
        // The lambda captures the variable, so assigning now later moves the machine's clock too.
        // Server.Now is a copy and has to be set alongside it.
        DateTimeConverter.Machine = () => now;
        // Makes the wait 3725 seconds, which is 1:02:05 and so shows hours, minutes and padded
        // seconds at once.
        Server.EditContent("stacking.json", static text => text.Replace("600", "3725"));
        using var game = Open();
        Begin(game);
        // The wait after a third game ends in the next month.
        (SaveData.BestScoreOnStackShogi, SaveData.PlayCountStackShogi) = (9, 3);
        Lose(game);
        // Five minutes after 23:55 on the last of January is midnight, the first moment of
        // February.
        Server.Now = now = now.AddMinutes(5);
        game.Tap("stack.again");
        game.Tap("common.title");
        game.WaitForScene(Scene.Title);
        game.Settle();
        Assert.Equal((0, 0, new DateTime(2031, 2, 28, 23, 59, 59)), (SaveData.BestScoreOnStackShogi, SaveData.PlayCountStackShogi, StackShogiEventManager.EndDateTime));

        SaveData.PlayNextStackShogiDateTime = now.AddSeconds(3725).ToPattern();
        Assert.Equal("1:02:05", StackShogiTitleManager.RestText);

        // A clock that is wrong for an evening costs the month nothing, and makes no wait longer.
        SaveData.BestScoreOnStackShogi = 5;
        // The array is built before the loop assigns now, so its second entry is still the first
        // of February: the clock jumps to 2099 and back. The best score reads 0 out there and 5
        // again on return.
        foreach (var (time, best) in ((DateTime, int)[])[(new DateTime(2099, 6, 1), 0), (now, 5)])
        {
            Server.Now = now = time;
            game.App.Scenes.Load(Scene.Title);
            game.Wait(.1);
            game.Settle();
            Assert.Equal(best, SaveData.BestScoreOnStackShogi);
            // Leaves a stamp from 2099. Back in 2031 that would be a wait of decades, but the text
            // below must show no more than the full 1:02:05.
            if (best == 0) SaveData.PlayNextStackShogiDateTime = now.ToPattern();
        }
        Assert.Equal("1:02:05", StackShogiTitleManager.RestText);
    }

    [Fact]
    public void TheTitleShowsTheTimeLeftUnderTheNameAndTheDotAtTheRight()
    {
        using var game = Start(KnownPlayer());
        game.Wait(.6);
        var tile = game.Find<StackShogiEntry>();
        // Y grows downwards on the canvas, so a larger MidY means lower.
        Assert.True(tile.Children.OfType<TimerText>().Single().CanvasBox.MidY > tile.CanvasBox.MidY);
        Assert.True(tile.Children.OfType<UiDot>().Single().CanvasBox.MidX > tile.CanvasBox.MidX);
    }

    private static Headless Enter(Headless game)
    {
        game.Tap("title.stack");
        game.WaitForScene(Scene.StackShogi);
        return game;
    }
}

/*
 * Tests the clock of a local game, first CPUTimer alone with times handed to it, then at a table
 * where the stage lets the seconds pass. The table tests put level and time limit into the save
 * before the game begins, since the clock is made from them. They follow the clock through its
 * drawing, through the game's verdict and through what is logged and sent afterwards.
 */
using Shogi.Game.LocalGame;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.LocalGame;

public class ClockTests : GameTest
{
    /// <summary>
    /// Times are cut and not rounded: 59.999 seconds must not turn into a full minute.
    /// </summary>
    [Theory]
    [InlineData(75.5, "01:15", ".50")]
    [InlineData(30, "00:30", ".00")]
    [InlineData(59.999, "00:59", ".99")]
    [InlineData(0, "00:00", ".00")]
    public void TimeIsWrittenInTwoParts(double seconds, string time, string hundredths) =>
        Assert.Equal((time, hundredths), CPUTimer.FormatTimer(seconds));

    [Fact]
    public void AMoveEarnsTenSecondsAndTheLastFiveAreCalledOut()
    {
        var clock = new CPUTimer(30, betweenPersons: false);
        // Before the start no time is taken. If these 5 seconds counted, the 30 expected after the
        // first move (30 - 10 + 10) would be 25.
        Assert.False(clock.UpdateTimer(5));
        clock.GameStart(true);
        clock.UpdateTimer(10);
        clock.ChangeTurn(false, 1);
        Assert.Equal(30, clock.playerLimit);
        // The computer has no clock.
        clock.UpdateTimer(100);
        clock.ChangeTurn(true, 2);
        Assert.Equal(30, clock.playerLimit);
        // Taken back and played again, the move earns its time again.
        clock.ChangeTurn(true, 0);
        clock.ChangeTurn(false, 1);
        clock.ChangeTurn(true, 2);
        Assert.Equal(40, clock.playerLimit);

        var called = new List<int?>();
        // Countdown is null until the last seconds, like LastOrDefault on the empty list, so
        // nothing is added before the 5. Four steps go into a second, and the comparison keeps
        // each number once.
        while (!clock.UpdateTimer(.25))
            if (called.LastOrDefault() != clock.Countdown) called.Add(clock.Countdown);
        Assert.Equal([5, 4, 3, 2, 1, 0], called);
        Assert.True(clock is { IsTimer: false, Countdown: null });
    }

    [Fact]
    public void TheHandTurnsWithTheTimeAndTheKnobIsDownWhileItsPlayerIsToMove()
    {
        using var stage = LocalTable.Start(static preferences =>
        {
            preferences.SetInt("cpuLevel", 3);
            preferences.SetInt("CV9mtXHBHzet", 30);
        });
        var game = stage.Begin();
        stage.WaitFor(() => game.cpuTimer.playerLimit < 30);
        // Half a minute is left, then a quarter.
        Assert.Equal((true, false, false), Dial());
        stage.Wait(15);
        Assert.Equal((false, true, false), Dial());
        stage.Move("77", "76");
        stage.WaitFor(() => !game.IsPersonToMove);
        // The move has brought ten seconds, and the computer thinks.
        Assert.True(Dial().KnobUp);
        stage.WaitFor(() => game.IsPersonToMove);
        Assert.False(Dial().KnobUp);

        (bool HandDown, bool HandLeft, bool KnobUp) Dial()
        {
            using var picture = stage.App.Capture();
            using var pixels = picture.PeekPixels();
            // Looks at three fixed points of the picture, so the test depends on where the dial is
            // drawn. The pixels are disposed before the picture that they belong to.
            return (IsInk(125, 1104), IsInk(120, 1100), IsInk(125, 1086));

            bool IsInk(int x, int y) => pixels.GetPixelColor(x, y).Red < 128;
        }
    }

    [Fact]
    public void WhatIsStoredButNoChoiceIsNoClock()
    {
        using var stage = LocalTable.Start();
        // -7 is none of the offered limits. The game must then run without a clock and report a
        // limit of 0.
        SaveData.CPUTimeLimit = -7;
        var game = stage.Begin();
        stage.Wait(10);
        Assert.False(game.cpuTimer.isPlayer || game.gameEnd);
        game.Resignation();
        stage.Settle();
        Assert.Equal(["0"], Server.History("InsertGameNormal2", "timelimit"));
        Assert.Equal(["なし", "30秒＋1手10秒", "60秒＋1手10秒"], TaikyokuSetUpManager.TimeLimitOptions.Select(static text => text.ToString()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoseTimeRunsOutLosesWhateverIsTriedMeanwhile(bool persons)
    {
        using var stage = LocalTable.Start(preferences =>
        {
            preferences.SetInt("cpuLevel", persons ? -1 : 3);
            preferences.SetInt("CV9mtXHBHzet", 30);
        });
        var game = stage.Begin();
        stage.Wait(2.2);
        // Between persons the first player moves and the second lets the time run out; against the
        // computer the person does not move at all.
        int loser = persons ? 1 : 0;
        if (persons)
        {
            stage.Move("77", "76");
            stage.Wait(1);
            // The first player's clock has earned its ten seconds and stands still, while the
            // second player's own 30 are running.
            Assert.True(stage.App.Scenes.Root is not null && game.cpuTimer.playerLimit > 39);
        }
        // An open dialog stops the clock.
        stage.Press(Stage.Key.Escape);
        // Longer than the whole limit, so the game would be lost here if the clock ran on behind
        // the dialog.
        stage.Wait(40);
        Assert.False(game.gameEnd || game.OutOfTime is not null);
        stage.Press(Stage.Key.Escape);
        stage.Wait(31);
        Assert.Equal(loser, game.OutOfTime);
        // From here on the loser is settled but the game has not ended yet. A move and a
        // resignation in this gap must change neither the log nor the verdict.
        int moves = game.log.Count;
        stage.Move(persons ? "33" : "77", persons ? "34" : "76");
        game.Resignation();
        Assert.Equal((moves, false), (game.log.Count, game.gameEnd));
        stage.Wait(6);
        // Against the computer no move was made, and then the number of the record is null.
        Assert.Equal((new Verdict(EndReason.TimeUp, loser), moves == 0 ? null : 3), (game.Verdict, game.Finished?.Kifu.unique));
        // Between two persons the log tells, as the record does, how it went for the first.
        Assert.Equal(persons ? TaikyokuLogData.WIN : TaikyokuLogData.LOSE, Assert.Single(TaikyokuLogManager.GetKyokumenLogData()).result);
        // Nothing runs on behind the result.
        stage.Wait(60);
        // Read a minute after the end, so a game that was counted twice would show up as 2.
        Assert.Equal(persons ? 0 : 1, SaveData.CpuCountAll);
    }
}

/*
 * Plays the daily run of ten problems through the real screens and checks what is stored, what the
 * server receives and what the calendar shows. A test sets the machine's clock, starts the run
 * from the menu, solves or fails problems, and then collects the stamp or leaves. Since the clock
 * moves with LoginTimer, advancing it by 600 seconds from 23:50 carries the game into the next
 * day.
 */
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Tsume;

/// <summary>The daily run and its calendar.</summary>
public class DailyRunTests : GameTest
{
    /// <summary>
    /// Holds just while a daily run is being played; in another mode the cast throws.
    /// </summary>
    private static DailyRun Run => ((DailyMode)TsumeMode.Current!).Run;

    [Fact]
    public void ARunTakesOneProblemOfEachCategory()
    {
        foreach (var set in Sets.All)
        {
            // Fixed seeds make the runs repeatable, so the spread checked below can't fail by
            // chance.
            var runs = Enumerable.Range(0, 20).Select(seed => new DailyRun(set, new Random(seed))).ToList();
            // Stage numbers start at 1, hence the - 1. The problems must come in the order of
            // their categories, 1 to 10.
            Assert.All(runs, run => Assert.Equal(Enumerable.Range(1, 10), run.Stages.Select(stage => StageManager.GetCategoryDirect(set)[stage.StageNumber - 1])));
            Assert.True(runs.Select(static run => run.Stages[0]).Distinct().Count() > 10);
        }
    }

    [Fact]
    public void TenSolvedProblemsEarnTheStampOnceAndMidnightOpensTheNextRun()
    {
        DateTimeConverter.Machine = static () => new DateTime(2024, 3, 7, 23, 50, 0);
        using var game = Start(KnownPlayer());
        DailyMissionManager.dailyMissionDtos = [new(1, 0, DailyMissionDto.MissionType.PlayDailyTsume, 9, 0, 1)];
        int sakin = SaveData.Sakin;
        game.Tap("tsume.daily");
        game.Wait(.3);
        Assert.True(game.Shows("tsume.daily.help"));
        game.Press(Key.Escape);
        game.Tap("daily.start");
        game.NextBoard(() => game.Tap("3手詰"));

        var (run, first) = (Run, Solving.Problem.Data);
        game.Wait(5);
        game.Fail();
        double time = run.DailyTimer;
        game.NextBoard();
        // After a failure the same problem returns and the turn stays at 0, but the time already
        // spent is kept.
        Assert.Equal((0, first), (run.DailyNowTurn, Solving.Problem.Data));
        Assert.InRange(run.DailyTimer, time, time + .2);
        // On the first problem the wait for the answer is what remains of 60 seconds.
        Assert.Equal(60 - run.DailyTimer, run.DailyAnsweredTimer, .01);

        game.SolveRun();
        var collect = game.Find<UiButton>("tsume.daily.collect");
        // Collecting is tried by key, by click and by a direct call, and the reward of 3 must
        // still be given once.
        game.Press(Key.Enter);
        collect.Click();
        Assert.False(run.DailyItemGet());
        Assert.Equal((sakin + 3, 1, 1), (SaveData.Sakin, SaveData.DailyTsumeClearCount, SaveData.GetDailyMissionProgress(1)));
        // The time is saved as a float with a decimal point, whatever the culture.
        Assert.Equal(FormattableString.Invariant($"1_{(float)run.DailyTimer}"), SaveData.DailyTsumeLoad("2024_3_7"));
        game.Tap("common.title");
        game.WaitForScene(Scene.Title);
        // The ordinary statistics stay untouched, including the history of wrong answers, although
        // one problem was failed.
        Assert.Equal((0, 0, ""), (Difficulty.Normal.Cleared(), SaveData.TsumeClearCount, SaveData.IncorrectStageHistory));
        Assert.Equal([$"1 0 10 {(int)run.DailyTimer}"], Server.History("InsertDailyTsume", "moves", "end_type", "play_count", "play_time"));

        game.Tap("tsume.daily");
        game.Wait(.3);
        var start = game.Find<UiButton>("daily.start");
        // Less than ten minutes are left until midnight, so the countdown has to start with 0.
        Assert.Matches(@"^次まで 0\d:\d\d$", start.Text.ToString());
        Assert.False(start.Enabled);
        Assert.EndsWith("@1,1", SaveData.DailyTsumeActionsData, StringComparison.Ordinal);
        LoginTimer.Advance(600);
        game.Wait(.1);
        Assert.True(start.Enabled);
        // The calendar that is already open has to move its mark from the 7th to the 8th.
        Assert.Equal(8, game.Find<CalenderManager>().Days.Single(static day => day.IsTodayOn).Date.Day);
    }

    [Fact]
    public void AStampThatIsFetchedAfterMidnightIsPressedOnItsOwnDay()
    {
        // The last day of a month is chosen so that midnight also changes the month. The calendar
        // must go back to March for the stamp.
        DateTimeConverter.Machine = static () => new DateTime(2024, 3, 31, 23, 50, 0);
        using var game = Solving.AtStages(static () => SaveData.DailyTsumeSetting = 0);
        game.NextBoard(() => game.Tap("daily.start"));
        game.SolveRun();
        LoginTimer.Advance(600);
        game.Tap("tsume.daily.collect");
        game.Wait(.4);
        Assert.True(game.Shows("3月"));
        // The wait is short enough to catch the stamp while it is still being pressed, which
        // identifies its day.
        Assert.Equal(31, game.Find<CalenderManager>().Days.Single(static day => day.Pressed < 1).Date.Day);
    }

    [Fact]
    public void WithoutAServerARunEarnsItsStampEvenWhenTheGameClosesBeforeItIsFetched()
    {
        DateTimeConverter.Machine = static () => new DateTime(2024, 3, 7, 12, 0, 0);
        Server.Away = true;
        var game = Solving.AtStages(static () => SaveData.DailyTsumeSetting = 0);
        int sakin = SaveData.Sakin;
        game.NextBoard(() => game.Tap("daily.start"));
        game.SolveRun();
        Assert.True(game.Shows("tsume.daily.collect"));
        // The game closes with the collect button still untouched, so the stamp and the reward
        // have to be there after the restart.
        using var next = Restart(game);
        Assert.Equal((true, sakin + 3), (DailyStamp.IsDone(new DateTime(2024, 3, 7)), SaveData.Sakin));
    }

    [Fact]
    public void TheAnswerIsFreeAfterAMinuteAndLeavingIsReported()
    {
        using var game = Solving.AtStages(static () => SaveData.DailyTsumeSetting = 0);
        game.NextBoard(() => game.Tap("daily.start"));
        var answer = game.Find<UiButton>("daily.answer");
        // Leaves less than a second of the minute. The text already shows 00:00 while the button
        // is still locked.
        Run.Pass(58);
        game.Wait(1);
        Assert.Equal((false, "解答を見るまで 00:00"), (answer.Enabled, answer.Text.ToString()));
        game.Wait(5);
        Assert.Equal("解答", answer.Text.ToString());
        game.Tap(answer);
        game.WaitFor(() => Solving.Problem.HintTe is not null);
        game.Play(Solving.Problem.HintTe!.Value);
        game.NextBoard();
        // The free answer doesn't carry over, and the next problem starts locked again.
        Assert.False(game.Find<UiButton>("daily.answer").Enabled);

        game.Tap("Icon.Home");
        game.WaitForScene(Scene.Title);
        // Leaving is sent with end type 1 and play count 2, since the second problem was open,
        // whereas a finished run sends 0 and 10.
        Assert.Equal(["0 1 2"], Server.History("InsertDailyTsume", "moves", "end_type", "play_count"));
        Assert.Equal(("", false), (SaveData.TsumeShowedAnswerStage, DailyTsumeManager.IsDone));
    }

    [Fact]
    public void AProblemThatCannotBeReadOffersAnotherTry()
    {
        ExpectErrors("Failed to load Addressable");
        using var game = Solving.AtStages(static () => SaveData.DailyTsumeSetting = 0);
        game.NextBoard(() => game.Tap("daily.start"));
        // The damage begins while the first problem is on the board, so it hits the loading of the
        // second. The first retry fails too, and the one after this block succeeds.
        using (new DamagedProblems())
        {
            game.Solve();
            game.Wait(2);
            game.Tap("tsume.again");
            game.Wait(1);
            Assert.True(game.Shows("tsume.unreadable") && game.Shows("common.title"));
        }
        game.NextBoard(() => game.Tap("tsume.again"));
        // The run goes on at its second problem, so the solved one isn't asked again.
        Assert.Equal(1, Run.DailyNowTurn);
    }

    [Fact]
    public void TheCalendarShowsAMonthsStampsBetweenItsFirstMonthAndToday()
    {
        ExpectErrors("Error");
        DateTimeConverter.Machine = static () => new DateTime(2018, 9, 7, 12, 0, 0);
        using var game = Solving.AtStages(static () =>
        {
            SaveData.DailyTsumeHelpCheck = 1;
            // 3912.5 seconds are 1 hour, 5 minutes and 12.5 seconds, and the calendar shows the
            // part below the hour, 05:12.
            SaveData.DailyTsumeRecord("2018_9_2", "2_3912.5");
            // A time that can't be read gives no stamp, which leaves the 2nd as the one stamped
            // day.
            SaveData.DailyTsumeRecord("2018_9_3", "2_soon");
        });
        game.Tap(game.Find<UiHeader>().ActionButton);
        game.Wait(.3);
        var days = game.Find<CalenderManager>().Days;
        // September 2018 begins on a Saturday, so with weeks from Sunday its 30 days fill cells 6
        // to 35.
        Assert.Equal(Enumerable.Range(6, 30), Enumerable.Range(0, 40).Where(cell => days[cell].Active));
        Assert.Equal(2, days.Single(static day => day.Stamp is not null).Date.Day);
        Assert.True(game.Shows("05:12"));
        Assert.False(game.Shows("month.next"));
        game.Tap("month.previous");
        // August 2018 is the first month on offer, so the way back disappears there and the way
        // forward returns.
        Assert.Equal((true, false, true), (game.Shows("8月"), game.Shows("month.previous"), game.Shows("month.next")));
    }
}

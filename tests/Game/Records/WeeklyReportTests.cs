/*
 * Checks the weekly report: how finished games are gathered into a week, when that week is due for
 * a report, and what the dialog shows and records. The clock is replaced by _now, which tests move
 * across the Monday on which a new week begins. SaveData holds two weeks as text, Last and
 * Current; AddWeeklyData writes to Current and first moves it to Last when its week is over.
 * WeeklyData.Read turns the text into entries, and WeeklySummary makes the figures from them.
 */
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Tests.Records;

public class WeeklyReportTests : GameTest
{
    private const int Last = 0, Current = 1;
    /// <summary>
    /// The Monday the week starts on, then a section after each @: online games first, those
    /// against the computer second. An entry holds the result (0 won, 1 lost, 2 drawn), the gain or
    /// level, and the opening.
    /// </summary>
    private const string Week = "2024/05/13 0:00:00@0,12,5_1,-8,0_0,1,0_0,1,0@0,5,0_0,9,46_1,-1,264_0,3,46_0,3,264_0,3,0_2,-1,0";

    private static readonly DateTime Monday = new(2024, 5, 20);

    private DateTime _now = Monday.AddMinutes(1);

    public WeeklyReportTests() => DateTimeConverter.Machine = () => _now;

    [Fact]
    public void AWeekEndsWithItsSundayAndIsReportedOnlyInTheNext()
    {
        _now = Monday.AddMinutes(-1);
        using var game = Start(KnownPlayer());
        Assert.False(WeeklyReportDialog.IsShowWeeklyReport());
        WeeklyReport.AddWeeklyData(new(false, Outcome.Won, 12, 0, 5));
        for (int i = 0; i < 5; i++) WeeklyReport.AddWeeklyData(new(true, (Outcome)(i % 3), 0, 5, i));
        // The outcomes run 0, 1, 2, 0, 1. The level 5 is kept for the wins, while a loss or draw
        // stores -1.
        const string week = "2024/05/13 0:00:00@0,12,5@0,5,0_1,-1,1_2,-1,2_0,5,3_1,-1,4";
        Assert.Equal(week, SaveData.GetWeeklyReportData(Current));
        Assert.False(WeeklyReportDialog.IsShowWeeklyReport());

        _now = Monday.AddMinutes(1);
        WeeklyReport.AddWeeklyData(new(false, Outcome.Lost, -8, 0, 0));
        Assert.Equal((week, "2024/05/20 0:00:00@1,-8,0@"), (SaveData.GetWeeklyReportData(Last), SaveData.GetWeeklyReportData(Current)));
        Assert.True(WeeklyReportDialog.IsShowWeeklyReport());
        _now = Monday.AddDays(7);
        // By now the week with five games is two Mondays back, and the one after it holds a single
        // game.
        Assert.False(WeeklyReportDialog.IsShowWeeklyReport());
        SaveData.SetWeeklyReportData(Current, week);
        Assert.False(WeeklyReportDialog.IsShowWeeklyReport());
    }

    [Fact]
    public void AClockThatIsWrongForAWhileCostsNoWeekItsGamesAndNoReport()
    {
        using var game = Start(KnownPlayer());
        SaveData.SetWeeklyReportData(Last, Week);
        WeeklyReport.AddWeeklyData(new(true, Outcome.Won, 0, 5, 3));
        string week = SaveData.GetWeeklyReportData(Current);
        foreach (int year in (int[])[2099, 2001])
        {
            _now = new DateTime(year, 6, 1);
            WeeklyReport.AddWeeklyData(new(true, Outcome.Lost, 0, 5, 0));
            Assert.False(WeeklyReportDialog.IsShowWeeklyReport());
        }
        // A saved report time in the future must not hold the report back once the clock is right
        // again.
        SaveData.WeeklyReportDateTime = new DateTime(2099, 6, 1);
        _now = Monday.AddDays(1);
        Assert.True(WeeklyReportDialog.IsShowWeeklyReport());
        Assert.Equal((Week, week), (SaveData.GetWeeklyReportData(Last), SaveData.GetWeeklyReportData(Current)));
    }

    [Fact]
    public void AGameAtTheTableEntersTheWeek()
    {
        using var game = LocalTable.Start();
        game.Begin();
        game.Wait(2.5);
        game.Mate(5);
        // The level is stored one higher than it is set, which is why a stored 9 reads as level 8
        // in the figures.
        Assert.Equal(new(0, SaveData.cpuLevelOriginal + 1, 0), Assert.Single(WeeklyData.Read(SaveData.GetWeeklyReportData(Current))!.Normal));
    }

    [Theory]
    [InlineData("2024/05/20 0:00:00@0,1@")]
    [InlineData("2024/05/20 0:00:00@@0,1,2,x")]
    [InlineData("2024/05/20 0:00:00@")]
    [InlineData("Monday@@")]
    public void AnUnreadableWeekIsBegunAgainAndCostsNeitherTheGameNorLastWeek(string text)
    {
        ExpectErrors("週間データが不正");
        using var game = Start(KnownPlayer());
        SaveData.SetWeeklyReportData(Last, Week);
        SaveData.SetWeeklyReportData(Current, text);
        WeeklyReport.AddWeeklyData(new(true, Outcome.Won, 0, 2, 0));
        // The unreadable text gives way to a fresh week that holds the new game.
        Assert.Equal((Week, "2024/05/20 0:00:00@@0,2,0"), (SaveData.GetWeeklyReportData(Last), SaveData.GetWeeklyReportData(Current)));

        SaveData.SetWeeklyReportData(Last, text);
        int closed = 0;
        WeeklyReportDialog.Open(() => closed++);
        game.Wait(1);
        // The close action runs even when there is nothing to show, so whoever waits for it can go
        // on.
        Assert.Equal((1, false), (closed, game.Shows("1495")));
    }

    [Fact]
    public void TheFiguresOfASection()
    {
        using var game = Start(KnownPlayer());
        var week = WeeklyData.Read(Week)!;
        // Five wins of 7 games are 71.4 percent, the draw included, and the best run of 3 follows
        // the loss. Opening 0 occurs three times but is not named; 46 is, with two games like 264.
        Assert.Equal(new("7回", "5回", "71.4%", "3回", "レベル8", "四間飛車"), WeeklySummary.Of(week.Normal, online: false));
        // Four games give dashes, while the five losses below give figures.
        Assert.Equal(new("-回", "-回", "-%", "-回", "-", "-"), WeeklySummary.Of(week.Online, online: true));
        WeeklyData.Entry[] lost = [.. Enumerable.Repeat(new WeeklyData.Entry(1, -1, 0), 5)];
        Assert.Equal(new("5回", "0回", "0.0%", "0回", "-", "-"), WeeklySummary.Of(lost, online: false));
        Assert.Equal("-5", WeeklySummary.Of(lost, online: true).Gain);
    }

    [Fact]
    public void TheTitleShowsItOnceAndItsButtonLeadsToTheTab()
    {
        using var game = Start(KnownPlayer());
        // A week that is over is reported from Current too; no new game has to move it to Last
        // first.
        SaveData.SetWeeklyReportData(Current, Week);
        game.App.Scenes.Load(Scene.Title);
        game.WaitFor(() => game.Shows("05/13 00:00 ~ 05/19 23:59"));
        Assert.True(game.Shows("weekly.computer") && !game.Shows("weekly.online"));
        game.Tap("weekly.more");
        game.WaitForScene(Scene.Record);
        Assert.True(game.Shows("weekly.online") && game.Shows("-%"));
        game.Tap("stats.online");
        game.Tap("stats.weekly");
        Assert.Equal("2024/05/20 0:01:00@1,1_2,1", SaveData.WeeklyReportActionsData);

        game.Tap("Icon.Back");
        game.WaitForScene(Scene.Title);
        game.Wait(.5);
        StatisticsTests.Visit(game);
        Assert.True(game.Shows("1472"));
        // These three taps add one entry, 3,1, and the time in front stays as it was.
        foreach (string tab in (string[])["stats.weekly", "stats.online", "stats.weekly"]) game.Tap(tab);
        using var again = Restart(game);
        again.Settle();
        // After the restart the server has the whole list as one row, and the saved text is empty.
        Assert.Equal(["2024/05/20 0:01:00@1,1_2,1_3,1"], Server.History("InsertWeeklyReportActionHistory", "actions_data"));
        Assert.Equal("", SaveData.WeeklyReportActionsData);
    }

    [Fact]
    public void LeavingTheTitleFromAnEarlierDialogDoesNotUseTheReportUp()
    {
        using var game = Start(KnownPlayer());
        SaveData.SetWeeklyReportData(Current, Week);
        // This dialog comes before the report on the title screen, so leaving through it means the
        // report was not shown and is still due.
        TutorialInductionDialog.isShow = true;
        game.App.Scenes.Load(Scene.Title);
        game.Tap("tsume.induction.go");
        game.WaitForScene(Scene.Help);
        Assert.True(WeeklyReportDialog.IsShowWeeklyReport());
    }

    [Theory]
    [InlineData("common.close")]
    [InlineData("weekly.more")]
    [InlineData(null)]
    public void TheCloseActionRunsOnce(string? button)
    {
        using var game = Start(KnownPlayer());
        SaveData.SetWeeklyReportData(Current, Week);
        int closed = 0;
        WeeklyReportDialog.Open(() => closed++);
        game.Wait(.5);
        Assert.Equal(0, closed);
        // Null stands for leaving with the Escape key, which must run the action just as the
        // buttons do.
        if (button is null) game.Press(Stage.Key.Escape);
        else game.Tap(button);
        game.Wait(1);
        Assert.Equal(1, closed);
        game.App.Scenes.Load(Scene.Title);
        game.Wait(1);
        Assert.Equal(1, closed);
    }
}

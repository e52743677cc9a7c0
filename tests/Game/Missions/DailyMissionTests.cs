/*
 * Checks that the day's missions are reported, paid and shown correctly through failed requests,
 * restarts and changes of date. Most tests start at the title, fill up missions with Reach, and
 * then either visit the title or call ClearReachedMissions to send the report. Slots shows the
 * progress of the three missions and Paid the credits, which are compared sorted because their
 * order doesn't matter. Server.Away makes requests fail, and Pass moves the clock of game and
 * server together. Today holds a fourth entry, the reward for finishing the other three.
 */
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Tests.Missions.MissionPlay;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Game.Tests.Missions;

public sealed class DailyMissionTests : MissionTest
{
    /// <summary>
    /// A player who isn't a beginner gets the day's missions at once. The greeting dialogs are
    /// closed here so that later calls of ClosePopUps see only what the test caused.
    /// </summary>
    private Headless AtTitle()
    {
        var game = Begin(Player(beginner: false));
        game.ClosePopUps();
        return game;
    }

    [Fact]
    public void ReachedMissionsAreReportedOnceSealedAndShownAndThenTheRewardForAll()
    {
        using var game = AtTitle();
        // The clock starts at noon and a little time has gone by, so only 11 full hours of the day
        // are left.
        Assert.True(SaveData.DMIsNotice && game.Shows("残り11時間"));
        Reach(0, 2);
        game.Visit();
        Assert.Equal([$"x{Today[0].reward_volume} x{Today[2].reward_volume}"], game.ClosePopUps());
        // In a slot, 0 and above is progress, -1 means reached but not yet settled, and -2 means
        // reported and paid. The two missions were reached together and share one dialog.
        Assert.Equal([-2, 0, -2], Slots);
        Assert.False(SaveData.DMIsNotice);

        // The last open mission also brings the reward for all, so two dialogs follow, one for the
        // mission and one for Today[3].
        Reach(1);
        game.Tap("mission.daily.entry");
        DailyRewards.ClearReachedMissions();
        game.Settle();
        // All is in the purse before anything is shown.
        Assert.False(game.Shows("mission.cleared"));
        Assert.Equal(RewardsOf(Today), Paid.Order());
        Assert.False(game.Shows("mission.change"));
        game.WaitFor(() => game.Shows("mission.cleared"));
        Assert.Equal([$"x{Today[1].reward_volume}", $"x{Today[3].reward_volume}"], game.ClosePopUps());
        game.Visit();
        Assert.Empty(game.ClosePopUps());
        Assert.Equal((4, false), (Paid.Count, game.Shows("mission.daily.entry")));
    }

    [Fact]
    public void AReportThatFailsPaysNothingAndOneWhoseTitleHasGonePaysAllTheSame()
    {
        using var game = AtTitle();
        Reach(0, 1, 2);
        Server.Away = true;
        game.Visit();
        Assert.Empty(game.ClosePopUps());
        // The slots stay at -1 after the failure, which is what lets a later report pick them up
        // again.
        Assert.Equal([-1, -1, -1], Slots);
        Server.Away = false;
        DailyRewards.ClearReachedMissions();
        // Before the first report is answered.
        DailyRewards.ClearReachedMissions();
        // The title is left while the report is under way. The rewards must still be credited, and
        // once only despite the second call.
        game.App.Scenes.Load(Scene.Setting);
        game.Settle();
        Assert.Equal(RewardsOf(Today), Paid.Order());
    }

    [Fact]
    public void WhoLeavesTheTitleBeforeItsReplyPlaysForTheNewDay()
    {
        using var game = AtTitle();
        Reach(0, 1, 2);
        Pass(1);
        // The title is run in tiny steps just until the load of the events is noted, then left, so
        // that the change of day reaches the game when its title is no longer there.
        game.App.Scenes.Load(Scene.Title);
        while (SaveData.OpenCallLoad("events") == "") game.App.Step(.001);
        game.App.Scenes.Load(Scene.Setting);
        game.Wait(.1);
        game.Settle();
        Assert.Equal([0, 0, 0], Slots);
        Assert.Equal(4, Paid.Count);
    }

    [Fact]
    public void DaysWhoseReportsFailAreAllPaidWhenOneGetsThrough()
    {
        using var game = AtTitle();
        var (missions, day) = (Today, Server.Now);
        // Two days in a row are filled and ended without the server. The slots go back to zero
        // each time, so what is owed has to be kept apart from them.
        Server.Away = true;
        for (int days = 1; days <= 2; days++)
        {
            Reach(0, 1, 2);
            DailyMissionManager.Initialize(missions, day.AddDays(days));
            game.Settle();
            Assert.Equal([0, 0, 0], Slots);
        }
        Server.Away = false;
        // The days were changed by hand through Initialize; this brings the clock to the same date
        // before the visit.
        Pass(2);
        game.Visit();
        Assert.Equal(2, game.ClosePopUps().Count);
        game.Visit();
        // Two days of four rewards each make eight credits, with none left out or doubled.
        Assert.Equal(RewardsOf([.. missions, .. missions]), Paid.Order());
    }

    [Fact]
    public void AReplyThatComesAfterTheDayHasChangedPaysNothingTwice()
    {
        using var game = AtTitle();
        Reach(1);
        DailyRewards.ClearReachedMissions();
        // The new day begins while the report is still unanswered. The late reply must pay the one
        // mission but not mark the new day's slot, which would otherwise show -2.
        DailyMissionManager.Initialize(Today, Server.Now.AddDays(1));
        game.Settle();
        Assert.Equal(RewardsOf([Today[1]]), Paid);
        Assert.Equal([0, 0, 0], Slots);
    }

    [Fact]
    public void OlderDaysLapseAndADamagedEntryCostsOnlyItself()
    {
        ExpectErrors("ミッションデータ取得失敗");
        using var game = AtTitle();
        Reach(0);
        // A reached mission is still paid on the following day, but not after two days.
        Pass(2);
        game.Visit();
        Assert.Empty(Paid);
        // The entries hold progress, mission, reward type and amount. The second can't be read;
        // the first and third are paid as 10 diamonds and 7 Sakin. The fourth, for finishing all,
        // isn't expected among the payments, as the three aren't all known to be reached.
        SaveData.DailyMissionData = "-1_12_0_10,x_13_1_3,-1_14_1_7,-1_15_0_2";
        Pass(1);
        game.Visit();
        Assert.Equal([(ItemType.Diamond, 10), (ItemType.Sakin, 7)], Paid);
        Assert.Contains("15 7", Server.History("InsertSakinGet", "type_id", "get_num"));
    }

    [Fact]
    public void AFlightToTheWestGoesOnWithTheDayThatHadBegunAndPaysItOnce()
    {
        using var game = AtTitle();
        Reach(1);
        game.Visit();
        game.ClosePopUps();
        int[] missions = [.. Today.Select(static mission => mission.mission_id)];
        // The date goes back one day and then returns. Both times the same missions and the paid
        // slot must remain; only the day after that deals anew.
        foreach (int days in (int[])[-1, 1])
        {
            Pass(days);
            game.Visit();
            Assert.Equal(missions, Today.Select(static mission => mission.mission_id));
            Assert.Equal([0, -2, 0], Slots);
        }
        Pass(1);
        game.Visit();
        Assert.Equal([0, 0, 0], Slots);
    }

    [Fact]
    public void WhatWasReachedOnADayThatCannotHaveBeenYetIsPaid()
    {
        using var game = AtTitle();
        // Missions are dealt and reached a year ahead, then the clock is put right. Unlike a step
        // back of one day, this ends the dealt day: its rewards are paid and the slots start from
        // zero.
        Pass(365);
        game.Visit();
        var missions = Today;
        Reach(0, 1, 2);
        Pass(-365);
        game.Visit();
        Assert.Equal(RewardsOf(missions), Paid.Order());
        Assert.Equal([0, 0, 0], Slots);
    }

    [Fact]
    public void AClipExchangesAnOpenMissionAlsoWhenTheReplyIsLost()
    {
        using var game = AtTitle();
        Reach(0, 1);
        // The third mission gets some progress, so that the zero after the exchange shows that its
        // progress was dropped.
        DailyMissionManager.AddProgress(Today[2].mission_type, 1);
        game.Visit();
        game.ClosePopUps();
        var before = Today;
        game.Tap("mission.daily.entry");
        game.Tap("mission.change");
        game.Tap("mission.change.watch");
        // The lists are compared by reference, so this waits until the exchange has put a new list
        // in place.
        game.WaitFor(() => Today != before, 15);
        game.Wait(1);
        Assert.Equal([-2, -2, 0], Slots);
        Assert.True(game.Shows($"0/{Today[2].mission_need}"));
        Assert.Equal([$"{Today[2].mission_id} {before[2].mission_id} 1"], Server.History("InsertDailyMissionHistory", "mission_id", "before_mission_id", "change_count"));

        // The slot is given progress again, counted from 1 here but from 0 in ChangeMission. Kill
        // lets the server finish the request and drops the reply, so the zero after the restart
        // must come from what the server knows.
        SaveData.SetDailyMissionProgress(3, 1);
        DailyMissionManager.ChangeMission(2, "", static () => { }, static () => { });
        using var again = Kill(game);
        Assert.Equal([-2, -2, 0], Slots);
    }

    [Fact]
    public void AnExchangeLeavesOutWhatCanNoLongerBeDone()
    {
        using var game = AtTitle();
        SaveData.TodayGachaCount = 2;
        // Two draws today leave everything open. The third draw, the unreadable end date and the
        // stamp for today's problem are then set together, and only their joined result is
        // checked.
        Assert.Equal("", DailyMissionScreen.GetExculusionType());
        (SaveData.TodayGachaCount, SaveData.DMEndDateTime) = (3, "?");
        new DailyStamp(Difficulty.Normal, 60).Save(LoginTimer.NowDateTime);
        Assert.Equal("3_7_8", DailyMissionScreen.GetExculusionType());
    }

    [Theory]
    [InlineData(MissionType.ClearCPU, Scene.NormalTikyokuSetup, null)]
    [InlineData(MissionType.ClearTsumeShogi5, Scene.Title, "title.tutorial.text")]
    [InlineData(MissionType.PlayDailyTsume, Scene.Title, "tsume.daily.help")]
    [InlineData(MissionType.Furikoma, Scene.Title, "toss.play")]
    [InlineData(MissionType.PlayStackShogi, Scene.StackShogi, null)]
    public void AChallengeLeadsToItsMode(MissionType kind, string scene, string? shown)
    {
        using var game = AtTitle();
        // Only the kind of the first mission is replaced, and Enter in the opened list takes up
        // that one. Where no text is given, reaching the scene is enough.
        DailyMissionManager.dailyMissionDtos = [Today[0] with { mission_type = kind }, .. Today.Skip(1)];
        game.Tap("mission.daily.entry");
        game.Wait(.5);
        game.Press(Key.Enter);
        game.Wait(1);
        game.WaitForScene(scene);
        Assert.True(shown is null || game.Shows(shown));
    }

    [Fact]
    public void ATossCountsAndTheEntrySaysThatARewardWaits()
    {
        using var game = AtTitle();
        DailyMissionManager.dailyMissionDtos = [Today[0] with { mission_type = MissionType.Furikoma, mission_need = 1 }, .. Today.Skip(1)];
        // The notice is switched off first, so that HasNotice can be true only because of the
        // reward the toss has made ready. A need of 1 lets a single toss reach the mission.
        SaveData.DMIsNotice = false;
        game.Tap("toss.title");
        game.Tap("toss.play");
        Assert.Equal((-1, true), (Slots[0], DailyMissionScreen.HasNotice));
    }

    [Fact]
    public void WithoutTheServerOrWithABrokenListTheTitleHasNoMissions()
    {
        Server.Away = true;
        using var game = AtTitle();
        // A broken list is refused with an exception, and counting progress afterwards must do no
        // harm though there are no missions.
        Assert.Throws<ArgumentException>(static () => DailyMissionManager.Initialize([null!, null!, null!, null!], new DateTime(2027, 3, 10)));
        DailyMissionManager.AddProgress(MissionType.PlayCPU, 1);
        Assert.Equal((false, false, true), (game.Shows("mission.daily.entry"), game.Shows("mission.beginner.entry"), game.Shows("title.computer")));
    }

    [Fact]
    public void OnlyADebugUserDrivesThemByHand()
    {
        using var game = AtTitle();
        game.Tap("mission.daily.entry");
        game.Wait(.5);
        Assert.False(game.Shows("All"));
        // The right is given at the server and takes effect with the next start, hence the
        // restart.
        Server.Command("debug", SaveData.GenerateId, "on");
        using var again = Kill(game);
        again.ClosePopUps();
        again.Tap("mission.daily.entry");
        again.Tap("Y'day");
        again.Visit();
        Assert.Equal(2, again.ClosePopUps().Count);
        again.Tap("mission.daily.entry");
        again.Tap("All");
        again.Settle();
        Assert.Equal(RewardsOf([.. Today, .. Today]), Paid.Order());
    }

    [Fact]
    public void TheCountdownStopsAtZero()
    {
        using var game = AtTitle();
        // 86399 seconds after midnight is 23:59:59, so one second of the day is left. The clock
        // then runs well past it, and the remaining time must stay at zero instead of going
        // negative.
        DailyMissionManager.Initialize(Today, Server.Now.Date.AddSeconds(86399));
        game.App.Clock.Advance(200);
        game.Wait(2);
        Assert.Equal((TimeSpan.Zero, true), (DailyMissionManager.remainingTime, game.Shows("残り0分")));
    }
}

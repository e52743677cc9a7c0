/*
 * Checks the clock that adds the time in use to a server time, the event countdowns that run with
 * it, and the Leaving event. Most tests call LoginTimer.Advance directly, while the last one
 * attaches the timer to a headless app and lets frames drive it.
 */
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Store;

public class LoginTimerTests : GameTest
{
    private static readonly DateTime Begin = new(2024, 3, 5, 23, 59, 50);

    [Fact]
    public void ClockIsServerTimePlusTimeInUse()
    {
        DateTimeConverter.Machine = () => new DateTime(1999, 1, 1);
        LoginTimer.Advance(5);
        // Without a base the machine's clock is used as it is, and the 5 seconds don't count.
        Assert.Equal(new DateTime(1999, 1, 1), LoginTimer.NowDateTime);
        LoginTimer.SetBase(Begin);
        LoginTimer.Advance(15.9);
        // 23:59:50 plus 15.9 seconds passes midnight, and the fraction is dropped.
        Assert.Equal(new DateTime(2024, 3, 6, 0, 0, 5), LoginTimer.NowDateTime);
        LoginTimer.SetBase(Begin);
        Assert.Equal(new DateTime(2024, 3, 6, 0, 0, 5), LoginTimer.NowDateTime);
    }

    [Fact]
    public void ClockKeepsTimeForADay()
    {
        LoginTimer.SetBase(Begin);
        // Adds 5,184,000 small steps, whose rounding errors together must stay below a hundredth
        // of a second.
        for (int frame = 0; frame < 86400 * 60; frame++) LoginTimer.Advance(1 / 60.0);
        Assert.Equal(86400, LoginTimer.UsingTime, .01);
    }

    [Fact]
    public void TheFreeEventEndsWithItsTime()
    {
        (EventTimers.FreeEventNow, EventTimers.FreeEventRestTimer, EventTimers.FreeEventMaster) = (true, 2, new());
        LoginTimer.Advance(2);
        // A rest of exactly zero still counts as running, and the event ends once the rest drops
        // below it.
        Assert.True(EventTimers.FreeEventNow);
        LoginTimer.Advance(.1);
        Assert.Equal((false, null), (EventTimers.FreeEventNow, EventTimers.FreeEventMaster));
    }

    [Fact]
    public void OneTimerCountsAndUploads()
    {
        var sent = new List<string>();
        LoginTimer.Leaving += () => sent.Add("snapshot");
        (EventTimers.UserEventNow, EventTimers.UserEventRestTimer) = (true, 10);
        using var driver = new Headless(new SceneRegistry());
        driver.App.Persistent.Attach<LoginTimer>();
        // A second timer must not double the pace, or 4 seconds would have passed instead of 2.
        driver.App.Persistent.Attach<LoginTimer>();
        LoginTimer.TitleLoadMasterCoolTime = 1;
        driver.Wait(2);
        Assert.Equal((2, 8), (LoginTimer.UsingTime, EventTimers.UserEventRestTimer), (a, b) => Math.Abs(a.Item1 - b.Item1) + Math.Abs(a.Item2 - b.Item2) < .1);
        // The cool time stops just below zero instead of running on to -1.
        Assert.InRange(LoginTimer.TitleLoadMasterCoolTime, -.1, 0);

        driver.App.Pause();
        Assert.Equal(["snapshot"], sent);
        SaveData.DeleteAccountStatus = 1;
        driver.Quit();
        Assert.Single(sent);
    }
}

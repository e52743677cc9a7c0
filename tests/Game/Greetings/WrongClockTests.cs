/*
 * Takes one player's save through a day in 2099 and back to the right days, to show that a later
 * date in the save holds nothing back. The test starts the game on the first day and restarts it
 * for the following ones. Live checks that the day's gifts are fresh and then uses them up, so
 * what one call leaves spent is what the next must find renewed.
 */
using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Shell;
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Tests.Events;
using Shogi.Game.Tests.Missions;
using Shogi.Game.Tsume;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Tests.Missions.MissionPlay;

namespace Shogi.Game.Tests.Greetings;

/// <summary>The machine's clock, by which the server inside goes too, has shown another year. The days go on, and nothing that was earned is gone.</summary>
public sealed class WrongClockTests() : GameTest(greets: true)
{
    private static readonly DateTime Today = Occasion.Drawers, Wrong = new(2099, 6, 1, 18, 0, 0);

    /// <summary>Takes what a day has to give, and uses it up.</summary>
    private static void Live(Headless game, DateTime day, int number)
    {
        game.ClosePopUps();
        Assert.Equal((number, number), (SaveData.TotalLogin, SaveData.ContinuousLoginSub));
        Assert.StartsWith(day.ToShortDatePattern(), SaveData.DivineTime, StringComparison.Ordinal);
        // An earlier day has ended with 5 and 3 in these counts, so the zeros show that the new
        // day has reset them.
        Assert.Equal((0, true, 0), (SaveData.TodayGachaCount, SaveData.CanGachaNow, SaveData.DrawFreeGachaCount));
        Assert.True(DrawerBox.IsReady || ShishiodoshiEventManager.State is not null);
        Assert.Equal([0, 0, 0], Slots);
        Reach(0, 1, 2);
        DailyRewards.ClearReachedMissions();
        game.Settle();
        Assert.Equal([-2, -2, -2], Slots);
        game.ClosePopUps();
        game.Tap("toss.title");
        game.Tap("toss.play");
        (SaveData.TodayGachaCount, SaveData.DrawFreeGachaCount) = (5, 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterTheYear2099EveryRightDayHasItsBonusFortuneTossMissionsAndEvent(bool isFirstStart)
    {
        int number = 0;
        Headless? game = null;
        DateTime[] days = [Today, Wrong, Today.AddDays(1), Today.AddDays(2), Today.AddDays(3)];
        // The count goes on through the jump: five days are numbered 1 to 5, and when the first is
        // skipped, 2099 is number 1 and the last day 4.
        foreach (var day in days.Skip(isFirstStart ? 1 : 0))
        {
            game = game is null ? Occasion.StartAt(day) : game.RestartAt(day);
            Live(game, day, ++number);
        }
        game!.Dispose();
    }
}

using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Wire;
using static Shogi.Game.Tests.Missions.MissionPlay;

namespace Shogi.Game.Tests.Missions;

/// <summary>A newcomer's first eight days, with something going wrong on each.</summary>
public sealed class FirstDaysTests : MissionTest
{
    [Fact]
    public void EveryMissionIsPaidExactlyOnce()
    {
        var game = Begin(Player(beginner: true));
        var part = BeginnerRewards.PrizeOf(ItemType.Avatar, BeginnerMissionManager.Mpo!.all_clear_item_volume).Part!;
        List<(ItemType, int)> promised = [.. BeginnerMissionManager.Missions.Select(static mission => (mission.RewardItemType, mission.RewardVolumeOrAvatarID))];
        List<DailyMissionDto> dealt = [];

        // Day 1: killed before the title has seen two clears, and again while it shows them.
        ClearFirst(2);
        game = Kill(Kill(game));
        Assert.Equal(2, Paid.Count);

        // Day 2: the rest with the server away, then killed before its reward is seen. The day's missions follow at once.
        game = Kill(game, daysLater: 1);
        ClearFirst(5);
        Server.Away = true;
        game.Visit();
        Assert.Equal((2, false), (Paid.Count, part.IsOwned));
        Server.Away = false;
        game = Kill(Kill(game));
        Assert.Equal((5, true), (Paid.Count, part.IsOwned));

        Action[] mishaps =
        [
            () => game.Visit(),
            // The server has the report, and its reply is lost.
            () =>
            {
                DailyRewards.ClearReachedMissions();
                game = Kill(game);
            },
            // Killed between the credit and its dialog.
            () =>
            {
                DailyRewards.ClearReachedMissions();
                game.Settle();
                game = Kill(game);
            },
            // The report fails, and the day ends.
            () =>
            {
                Server.Away = true;
                game.Visit();
                game.ClosePopUps();
                Server.Away = false;
            },
            // The next day begins, and the reply to the report of the last is lost.
            () => DailyMissionManager.Initialize(Today, Server.Now.AddDays(1)),
            // The same, and that report fails.
            () =>
            {
                Server.Away = true;
                DailyMissionManager.Initialize(Today, Server.Now.AddDays(1));
                game.Settle();
                Server.Away = false;
            },
            () => game.Visit(),
        ];
        foreach (var (index, mishap) in mishaps.Index())
        {
            if (index > 0) game = Kill(game, daysLater: 1);
            game.ClosePopUps();
            Assert.Equal([0, 0, 0], Slots);
            Assert.Equal(promised.Concat(RewardsOf(dealt)).Order(), Paid.Order());
            dealt.AddRange(Today);
            Reach(0, 1, 2);
            mishap();
            if (index is 0 or 1 or 2 or 6) game.ClosePopUps();
        }
        using var last = Kill(game);
        last.ClosePopUps();
        Assert.Equal((28, "", ""), (dealt.Count, SaveData.DailyMissionUnreported, SaveData.DailyMissionAllClearReward));
        Assert.Equal(promised.Concat(RewardsOf(dealt)).Order(), Paid.Order());

        static void ClearFirst(int count)
        {
            foreach (var mission in BeginnerMissionManager.Missions.Take(count)) mission.DebugForceClear(toTitle: false);
        }
    }
}

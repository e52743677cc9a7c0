/*
 * Checks how item balances are granted, spent, stored and shown, and how daily missions count. The
 * balance tests drive the static Balances class directly and read the outcome from the profile
 * folder, the Changed event or a label advanced by small time steps. The mission test feeds
 * DailyMissionManager and reads the progress back from SaveData.
 */
using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Stage;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Game.Tests.Economy;

public sealed class BalanceTests : GameTest
{
    [Fact]
    public void WhatIsGrantedIsOnTheDiskWhenItsFrameEnds()
    {
        var folder = Directory.CreateTempSubdirectory("shogi-");
        using (var profile = new FilePreferences(folder.FullName))
        using (var game = Start(profile))
            foreach (var item in Wandering.Earnings.Purse)
            {
                // The amount differs by item, so one item's stored balance does not pass for
                // another's.
                Balances.Grant(item, 4711 + (int)item, default);
                game.Step();
                Assert.Contains(Balances.Of(item), FilePreferences.ReadOnly(folder.FullName).All.Values);
            }
        // The folder can go only now, after the usings above have closed the game and then the
        // profile.
        folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(ItemType.Diamond)]
    [InlineData(ItemType.Sakin)]
    [InlineData(ItemType.Zevovu)]
    [InlineData(ItemType.AvatarTicket)]
    [InlineData(ItemType.GachaTicket)]
    public void OnlyWhatIsCoveredAndDeliveredIsPaid(ItemType item)
    {
        var told = new List<(int, int)>();
        int start = Balances.Of(item), delivered = 0;
        Balances.Changed += change => told.Add((change.Amount, change.Balance));
        Balances.Grant(item, 10, default);
        // With start + 10 owned, this asks for one too many. A negative price and a delivery that
        // returns false are refused as well, so only the fourth call pays and delivered ends at 1.
        Assert.False(Balances.Spend(item, start + 11, default, () => ++delivered > 0));
        Assert.False(Balances.Spend(item, -1, default, () => ++delivered > 0));
        Assert.False(Balances.Spend(item, 5, default, static () => false));
        Assert.True(Balances.Spend(item, start + 10, default, () => ++delivered > 0));
        Assert.Equal((0, 1), (Balances.Of(item), delivered));
        // Refused payments raise no event.
        Assert.Equal([(10, start + 10), (-start - 10, 0)], told);
        Balances.Grant(item, int.MaxValue, default);
        Balances.Grant(item, 1, default);
        Assert.Equal(int.MaxValue, Balances.Of(item));
    }

    [Fact]
    public void ALabelRollsToTheNewBalance()
    {
        using var stage = new Headless(new SceneRegistry());
        var label = stage.App.Persistent.Add(new Label());
        label.Attach(new DiamondTextSet(ItemType.Diamond));
        Balances.Grant(ItemType.Diamond, 100, default);
        // The steps shrink from 11 to 8 because a frame covers a share of what is left.
        Assert.Equal(["11", "20", "29", "37", "45"], Enumerable.Range(0, 5).Select(_ => After(1 / 60.0)));
        Assert.Equal("100", After(.3));
        Balances.Grant(ItemType.Diamond, 100_000, default);
        // The balance is 100,100 by now, but the label stops at 99,999.
        Assert.Equal("99,999", After(3));

        string After(double seconds)
        {
            stage.Wait(seconds);
            return label.Text.ToString();
        }
    }

    [Fact]
    public void AMissionCountsItsOwnKindUntilItIsReached()
    {
        DailyMissionManager.AddProgress(MissionType.PlayCPU, 1);
        Assert.Equal(0, SaveData.GetDailyMissionProgress(1));
        DailyMissionManager.dailyMissionDtos =
            [new(12, 0, MissionType.PlayCPU, 2, 0, 10), new(13, 1, MissionType.PlayCPU, 5, 1, 3), new(14, 0, MissionType.Furikoma, 1, 1, 1), new(15, 0, MissionType.AllClear, 0, 0, 2)];
        for (int game = 0; game < 3; game++) DailyMissionManager.AddProgress(MissionType.PlayCPU, 1);
        // Three games reach the target of 2, which turns progress into -1, and leave 3 of 5 on the
        // second mission.
        Assert.Equal([-1, 3, 0], Enumerable.Range(1, 3).Select(SaveData.GetDailyMissionProgress));
        Assert.Equal("-1_12_0_10,0_13_1_3,0_14_1_1,-1_15_0_2", SaveData.DailyMissionData);
    }
}

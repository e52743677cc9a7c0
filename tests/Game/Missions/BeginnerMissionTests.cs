/*
 * Checks a newcomer's missions from the choice of their set to the payment of their rewards. A
 * test usually begins as a beginner, closes the greeting dialogs, marks missions as cleared or
 * sets the counters behind them, and visits the title, where rewards are paid and shown.
 * ClosePopUps gives one string for each reward dialog, made of the amounts in it, and Paid from
 * the base class lists what was credited. The order matters: what is cleared before a visit is
 * paid by it, what comes during its dialogs waits for the next.
 */
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Stage;
using static Shogi.Game.Events.BeginnerMissionManager;
using static Shogi.Game.Tests.Missions.MissionPlay;

namespace Shogi.Game.Tests.Missions;

public sealed class BeginnerMissionTests : MissionTest
{
    /// <summary>
    /// Slots count from zero. Clearing doesn't go to the title, so a test decides itself when the
    /// rewards are looked for.
    /// </summary>
    private static void Clear(params int[] slots)
    {
        foreach (int slot in slots) BeginnerMissionManager.Missions[slot].DebugForceClear(toTitle: false);
    }

    /// <summary>
    /// The second call, with 9.0, must still give the set of the first, which shows that the choice
    /// sticks. Version parts compare as numbers: 5.10 is later than 5.8.5. A version that can't be
    /// read, like beta, gets the older set.
    /// </summary>
    [Theory]
    [InlineData("5.8.2", "5.8.3")]
    [InlineData("5.8.4", "5.8.3")]
    [InlineData("5.8.5", "5.8.5")]
    [InlineData("5.10", "5.8.5")]
    [InlineData("beta", "5.8.3")]
    public void TheSetIsChosenOnceByTheVersion(string version, string set) =>
        Assert.Equal((set, set), (BeginnerMissionVersions.TargetVersion(version), BeginnerMissionVersions.TargetVersion("9.0")));

    [Fact]
    public void ClearedMissionsGetTheirSealsThenTheirSumAndTheListCannotBeLeftMeanwhile()
    {
        using var game = Begin(Player(beginner: true));
        game.ClosePopUps();
        Assert.Equal((5, true, false), (MissionsLeft, game.Shows("残り6日"), game.Shows("mission.daily.entry")));
        Clear(0, 1);
        game.Visit();
        game.Wait(.3);
        // Escape, a row's button and the close button are all tried while the seals are being put
        // on. The wait and the reward dialog after them succeed only if none of the three has left
        // the list.
        game.Press(Key.Escape);
        game.Tap(game.Find<BeginnerMissionDialog>().Rows[2].Button!);
        game.Tap("common.close");
        game.WaitFor(() => game.Shows("1468"));
        Assert.Equal(["x10"], game.ClosePopUps());
        Assert.Equal("0=0_1=0_3=0_4=0_5=1_6=1_7=0_8=0", SaveData.BegMissionRewardData);
        Assert.Equal([3], Server.Query<int>("select cleared from beginner_missions"));
        Assert.EndsWith("@1,2,1_2,4,1", SaveData.BeginnerMissionActivitiesData, StringComparison.Ordinal);
        // Up to here the activities are kept in the profile. After the restart the server has them
        // once and the profile's copy is empty.
        using var again = Kill(game);
        again.ClosePopUps();
        Assert.Equal((1, ""), (Server.History("InsertBeginnerMissionActivitiesHistory", "activities_data").Count, SaveData.BeginnerMissionActivitiesData));
    }

    [Fact]
    public void APartThatIsOwnedBecomesTickets()
    {
        using var game = Begin(Player(beginner: true));
        game.ClosePopUps();
        // The part is made the player's own before all five missions are cleared, so the prize for
        // the whole set comes as x50 in a dialog of its own instead of the part.
        BeginnerRewards.PrizeOf(ItemType.Avatar, Mpo!.all_clear_item_volume).Part!.Own();
        Clear(0, 1, 2, 3, 4);
        game.Visit();
        Assert.Equal(["x5 x10 x1 x10", "x50"], game.ClosePopUps());
        Assert.Equal((60, false), (SaveData.AvatarTicket, game.Shows("mission.beginner.entry")));
    }

    [Fact]
    public void AnUnknownPartIsSkippedAndNothingIsPaidTwice()
    {
        ExpectErrors("アバターが見つかりませんでした。");
        using var game = Begin(Player(beginner: true));
        Clear(0, 1);
        (Mpo!.mission1_item_type, Mpo.mission1_item_volume, Mpo.mission2_item_volume) = (4, 99999, 0);
        (Mpo.all_clear_item_type, Mpo.all_clear_item_volume) = (0, 9);
        // The same state is evaluated twice. Two payments in all mean that the second round added
        // nothing and that the part 99999, which can't be found, was passed over without stopping
        // the others.
        for (int visit = 0; visit < 2; visit++) SetBeginnerMission(Mpo, Server.Now);
        Assert.Equal([(ItemType.Sakin, 5), (ItemType.Diamond, 9)], Paid);
    }

    [Fact]
    public void TheFirstSetKeepsItsOlderRecordAndALoginDuringTheDialogIsPaidNextTime()
    {
        using var game = Begin(Player(beginner: true));
        game.ClosePopUps();
        (SaveData.BegMissionVer, SaveData.BegMissionRewardData, SaveData.RewardedBeginnerMissionData) = ("", "", "1_0_1_0");
        (SaveData.OnlineCountAll, SaveData.DailyTsumeClearCount, SaveData.TsumeClearCount, SaveData.TotalLogin) = (3, 1, 3, 2);
        game.Visit();
        // The login is counted after the visit has worked out its rewards but before its dialogs
        // are closed, so x5 comes alone. The next visit pays x1 and the prize for the whole set,
        // whose dialog shows no amount and so gives an empty string.
        SaveData.TotalLogin++;
        Assert.Equal(["x5"], game.ClosePopUps());
        game.Visit();
        Assert.Equal(["x1", ""], game.ClosePopUps());
        Assert.Equal("1_1_1_1", SaveData.RewardedBeginnerMissionData);
    }

    [Fact]
    public void WhoIsNewOnlyToTheServerGetsTheDaysMissionsNext()
    {
        using var game = Begin(Player(beginner: true));
        game.ClosePopUps();
        // The tests' clock stands in March 2027, so this date makes the player too old for a
        // newcomer here, while the server still has the beginner's missions.
        SaveData.InstallTime = "2027/01/01 00:00:00";
        game.Visit();
        game.Visit();
        game.ClosePopUps();
        Assert.Equal((false, true), (game.Shows("mission.beginner.entry"), game.Shows("mission.daily.entry")));
    }

    /// <summary>
    /// After the @ come entries of activity, kind and count, ordered by activity and then kind.
    /// Challenged with 4 is new and goes between 1,1 and 2,7; Opened with 1 raises the count from 3
    /// to 4. An entry without its count leaves the log as it was.
    /// </summary>
    [Theory]
    [InlineData("d@1,1,3_2,7,1", Activity.Challenged, 4, "d@1,1,3_2,4,1_2,7,1")]
    [InlineData("d@1,1,3_2,7,1", Activity.Opened, 1, "d@1,1,4_2,7,1")]
    [InlineData("d@1,1_2,7,1", Activity.Opened, 1, "d@1,1_2,7,1")]
    public void ActivitiesAreCountedInOrder(string log, Activity action, int kind, string after)
    {
        // Equal texts mark the damaged case, the only one in which an error is expected.
        if (log == after) ExpectErrors("ビギナーミッション動向確認用データが不正");
        SaveData.BeginnerMissionActivitiesData = log;
        AddActivitiesData(action, kind);
        Assert.Equal(after, SaveData.BeginnerMissionActivitiesData);
    }
}

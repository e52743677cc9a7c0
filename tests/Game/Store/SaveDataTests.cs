/*
 * Exercises the rules that SaveData adds to plain stored values: ranges, ring-like histories,
 * values kept per difficulty, body type or server, and what memory holds beside the store. Tests
 * write through the properties, sometimes put raw or damaged text in the store, and read back
 * through the properties. Opening another store resets the values in memory, so a value that
 * should survive has to be recorded and loaded again.
 */
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Store;

public class SaveDataTests : GameTest
{
    [Fact]
    public void RatingStaysInItsRangeAndIsTold()
    {
        var told = new List<int>();
        SaveData.RateChanged += told.Add;
        foreach (int rate in new[] { -5, 700, 9999 })
        {
            SaveData.OnlineRate = rate;
            Assert.Equal(Math.Clamp(rate, 0, 2800), SaveData.OnlineRate);
        }
        // The takeover skips the upper limit of 2800 and raises no event, which is why told ends
        // with three entries.
        SaveData.OnlineRateTakeover = 5000;
        Assert.Equal(5000, SaveData.OnlineRate);
        Assert.Equal([0, 700, 2800], told);
    }

    [Fact]
    public void BattleLogShowsTheLastTenGames()
    {
        Assert.Equal(",,,,,,,,,,", SaveData.OnlineBattleLog);
        Assert.Equal(0, SaveData.OnlineDisconnectCountNow);
        // Each assignment adds one game, while reading returns ten joined by commas. The eleventh
        // game pushes out 1_3, and the odd games 3 to 11 leave five entries that end in 3.
        for (int game = 1; game <= 11; game++) SaveData.OnlineBattleLog = $"{game}_{(game % 2 == 1 ? 3 : 0)}";
        Assert.Equal("2_0,3_3,4_0,5_3,6_0,7_3,8_0,9_3,10_0,11_3,", SaveData.OnlineBattleLog);
        Assert.Equal((11, 5), (SaveData.OnlineBattleLogIndex, SaveData.OnlineDisconnectCountNow));
        // The damaged entry takes the place of 2_0, which wasn't counted, so the count stays at 5.
        SaveData.OnlineBattleLog = "damaged";
        Assert.Equal(5, SaveData.OnlineDisconnectCountNow);
        // Even a negative index of this size must still lead to ten slots.
        SaveData.OnlineBattleLogIndex = int.MinValue;
        Assert.Equal(10, SaveData.OnlineBattleLog.Count(letter => letter == ','));
    }

    [Theory]
    [InlineData(new[] { 5, 3, 7, 6 }, 5)]
    [InlineData(new[] { 4, 4, 4, 0 }, 201)]
    [InlineData(new[] { 0, 0, 0, 0 }, 0)]
    public void BestOpeningIsTheFirstPlayedMost(int[] counts, int best)
    {
        int[] firstRows = [201, 202, 5, 1];
        // Number 0 stands outside the choice, so its 99 games must not win. Of 5, 3, 7 and 6 the 7
        // wins, which belongs to opening 5; with three equal counts the first, 201, is kept.
        SaveData.SenkeiCountSaveRecord(0, 99);
        for (int i = 0; i < counts.Length; i++) SaveData.SenkeiCountSaveRecord(firstRows[i], counts[i]);
        Assert.Equal(best, SaveData.SenkeiBest);
        SaveData.SenkeiIDBest = best;
        Assert.Equal((best, best), (SaveData.OnlineTactics, SaveData.Store.GetInt("OnlineTacticsSave", -1)));
    }

    [Fact]
    public void ProgressIsKeptForEachDifficulty()
    {
        for (int difficulty = 0; difficulty < 5; difficulty++) SaveData.SetStageClear(difficulty, 10 + difficulty);
        // Difficulties 0 and 4 share one place, so the 14 written last also replaces the 10.
        Assert.Equal([14, 11, 12, 13, 14], Enumerable.Range(0, 5).Select(SaveData.GetStageClear));
        Assert.Equal(12, SaveData.Store.GetInt("StageClearHard"));
    }

    [Fact]
    public void AvatarFollowsTheBodyType()
    {
        for (int type = 1; type <= 3; type++)
        {
            SaveData.OnlineIconSexType = type;
            // The icon is stored under the body type that is set at that moment, so the type has
            // to be assigned first.
            SaveData.OnlineIcon = "avatar" + type;
        }
        Assert.Equal(("avatar1", "avatar2", "avatar3"), (SaveData.OnlineIconMale, SaveData.OnlineIconFemale, SaveData.OnlineIconWholeBody));
        Assert.Equal("avatar3", SaveData.OnlineIcon);
    }

    [Fact]
    public void WrongAnswersKeepTheirLastTenDates()
    {
        Assert.Empty(SaveData.LoadIncorrectStageDateHistory());
        SaveData.IncorrectStageDateHistory = "damaged_2024/03/05 9:07:02";
        var first = new DateTime(2024, 3, 5, 9, 7, 2);
        // An unreadable date keeps its position as the default date instead of shortening the
        // list.
        Assert.Equal([default, first], SaveData.LoadIncorrectStageDateHistory());
        // Two entries and nine more make eleven, so the damaged one at the front drops out and ten
        // real dates remain.
        for (int day = 1; day <= 9; day++) SaveData.SaveIncorrectStageDateHistory(first.AddDays(day));
        Assert.Equal(Enumerable.Range(0, 10).Select(day => first.AddDays(day)), SaveData.LoadIncorrectStageDateHistory());
    }

    [Fact]
    public void RecordSlotsGrowWithTheirExtension()
    {
        SaveData.KifuExtention = 10;
        foreach (int slot in new[] { 1, 20, 21 }) SaveData.UserKifuRecord(slot, "record");
        // Ten slots and an extension of 10 give 20. The record in slot 21 can be loaded but isn't
        // counted yet.
        Assert.Equal((20, 2, "record"), (SaveData.UserKifuMax, SaveData.UserKifuCount, SaveData.UserKifuLoad(21)));
        // The sum must not overflow. The limit stops at 100, which brings slot 21 into the count.
        SaveData.KifuExtention = int.MaxValue;
        Assert.Equal((100, 3), (SaveData.UserKifuMax, SaveData.UserKifuCount));
    }

    [Theory]
    [InlineData("https://second:50051")]
    [InlineData("")]
    public void AnInterruptedGameBelongsToItsServerAlsoWhenAnOlderVersionHasLeftIt(string other)
    {
        SaveData.Server = "https://first:50051#AB";
        SaveData.RoomIdSave = "room";
        SaveData.RecordRoomdIdSave();
        // These two values are written under their plain keys, as an older version left them, and
        // must still be tied to the first server.
        SaveData.Store.SetText("GamePauseOnlineSave", "5_500_0");
        SaveData.Store.SetInt("TemporaryPlayIdCountSave", 2);

        SaveData.Server = other;
        SaveData.LoadRoomdIdSave();
        Assert.Equal(("", "", 0), (SaveData.RoomIdSave, SaveData.GamePauseOnline, OnlineManager.PlayIdCount));
        (SaveData.GamePauseOnline, OnlineManager.PlayIdCount) = ("", 1);

        // The part after # differs from the one at saving, yet the game is found, so it doesn't
        // belong to the server's identity.
        SaveData.Server = "https://first:50051#CD";
        SaveData.LoadRoomdIdSave();
        Assert.Equal(("room", "5_500_0", 2), (SaveData.RoomIdSave, SaveData.GamePauseOnline, OnlineManager.PlayIdCount));
    }

    [Fact]
    public void MemoryBelongsToTheProfile()
    {
        SaveData.RoomIdSave = "room";
        SaveData.RecordRoomdIdSave();
        SaveData.SetUpSelection = 0;
        ServerSave.OnlineForceReconnectUse = 0;
        ServerSave.RecordOnlineForceReconnectUseSave();
        // Keeps hold of the first store so that it can be opened again after another profile was
        // in use.
        var first = SaveData.Store;

        SaveData.Open(new MemoryPreferences());
        Assert.Equal(("", 1, 1), (SaveData.RoomIdSave, SaveData.SetUpSelection, ServerSave.OnlineForceReconnectUse));

        SaveData.Open(first);
        // Opening a store doesn't suffice here: the recorded values come into memory through these
        // loads.
        SaveData.LoadRoomdIdSave();
        ServerSave.LoadOnlineForceReconnectUseSave();
        Assert.Equal(("room", 0), (SaveData.RoomIdSave, ServerSave.OnlineForceReconnectUse));

        SaveData.GenerateId = "someone";
        SaveData.DeleteAll();
        Assert.Equal(("", ""), (SaveData.RoomIdSave, SaveData.GenerateId));
        // Assigning an empty id leaves no key behind, rather than a key with empty text.
        SaveData.GenerateId = "";
        Assert.False(first.Has("VK.User.GenerateId.Key"));
    }
}

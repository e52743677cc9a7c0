/*
 * Checks that a player's save comes back unchanged after a trip through JSON. The constructor
 * opens an empty profile with an id, a test fills the static SaveData, and Move writes it out,
 * opens another empty profile and loads the text into that. What is read before and after Move is
 * then compared: plain properties by reflection, indexed records by the lines of the store, and
 * game logs by their counts and latest entries. The last tests pass hand-written texts to the
 * reader, to show which are refused whole and which merely lose a part.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using Shogi.Game.Account;
using Shogi.Game.Records;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Account;

public sealed class SnapshotTests : GameTest
{
    /// <summary>Saves at servers have these members, so they keep their names and their order.</summary>
    private const string Format = """
        GenerateId OldGenerateId UserName HitHaveKey RandomBestScore RankingCheck Diamond Sakin KifuExtention HasDoubledDivineReward DivineTime NoticeDivine
        NoticeReturn HintOnePlay PriceHint SaleHint OnlineRank OnlineRate OnlineCountAll OnlineCountWin OnlineWinConsective OnlineTactics OnlineBattleLog
        OnlineIcon OnlineInformation OnlineServerVersion OnlineMaintenance OnlineWaintingLevel OnlineInductionUsedFlg NewAppRateJudge LoginBonusGetDate
        ContinuousLogin TotalLogin FirstLoginAction ContinuousLoginSub LoginBonusRewardVersion AppRateFlg AppRateCount FirstAppRateFlg SecondAppRateFlg
        SecondAppRateCount LanguageKey StageClearEasy StageClearNormal StageClearHard StageSelectTutorial battleTypeOriginal senteTypeOriginal
        cpuLevelOriginal firstPlayerGS laterPlayerGS hintAILevelGS kentouAILevelGS kaisetsuAILevelGS movesMarkGS notSleepGS outeLinePrintGS goAbleMarkGS
        soundBGMGS soundKomaGS moveSpeedGS situationGageGS RecordGame TaikyokuLogString OnlineDisconnectCountAll OnlineDisconnectLock
        OnlineDisconnectUnLockDate TitleAppRateCount SetUpSelection SetUpGameMode OnlineTotleCount OnlineBestWinConsective OnlineBestRate OnlineHishaSuzi
        OnlineKomaUseCount OnlineTotleKomaUseCount OnlineWinConsectiveTotleTe OnlineTotleTe OnlineTotleThinkTime OnlineTotleOute OnlineTotleEnemyOute
        OnlineIconSexType OnlineIconMale OnlineIconFemale OnlineIconBuy SenkeiCount SenkeiWinCount SenkeiIDBest GenerateIdHistory UserEventReward
        UserEventDescriptionShow Zevovu OnlineRankingMonthlyScore OnlineRankingDailyScore OnlineRankingMonthlyDateTime OnlineRankingDailyDateTime
        OnlinePlayIdCount TagSaveCount OnlineTagNewLog OnlineTagLikeLog OnlineTagNGLog TeaiSetting NewEventGet NewEventSlot BegConf1 BegConf2 BegConf2Arrow
        BGConf DailyCpuBattleCount DailyOnlineBattleCount DailyTsumeBattleCount DailyLoginCount DailyActiveTime SocialOnlineCountAll PredictConf AvtarTk
        GachaCount CardID HaveCardIDs RoomType LooksOfKoma LooksOfBoard HaveUsedDefaultKoma TodaysDivineID BestScoreOnStackShogi PlayNextStackShogiDateTime
        PlayCountStackShogi OnlineIconWholeBody RevolutionBonus HasCheckedGacha LastLoginDateTimeInGachaEvent BeforeGachaDataAvatarID BeforeGachaDataZevovu
        HasDisplayedGachaTutorial HasPlayedFreeGacha ShishiodoshiGetFirstReward ShishiodoshiGetLastLapReward TsumeShowedAnswerStage
        RewardedBeginnerMissionData InstallTime HasChangedAvatar DailyTsumeClearCount GachaTicket DrawFreeGachaCount TsumeClearCount DMEndDateTime
        DailyMissionProgress CPUTimeLimit WeeklyReportData OnlineSenkeiEffect OfflineSenkeiEffect CpuCountAll CpuCountWin CpuWinConsective
        CpuBestWinConsective CpuTotleTe CpuTotleOute CpuTotleEnemyOute CpuTotleThinkTime CpuHishaSuzi CpuKomaUseCount CpuSenkeiCount CpuSenkeiWinCount
        BegMissionVer BegMissionRewardData TotalCpuCount ShownHelpMode dataMax
        """;

    public SnapshotTests()
    {
        // FromJSON refuses a save whose GenerateId is empty, so Move can only work on a profile
        // that has an id.
        SaveData.Open(new Profile());
        SaveData.GenerateId = "old";
    }

    [Fact]
    public void EveryPlainMemberComesBackWithAValueOfItsOwn()
    {
        string[] names = [.. JsonNode.Parse(UserSaveData.Save().ToJSON())!.AsObject().Select(static member => member.Key)];
        string[] format = Format.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
        // Only the beginning is compared: new members may follow dataMax, but one inserted,
        // renamed or moved before it fails here.
        Assert.Equal(format, names.Take(format.Length));
        string[] derived = ["OnlineBattleLog", "OnlineIcon", "GenerateIdHistory", "DailyActiveTime"];
        // SaveData has these under other names than the save does. Looked up by the key of the
        // save they would be left out of the test without a sound.
        string[] renamed = ["BegConf1Target", "BegConf2DisplayPosCanMoveKoma", "BegConf2MoveArrow", "AvatarTicket", "TodayGachaCount", "SetteingBattleCardID",
            "HaveBattleCards", "OnlineRoomTypeSave"];
        // GetProperty gives null for a key that has no public property of that name, and OfType
        // drops it, so a lookup that fails does not show here. The count at the end guards against
        // too many going that way.
        var properties = names.Except(derived).Concat(renamed).Select(static name => typeof(SaveData).GetProperty(name)).OfType<PropertyInfo>().Where(static value => value.CanWrite).ToList();
        foreach (var (i, property) in properties.Index())
        {
            object was = property.GetValue(null)!;
            // The index sets the numbers and texts apart, so two members swapped in the save are
            // noticed: the property at 3 gets 103, 3.25 or a text ending in 3. The quote, the
            // backslash and the kanji in the text make the JSON escape and restore them. Flags are
            // just turned over, and dates share one value.
            property.SetValue(null,
                was switch { int => 100 + i, float => i + .25f, bool flag => !flag, DateTime => new DateTime(2026, 1, 2, 3, 4, 5), _ => $"\"駒\\{i}" });
            // A choice among a few takes no large number.
            if (was.Equals(property.GetValue(null))) property.SetValue(null, 1);
        }
        // Read once all setters have run, so a setter that limits its value or touches another
        // property is compared by what it left, not by what it was given.
        List<string> Values() => [.. properties.Select(static property => $"{property.Name}={property.GetValue(null)}")];
        var before = Values();
        Move();
        Assert.Equal(before, Values());
        Assert.True(before.Count > 150);
    }

    [Fact]
    public void WhatIsKeptByIndexComesBackKeyForKey()
    {
        SaveData.UserKifuRecord(100, "a record");
        SaveData.DailyTsumeRecord("2026_3_5", "1_40");
        SaveData.JosekiLearnShownRecord(4, 1);
        SaveData.SetShownJoseki(4, true);
        SaveData.SetTsumeFavoritesStage(2, "3_9");
        SaveData.OnlineIconBuyRecord(4, 2, 1);
        // Indexes far apart, up to two billion, in a record that a save can also hold as a list by
        // position. A list with a place for each index up to the last could not be written.
        SaveData.OnlineIconBuyRecord(4, 1500, 1);
        SaveData.OnlineIconBuyRecord(7, 2_000_000_000, 1);
        SaveData.DrawersOwedRecord(31, 2);
        SaveData.NewEventGetRecord(31, "1_0");
        SaveData.NewEventSlotRecord(31, "5_6");
        SaveData.UserEventDescriptionShowRecord(31, 1);
        SaveData.UserEventRewardRecord(7, 2, 40);
        SaveData.SetDailyMissionProgress(3, -2);
        SaveData.SetWeeklyReportData(1, "week");
        SaveData.SetShownHelpMode(2, 1);
        SaveData.OnlineHishaSuziRecord(SaveData.HishaSuziType.Other, 2);
        SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Ibisha, 3);
        SaveData.OnlineKomaUseCountRecord(15, 4);
        SaveData.SetCpuKomaCount(1, 5);
        // The highest id there is, so a table cut too short for the openings would lose it. The
        // four counts differ, 6 to 9, so none can stand in for another.
        int opening = Rules.SenkeiData.All.Max(static row => row.Id);
        SaveData.SenkeiCountSaveRecord(opening, 6);
        SaveData.SenkeiWinCountSaveRecord(opening, 7);
        SaveData.SetCpuSenkeiCount(opening, 8);
        SaveData.SetCpuSenkeiWinCount(opening, 9);
        for (int set = 0; set < 4; set++) SaveData.SetStageClear(set, 10 + set);
        var before = ((Profile)SaveData.Store).Lines;
        Move();
        // One direction only: a line from before must be there afterwards, while lines that
        // loading adds are allowed.
        Assert.Empty(before.Except(((Profile)SaveData.Store).Lines));
    }

    [Fact]
    public void TheLastGamesTravelInDetailAndNoCountChangesOverTwoMoves()
    {
        // The remainders mix the cases: player types run through -1, 0, 1 and 17, the next value
        // through 0 and 1, the last through -1, 0 and 1. At i = 7 that is 17, 1 and 0.
        for (int i = 0; i < 20; i++)
            TaikyokuLogManager.SetKyokumenLogData(new(new DateTime(2026, 1, 1 + i, 9, 0, 0), (PlayerType)(i % 4 == 3 ? 17 : i % 4 - 1), i % 2, i % 3 - 1));
        for (int i = 1; i <= 12; i++) SaveData.OnlineBattleLog = $"{i}_{i % 4}";
        // Just the last six games are expected back in detail, while the counts must stay as they
        // were with all twenty played. The counts therefore cannot be worked out from the games
        // that travel.
        var (counts, recent, battles) = (RecordManager.BoardWrite(), TaikyokuLogManager.GetKyokumenLogData().TakeLast(6), SaveData.OnlineBattleLog);
        Move();
        // The second move starts from a profile that was itself loaded. Counting the six detailed
        // games again on top of the totals would raise the numbers here.
        Move();
        Assert.Equal(counts, RecordManager.BoardWrite());
        Assert.Equal(recent, TaikyokuLogManager.GetKyokumenLogData());
        Assert.Equal(battles, SaveData.OnlineBattleLog);
    }

    /// <summary>
    /// In turn: no text, a root that is no object, an empty id, an id that is a number, and an id
    /// given twice. Each yields null, not an exception.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("[]")]
    [InlineData("""{"GenerateId":""}""")]
    [InlineData("""{"GenerateId":5}""")]
    [InlineData("""{"GenerateId":"a","GenerateId":"b"}""")]
    public void ATextWithoutOneAccountIsNoSave(string? text) => Assert.Null(UserSaveData.FromJSON(text));

    [Fact]
    public void MembersThatAreMissingUnknownOrUnreadableRecordsAreSkipped()
    {
        // The unreadable "x" does not cost the entry after it, whose categoryID holds 1 at
        // position 1. In the event texts the part before the tilde is the key: "9~1_1" is read as
        // "1_1" under 9.
        Assert.True(SaveData.Replace(UserSaveData.FromJSON("""
            {"GenerateId":"a","Later":1,"OnlineIconBuy":["x","{\"category\":1,\"categoryID\":[0,1]}"],"UserEventReward":["{"],"NewEventGet":"9~1_1","NewEventSlot":"9~2"}
            """)!.Load));
        // 250 is what OnlineRate reads when the save has no such member.
        Assert.Equal((250, 1, "1_1", "2"), (SaveData.OnlineRate, SaveData.OnlineIconBuyLoad(1, 1), SaveData.NewEventGetLoad(9), SaveData.NewEventSlotLoad(9)));
    }

    private static void Move()
    {
        // The text must be taken before Open, which puts an empty profile in the place of the one
        // being saved.
        string text = UserSaveData.Save().ToJSON();
        SaveData.Open(new Profile());
        Assert.True(SaveData.Replace(UserSaveData.FromJSON(text)!.Load));
    }
}

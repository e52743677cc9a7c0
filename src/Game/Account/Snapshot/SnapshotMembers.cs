/*
 * Lists what a snapshot of the save holds, and in which order. Each entry pairs a Make, which
 * reads or computes a value, with a Load, which writes a received one to the store. A bare
 * property name becomes an entry through the implicit conversion in SnapshotMember; Renamed, Of,
 * Row, All and Told make those that need another name, another form or no loading. Stage,
 * RookFiles and Openings build entries that differ in little more than a number or a pair of
 * accessors. InOrder makes a new array on each call, but the saved values are read when an entry's
 * Make runs.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Missions;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Rules;
using static Shogi.Game.Account.SnapshotMember;
using static Shogi.Game.Store.SaveData;

namespace Shogi.Game.Account;

/// <summary>All that travels with a save, in the order in which it is written. What isn't listed here is lost in a move: new members go to the end.</summary>
internal static class SnapshotMembers
{
    /// <summary>
    /// Row writes the indexes from 0 to one below these lengths, so PieceKinds covers 0 to 15.
    /// Loading goes by the length of the array that was received, not by these numbers. Making one
    /// smaller would therefore drop the last values from new snapshots without any error, while
    /// longer rows from elsewhere would still be loaded whole.
    /// </summary>
    private const int PieceKinds = 16, Weeks = 2, HelpModes = 3;

    /// <summary>
    /// A nameof entry takes its written name from the property, so renaming a property also renames
    /// the member; Renamed keeps the old name. Some entries belong together. RecordGame leaves out
    /// the games in TaikyokuLogString: ten wins with two among the recent ones travel as eight.
    /// OnlineIconBuy holds the parts up to a limit, OnlineIconBuyAbove those beyond it. NewEventGet
    /// and NewEventSlot load nothing, as EventGets and EventSlots bring the stored values. Two
    /// loads do more than copy: the rate goes to OnlineRateTakeover, and the history grows by one
    /// ID, so "12_0," with 34 becomes "12_0,34_0,".
    /// </summary>
    public static SnapshotMember[] InOrder() =>
    [
        nameof(GenerateId), nameof(OldGenerateId), nameof(UserName), nameof(HitHaveKey), nameof(RandomBestScore), nameof(RankingCheck), nameof(Diamond),
        nameof(Sakin), nameof(KifuExtention), nameof(HasDoubledDivineReward), nameof(DivineTime), nameof(NoticeDivine), nameof(NoticeReturn),
        nameof(HintOnePlay), nameof(PriceHint), nameof(SaleHint), nameof(OnlineRank),
        Of(nameof(OnlineRate), static () => OnlineRate, static rate => OnlineRateTakeover = rate), nameof(OnlineCountAll), nameof(OnlineCountWin),
        nameof(OnlineWinConsective), Told(nameof(OnlineTactics), static () => OnlineTactics),
        Of(nameof(OnlineBattleLog), static () => OnlineBattleLog, PackedValues.LoadBattleLog), nameof(OnlineIcon), nameof(OnlineInformation),
        nameof(OnlineServerVersion), nameof(OnlineMaintenance), nameof(OnlineWaintingLevel), Told("OnlineInductionUsedFlg", static () => 0),
        nameof(NewAppRateJudge), nameof(LoginBonusGetDate), nameof(ContinuousLogin), nameof(TotalLogin), nameof(FirstLoginAction), nameof(ContinuousLoginSub),
        nameof(LoginBonusRewardVersion), nameof(AppRateFlg), nameof(AppRateCount), nameof(FirstAppRateFlg), nameof(SecondAppRateFlg),
        nameof(SecondAppRateCount), nameof(LanguageKey), Stage("StageClearEasy", 0), Stage("StageClearNormal", 1), Stage("StageClearHard", 2),
        nameof(StageSelectTutorial), nameof(battleTypeOriginal), nameof(senteTypeOriginal), nameof(cpuLevelOriginal), nameof(firstPlayerGS),
        nameof(laterPlayerGS), nameof(hintAILevelGS), nameof(kentouAILevelGS), nameof(kaisetsuAILevelGS), nameof(movesMarkGS), nameof(notSleepGS),
        nameof(outeLinePrintGS), nameof(goAbleMarkGS), nameof(soundBGMGS), nameof(soundKomaGS), nameof(moveSpeedGS), nameof(situationGageGS),
        Row("RecordGame", ShogiSingleton.CpuLevelMax, PackedValues.RecordOfLevel, TakeoverRecordGameRecord),
        Of("TaikyokuLogString", PackedValues.RecentGames, static log => TaikyokuLogManager.LogData = log), nameof(OnlineDisconnectCountAll),
        nameof(OnlineDisconnectLock), nameof(OnlineDisconnectUnLockDate), nameof(TitleAppRateCount), nameof(SetUpSelection), nameof(SetUpGameMode),
        nameof(OnlineTotleCount), nameof(OnlineBestWinConsective), nameof(OnlineBestRate),
        RookFiles("OnlineHishaSuzi", OnlineHishaSuziLoad, OnlineHishaSuziRecord),
        Row("OnlineKomaUseCount", PieceKinds, OnlineKomaUseCountLoad, OnlineKomaUseCountRecord), nameof(OnlineTotleKomaUseCount),
        nameof(OnlineWinConsectiveTotleTe), nameof(OnlineTotleTe), nameof(OnlineTotleThinkTime), nameof(OnlineTotleOute), nameof(OnlineTotleEnemyOute),
        nameof(OnlineIconSexType), nameof(OnlineIconMale), nameof(OnlineIconFemale),
        Row("OnlineIconBuy", Enum.GetValues<AvatarCategory>().Length, PackedValues.OwnedParts, static (_, text) => PackedValues.LoadOwnedParts(text)),
        Openings("SenkeiCount", SenkeiCountLoad, SenkeiCountSaveRecord), Openings("SenkeiWinCount", SenkeiWinCountLoad, SenkeiWinCountSaveRecord),
        nameof(SenkeiIDBest),
        Of(nameof(GenerateIdHistory), static () => GenerateIdHistory, static history => GenerateIdHistory = $"{history}{OldSaveDataGenerateId}_0,"),
        Row("UserEventReward", PackedValues.OldEvent, static i => i == 0 ? PackedValues.OldEventRewards() : "",
            static (_, text) => PackedValues.LoadEventRewards(text)),
        Row("UserEventDescriptionShow", PackedValues.OldEvent, static i => UserEventDescriptionShowLoad(i + 1),
            static (i, shown) => UserEventDescriptionShowRecord(i + 1, shown)),
        nameof(Zevovu), nameof(OnlineRankingMonthlyScore), nameof(OnlineRankingDailyScore), nameof(OnlineRankingMonthlyDateTime),
        nameof(OnlineRankingDailyDateTime), nameof(OnlinePlayIdCount), Told("TagSaveCount", static () => 0), Told("OnlineTagNewLog", static () => ""),
        Told("OnlineTagLikeLog", static () => ""), Told("OnlineTagNGLog", static () => ""), nameof(TeaiSetting),
        Told("NewEventGet", static () => PackedValues.OfLiveEvent(NewEventGetLoad)),
        Told("NewEventSlot", static () => PackedValues.OfLiveEvent(NewEventSlotLoad)), Renamed("BegConf1", nameof(BegConf1Target)),
        Renamed("BegConf2", nameof(BegConf2DisplayPosCanMoveKoma)), Renamed("BegConf2Arrow", nameof(BegConf2MoveArrow)), nameof(BGConf),
        nameof(DailyCpuBattleCount), nameof(DailyOnlineBattleCount), nameof(DailyTsumeBattleCount), nameof(DailyLoginCount), nameof(DailyActiveTime),
        nameof(SocialOnlineCountAll), nameof(PredictConf), Renamed("AvtarTk", nameof(AvatarTicket)), Renamed("GachaCount", nameof(TodayGachaCount)),
        Renamed("CardID", nameof(SetteingBattleCardID)), Renamed("HaveCardIDs", nameof(HaveBattleCards)), Renamed("RoomType", nameof(OnlineRoomTypeSave)),
        nameof(LooksOfKoma), nameof(LooksOfBoard), nameof(HaveUsedDefaultKoma), nameof(TodaysDivineID), nameof(BestScoreOnStackShogi),
        nameof(PlayNextStackShogiDateTime), nameof(PlayCountStackShogi), nameof(OnlineIconWholeBody), nameof(RevolutionBonus), nameof(HasCheckedGacha),
        nameof(LastLoginDateTimeInGachaEvent), nameof(BeforeGachaDataAvatarID), nameof(BeforeGachaDataZevovu), nameof(HasDisplayedGachaTutorial),
        nameof(HasPlayedFreeGacha), nameof(ShishiodoshiGetFirstReward), nameof(ShishiodoshiGetLastLapReward), nameof(TsumeShowedAnswerStage),
        nameof(RewardedBeginnerMissionData), nameof(InstallTime), nameof(HasChangedAvatar), nameof(DailyTsumeClearCount), nameof(GachaTicket),
        nameof(DrawFreeGachaCount), nameof(TsumeClearCount), nameof(DMEndDateTime),
        Row("DailyMissionProgress", DailyMissionManager.MissionNum, static i => GetDailyMissionProgress(i + 1),
            static (i, done) => SetDailyMissionProgress(i + 1, done)),
        nameof(CPUTimeLimit), Row("WeeklyReportData", Weeks, GetWeeklyReportData, SetWeeklyReportData), nameof(OnlineSenkeiEffect), nameof(OfflineSenkeiEffect),
        nameof(CpuCountAll), nameof(CpuCountWin), nameof(CpuWinConsective), nameof(CpuBestWinConsective), nameof(CpuTotleTe), nameof(CpuTotleOute),
        nameof(CpuTotleEnemyOute), nameof(CpuTotleThinkTime), RookFiles("CpuHishaSuzi", GetCpuHishaSuziCount, SetCpuHishaSuziCount),
        Row("CpuKomaUseCount", PieceKinds, GetCpuKomaCount, SetCpuKomaCount), Openings("CpuSenkeiCount", GetCpuSenkeiCount, SetCpuSenkeiCount),
        Openings("CpuSenkeiWinCount", GetCpuSenkeiWinCount, SetCpuSenkeiWinCount), nameof(BegMissionVer), nameof(BegMissionRewardData), nameof(TotalCpuCount),
        Row("ShownHelpMode", HelpModes, GetShownHelpMode, SetShownHelpMode), Told("dataMax", static () => PackedValues.GamesInDetail),

        // Further members, which an older reader skips.
        All("UserKifu", SaveFamily.UserKifu), All("DailyTsume", SaveFamily.DailyTsume), All("JosekiLearnShown", SaveFamily.JosekiLearnShown),
        All("ShownJoseki", SaveFamily.ShownJoseki), All("TsumeFavoritesStage", SaveFamily.TsumeFavoritesStage), All("ShowNewsID", SaveFamily.ShowNewsID),
        All("EventGets", SaveFamily.NewEventGet), All("EventSlots", SaveFamily.NewEventSlot), All("EventDescriptions", SaveFamily.UserEventDescriptionShow),
        Stage("StageClearMaster", 3), nameof(DailyMissionData), nameof(DMIsNotice), nameof(DailyMissionChangeCount), nameof(DailyMissionAllClearReward),
        nameof(BeginnerMissionActiveType), nameof(HasClearTaikyokuCountBeginnerMission), nameof(BeginnerInduction), nameof(GamePause),
        nameof(TermsOfServiceCheck), nameof(GachaHistory), nameof(CanGachaNow), nameof(WeeklyReportDateTime),
        nameof(MatchingRankMin), nameof(MatchingRankMax), nameof(DailyTsumeSetting), nameof(DailyTsumeHelpCheck), nameof(IncorrectStageHistory),
        nameof(IncorrectStageDateHistory), nameof(IsChangeTsumeFavorites), nameof(TsumeFavoritesServer), nameof(TsumeFavoriteInduction),
        nameof(IsFirstFavoritesHelp), nameof(TodayTsumeMattaCount), nameof(TodayNormalMattaCount), nameof(NormalMattaDay), nameof(HintVideoLastUseTime),
        nameof(DisplayedHelp), nameof(RecommendHelp), nameof(OpenFirstHelp), nameof(HelpProcess), nameof(DisplayedTutorialInduction),
        nameof(DailyMissionUnreported),
        nameof(ShishiodoshiLastLap), nameof(ShishiodoshiLastEventId),
        // The server has handed these over already, and tells what they were only to whoever has their keys.
        Of("OpenCalls", static () => OpenCallNames.ToDictionary(static name => name, OpenCallLoad), static calls =>
        {
            // Calls are matched by name and not by position, so the order of OpenCallNames may
            // change without mixing them up. All that was received is recorded, even a name that
            // this device's list doesn't have, and empty values too, which Row would skip. On the
            // making side ToDictionary throws if the list holds a name twice, so the names must
            // stay unique.
            foreach (var (name, call) in calls) OpenCallRecord(name, call);
        }),
        // Their own members are always empty. Without the count the title would never ask for the likes that wait.
        Renamed("TagsWritten", nameof(TagSaveCount)), Renamed("TagsSeen", nameof(OnlineTagNewLog)), Renamed("TagsLiked", nameof(OnlineTagLikeLog)),
        Renamed("TagsReported", nameof(OnlineTagNGLog)),
        nameof(CupPrizeUnseen), nameof(TsumeFavoritesEmptied), All("DrawersOwed", SaveFamily.DrawersOwed),
        All("OnlineIconBuyAbove", SaveFamily.OnlineIconBuy, PackedValues.IsPartAbove), nameof(CpuCountInterrupted),
        // To the minute, so that two snapshots of one moment are the same.
        Told(UserSaveData.Date, static () => DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow().ToUniversalTime(), "yyyy/MM/dd HH:mm:00")),
        // A rated game that was left open is booked on the device that has the save by then.
        nameof(SavedRoomId), nameof(GamePauseOnline),
    ];

    /// <summary>
    /// The set number picks the value that GetStageClear reads and SetStageClear writes. It isn't
    /// written to the snapshot, so the name alone ties a received value to its set: exchanging two
    /// numbers in the list would load one set's progress into another. A further set needs a name
    /// and a number of its own.
    /// </summary>
    private static SnapshotMember Stage(string name, int set) => Of(name, () => GetStageClear(set), stage => SetStageClear(set, stage));

    /// <summary>
    /// The enum's numbers serve as indexes of the array, so they must run from 0 without gaps. With
    /// values 0, 1 and 3 the length would be three: Row would ask for a 2 that has no name, and the
    /// counts of 3 would be left behind. Received counts are matched by position, so a new value
    /// belongs at the end and the old ones must keep their numbers.
    /// </summary>
    private static SnapshotMember RookFiles(string name, Func<HishaSuziType, int> make, Action<HishaSuziType, int> load) =>
        Row(name, Enum.GetValues<HishaSuziType>().Length, i => make((HishaSuziType)i), (i, games) => load((HishaSuziType)i, games));

    /// <summary>
    /// The array is indexed by the opening's Id and not by its place in SenkeiData.All, hence the
    /// highest Id plus one: Ids 1, 4 and 9 give ten elements, 0 to 9. An Id without an opening
    /// still takes up its element, and a zero there is skipped on loading. Rows may be sorted
    /// differently, but an Id that changes would give its counts to another opening. Max throws if
    /// the list of openings is empty.
    /// </summary>
    private static SnapshotMember Openings(string name, Func<int, int> make, Action<int, int> load) =>
        Row(name, SenkeiData.All.Max(static row => row.Id) + 1, make, load);
}

using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Online profile, statistics and play.
public static partial class SaveData
{
    public static int OnlineRank { get => Choice("OnlineRankSave", 33); set => Set("OnlineRankSave", value); }
    public static int OnlineBestRate { get => Int("OnlineBestRateSave", 250); set => Set("OnlineBestRateSave", value); }
    public static int OnlineCountAll { get => Int("OnlineCountAllSave"); set => Set("OnlineCountAllSave", value); } // games finished
    public static int SocialOnlineCountAll { get => Int("SocialOnlineCountAllSave"); set => Set("SocialOnlineCountAllSave", value); } // the same on the platform account
    public static int OnlineCountWin { get => Int("OnlineCountWinSave"); set => SetEarned("OnlineCountWinSave", value); }
    public static int OnlineWinConsective { get => Int("OnlineWinConsectiveSave"); set => Set("OnlineWinConsectiveSave", value); } // current streak
    public static int OnlineBestWinConsective { get => Int("OnlineBestWinConsectiveSave"); set => Set("OnlineBestWinConsectiveSave", value); }
    public static int OnlineTotleCount { get => Int("OnlineTotleCountSave"); set => Set("OnlineTotleCountSave", value); } // games in the statistics
    public static int OnlineTotleTe { get => Int("OnlineTotleTeSave"); set => Set("OnlineTotleTeSave", value); } // moves played
    public static int OnlineWinConsectiveTotleTe { get => Int("OnlineWinConsectiveTotleTeSave"); set => Set("OnlineWinConsectiveTotleTeSave", value); } // moves played in the current streak
    public static float OnlineTotleThinkTime { get => Float("OnlineTotleThinkTimeSave"); set => Set("OnlineTotleThinkTimeSave", value); } // seconds
    public static int OnlineTotleOute { get => Int("OnlineTotleOuteSave"); set => Set("OnlineTotleOuteSave", value); } // checks given
    public static int OnlineTotleEnemyOute { get => Int("OnlineTotleEnemyOuteSave"); set => Set("OnlineTotleEnemyOuteSave", value); } // checks received
    public static int OnlineTotleKomaUseCount { get => Int("OnlineTotleKomaUseCountSave"); set => Set("OnlineTotleKomaUseCountSave", value); } // own moves in all games, those against the computer included
    public static int SenkeiIDBest { get => Int("SenkeiIDBestSave"); set => Set("SenkeiIDBestSave", value); } // opening played most
    public static int OnlinePlayIdCount { get => Int("OnlinePlayIdCountSave"); set => Set("OnlinePlayIdCountSave", value); }
    public static int OnlineDisconnectCountAll { get => Int("OnlineDisconnectCountAllSave"); set => Set("OnlineDisconnectCountAllSave", value); } // warnings shown
    public static int OnlineDisconnectLock { get => Int("OnlineDisconnectLockSave"); set => Set("OnlineDisconnectLockSave", value); } // 1 while locked out after repeated disconnections
    public static string OnlineDisconnectUnLockDate { get => Text("OnlineDisconnectUnLockDateSave"); set => Set("OnlineDisconnectUnLockDateSave", value); } // when the lock ends
    public static int OnlineServerVersion { get => Int("OnlineServerVersionSave", 1); set => Set("OnlineServerVersionSave", value); } // protocol the server asks for
    public static int OnlineMaintenance { get => Int("OnlineMaintenanceSave"); set => Set("OnlineMaintenanceSave", value); } // 1 while online play rests
    public static string OnlineInformation { get => Text("OnlineInformationSave"); set => Set("OnlineInformationSave", value); } // notice text of the profile
    public static int MatchingRankMin { get => Int("MatchingRankMinSave", -1); set => Set("MatchingRankMinSave", value); } // -1 not set
    public static int MatchingRankMax { get => Int("MatchingRankMaxSave"); set => Set("MatchingRankMaxSave", value); }
    public static int SetUpGameMode { get => Int("SetUpGameModeSave"); set => Set("SetUpGameModeSave", value); } // 0 computer, 1 online
    public static int OnlineRoomTypeSave { get => Int("OnlineRoomTypeSaveKey"); set => SetNow("OnlineRoomTypeSaveKey", value); }
    public static string SavedRoomId { get => Text(AtServer(RoomKey)); set => SetNow(AtServer(RoomKey), value); } // what a later run finds of RoomIdSave
    public static string GamePauseOnline { get => Text(AtServer("GamePauseOnlineSave")); set => Set(AtServer("GamePauseOnlineSave"), value); } // interrupted online game, empty when none
    public static int Zevovu { get => Int("ZevovuSave", 1); set => SetEarned("ZevovuSave", value); } // assistant items held
    public static int ZevovuAtStake { get => Int(AtServer("ZevovuAtStakeSave")); set => Set(AtServer("ZevovuAtStakeSave"), value); } // spent in a game without a result yet
    public static int ZevovuKeepUntil { get => Int(AtServer("ZevovuKeepUntilSave")); set => Set(AtServer("ZevovuKeepUntilSave"), value); } // it helps until the running game has so many moves, 0 when it isn't in use
    public static int KomaochiReward { get => Int("d5BamtQu4RdKqALixNUY", 3); set => SetNow("d5BamtQu4RdKqALixNUY", value); } // for a won handicap game
    public static int TagSaveCount { get => Int("TagSaveCountSave"); set => Set("TagSaveCountSave", value); }
    public static string OnlineTagNewLog { get => Text(AtServer("OnlineTagNewLogSave")); set => Set(AtServer("OnlineTagNewLogSave"), value); } // tags seen, each id followed by _
    public static string OnlineTagLikeLog { get => Text(AtServer("OnlineTagLikeLogSave")); set => Set(AtServer("OnlineTagLikeLogSave"), value); } // tags liked, each id followed by _
    public static string OnlineTagNGLog { get => Text(AtServer("OnlineTagNGLogSave")); set => Set(AtServer("OnlineTagNGLogSave"), value); } // tags reported, each id followed by _
    public static int KifuMaintenance { get => Int("uDzGq9K5shZ7cm3RKLWz"); set => SetNow("uDzGq9K5shZ7cm3RKLWz", value); }
    public static string KifuUpdateAppVer { get => Text("KifuUpdateAppVerKey"); set => SetNow("KifuUpdateAppVerKey", value); } // versions up to this one are asked to update
    public static string KifuForceUpdateAppVer { get => Text("KifuForceUpdateAppVerKey"); set => SetNow("KifuForceUpdateAppVerKey", value); } // and up to this one they must
    public static int RankingMaintenance { get => Int("5BE5Qjk3MyfiuyR4C83Q"); set => SetNow("5BE5Qjk3MyfiuyR4C83Q", value); }
    public static string RankingUpdateAppVer { get => Text("RankingUpdateAppVerKey"); set => SetNow("RankingUpdateAppVerKey", value); }
    public static string RankingForceUpdateAppVer { get => Text("RankingForceUpdateAppVerKey"); set => SetNow("RankingForceUpdateAppVerKey", value); }
    public static int RandomBestScore { get => Int("RandomBestScoreSave"); set => Set("RandomBestScoreSave", value); } // this and the next five only travel with a transferred save
    public static int RankingCheck { get => Int("RankingCheckSave"); set => Set("RankingCheckSave", value); }
    public static int OnlineRankingMonthlyScore { get => Int("OnlineRankingMonthlyScoreSave"); set => Set("OnlineRankingMonthlyScoreSave", value); }
    public static int OnlineRankingDailyScore { get => Int("OnlineRankingDailyScoreSave"); set => Set("OnlineRankingDailyScoreSave", value); }
    public static string OnlineRankingMonthlyDateTime { get => Text("OnlineRankingMonthlyDateTimeSave"); set => Set("OnlineRankingMonthlyDateTimeSave", value); }
    public static string OnlineRankingDailyDateTime { get => Text("OnlineRankingDailyDateTimeSave"); set => Set("OnlineRankingDailyDateTimeSave", value); }

    public static string OnlineBattleLogLoad(int number) => Text(Key("OnlineBattleLogSave", number));
    public static void OnlineBattleLogRecord(int number, string text) => Set(Key("OnlineBattleLogSave", number), text);
    public static int OnlineHishaSuziLoad(HishaSuziType type) => Int(Key("OnlineHishaSuziSave", (int)type)); // games by the file of the rook
    public static void OnlineHishaSuziRecord(HishaSuziType type, int count) => Set(Key("OnlineHishaSuziSave", (int)type), count);
    public static int OnlineKomaUseCountLoad(int piece) => Int(Key("OnlineKomaUseCountSave", piece)); // moves by kind of piece, 1 to 15
    public static void OnlineKomaUseCountRecord(int piece, int count) => Set(Key("OnlineKomaUseCountSave", piece), count);
    public static int SenkeiCountLoad(int id) => Int(Key("SenkeiCountSave", id)); // games by opening
    public static void SenkeiCountSaveRecord(int id, int count) => Set(Key("SenkeiCountSave", id), count);
    public static int SenkeiWinCountLoad(int id) => Int(Key("SenkeiWinCountSave", id));
    public static void SenkeiWinCountSaveRecord(int id, int count) => Set(Key("SenkeiWinCountSave", id), count);
}

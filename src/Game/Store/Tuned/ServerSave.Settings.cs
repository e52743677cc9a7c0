using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Settings of the server, kept from its last answer.
public static partial class ServerSave
{
    public static int NewAppRateActive { get => Int("NewAppRateActiveSave", 1); set => Set("NewAppRateActiveSave", value); } // 0 turns the newer prompt off
    public static string NewAppRateIntervalList { get => Text("NewAppRateIntervalListSave", "2_4_6"); set => Set("NewAppRateIntervalListSave", value); } // after so many games
    public static int NewAppRateFlg { get => Int("NewAppRateFlgSave"); set => Set("NewAppRateFlgSave", value); } // 1 once settled
    public static int NewAppRateCount { get => Int("NewAppRateCountSave"); set => Set("NewAppRateCountSave", value); } // games counted
    public static int TitleRateDialogShowCount { get => Int("TitleRateDialogShowCountSave", 3); set => Set("TitleRateDialogShowCountSave", value); } // visits of the title before the prompt
    public static int TitleRateDialogActive { get => Int("TitleRateDialogActiveSave", 1); set => Set("TitleRateDialogActiveSave", value); } // 0 turns it off
    public static int ServerDivineCoolTime { get => Int("ServerDivineCoolTimeSave", 28800); set => Set("ServerDivineCoolTimeSave", value); } // seconds between two fortunes
    public static int ServerUrlButtonUse2 { get => Int("ServerUrlButtonUse2Save"); set => Set("ServerUrlButtonUse2Save", value); } // 1 shows the link button of the exit dialog
    public static string ServerButtonTitleString2 { get => Text("ServerButtonTitleString2Save"); set => Set("ServerButtonTitleString2Save", value); } // captions, one picked at random; items joined by ●
    public static string ServerButtonTitleStringEN2 { get => Text("ServerButtonTitleStringEN2Save"); set => Set("ServerButtonTitleStringEN2Save", value); }
    public static string ServerButtonUrlString2 { get => Text("ServerButtonUrlString2Save"); set => Set("ServerButtonUrlString2Save", value); } // their addresses
    public static int DoubleHandtFix { get => Int("DoubleHandtFixSave", 1); set => Set("DoubleHandtFixSave", value); } // 1 uses the online move handling
    public static int FisherDefaultTime { get => Int("FisherDefaultTimeSave", 30); set => Set("FisherDefaultTimeSave", value); } // seconds
    public static int FisherAddTime { get => Int("FisherAddTimeSave", 10); set => Set("FisherAddTimeSave", value); } // seconds a move
    public static int SearchAgainDialog { get => Int("SearchAgainDialogSave"); set => Set("SearchAgainDialogSave", value); } // 1 offers a new search while waiting
    public static int OnlineMatchingForceEscapeUse { get => Int("OnlineMatchingForceEscapeUseSave", 1); set => Set("OnlineMatchingForceEscapeUseSave", value); } // 1 offers to leave a loading that hangs
    public static int OnlineMatchingForceEscapeTime { get => Int("OnlineMatchingForceEscapeTimeSave", 60); set => Set("OnlineMatchingForceEscapeTimeSave", value); } // after so many seconds
    public static int ZevovuEnableTurn { get => Int("ZevovuEnableTurnSave", 9); set => Set("ZevovuEnableTurnSave", value); } // first move with the assistant
    public static int ZevovuSituationUse { get => Int("ZevovuSituationUseSave"); set => Set("ZevovuSituationUseSave", value); } // 0 hides the gauge online
    public static int ZevovuVeskaronUse { get => Int("ZevovuVeskaronUseSave"); set => Set("ZevovuVeskaronUseSave", value); } // 1 gives the assistant the neural engine
    public static int RankingUseSetting { get => Int("RankingUseSettingSave"); set => Set("RankingUseSettingSave", value); } // 1 enables the ranking button
    public static int RankingSendSetting { get => Int("RankingSendSettingSave"); set => Set("RankingSendSettingSave", value); } // 0 leaves online wins out of the ranking
    public static int TitleGameButtonType { get => Int("TitleGameButtonTypeSave", 1); set => Set("TitleGameButtonTypeSave", value); } // 1 opens the set-up, others start matching at once
    public static int OnlineStatusButton { get => Int("OnlineStatusButtonSave", 1); set => Set("OnlineStatusButtonSave", value); } // 0 hides it
    public static int SocialManagerActive { get => Int("SocialManagerActiveSave"); set => Set("SocialManagerActiveSave", value); } // 1 allows the platform account
    public static int OnlineTagUse { get => Int("OnlineTagUseSave", 1); set => Set("OnlineTagUseSave", value); } // 1 allows position tags
    public static string OnlineTagEnableVersion { get => Text("OnlineTagEnableVersionSave", "5.1.17"); set => Set("OnlineTagEnableVersionSave", value); } // from this version on
    public static int OnlineTagLikeGetNum { get => Int("OnlineTagLikeGetNumSave", 1); set => Set("OnlineTagLikeGetNumSave", value); } // sakin for a new like
    public static int MinimumGettingKomaochiRewardMoveCount { get => Int("MinimumGettingKomaochiRewardMoveCountSave", 40); set => Set("MinimumGettingKomaochiRewardMoveCountSave", value); } // moves a handicap game must last for its reward
    public static int GreetingStartPercent { get => Int("GreetingStartPercentSave", 100); set => Set("GreetingStartPercentSave", value); } // chance that it is offered
    public static int GreetingEndPercent { get => Int("GreetingEndPercentSave", 100); set => Set("GreetingEndPercentSave", value); } // chance that it is offered
    public static int AutoResignation { get => Int("AutoResignationSave"); set => Set("AutoResignationSave", value); } // 0 off, 1 on, 2 on for debug users
    public static int EnemyPredict { get => Int("EnemyPredictSave"); set => Set("EnemyPredictSave", value); } // 0 off, 1 on, 2 on for debug users
    public static int RankUpBalloonPoint { get => Int("YP7Yx3BarhET"); set => Set("YP7Yx3BarhET", value); } // shown this close to the next rank
    public static int EventHistoryCheck { get => Int("EventHistoryCheckSave"); set => Set("EventHistoryCheckSave", value); } // 1 reports event games
    public static int CanSendDivineHistory { get => Int("CanSendDivineHistorySave"); set => Set("CanSendDivineHistorySave", value); } // 1 reports fortunes
    public static int DisplayGachaTutorialDayFromFirstLogin { get => Int("DisplayGachaTutorialDayFromFirstLoginSave"); set => Set("DisplayGachaTutorialDayFromFirstLoginSave", value); } // days
    public static int IsOnTsumeShogiHintByVideo { get => Int("uL5uHbuDfAKY"); set => Set("uL5uHbuDfAKY", value); } // 0 offers the answer for a video
    public static int DisplayRecommendModeProb { get => Int("yp9k62G44M2f"); set => Set("yp9k62G44M2f", value); } // percent
    public static string ShowOnlineInductionLevel { get => Text("F6ts4W5Zyaaw", "3_7_10_15"); set => Set("F6ts4W5Zyaaw", value); } // levels whose defeat suggests online play
    public static string ShowOnlineInductionCount { get => Text("t9WrkrENXUft", "1_5"); set => Set("t9WrkrENXUft", value); } // after so many wins
    public static int MoveArrow { get => Int("jJ8YZT7PSLjA", 1); set => Set("jJ8YZT7PSLjA", value); } // 1 the player chooses arrows, 2 always on, others off
    public static int MoveBalloon { get => Int("uN1RIjTmwEMk"); set => Set("uN1RIjTmwEMk", value); } // without arrows: 1 the player chooses balloons, 2 always on
    public static int HelpBackHst { get => Int("z8b5Z7Ld3v38", 1); set => Set("z8b5Z7Ld3v38", value); } // 1 reports leaving help
    public static int HelpHst { get => Int("5NdQkgLeYR2e"); set => Set("5NdQkgLeYR2e", value); } // 1 reports its pages
    public static int IsShowJoseki { get => Int("DgvVjxj5xdbT"); set => Set("DgvVjxj5xdbT", value); } // 1 shows the opening lessons
    public static int TsumeMattaStage { get => Int("aYeSxx7kqZBB", 3); set => Set("aYeSxx7kqZBB", value); } // take-backs a problem
    public static int TsumeMattaDay { get => Int("x3NhcwgzqxAG", 10); set => Set("x3NhcwgzqxAG", value); } // and a day
    public static int NormalMattaStage { get => Int("ZjGPjt7iQYjC", 5); set => Set("ZjGPjt7iQYjC", value); } // take-backs a game
    public static int NormalMattaDay { get => Int("ULqPYr7hMkjm", 10); set => Set("ULqPYr7hMkjm", value); } // and a day
    public static int BattleCardAutoChange { get => Int("Rfh5sUQ5kB8U"); set => Set("Rfh5sUQ5kB8U", value); } // 1 on, others above 0 for debug users
    public static int ForcedDisplayFavoritesHelp { get => Int("PsEZWX6uewxM"); set => Set("PsEZWX6uewxM", value); } // 1 on, others above 0 for debug users
    public static string GachaEventStartTime { get => Text("54huKGCgfW3Wrut9"); set => Set("54huKGCgfW3Wrut9", value); } // these four are empty without an event
    public static string GachaEventOneWeekLater { get => Text("Sznv3qQJmwRN"); set => Set("Sznv3qQJmwRN", value); }
    public static string GachaEventTwoWeekLater { get => Text("v26SV5nchPzC"); set => Set("v26SV5nchPzC", value); }
    public static string GachaEventEndThreeDaysPrior { get => Text("LNRWMtVUga5T"); set => Set("LNRWMtVUga5T", value); }
    public static int KobanUseOnlineDayLimit { get => Int("KobanUseOnlineDayLimitSave"); set => Set("KobanUseOnlineDayLimitSave", value); } // online games a day payable with koban
    public static int KobanUseOnlineDayRest { get => Int("KobanUseOnlineDayRestSave"); set => Set("KobanUseOnlineDayRestSave", value); } // what is left of them today
}

using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// What the player chooses.
public static partial class SaveData
{
    public static int LooksOfKoma { get => Choice("KomaLanguageKeySave", 4); set => Set("KomaLanguageKeySave", value); }
    public static int HaveUsedDefaultKoma { get => Choice("HaveUsedDefaultKomaKey", 4); set => SetNow("HaveUsedDefaultKomaKey", value); } // the last design chosen other than 2 and 3
    public static int LooksOfBoard { get => Choice("LooksOfBoardKey", 2); set => SetNow("LooksOfBoardKey", value); }
    public static int BGConf { get => Int("BGConfSave", -2); set => Set("BGConfSave", value); } // -2 never chosen
    public static int BegConf1Target { get => Int("BegConf1Save", 2); set => Set("BegConf1Save", value); } // target marks, on when 1; 2 never chosen
    public static int BegConf2DisplayPosCanMoveKoma { get => Int("BegConf2Save"); set => Set("BegConf2Save", value); } // help balloon on a long press
    public static int BegConf2MoveArrow { get => Int("uJ3SuRLhXVVf"); set => SetNow("uJ3SuRLhXVVf", value); } // arrows of the selected piece
    public static int PredictConf { get => Int("PredictConfSave"); set => Set("PredictConfSave", value); } // show the expected reply, on when 1
    public static bool OnlineSenkeiEffect { get => Flag("8VAbnGQQ0ZVi", true); set => SetNow("8VAbnGQQ0ZVi", value); } // name an opening as it is played online
    public static bool OfflineSenkeiEffect { get => Flag("pd8SMOgWH0R0"); set => SetNow("pd8SMOgWH0R0", value); } // the same against the computer
    public static int NoticeDivine { get => Int("NoticeDivineSave", 1); set => Set("NoticeDivineSave", value); } // notify when the fortune is ready again
    public static int NoticeReturn { get => Int("NoticeReturnSave", 1); set => Set("NoticeReturnSave", value); } // notify after some days away
    public static int TipsLastShowIndex { get => Int("ShowTipsLastIndexSave", -1); set => Set("ShowTipsLastIndexSave", value); } // -1 none yet

    public static int battleTypeOriginal { get => Int("battleType"); set => Set("battleType", value); } // 0 against the computer, 1 two people
    public static int senteTypeOriginal { get => Int("senteType"); set => Set("senteType", value); } // 0 the player moves first, 1 second
    public static int cpuLevelOriginal { get => Int("cpuLevel"); set => Set("cpuLevel", value); } // -1 two people
    public static int firstPlayerGS { get => Int("firstPlayer"); set => Set("firstPlayer", value); }
    public static int laterPlayerGS { get => Int("laterPlayer", 1); set => Set("laterPlayer", value); }
    public static int hintAILevelGS { get => Int("hintAILevel", 1); set => Set("hintAILevel", value); }
    public static int kentouAILevelGS { get => Int("kentouAILevel", 1); set => Set("kentouAILevel", value); }
    public static int kaisetsuAILevelGS { get => Int("kaisetsuAILevel", 1); set => Set("kaisetsuAILevel", value); }
    public static int movesMarkGS { get => Int("movesMark", 1); set => Set("movesMark", value); }
    public static int notSleepGS { get => Int("notSleep", 1); set => Set("notSleep", value); }
    public static int outeLinePrintGS { get => Int("outeLinePrint", 1); set => Set("outeLinePrint", value); }
    public static int goAbleMarkGS { get => Int("goAbleMark"); set => Set("goAbleMark", value); } // style of the marks
    public static int soundBGMGS { get => Int("soundBGM", 1); set => Set("soundBGM", value); }
    public static int soundKomaGS { get => Int("soundKoma", 1); set => Set("soundKoma", value); }
    public static int moveSpeedGS { get => Int("moveSpeed"); set => Set("moveSpeed", value); }
    public static int situationGageGS { get => Int("situationGage", 1); set => Set("situationGage", value); }
    public static int TeaiSetting { get => Choice("TeaiSettingSave", 17); set => Set("TeaiSettingSave", value); } // handicap
    public static int CPUTimeLimit { get => Int("CV9mtXHBHzet"); set => SetNow("CV9mtXHBHzet", value); } // seconds a move: 0 none, 30 or 60
    public static int OnlineWaintingLevel { get => Int("OnlineWaintingLevelSave", 8); set => Set("OnlineWaintingLevelSave", value); } // computer level while an opponent is searched

    public static bool GetTopicSubscribed(string topic) => Flag(Key("AfJ23GjFFaDM", topic));
    public static void SetTopicSubscribed(string topic, bool value) => SetNow(Key("AfJ23GjFFaDM", topic), value);
}

using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Games against the computer and on one board, and the records kept.
public static partial class SaveData
{
    public static string GamePause { get => Text("GamePauseSave"); set => Set("GamePauseSave", value); } // interrupted game, empty when none
    public static string LogDataNewOriginal { get => Text("LogDataNew"); set => SetEarned("LogDataNew", value); }
    public static string LogDataOriginal { get => Text("LogData"); set => Set("LogData", value); } // the older form of the log
    public static int HitHaveKey { get => Int("HitHaveSave"); set => Set("HitHaveSave", value); } // take-back items held
    public static int TodayNormalMattaCount { get => Int("MJGxikwSjU9v"); set => SetNow("MJGxikwSjU9v", value); } // take-backs used today in reviews
    public static string NormalMattaDay { get => Text("NormalMattaDaySave"); set => Set("NormalMattaDaySave", value); } // the day that this count belongs to
    public static int HintVideoCoolTimeSeconds { get => Int("HintVideoCoolTimeSecondsKey", 43200); set => SetNow("HintVideoCoolTimeSecondsKey", value); } // between two hints for a clip
    public static string HintVideoLastUseTime { get => Text("HintVideoLastUseTimeSave"); set => SetNow("HintVideoLastUseTimeSave", value); } // "yyyy/MM/dd HH:mm:ss", empty when never
    public static int HintOnePlay { get => Int("HintOnePlaySave", -1); set => Set("HintOnePlaySave", value); } // hints a game, -1 without limit
    public static int PriceHint { get => Int("PriceHintSave", 5); set => Set("PriceHintSave", value); } // diamonds for one hint
    public static int SaleHint { get => Int("SaleHintSave"); set => Set("SaleHintSave", value); } // 1 shows the sale marks
    public static int CpuCountAll { get => Int("abJz453u6bDH"); set => SetNow("abJz453u6bDH", value); }
    public static int CpuCountInterrupted { get => Int("CpuCountInterrupted"); set => SetNow("CpuCountInterrupted", value); } // of these, the ones known only to be lost
    public static int CpuCountWin { get => Int("J9fLVKNVeBBA"); set => SetEarned("J9fLVKNVeBBA", value); }
    public static int CpuWinConsective { get => Int("fjQyTr8BT9Me"); set => SetNow("fjQyTr8BT9Me", value); } // current streak
    public static int CpuBestWinConsective { get => Int("hPRJi5jN76Mv"); set => SetNow("hPRJi5jN76Mv", value); }
    public static int CpuTotleTe { get => Int("rDvxS8kpkMRX"); set => SetNow("rDvxS8kpkMRX", value); } // moves played
    public static int CpuTotleOute { get => Int("nryFQcr3ATaY"); set => SetNow("nryFQcr3ATaY", value); } // checks given
    public static int CpuTotleEnemyOute { get => Int("MG5DEYbMpCf9"); set => SetNow("MG5DEYbMpCf9", value); } // checks received
    public static float CpuTotleThinkTime { get => Float("fJKgyjchxZA2"); set => SetNow("fJKgyjchxZA2", value); } // seconds
    public static int TotalCpuCount { get => Int("8rqMKX42nCLF"); set => SetNow("8rqMKX42nCLF", value); } // games for the beginner missions

    public static int KifuExtention { get => Int("KifuExtentionSave"); set => SetEarned("KifuExtentionSave", value); } // extra slots bought
    public static string UseKansouData { get => Text("r7x6wtMe4bqi"); set => SetNow("r7x6wtMe4bqi", value); } // reviewed games not yet reported, joined by ,
    public static DateTime WeeklyReportDateTime { get => Date("qpdaKu8Sqrgf"); set => SetNow("qpdaKu8Sqrgf", value); }
    public static string WeeklyReportActionsData { get => Text("6GchXna5mJjY"); set => SetNow("6GchXna5mJjY", value); }
    public static string KifuSetUpActivitiesData { get => Text("4r5sdkBdLmzX"); set => SetNow("4r5sdkBdLmzX", value); }

    public static string UserKifuLoad(int slot) => Text(Key("UserKifuSave", slot));
    public static void UserKifuRecord(int slot, string text) => SetEarned(Key("UserKifuSave", slot), text);
    public static string TakeoverRecordGameLoad(int level) => Text(Key("TakeoverRecordGameSave", level)); // JSON
    public static void TakeoverRecordGameRecord(int level, string text) => Set(Key("TakeoverRecordGameSave", level), text);
    public static string GetWeeklyReportData(int week) => Text(Key("5RjdRumSCuyq", week)); // 0 last week, 1 this week
    public static void SetWeeklyReportData(int week, string text) => SetNow(Key("5RjdRumSCuyq", week), text);
    public static int GetCpuHishaSuziCount(HishaSuziType type) => Int(Key("cpALaJ8zRUU6", (int)type)); // games by the file of the rook
    public static void SetCpuHishaSuziCount(HishaSuziType type, int count) => SetNow(Key("cpALaJ8zRUU6", (int)type), count);
    public static int GetCpuKomaCount(int piece) => Int(Key("at9a4XwVSCJt", piece)); // moves by kind of piece, 1 to 15
    public static void SetCpuKomaCount(int piece, int count) => SetNow(Key("at9a4XwVSCJt", piece), count);
    public static int GetCpuSenkeiCount(int id) => Int(Key("bL8GCYaiTrSs", id)); // games by opening
    public static void SetCpuSenkeiCount(int id, int count) => SetNow(Key("bL8GCYaiTrSs", id), count);
    public static int GetCpuSenkeiWinCount(int id) => Int(Key("rKUFku20gHhA", id));
    public static void SetCpuSenkeiWinCount(int id, int count) => SetNow(Key("rKUFku20gHhA", id), count);
}

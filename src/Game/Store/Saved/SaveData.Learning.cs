using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Mating problems, lessons and help.
public static partial class SaveData
{
    public static string TsumeShowedAnswerStage { get => Text("6dydYaGyBei6"); set => Set("6dydYaGyBei6", value); } // the last 10 with the answer shown, oldest first
    public static string IncorrectStageHistory { get => Text("UxCU87QtWc2w"); set => Set("UxCU87QtWc2w", value); } // the last 10 failed, oldest first
    public static string IncorrectStageDateHistory { get => Text("vGyZgF53n55r"); set => Set("vGyZgF53n55r", value); }
    public static int TsumeClearCount { get => Int("y7t5KFrrc9Wd"); set => SetEarned("y7t5KFrrc9Wd", value); }
    public static int DailyTsumeClearCount { get => Int("fgbDTZCvG2aj"); set => Set("fgbDTZCvG2aj", value); } // problems of the daily run solved
    public static int TodayTsumeMattaCount { get => Int("reJXXf4TwmX2"); set => SetNow("reJXXf4TwmX2", value); } // take-backs used today in problems
    public static int DailyTsumeSetting { get => Int("DailyTsumeSettingSave", -1); set => Set("DailyTsumeSettingSave", value); } // difficulty of the daily run, -1 not chosen
    public static int DailyTsumeHelpCheck { get => Int("DailyTsumeHelpCheckSave"); set => Set("DailyTsumeHelpCheckSave", value); }
    public static string DailyTsumeActionsData { get => Text("DpKcBPudb7bD"); set => SetNow("DpKcBPudb7bD", value); }
    public static bool IsChangeTsumeFavorites { get => Flag("RpZ5iDeNmetJ"); set => SetNow("RpZ5iDeNmetJ", value); } // the local lists still have to be sent
    public static string TsumeFavoritesServer { get => Text("TsumeFavoritesServer"); set => SetNow("TsumeFavoritesServer", value); } // with which the lists were last exchanged
    public static bool TsumeFavoritesEmptied { get => Flag("TsumeFavoritesEmptied"); set => SetNow("TsumeFavoritesEmptied", value); } // the player has removed the last one
    public static int TsumeFavoriteInduction { get => Int("94hsXGCYHmHk", 5); set => SetNow("94hsXGCYHmHk", value); } // games until favourites are suggested
    public static bool IsFirstFavoritesHelp { get => Flag("rCDZh5PmFhvq", true); set => SetNow("rCDZh5PmFhvq", value); } // until the help was shown
    public static string FavoritesHelpActionsData { get => Text("rKutrHga94YE"); set => SetNow("rKutrHga94YE", value); }
    public static int StageSelectTutorial { get => Int("StageSelectTutorialF"); set => Set("StageSelectTutorialF", value); }

    public static bool DisplayedHelp { get => Flag("vK1L0XilD0nY"); set => SetNow("vK1L0XilD0nY", value); } // help was opened
    public static bool RecommendHelp { get => Flag("wN388sVzalLi", true); set => SetNow("wN388sVzalLi", value); } // until a game was started or help opened
    public static bool OpenFirstHelp { get => Flag("gS3n9TcVodmg", true); set => SetNow("gS3n9TcVodmg", value); } // until the introduction was shown
    public static int HelpProcess { get => Int("ev3aybjEnMsh"); set => SetNow("ev3aybjEnMsh", value); } // furthest mode reached
    public static bool DisplayedTutorialInduction { get => Flag("qI2PHee3sFxX"); set => SetNow("qI2PHee3sFxX", value); }
    public static string FirstDayActivitiesData { get => Text("Vm2nSYYauNcH"); set => SetNow("Vm2nSYYauNcH", value); } // records joined by ,
    public static bool IsFirstDayActivities { get => Flag("zbPq4tzdXjGt"); set => SetNow("zbPq4tzdXjGt", value); } // records wait for their upload

    public static string DailyTsumeLoad(string day) => Text(Key("DailyTsumeSave", day)); // day as 2024_3_5; difficulty_seconds, empty when not done
    public static void DailyTsumeRecord(string day, string text) => SetEarned(Key("DailyTsumeSave", day), text);
    public static string GetTsumeFavoritesStage(int difficulty) => Text(Key("njA5sMsrPJnA", difficulty)); // stage numbers joined by _
    public static void SetTsumeFavoritesStage(int difficulty, string text) => SetNow(Key("njA5sMsrPJnA", difficulty), text);
    public static int JosekiLearnShownLoad(int id) => Int(Key("JosekiLearnShownSave", id)); // 1 once the lesson was shown
    public static void JosekiLearnShownRecord(int id, int value) => Set(Key("JosekiLearnShownSave", id), value);
    public static bool GetShownJoseki(int id) => Flag(Key("5rShW5pHSFWX", id)); // counts for the lesson mission
    public static void SetShownJoseki(int id, bool value) => SetNow(Key("5rShW5pHSFWX", id), value);
    public static int GetShownHelpMode(int mode) => Int(Key("VFJFLrWF3dqR", mode));
    public static void SetShownHelpMode(int mode, int value) => SetNow(Key("VFJFLrWF3dqR", mode), value);
}

using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// What is counted by day: prompts, login bonus, fortune, use.
public static partial class SaveData
{
    public static int AppRateFlg { get => Int("AppRateFlgSave"); set => Set("AppRateFlgSave", value); } // 1 once a prompt was answered, either way
    public static int AppRateCount { get => Int("AppRateCountSave"); set => Set("AppRateCountSave", value); } // games since the last prompt
    public static int FirstAppRateFlg { get => Int("FirstAppRateFlgSave"); set => Set("FirstAppRateFlgSave", value); } // 1 once answered positively
    public static int SecondAppRateFlg { get => Int("SecondAppRateFlgSave"); set => Set("SecondAppRateFlgSave", value); } // 1 once the two-step prompt was shown
    public static int SecondAppRateCount { get => Int("SecondAppRateCountSave"); set => Set("SecondAppRateCountSave", value); }
    public static int TitleAppRateCount { get => Int("TitleAppRateCountSave"); set => Set("TitleAppRateCountSave", value); } // visits of the title since the last prompt
    public static int NewAppRateJudge { get => Int("NewAppRateJudgeSave"); set => Set("NewAppRateJudgeSave", value); } // 1 once the newer prompt decided for the first time
    public static string LoginBonusGetDate { get => Text("LoginBonusGetDateSave"); set => Set("LoginBonusGetDateSave", value); }
    public static string LoginBonusBefore { get => Text("LoginBonusBeforeSave"); set => Set("LoginBonusBeforeSave", value); } // the one before that: date_days in a row
    public static int ContinuousLogin { get => Int("ContinuousLoginSave"); set => Set("ContinuousLoginSave", value); } // days in a row
    public static int TotalLogin { get => Int("TotalLoginSave"); set => Set("TotalLoginSave", value); } // days in all
    public static int FirstLoginAction { get => Int("FirstLoginActionSave"); set => Set("FirstLoginActionSave", value); }
    public static int ContinuousLoginSub { get => Int("ContinuousLoginSubSave"); set => Set("ContinuousLoginSubSave", value); } // day 1 to 7 of the bonus week, 0 not started
    public static int LoginBonusRewardVersion { get => Int("LoginBonusRewardVersionSave"); set => Set("LoginBonusRewardVersionSave", value); }
    public static string DivineTime { get => Text("DivineTimeSave"); set => Set("DivineTimeSave", value); } // when the last fortune was drawn
    public static int TodaysDivineID { get => Int("TodaysDivineID"); set => SetNow("TodaysDivineID", value); }
    public static int HasDoubledDivineReward { get => Int("HasDoubledDivineRewardKey"); set => Set("HasDoubledDivineRewardKey", value); } // 1 once a video doubled the reward of today
    public static int TodayGachaCount { get => Int("TodayGachaCountKey"); set => SetNow("TodayGachaCountKey", value); } // piece tosses made today
    public static bool CanGachaNow { get => Flag("CanGachaNowKey"); set => SetNow("CanGachaNowKey", value); } // a toss is waiting
    public static int DailyCpuBattleCount { get => Int("DailyCpuBattleCountSave"); set => Set("DailyCpuBattleCountSave", value); }
    public static int DailyOnlineBattleCount { get => Int("DailyOnlineBattleCountSave"); set => Set("DailyOnlineBattleCountSave", value); }
    public static int DailyTsumeBattleCount { get => Int("DailyTsumeBattleCountSave"); set => Set("DailyTsumeBattleCountSave", value); }
    public static int DailyLoginCount { get => Int("DailyLoginCountSave"); set => Set("DailyLoginCountSave", value); }
    public static float DailyActiveTime { get => Float("DailyActiveTimeSave"); set => Set("DailyActiveTimeSave", value); } // seconds
    public static int ResultInterstitialPlayCount { get => Int("ResultInterstitialPlayCountSave"); set => Set("ResultInterstitialPlayCountSave", value); } // results shown
    public static string AdLastData { get => Text("AdManager.LastData"); set => SetNow("AdManager.LastData", value); } // the last list of what is shown at the spots
}

using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Once a calendar day of the server: the day's gift, and a new day for everything that is counted by day.</summary>
public sealed class LoginBonusManager : Component
{
    private const int LoginBonusRewardVersion = 1, Week = 7;

    private static readonly DLB[] LoginBonusOldList =
        [new(GiftType.Coin), new(GiftType.Coin), new(GiftType.Gold), new(GiftType.Coin), new(GiftType.Coin), new(GiftType.Gold), new(GiftType.Gold, 3)];

    private static readonly DLB[] LoginBonusNewList =
        [new(GiftType.Coin), new(GiftType.Coin), new(GiftType.Gold), new(GiftType.Coin), new(GiftType.Coin), new(GiftType.Coin, 2), new(GiftType.Gold, 2)];

    private static LoginBonusDialog? shown;

    /// <summary>The dialog has gone, and the next pop-up has not come yet.</summary>
    public event Action? Dismissed;

    /// <summary>Copper coins are credited as gold dust.</summary>
    public enum GiftType { Coin, Gold }

    /// <summary>The server has told its time, and the step for it has not run yet.</summary>
    public static bool LoginFlg { get; private set; }

    public static DateTime LoginTime { get; private set; }

    public static bool IsOpen => shown is { Alive: true, IsOpen: true };

    public static void BonusLogin(DateTime loginTime) => (LoginTime, LoginFlg) = (loginTime, true);

    public static bool IsShowLoginBonus() => LoginFlg;

    /// <summary>The next step counts as a new day.</summary>
    public static void LoginBonusDebug()
    {
        SaveData.LoginBonusGetDate = "";
        BonusLogin(DateTimeConverter.DateTimeNow());
    }

    public static void DailyDataReset()
    {
        SaveData.DailyCpuBattleCount = SaveData.DailyOnlineBattleCount = SaveData.DailyTsumeBattleCount = 0;
        SaveData.TodayTsumeMattaCount = SaveData.TodayNormalMattaCount = SaveData.TodayGachaCount = 0;
        (SaveData.DailyLoginCount, SaveData.CanGachaNow) = (1, true);
        PlayerDataSend.TimerReset();
        SaveData.Store.FlushSoon();
        PlayerDataSend.SendUserDataDaily(forced: true);
    }

    /// <summary>Date, counters and gift are set in one frame, so they reach the disk together or not at all.</summary>
    public void Login(DateTime today, Action? closeAction)
    {
        LoginFlg = false;
        var last = SaveData.FirstLoginAction == 0 ? default : DateTimeConverter.StringToDateTime(SaveData.LoginBonusGetDate).Date;
        // After a wrong clock the days in a row go on.
        int gap = PastStamp.IsImpossible(last, today) ? 1 : (today.Date - last).Days;
        if (gap < 1)
        {
            closeAction?.Invoke();
            return;
        }
        var gifts = ChooseTable();
        ServerSave.KobanUseOnlineDayRest = ServerSave.KobanUseOnlineDayLimit;
        SaveData.ContinuousLogin = gap == 1 || SaveData.FirstLoginAction == 0 ? SaveData.ContinuousLogin + 1 : 1;
        SaveData.FirstLoginAction = 1;
        SaveData.ContinuousLoginSub = SaveData.ContinuousLoginSub is >= 0 and < Week and var day ? day + 1 : 1;
        SaveData.LoginBonusGetDate = today.Date.ToString(DateTimeConverter.StandardCultureInfo);
        SaveData.TotalLogin++;
        DailyDataReset();
        var gift = gifts[SaveData.ContinuousLoginSub - 1];
        if (gift.giftType == GiftType.Gold) Balances.Grant(ItemType.Diamond, gift.giftNum, new Reason((int)GameHistory.DiamondGetType.LoginBonus));
        else Balances.Grant(ItemType.Sakin, gift.giftNum, new Reason((int)GameHistory.SakinGetType.LoginBonus));
        shown = new LoginBonusDialog(gifts, SaveData.ContinuousLoginSub);
        shown.Closed += Dismissed;
        shown.OpenOnce(closeAction);
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
    }

    /// <summary>A week that was begun on the old table ends on it.</summary>
    private static DLB[] ChooseTable()
    {
        if (SaveData.ContinuousLoginSub is 0 or Week) SaveData.LoginBonusRewardVersion = LoginBonusRewardVersion;
        return SaveData.LoginBonusRewardVersion == LoginBonusRewardVersion ? LoginBonusNewList : LoginBonusOldList;
    }

    /// <summary>The gift of one day.</summary>
    public readonly record struct DLB(GiftType giftType, int giftNum = 1);
}

using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Help;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The piece toss: five a day, the first free and each further one for a clip. The tickets are drawn and saved first; the pawns only show them.</summary>
public sealed class FurikomaManager : Component
{
    public const int GachaMaxCount = 5;

    private const int AvatarShopInsentiveShowTicketNum = 100;

    private static readonly (int Weight, int TicketNum)[] AvatarTicketGachaBases = [(313, 0), (313, 5), (1563, 1), (1563, 4), (3125, 2), (3125, 3)];

    public static int Left => Math.Clamp(GachaMaxCount - SaveData.TodayGachaCount, 0, GachaMaxCount);

    /// <summary>A toss can be made without a clip.</summary>
    public static bool IsAtHand => Left > 0 && (SaveData.CanGachaNow || SaveData.TodayGachaCount == 0);

    internal static TextSource LeftText => new(static () => Localization.GetText("900", Left, GachaMaxCount));

    public static int PlayWeightedGacha(Random dice)
    {
        int lot = dice.Next(AvatarTicketGachaBases.Sum(static prize => prize.Weight));
        return AvatarTicketGachaBases.First(prize => (lot -= prize.Weight) < 0).TicketNum;
    }

    public void TapFurikomaButton() => new TossTable(this).OpenOnce();

    /// <summary>The tickets won; null when no toss is at hand.</summary>
    internal int? TapGachaPlay()
    {
        if (!IsAtHand) return null;
        int tickets = PlayWeightedGacha(RandomProvider.GetThreadRandom());
        SaveData.CanGachaNow = false;
        SaveData.TodayGachaCount++;
        // The history hears of an empty toss too, which is no change of a balance.
        Balances.Grant(ItemType.AvatarTicket, tickets, default);
        GameHistory.InsertAvatarTicketGetHistory((int)GameHistory.AvatarTicketGetType.Furikoma, tickets, SaveData.AvatarTicket);
        FirstDayActivities.AddAction(FirstDayActivities.ActionType.Others);
        DailyMissionManager.AddProgress(DailyMissionDto.MissionType.Furikoma, 1);
        return tickets;
    }

    public void ShowResult(int tickets)
    {
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
        new TossResultDialog(this, tickets).OpenOnce();
        int held = SaveData.AvatarTicket;
        if (App.Current.Scenes.Active == Scene.AvatarShop || held < AvatarShopInsentiveShowTicketNum || held - tickets >= AvatarShopInsentiveShowTicketNum) return;
        After(1, () => new MessageDialog(Localization.Label("toss.shop"), Localization.GetText("toss.shop.text", held),
            new(Localization.Label("shop.wear.no")),
            new(Localization.Label("gacha.toShop"), ButtonKind.Primary, static () => SceneChanger.SceneChangeStart(Scene.AvatarShop))).OpenOnce());
    }

    /// <param name="earned">Runs when the clip has earned the toss, if the screen is still there.</param>
    internal void PlayReward(Action earned)
    {
        if (Left == 0 || IsAtHand) return;
        AdReward.Instance.RewardStart(() =>
        {
            SaveData.CanGachaNow = true;
            const int video = (int)GameHistory.VideoType.Furikoma;
            GameHistory.InsertVideo(GameHistory.VideoTitleArray[video], video, (int)GameHistory.VideoGetType.Furikoma, 1, 0, 0, 0, "");
            if (Alive) earned();
        });
    }
}

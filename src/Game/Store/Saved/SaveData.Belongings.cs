/*
 * Maps the player's avatar, card frames, balances and gacha state to keys of the profile. Each
 * property reads and writes the store directly and keeps no copy, so a change is seen by the next
 * reader. The setters differ in the helper they write through: Set, SetNow or SetEarned. The key
 * texts tie a property to what is already saved, so a changed key loses sight of the old value.
 */
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Avatar, cards, balances and the gacha.
public static partial class SaveData
{
    /// <summary>
    /// Decides which of the three texts below OnlineIcon reads and writes: 1 the male, 2 the
    /// female, any other number the whole body. When type and avatar both change, set this first,
    /// or the avatar lands in the slot of the old type.
    /// </summary>
    public static int OnlineIconSexType { get => Int("OnlineIconSexTypeSave", 1); set => Set("OnlineIconSexTypeSave", value); } // 1 male, 2 female, 3 whole body
    public static string OnlineIconMale { get => Text("OnlineIconMaleSave"); set => Set("OnlineIconMaleSave", value); }
    public static string OnlineIconFemale { get => Text("OnlineIconFemaleSave"); set => Set("OnlineIconFemaleSave", value); }
    public static string OnlineIconWholeBody { get => Text("OnlineIconWholeBodySave"); set => Set("OnlineIconWholeBodySave", value); }
    public static int HasChangedAvatar { get => Int("hv8d6jAR76AQ"); set => Set("hv8d6jAR76AQ", value); } // 1 once changed
    /// <summary>
    /// The default "1" matches the default of the frame in use, so a new profile owns the frame it
    /// shows.
    /// </summary>
    public static string HaveBattleCards { get => Text("HaveBattleCardsKey", "1"); set => SetEarned("HaveBattleCardsKey", value); } // frames owned, joined by _
    public static int SetteingBattleCardID { get => Int("SelectedBattleCardFrameKey", 1); set => SetNow("SelectedBattleCardFrameKey", value); } // frame in use
    public static int AvatarTicket { get => Int("AvatarTicketKey"); set => SetEarned("AvatarTicketKey", value); }

    /// <summary>
    /// The setter takes the new total, not the difference: with 30 stored, a gain of 5 is written
    /// as 35.
    /// </summary>
    public static int Diamond { get => Int("DiamondSave"); set => SetEarned("DiamondSave", value); }
    public static int Sakin { get => Int("SakinSave"); set => SetEarned("SakinSave", value); }
    public static int GachaTicket { get => Int("2c67DMj9mSPe"); set => SetEarned("2c67DMj9mSPe", value); }
    public static int RevolutionBonus { get => Int("RevolutionBonusKey"); set => SetEarned("RevolutionBonusKey", value); } // points of the bonus exchange
    public static bool HasCheckedGacha { get => Flag("HasCheckedGachaKey"); set => SetNow("HasCheckedGachaKey", value); } // the shop was opened during this event
    public static string LastLoginDateTimeInGachaEvent { get => Text("LastLoginDateTimeInGachaEventKey"); set => SetNow("LastLoginDateTimeInGachaEventKey", value); } // last visit during an event
    public static string BeforeGachaDataAvatarID { get => Text("BeforeGachaDataAvatarIDKey"); set => SetNow("BeforeGachaDataAvatarIDKey", value); } // a draw whose result was not shown yet, joined by _
    public static string BeforeGachaDataZevovu { get => Text("BeforeGachaDataZevovuKey"); set => SetNow("BeforeGachaDataZevovuKey", value); }
    public static string GachaHistory { get => Text("GachaHistoryKey"); set => SetNow("GachaHistoryKey", value); }
    public static int HasDisplayedGachaTutorial { get => Int("HasDisplayedGachaTutorialKey"); set => Set("HasDisplayedGachaTutorialKey", value); }
    public static int HasPlayedFreeGacha { get => Int("HasPlayedFreeGachaKey"); set => Set("HasPlayedFreeGachaKey", value); }
    public static int DrawFreeGachaCount { get => Int("z0ITDRlB22EK"); set => Set("z0ITDRlB22EK", value); } // draws by video in this event

    /// <summary>
    /// Category and id both go into the key, and the record method below must build it the same
    /// way.
    /// </summary>
    public static int OnlineIconBuyLoad(int category, int id) => Int(Key("OnlineIconBuySave", category, id)); // 1 when owned
    public static void OnlineIconBuyRecord(int category, int id, int value) => SetEarned(Key("OnlineIconBuySave", category, id), value);
}

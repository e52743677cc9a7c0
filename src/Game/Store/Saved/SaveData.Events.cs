/*
 * Keeps the progress of live events and of the stacking game in the profile. Single values are
 * properties with a fixed key, while values that exist once per event have a Load and a Record
 * method that put the event id into the key. Both methods of a pair must use the same prefix, or
 * what is recorded is not found again. Several values are packed into one text with "_", which the
 * callers join and split.
 */
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Live events and the stacking game.
public static partial class SaveData
{
    public static int ShishiodoshiGetPoint { get => Int("ShishiodoshiGetPointKey"); set => Set("ShishiodoshiGetPointKey", value); } // points of the current online game
    public static int ShishiodoshiGetFirstReward { get => Int("ShishiodoshiGetFirstRewardKey"); set => Set("ShishiodoshiGetFirstRewardKey", value); } // avatar id, or -3
    public static int ShishiodoshiGetLastLapReward { get => Int("ShishiodoshiGetLastLapRewardKey"); set => Set("ShishiodoshiGetLastLapRewardKey", value); } // avatar id, or -3
    /// <summary>
    /// This and the event id below have keys that pass through AtServer, unlike the rest here, so
    /// they belong to the server in use.
    /// </summary>
    public static int ShishiodoshiLastLap { get => Int(AtServer("4bjjfgv6sdhkwyk63a72uk2s674hu5w7")); set => Set(AtServer("4bjjfgv6sdhkwyk63a72uk2s674hu5w7"), value); } // as last seen on the title
    public static int ShishiodoshiLastEventId { get => Int(AtServer("8bsryrrwxdnn6v9bny5y96jm8ewcmivx")); set => Set(AtServer("8bsryrrwxdnn6v9bny5y96jm8ewcmivx"), value); }
    /// <summary>
    /// Four numbers in a fixed order: "2_150_1_300" would be rank 2, 150 points, band 1 and 300
    /// koban.
    /// </summary>
    public static string CupPrizeUnseen { get => Text("CupPrizeUnseenSave"); set => SetOrDelete("CupPrizeUnseenSave", value); } // credited but not shown: rank_points_band_koban
    /// <summary>
    /// No comparison with the stored score is made here, so the caller decides whether a result is
    /// a new best.
    /// </summary>
    public static int BestScoreOnStackShogi { get => Int("BestScoreOnStackShogiKey"); set => SetEarned("BestScoreOnStackShogiKey", value); }
    public static string PlayNextStackShogiDateTime { get => Text("PlayNextStackShogiDateTimeKey"); set => SetNow("PlayNextStackShogiDateTimeKey", value); } // when it may be played again
    public static int PlayCountStackShogi { get => Int("PlayCountStackShogiKey"); set => SetNow("PlayCountStackShogiKey", value); }
    /// <summary>
    /// The best score and the play count carry no period of their own, so all three have to change
    /// together when another period begins.
    /// </summary>
    public static int StackShogiPeriod { get => Int("StackShogiPeriodSave"); set => SetNow("StackShogiPeriodSave", value); } // whose best score and count these are
    /// <summary>
    /// For example, "7_1200_3" stands for period 7 with a best score of 1200 and 3 plays.
    /// </summary>
    public static string StackShogiOtherPeriod { get => Text("StackShogiOtherPeriodSave"); set => SetNow("StackShogiOtherPeriodSave", value); } // the one before: id_best_count
    public static DateTime NotPlayedShishiodoshiDateTime { get => Date("6G44NivxAgbP"); set => SetNow("6G44NivxAgbP", value); } // when its last reminder was shown, as for the three below
    public static DateTime NotPlayedBoxDateTime { get => Date("UGvVV84eiiX5"); set => SetNow("UGvVV84eiiX5", value); }
    public static DateTime NotPlayedStackShogiDateTime { get => Date("LadahQEW5bVV"); set => SetNow("LadahQEW5bVV", value); }
    public static DateTime NotPlayedGachaAvatarDateTime { get => Date("AY3n7M85jdvb"); set => SetNow("AY3n7M85jdvb", value); }

    public static string NewEventGetLoad(int eventId) => Text(Key("NewEventGetSave_", eventId));
    public static void NewEventGetRecord(int eventId, string text) => Set(Key("NewEventGetSave_", eventId), text);
    public static string NewEventSlotLoad(int eventId) => Text(Key("NewEventSlotSave_", eventId));
    public static void NewEventSlotRecord(int eventId, string text) => Set(Key("NewEventSlotSave_", eventId), text);
    /// <summary>
    /// Takes and returns the whole number still owed, so a caller that pulls one of 3 drawers
    /// records 2.
    /// </summary>
    public static int DrawersOwedLoad(int eventId) => Int(Key("DrawersOwedSave_", eventId)); // won and not pulled yet
    public static void DrawersOwedRecord(int eventId, int count) => SetEarned(Key("DrawersOwedSave_", eventId), count);
    public static int UserEventDescriptionShowLoad(int eventId) => Int(Key("UserEventDescriptionShowSave_", eventId));
    public static void UserEventDescriptionShowRecord(int eventId, int value) => Set(Key("UserEventDescriptionShowSave_", eventId), value);
    /// <summary>
    /// The key needs both ids, because one event can have several rewards.
    /// </summary>
    public static int UserEventRewardLoad(int eventId, int subId) => Int(Key("UserEventRewardSave_", eventId, subId)); // only travels with a transferred save
    public static void UserEventRewardRecord(int eventId, int subId, int value) => Set(Key("UserEventRewardSave_", eventId, subId), value);
}

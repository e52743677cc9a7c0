/*
 * Keeps the progress of daily missions, beginner missions and closed news in the open profile,
 * with nothing cached here, so a getter sees the latest write. Daily mission values pass their key
 * through AtServer and so belong to the server in use; the badge flag, the beginner values and the
 * news marks share one key for all servers.
 */
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// Daily and beginner missions, and news.
public static partial class SaveData
{
    /// <summary>
    /// The default already has the full shape, four records split by "," with four numbers split by
    /// "_", so a new profile parses like a used one.
    /// </summary>
    public static string DailyMissionData { get => Text(AtServer("sJEiRiGvNi52"), "0_0_0_0,0_0_0_0,0_0_0_0,0_0_0_0"); set => SetNow(AtServer("sJEiRiGvNi52"), value); } // four missions of four numbers
    /// <summary>
    /// Unset, it reads as the earliest date a DateTime can hold, which any present time has passed.
    /// </summary>
    public static string DMEndDateTime { get => Text(AtServer("KHaYadRFKsT2"), "0001/01/01 0:00:00"); set => SetNow(AtServer("KHaYadRFKsT2"), value); } // when these missions end
    public static bool DMIsNotice { get => Flag("9PD6EG4DWxMg", true); set => SetNow("9PD6EG4DWxMg", value); } // show the badge
    public static int DailyMissionChangeCount { get => Int(AtServer("vJaRh9k2hJTN")); set => SetNow(AtServer("vJaRh9k2hJTN"), value); } // missions exchanged today
    public static string DailyMissionAllClearReward { get => Text(AtServer("2BRAc8vKTS3b")); set => SetNow(AtServer("2BRAc8vKTS3b"), value); } // type_volume
    public static string DailyMissionUnreported { get => Text(AtServer("DailyMissionUnreported")); set => SetNow(AtServer("DailyMissionUnreported"), value); } // of days past: id_type_volume_hard
    /// <summary>
    /// No default is passed, so -1 is read only after it has been written.
    /// </summary>
    public static int BeginnerMissionActiveType { get => Int("PTLcygvZvC6C"); set => SetNow("PTLcygvZvC6C", value); } // -1 none
    public static string BegMissionVer { get => Text("eZNwTAaA4rZ2"); set => SetNow("eZNwTAaA4rZ2", value); }
    public static string BegMissionRewardData { get => Text("kpbZ4EZzUfJH"); set => SetNow("kpbZ4EZzUfJH", value); }
    public static string RewardedBeginnerMissionData { get => Text("WYeJmC5yQKPw", "0_0_0_0"); set => Set("WYeJmC5yQKPw", value); } // four marks
    public static string BeginnerMissionActivitiesData { get => Text("zBx5esdrRnbW"); set => SetNow("zBx5esdrRnbW", value); }
    public static int HasClearTaikyokuCountBeginnerMission { get => Int("rYimKiLry72M"); set => Set("rYimKiLry72M", value); }
    public static int BeginnerInduction { get => Int("cLpE7knNgqNw"); set => SetNow("cLpE7knNgqNw", value); } // 0 no game yet, 1 first game finished, 2 guidance shown

    /// <summary>
    /// The slot joins the key before AtServer is applied; getter and setter must keep this same
    /// order, or stored progress is no longer found.
    /// </summary>
    public static int GetDailyMissionProgress(int slot) => Int(AtServer(Key("URM5pRSYaywj", slot)));
    public static void SetDailyMissionProgress(int slot, int value) => SetNow(AtServer(Key("URM5pRSYaywj", slot)), value);
    public static int GetShowNewsID(int id) => Int(Key("ksjY8ufORBKi", id)); // 1 once closed by the player
    public static void SetShowNewsID(int id, int value) => SetNow(Key("ksjY8ufORBKi", id), value);
}

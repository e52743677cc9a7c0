using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>A newcomer's missions: which they are, how long they run, and what each visit of the title owes for them.</summary>
public static class BeginnerMissionManager
{
    /// <summary>How the player came to them; the event fetch tells the server.</summary>
    public enum ActiveType { Invalid = -1, None, Auto, Manual }

    /// <summary>The numbers are reported.</summary>
    public enum Activity { Opened = 1, Challenged }

    /// <summary>The server's rewards; null until it has sent some.</summary>
    public static BeginnerMissionMasterMpo? Mpo { get; private set; }

    public static IReadOnlyList<BeginnerMission> Missions { get; private set; } = [];

    /// <summary>The activities are still to be reported in this run.</summary>
    public static bool SendActivitiesData { get; private set; } = true;

    /// <summary>The last moment of the missions by the server's clock; null when there are none.</summary>
    public static DateTime? End =>
        Mpo is { active: 1 } && DateTimeConverter.StringToDateTime(SaveData.InstallTime) is { Ticks: > 0 } start ? start.AddSeconds(Mpo.duration_seconds) : null;

    /// <summary>The number for the badge: the missions left, unless nothing can be done for any of them.</summary>
    public static int MissionsLeft => Missions.Any(static mission => mission is { ChallengeButton: true, IsMissionClear: false })
        ? Missions.Count(static mission => !mission.IsMissionClear) : 0;

    public static bool IsHeldBeginnerMission(DateTime now) => now <= End;

    public static bool CheckAllClear() => Missions.All(static mission => mission.IsMissionClear);

    /// <summary>
    /// Takes the rewards of an event fetch and pays what is cleared. All credits and their record are made in this one frame, and so saved
    /// together; the dialog only shows them. Null when the missions don't run.
    /// </summary>
    public static BeginnerPayout? SetBeginnerMission(BeginnerMissionMasterMpo master, DateTime serverTime)
    {
        (Mpo, BeginnerMissionVersions.Mission_id) = (master, master.id);
        if (!IsHeldBeginnerMission(serverTime))
        {
            // To a server that was joined later the player is still new. It would keep the day's missions back.
            if (master.active == 1) SaveData.BeginnerMissionActiveType = (int)ActiveType.Invalid;
            return null;
        }
        InitializeReward(master);
        BeginnerMission[] owed = [.. Missions.Where(static mission => mission.IsMissionClear && !BeginnerRewards.HasAlreadyGotReward(mission))];
        foreach (var mission in owed) BeginnerRewards.GetMissionReward(mission.RewardItemType, mission.RewardVolumeOrAvatarID, master.convert_ticket_num);
        var allClear = owed.Length > 0 && CheckAllClear()
            ? BeginnerRewards.GetMissionReward((ItemType)master.all_clear_item_type, master.all_clear_item_volume, master.convert_ticket_num) : null;
        BeginnerRewards.SetGetRewardData(Missions, owed);
        if (owed.Length > 0)
        {
            AddActivitiesData(Activity.Opened, 2);
            GameHistory.InsertBeginnerMissionHistory(
                SaveData.InstallTime, BeginnerMissionVersions.Mission_id, [.. Missions.Select(static mission => mission.IsMissionClear)]);
        }
        if (NeedsServerSync(master.user_beginner_mission_mpo))
            WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(Url.BeginnerMission("ClearBeginnerMission"), [Field.GenerateId, ("clear_data", BuildClearData())]);
        return new(owed, allClear);
    }

    /// <param name="kind">Of an opening: 1 by the player, 2 by itself. Of a challenge: the mission's type.</param>
    public static void AddActivitiesData(Activity action, int kind) =>
        SaveData.BeginnerMissionActivitiesData = ActionLog.Count(SaveData.BeginnerMissionActivitiesData, (int)action, "ビギナーミッション動向確認用データが不正", kind);

    public static void SendActivities()
    {
        string log = SaveData.BeginnerMissionActivitiesData;
        if (SendActivitiesData && log.Length > 0)
        {
            GameHistory.InsertBeginnerMissionActivitiesHistory(log);
            SaveData.BeginnerMissionActivitiesData = "";
        }
        SendActivitiesData = false;
    }

    public static void DebugResetProgress()
    {
        (SaveData.BegMissionRewardData, SaveData.RewardedBeginnerMissionData) = ("", "0_0_0_0");
        SaveData.DailyTsumeClearCount = SaveData.TsumeClearCount = SaveData.TotalLogin = SaveData.TotalCpuCount = 0;
        SaveData.SetShownHelpMode((int)HelpManager.HelpModeType.Koma, 0);
        SaveData.SetShownHelpMode((int)HelpManager.HelpModeType.Rule, 0);
        foreach (int id in HelpJosekiLearnParent.idList_general) SaveData.SetShownJoseki(id, false);
    }

    /// <summary>As many missions of the player's set as the server has rewards for.</summary>
    private static void InitializeReward(BeginnerMissionMasterMpo master)
    {
        (int Type, int Volume)[] rewards =
        [
            (master.mission0_item_type, master.mission0_item_volume), (master.mission1_item_type, master.mission1_item_volume),
            (master.mission2_item_type, master.mission2_item_volume), (master.mission3_item_type, master.mission3_item_volume),
            (master.mission4_item_type, master.mission4_item_volume),
        ];
        // Whoever registered before there were sets has the first.
        if (SaveData.BegMissionVer.Length == 0) SaveData.BegMissionVer = BeginnerMissionVersions.FallbackMissionVer;
        Missions = [.. BeginnerMissionVersions.Create(BeginnerMissionVersions.TargetVersion()).TakeWhile(mission => rewards.ElementAtOrDefault(mission.Slot).Volume > 0)];
        if (Missions.Count == 0) Log.Error("ミッション数が0個");
        foreach (var mission in Missions) mission.SetReward((ItemType)rewards[mission.Slot].Type, rewards[mission.Slot].Volume);
    }

    /// <summary>A slot without a mission counts as cleared.</summary>
    private static string BuildClearData() => Numbers.Join('_', Enumerable.Range(0, BeginnerMissionVersions.MaxMissionCount)
        .Select(static slot => Missions.ElementAtOrDefault(slot) is { IsMissionClear: false } ? 0 : 1));

    private static bool NeedsServerSync(UserBeginnerMissionMpo? known) => known is not null
        && Missions.Zip([known.clear_1, known.clear_2, known.clear_3, known.clear_4, known.clear_5]).Any(static pair => pair.Second != (pair.First.IsMissionClear ? 1 : 0));
}

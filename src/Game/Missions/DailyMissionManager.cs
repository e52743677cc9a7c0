using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Missions;

/// <summary>The day's missions and their progress. Every mode reports here, from any screen; <see cref="DailyRewards"/> pays.</summary>
public static class DailyMissionManager
{
    public const int MissionNum = DailyMissionJson.Slots;

    /// <summary>A slot's value once its mission is reached, and once it has been paid. Until then it is the progress.</summary>
    public const int Reached = -1, Rewarded = -2;

    /// <summary>When the day ends, on the clock that runs since the start.</summary>
    private static double endTime;

    /// <summary>The missions or their progress are others.</summary>
    public static event Action? Changed;

    /// <summary>The missions of slots 1 to 3, then the reward for all three. Empty until the server has told them.</summary>
    public static IReadOnlyList<DailyMissionDto> dailyMissionDtos { get; set; } = [];

    /// <summary>It stops at zero; the missions go on counting until the next ones come.</summary>
    public static TimeSpan remainingTime => TimeSpan.FromSeconds((int)Math.Max(0, endTime - App.Current.Clock.RealTime));

    /// <summary>A mission waits for its reward.</summary>
    public static bool HasReached => Slots.Any(static slot => SaveData.GetDailyMissionProgress(slot) == Reached);

    internal static IEnumerable<int> Slots => Enumerable.Range(1, Math.Min(MissionNum, dailyMissionDtos.Count));

    public static void AddProgress(DailyMissionDto.MissionType kind, int volume)
    {
        foreach (int slot in Slots)
        {
            var mission = dailyMissionDtos[slot - 1];
            int value = SaveData.GetDailyMissionProgress(slot);
            if (value < 0 || mission.mission_type != kind) continue;
            SaveData.SetDailyMissionProgress(slot, value + volume >= mission.mission_need ? Reached : value + volume);
        }
        SetMissionData();
    }

    /// <summary>Takes the missions of an event fetch. Only this begins a new day, and only the server's time counts.</summary>
    public static void Initialize(IReadOnlyList<DailyMissionDto> missions, DateTime serverTime)
    {
        if (!IsWhole(missions)) throw new ArgumentException("The day's missions are incomplete");
        var (end, today) = (DateTimeConverter.StringToDateTime(SaveData.DMEndDateTime), serverTime.Date);
        dailyMissionDtos = missions;
        // After a flight to the west the day that had begun goes on.
        if (end > today && !PastStamp.IsImpossible(end.AddDays(-1), serverTime)) RestartReplaced();
        else
        {
            // Yesterday's rewards are owed, and those of a day that can't have been yet.
            if (end >= today) DailyRewards.KeepYesterday();
            end = today.AddDays(1);
            SaveData.DMIsNotice = true;
            SaveData.DMEndDateTime = DateTimeConverter.DateTimeToString(end, "G");
            SaveData.DailyMissionChangeCount = 0;
            foreach (int slot in Slots) SaveData.SetDailyMissionProgress(slot, 0);
        }
        endTime = App.Current.Clock.RealTime + (end - serverTime).TotalSeconds;
        SetMissionData();
        DailyRewards.CatchUp();
    }

    public static bool IsAllClear() =>
        dailyMissionDtos.Index().All(static row => SaveData.GetDailyMissionProgress(row.Index + 1) is var value && (value < 0 || value >= row.Item.mission_need));

    /// <summary>An entry of the stored list; zeros when it can't be read.</summary>
    public static (int State, int Id, int RewardType, int RewardVolume) GetMissionData(int index)
    {
        if (Numbers.Split(SaveData.DailyMissionData.Split(',').ElementAtOrDefault(index) ?? "", '_') is [var state, var id, var type, var volume])
            return (state, id, type, volume);
        Log.Error("ミッションデータ取得失敗");
        return default;
    }

    /// <summary>Keeps the missions with their state, so that what was reached can still be paid on the next day.</summary>
    public static void SetMissionData()
    {
        if (dailyMissionDtos.Count == 0) return;
        SaveData.DailyMissionData = string.Join(',', dailyMissionDtos.Select(static (mission, row) =>
        {
            int state = row < MissionNum ? Math.Min(0, SaveData.GetDailyMissionProgress(row + 1)) : Reached;
            return Numbers.Join('_', state, mission.mission_id, mission.reward_type, mission.reward_volume);
        }));
        Changed?.Invoke();
    }

    /// <summary>Has the server deal another mission for a row, of none of the kinds that are named.</summary>
    public static void ChangeMission(int index, string exclusionType, Action success, Action failure)
    {
        var (before, day) = (dailyMissionDtos[index].mission_id, SaveData.DMEndDateTime);
        string others = Numbers.Join('_', dailyMissionDtos.SkipLast(1).Where((_, row) => row != index).Select(static mission => mission.mission_id));
        Field[] form = [Field.GenerateId, ("index", index), ("exclusion_id", others), ("exclusion_type", exclusionType), Field.Debug, Field.AppVer];
        WebRequestExtensions.SendWebRequest<DailyMissionJson>(Url.DailyMission("ChangeMission"), form, reply =>
        {
            if (reply.dailyMissionList is not { } missions || !IsWhole(missions) || day != SaveData.DMEndDateTime)
            {
                failure();
                return;
            }
            dailyMissionDtos = missions;
            RestartReplaced();
            SetMissionData();
            GameHistory.InsertDailyMissionHistory(0, 2, missions[index].mission_id, before, ++SaveData.DailyMissionChangeCount);
            success();
        }, failure);
    }

    private static bool IsWhole(IReadOnlyList<DailyMissionDto?> missions) => missions.Count == MissionNum + 1 && !missions.Contains(null);

    /// <summary>A mission that has taken another's place begins at nothing, also when the reply to its exchange was lost.</summary>
    private static void RestartReplaced()
    {
        foreach (int slot in Slots)
            if (SaveData.GetDailyMissionProgress(slot) > 0 && GetMissionData(slot - 1).Id != dailyMissionDtos[slot - 1].mission_id) SaveData.SetDailyMissionProgress(slot, 0);
    }
}

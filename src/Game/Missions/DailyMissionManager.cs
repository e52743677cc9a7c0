using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Missions;

/// <summary>The progress of the day's missions. Every mode reports here, from any screen.</summary>
public static class DailyMissionManager
{
    public const int MissionNum = 3;

    /// <summary>A slot's value once its mission is reached; below it, the reward has been given.</summary>
    public const int Reached = -1;

    /// <summary>The missions of slots 1 to 3, then the reward for all three. Empty until the server has told them.</summary>
    public static IReadOnlyList<DailyMissionDto> dailyMissionDtos { get; set; } = [];

    public static void AddProgress(DailyMissionDto.MissionType kind, int volume)
    {
        for (int slot = 1; slot <= Math.Min(MissionNum, dailyMissionDtos.Count); slot++)
        {
            var mission = dailyMissionDtos[slot - 1];
            int value = SaveData.GetDailyMissionProgress(slot);
            if (value < 0 || mission.mission_type != kind) continue;
            SaveData.SetDailyMissionProgress(slot, value + volume >= mission.mission_need ? Reached : value + volume);
        }
        SetMissionData();
    }

    /// <summary>Keeps the missions with their state, so that what was reached can still be paid on the next day.</summary>
    public static void SetMissionData()
    {
        if (dailyMissionDtos.Count == 0) return;
        SaveData.DailyMissionData = string.Join(',', dailyMissionDtos.Select(static (mission, row) =>
        {
            int state = row < MissionNum ? Math.Min(0, SaveData.GetDailyMissionProgress(row + 1)) : Reached;
            return FormattableString.Invariant($"{state}_{mission.mission_id}_{mission.reward_type}_{mission.reward_volume}");
        }));
    }
}

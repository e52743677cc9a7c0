namespace Shogi.Wire;

/// <summary>One of the day's missions, or the reward for all of them.</summary>
/// <param name="difficulty">1 is hard.</param>
/// <param name="reward_type">An <c>ItemType</c>.</param>
[MessagePackObject]
public sealed record DailyMissionDto(
    [property: Key(0)] int mission_id,
    [property: Key(1)] int difficulty,
    [property: Key(2)] DailyMissionDto.MissionType mission_type,
    [property: Key(3)] int mission_need,
    [property: Key(4)] int reward_type,
    [property: Key(5)] int reward_volume)
{
    public enum MissionType
    {
        AllClear = -1,
        PlayCPU = 1,
        ClearCPU,
        PlayDailyTsume,
        ClearTsumeShogi,
        ClearTsumeShogi3,
        ClearTsumeShogi5,
        Furikoma,
        PlayStackShogi,
        PlayOnline,
    }
}

namespace Shogi.Wire;

/// <summary>The day's missions after an exchange.</summary>
[MessagePackObject]
public sealed class DailyMissionJson : MessagePackObjectBase
{
    /// <summary>Missions of a day. One more row follows them: the reward for all.</summary>
    public const int Slots = 3;

    /// <summary>So many reached missions go into one report.</summary>
    public const int MostReported = 60;

    [Key(1)] public List<DailyMissionDto>? dailyMissionList { get; set; }
}

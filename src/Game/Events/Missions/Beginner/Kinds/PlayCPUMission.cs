/*
 * Reads its progress from the saved TotalCpuCount and leads to the computer games on a challenge.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Games against the computer.</summary>
public sealed class PlayCPUMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.PlayCPU;
    public override int CurrentProgress => SaveData.TotalCpuCount;
    public override string DescriptionTextId => "1478";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToCPU();

    /// <summary>
    /// Overwrites the real count, which DebugResetProgress sets to 0.
    /// </summary>
    protected override void ForceClear() => SaveData.TotalCpuCount = NeedClearCount;
}

/*
 * Reads its progress from the saved TsumeClearCount, a different counter from the one for the
 * daily problems.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Mating problems of the stages.</summary>
public sealed class PlayTsumeMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.PlayTsume;
    public override int CurrentProgress => SaveData.TsumeClearCount;
    public override string DescriptionTextId => "1289";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToPlayTsume();

    /// <summary>
    /// Raises only this counter; the daily mission stays as it is.
    /// </summary>
    protected override void ForceClear() => SaveData.TsumeClearCount = NeedClearCount;
}

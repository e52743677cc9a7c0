/*
 * Reads its progress straight from the saved DailyTsumeClearCount, so whatever changes that
 * counter moves the mission too.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Today's run of mating problems.</summary>
public sealed class DailyTsumeMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.DailyTsume;
    public override int CurrentProgress => SaveData.DailyTsumeClearCount;
    public override string DescriptionTextId => "1288";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToDailyTsume();

    /// <summary>
    /// Sets the counter and doesn't add to it, so it ends exactly at the need.
    /// </summary>
    protected override void ForceClear() => SaveData.DailyTsumeClearCount = NeedClearCount;
}

/*
 * Counts the general lessons that are marked as shown, so repeating one adds nothing.
 */
using Shogi.Game.Help;
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>The general lessons.</summary>
public sealed class JosekiLearnMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.JosekiLearn;
    public override int CurrentProgress => HelpJosekiLearnParent.idList_general.Count(SaveData.GetShownJoseki);
    public override string DescriptionTextId => "1477";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToJosekiLearn();

    protected override void ForceClear()
    {
        // Marks the whole list, whatever the need is. The set that uses this mission asks for all
        // of them.
        foreach (int id in HelpJosekiLearnParent.idList_general) SaveData.SetShownJoseki(id, true);
    }
}

/*
 * Measures progress by the saved value of the help mode Rule, and sends the player there through
 * the ways it is handed.
 */
using Shogi.Game.Help;
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Reading the rules.</summary>
public sealed class BasicRuleMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.BasicRule;
    public override int CurrentProgress => SaveData.GetShownHelpMode((int)HelpManager.HelpModeType.Rule);
    public override string DescriptionTextId => "1475";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToBasicRule();

    /// <summary>
    /// Writes the same value that CurrentProgress reads, so the mission is clear at once.
    /// </summary>
    protected override void ForceClear() => SaveData.SetShownHelpMode((int)HelpManager.HelpModeType.Rule, NeedClearCount);
}

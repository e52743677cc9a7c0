/*
 * Measures progress by the saved value of the help mode Koma, kept apart from the one for Rule,
 * and sends the player there on a challenge.
 */
using Shogi.Game.Help;
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Reading how the pieces move.</summary>
public sealed class KomaRuleMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.KomaRule;
    public override int CurrentProgress => SaveData.GetShownHelpMode((int)HelpManager.HelpModeType.Koma);
    public override string DescriptionTextId => "1474";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToKomaRule();

    /// <summary>
    /// CurrentProgress reads this same value back.
    /// </summary>
    protected override void ForceClear() => SaveData.SetShownHelpMode((int)HelpManager.HelpModeType.Koma, NeedClearCount);
}

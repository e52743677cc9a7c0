/*
 * Takes its progress from the saved TotalLogin and offers no way to hurry it.
 */
using Shogi.Game.Store;

namespace Shogi.Game.Events;

/// <summary>Coming back on several days.</summary>
public sealed class LoginMission(int need) : BeginnerMission(need)
{
    public override BeginnerMissionType Type => BeginnerMissionType.Login;
    public override int CurrentProgress => SaveData.TotalLogin;
    public override string DescriptionTextId => "1290";
    /// <summary>
    /// When only this mission is left, MissionsLeft gives 0.
    /// </summary>
    public override bool ChallengeButton => false;

    protected override void ForceClear() => SaveData.TotalLogin = NeedClearCount;
}

using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>Games, online or not.</summary>
public sealed class OnlineBattleMission(int need) : BeginnerMission(need)
{
    // Once it has been rewarded it stays cleared, whatever becomes of the log.
    private readonly bool _rewarded = SaveData.HasClearTaikyokuCountBeginnerMission == 1;

    public override BeginnerMissionType Type => BeginnerMissionType.OnlineBattle;
    public override int CurrentProgress => _rewarded ? NeedClearCount : SaveData.OnlineCountAll + TaikyokuLogManager.GetKyokumenLogData().Count;
    public override string DescriptionTextId => "1287";

    public override void TapChallengeButton(IChallengeButton ways) => ways.ToOnlineBattle();

    protected override void ForceClear() => Log.Error("ミッション達成処理未設定");
}

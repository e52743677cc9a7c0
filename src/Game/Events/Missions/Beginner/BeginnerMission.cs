using Shogi.Game.Economy;
using Shogi.Game.Ui;

namespace Shogi.Game.Events;

/// <summary>A goal of a newcomer's first days. It counts nothing itself: it reads a counter that another feature keeps.</summary>
public abstract class BeginnerMission(int need)
{
    /// <summary>Its place in its set, from 0.</summary>
    public int Slot { get; internal set; }

    public int NeedClearCount => need;
    public ItemType RewardItemType { get; private set; }
    public int RewardVolumeOrAvatarID { get; private set; }

    public abstract BeginnerMissionType Type { get; }
    public abstract int CurrentProgress { get; }
    public abstract string DescriptionTextId { get; }
    public virtual bool ChallengeButton => true;

    public string MissionDescription => Localization.GetText(DescriptionTextId, NeedClearCount);
    public bool IsMissionClear => CurrentProgress >= NeedClearCount;

    public virtual void TapChallengeButton(IChallengeButton ways)
    {
    }

    public void SetReward(ItemType item, int volumeOrAvatarID) => (RewardItemType, RewardVolumeOrAvatarID) = (item, volumeOrAvatarID);

    public void DebugForceClear(bool toTitle)
    {
        if (IsMissionClear) return;
        ForceClear();
        if (toTitle && IsMissionClear) SceneChanger.SceneChangeStart(Scene.Title);
    }

    /// <summary>Sets the counter to the need.</summary>
    protected abstract void ForceClear();
}

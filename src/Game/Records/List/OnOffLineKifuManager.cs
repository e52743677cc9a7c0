using Shogi.Game.Store;
using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>The tabs of the record screen. Opening one is counted only when it is known how many records it shows.</summary>
public sealed class OnOffLineKifuManager
{
    private TabType? _transitionWait, _emptinessWait;

    public OnOffLineKifuManager()
    {
        if (!Tabs.Contains(currentTabType)) currentTabType = TabType.Cpu;
        _transitionWait = currentTabType;
    }

    /// <summary>The screen opens again on the tab that it was left on.</summary>
    public static TabType currentTabType { get; set; }

    public IReadOnlyList<TabType> Tabs { get; } = ServerSave.IsOnlineTagUse ? Enum.GetValues<TabType>() : [TabType.Cpu, TabType.Online];

    public void TabSet(TabType tab) => _emptinessWait = currentTabType = tab;

    /// <summary>The open tab has its records, or has failed to get them.</summary>
    public void Arrived(int records)
    {
        if (_transitionWait == currentTabType)
        {
            _transitionWait = null;
            AddActivitiesData(ActionType.Transition, currentTabType, records);
        }
        if (_emptinessWait != currentTabType) return;
        _emptinessWait = null;
        if (records == 0) AddActivitiesData(ActionType.Emptiness, currentTabType, records);
    }
}

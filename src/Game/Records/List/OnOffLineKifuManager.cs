using static Shogi.Game.Records.KifuPlaySetUpManager;

namespace Shogi.Game.Records;

/// <summary>The tabs of the record screen.</summary>
public sealed class OnOffLineKifuManager
{
    /// <summary>The screen opens again on the tab that it was left on.</summary>
    public static TabType currentTabType { get; set; }
}

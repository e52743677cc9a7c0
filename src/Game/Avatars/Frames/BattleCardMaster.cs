using Shogi.Game.Store;

namespace Shogi.Game.Avatars;

/// <summary>The frames there are, and which of them the player has.</summary>
public static class BattleCardMaster
{
    public static IReadOnlyList<BattleCardData> CardMasterDataList { get; set; } =
    [
        new(1, 0, "playhistorycard_1", "25級", "25Kyu", 0),
        new(2, 5, "playhistorycard_2", "20級", "20Kyu", 0),
        new(3, 15, "playhistorycard_3", "10級", "10Kyu", 0),
        new(4, 25, "playhistorycard_4", "1段", "1Dan", 0),
        new(5, 33, "playhistorycard_5", "9段", "9Dan", 0),
    ];

    public static List<int> Owned => TypeConverter.ParseStringToIntList(SaveData.HaveBattleCards, '_');

    public static BattleCardData? Find(int id) => CardMasterDataList.FirstOrDefault(frame => frame.Id == id);

    /// <summary>Makes frames the player's, and tells which of them are new.</summary>
    public static List<int> Grant(params IEnumerable<int> ids)
    {
        var owned = Owned;
        List<int> added = [.. ids.Except(owned)];
        if (added.Count > 0) SaveData.HaveBattleCards = TypeConverter.ParseIntListToString([.. owned, .. added], '_');
        return added;
    }
}

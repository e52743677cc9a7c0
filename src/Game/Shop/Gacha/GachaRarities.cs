using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>Each gacha says which of its rarities is which class.</summary>
public static class GachaRarities
{
    /// <summary>An unknown rarity looks like the least.</summary>
    public static GachaClass ClassOf(this MstGachaEventDto gacha, int rarity) =>
        rarity == gacha.silver_rarity ? GachaClass.Silver
        : rarity == gacha.gold_rarity ? GachaClass.Gold
        : rarity == gacha.rainbow_rarity ? GachaClass.Rainbow
        : GachaClass.Silver;

    /// <summary>What a part of this rarity turns into when the player has it already.</summary>
    public static int ZevovuFor(this MstGachaEventDto gacha, int rarity) => Math.Max(0,
        rarity == gacha.silver_rarity ? gacha.redundant_silver_zevovu
        : rarity == gacha.gold_rarity ? gacha.redundant_gold_zevovu
        : rarity == gacha.rainbow_rarity ? gacha.redundant_raibow_zevovu
        : 0);
}

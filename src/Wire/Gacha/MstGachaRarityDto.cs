/*
 * Pairs a rarity with a whole-number percent, as a row of GachaEventJson.rarityList.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class MstGachaRarityDto
{
    [Key(0)] public int rarity { get; set; }
    [Key(1)] public int percent { get; set; }
}

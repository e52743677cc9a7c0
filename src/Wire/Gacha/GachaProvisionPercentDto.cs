/*
 * Ties an item and its rarity to a float chance, where MstGachaRarityDto has whole numbers.
 */
namespace Shogi.Wire;

/// <summary>A prize and its chance.</summary>
[MessagePackObject]
public sealed class GachaProvisionPercentDto
{
    [Key(0)] public int rarity { get; set; }
    [Key(1)] public int item_id { get; set; }
    [Key(2)] public float percent { get; set; }
}

/*
 * Joins the gacha rows with their rarities and prizes and adds one player's points.
 * UserEventMasterJson carries it, and each of the three lists may be null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class GachaEventJson : MessagePackObjectBase
{
    /// <summary>A row for each language.</summary>
    [Key(1)] public List<MstGachaEventDto>? mstGachaEvents { get; set; }

    [Key(2)] public List<MstGachaRarityDto>? rarityList { get; set; }
    [Key(3)] public List<GachaProvisionPercentDto>? gachaProvisionPercentDtoList { get; set; }

    /// <summary>The player's bonus points.</summary>
    [Key(4)] public int revolution_bonus { get; set; }
}

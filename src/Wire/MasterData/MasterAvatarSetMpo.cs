/*
 * Describes one set of avatar parts, a row of the set table in MasterDataMpo.
 */
namespace Shogi.Wire;

/// <summary>Parts that the shop sells together.</summary>
[MessagePackObject]
public sealed class MasterAvatarSetMpo
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int sex { get; set; }
    [Key(2)] public string set_name { get; set; } = "";
    [Key(3)] public string set_name_en { get; set; } = "";
    [Key(4)] public string set_name_cn { get; set; } = "";
    /// <summary>
    /// The six parts have fixed positions, keys 5 to 10, with discount_rate right behind them. A
    /// seventh would need key 12, not 11.
    /// </summary>
    [Key(5)] public int item1 { get; set; }
    [Key(6)] public int item2 { get; set; }
    [Key(7)] public int item3 { get; set; }
    [Key(8)] public int item4 { get; set; }
    [Key(9)] public int item5 { get; set; }
    [Key(10)] public int item6 { get; set; }
    [Key(11)] public int discount_rate { get; set; }
}

/*
 * Describes one event reward, a row in MasterDataMpo; it carries both an item's id and count and
 * an avatar_set text.
 */
namespace Shogi.Wire;

/// <summary>A reward of the live event.</summary>
[MessagePackObject]
public sealed class MasterUserEventRewardMpo
{
    [Key(0)] public int event_id { get; set; }
    [Key(1)] public int item_id { get; set; }
    [Key(2)] public int item_num { get; set; }
    [Key(3)] public string item_name { get; set; } = "";
    [Key(4)] public string avatar_set { get; set; } = "";
}

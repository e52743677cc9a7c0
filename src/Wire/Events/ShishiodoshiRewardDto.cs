namespace Shogi.Wire;

/// <summary>What own points in a lap earn.</summary>
[MessagePackObject]
public sealed class ShishiodoshiRewardDto
{
    [Key(0)] public int event_id { get; set; }
    [Key(1)] public int min_point { get; set; }
    [Key(2)] public int item_type { get; set; }
    [Key(3)] public int item_count { get; set; }
}

namespace Shogi.Wire;

/// <summary>One thing that was drawn.</summary>
[MessagePackObject]
public sealed class GachaResultDto
{
    [Key(0)] public int rarity { get; set; }
    [Key(1)] public int priority { get; set; }

    /// <summary>0 is a part; games pass over any other.</summary>
    [Key(2)] public int type { get; set; }

    [Key(3)] public int item_id { get; set; }
}

namespace Shogi.Wire;

/// <summary>The prize of a band of ranks.</summary>
[MessagePackObject]
public sealed class CupEventRewardDto
{
    /// <summary>The worst rank of the band, 0 for all that no other band covers.</summary>
    [Key(0)] public int rank { get; set; }

    [Key(1)] public int item_type { get; set; }
    [Key(2)] public int item_volume { get; set; }
}

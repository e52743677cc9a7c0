namespace Shogi.Wire;

/// <summary>A candidate for the part of a lap.</summary>
[MessagePackObject]
public sealed class ShishiodoshiLapEndAvatarDto
{
    [Key(0)] public int event_id { get; set; }
    [Key(1)] public int avatar_id { get; set; }
    [Key(2)] public int reward_order { get; set; }
}

/*
 * Gathers rewards, avatar candidates and ticket amounts; ShishiodoshiEventDto carries it as
 * reward_data. In a new instance the two avatar lists are empty but shishiodoshiRewardList is
 * null, so the lists can't be treated alike.
 */
namespace Shogi.Wire;

/// <summary>What the fountain hands over.</summary>
[MessagePackObject]
public sealed class ShishiodoshiRewardJson : MessagePackObjectBase
{
    [Key(1)] public List<ShishiodoshiRewardDto>? shishiodoshiRewardList { get; set; }
    [Key(2)] public int avatarTicketDefault { get; set; } = 5;
    [Key(3)] public List<int>? rewradAvatarIdList { get; set; } = [];
    [Key(4)] public List<ShishiodoshiLapEndAvatarDto>? lapEndAvatarList { get; set; } = [];
    [Key(5)] public int convert_first_avatar_volume { get; set; } = 2;
    [Key(6)] public int convert_avatar_volume { get; set; } = 3;
    [Key(7)] public int lap_end_reward_get_count { get; set; }
}

namespace Shogi.Wire;

/// <summary>The fountain as one player sees it.</summary>
[MessagePackObject]
public sealed class ShishiodoshiEventDto
{
    [Key(0)] public List<ShishiodoshiEventMaster>? shishiodoshiEventMasterList { get; set; }

    /// <summary>Of all players since the event began.</summary>
    [Key(1)] public int now_point { get; set; }

    /// <summary>What is handed over now.</summary>
    [Key(2)] public ShishiodoshiRewardJson? reward_data { get; set; }

    /// <summary>Candidates for the first part of the event.</summary>
    [Key(3)] public List<int>? rewrad_avatar_id_list { get; set; }

    /// <summary>Own points in this lap.</summary>
    [Key(4)] public int user_get_point { get; set; }

    [Key(5)] public int join_avatar_ticket { get; set; } = 5;
    [Key(6)] public List<ShishiodoshiRewardDto>? contribution_reward_list { get; set; }

    /// <summary>The first part has been had.</summary>
    [Key(7)] public int is_avatar_get { get; set; }

    [Key(8)] public List<ShishiodoshiLapEndAvatarDto>? lap_end_avatar_list { get; set; }
    [Key(9)] public int before_lap_progress_point { get; set; }
}

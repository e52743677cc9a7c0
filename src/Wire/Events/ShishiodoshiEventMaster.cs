namespace Shogi.Wire;

/// <summary>An event of the fountain in one language. It runs strictly between its two times.</summary>
[MessagePackObject]
public sealed class ShishiodoshiEventMaster
{
    [Key(0)] public int active { get; set; }

    /// <summary>Points in a lap.</summary>
    [Key(1)] public int max_point { get; set; }

    [Key(2)] public int event_id { get; set; }
    [Key(3)] public int language { get; set; }
    [Key(4)] public string text_title { get; set; } = "";
    [Key(5)] public string text_message { get; set; } = "";
    [Key(6)] public string start_dateTime { get; set; } = "";
    [Key(7)] public string end_dateTime { get; set; } = "";
    [Key(8)] public string app_ver { get; set; } = "";

    /// <summary>Tickets in place of the part of a lap when all are owned.</summary>
    [Key(9)] public int convert_avatar_volume { get; set; }

    [Key(10)] public int lap_end_reward_type { get; set; }
    [Key(11)] public int lap_end_reward_volume { get; set; }

    /// <summary>Own points that a lap needs for the reward at its end.</summary>
    [Key(12)] public int min_point_lap_reward { get; set; }

    [Key(13)] public int convert_first_avatar_volume { get; set; }
}

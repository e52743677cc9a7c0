namespace Shogi.Wire;

/// <summary>A cup and its rules.</summary>
[MessagePackObject]
public sealed class CupEventDto
{
    [Key(0)] public int event_id { get; set; }
    [Key(1)] public int language { get; set; }
    [Key(2)] public string banner_name { get; set; } = "";

    /// <summary>Games before a player is ranked.</summary>
    [Key(3)] public int need_matches { get; set; }

    /// <summary>Moves that a game needs to count.</summary>
    [Key(4)] public int need_turns { get; set; }

    [Key(5)] public int win_point { get; set; }
    [Key(6)] public int lose_point { get; set; }
    [Key(7)] public int draw_point { get; set; }
    [Key(8)] public DateTime start_datetime { get; set; }
    [Key(9)] public DateTime end_datetime { get; set; }
    [Key(10)] public DateTime reward_limit_datetime { get; set; }
}

namespace Shogi.Wire;

/// <summary>A player in a cup.</summary>
[MessagePackObject]
public sealed class UserCupEventDto
{
    [Key(0)] public int user_id { get; set; }
    [Key(1)] public string user_name { get; set; } = "";
    [Key(2)] public string avatar { get; set; } = "";
    [Key(3)] public int play_count { get; set; }
    [Key(4)] public int get_point { get; set; }

    /// <summary>0 until the prize is collected, then the final rank, or -1 after too few games.</summary>
    [Key(5)] public int rank { get; set; }

    [Key(6)] public int rank_number { get; set; }
}

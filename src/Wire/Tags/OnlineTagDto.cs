namespace Shogi.Wire;

/// <summary>A comment and a line of moves that somebody has pinned to a position of an online game. Ranks are their index in decimal.</summary>
[MessagePackObject]
public sealed class OnlineTagDto
{
    public const int LongestLine = 9, LongestComment = 200;

    [Key(0)] public int id { get; set; }

    /// <summary>With the next two it names the record: one side of a game.</summary>
    [Key(1)] public int platform { get; set; }

    [Key(2)] public int order_id { get; set; }
    [Key(3)] public string? play_id { get; set; }
    [Key(4)] public string? owner_id { get; set; }
    [Key(5)] public string? owner_rank { get; set; }

    /// <summary>The writer's.</summary>
    [Key(6)] public string? name { get; set; }

    /// <summary>Player 1 is the one whose record it is.</summary>
    [Key(7)] public string? player1_rank { get; set; }

    [Key(8)] public string? player2_rank { get; set; }
    [Key(9)] public string? player1_name { get; set; }
    [Key(10)] public string? player2_name { get; set; }

    /// <summary>The number of the game's moves before the position.</summary>
    [Key(11)] public int tag_trun { get; set; }

    /// <summary>The moves played from there, written like those of a record.</summary>
    [Key(12)] public string? tag_process { get; set; }

    [Key(13)] public string? tag_comment { get; set; }
    [Key(14)] public int like_count { get; set; }

    /// <summary>The server's wall time when it was last written.</summary>
    [Key(15)] public string? update_datetime { get; set; }
}

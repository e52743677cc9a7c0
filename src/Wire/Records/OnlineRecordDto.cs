namespace Shogi.Wire;

/// <summary>A finished online game as one of its two players saw it. The fields of an opponent whose account is gone are empty.</summary>
[MessagePackObject]
public sealed class OnlineRecordDto
{
    /// <summary>Of this side of the game.</summary>
    [Key(0)] public int id { get; set; }

    /// <summary>Of the game, the same for both sides.</summary>
    [Key(1)] public string? play_id { get; set; }

    [Key(2)] public string? generate_id { get; set; }
    [Key(3)] public string? generate_id_enemy { get; set; }
    [Key(4)] public string? name { get; set; }
    [Key(5)] public string? name_enemy { get; set; }

    /// <summary>0 when this player moved first.</summary>
    [Key(6)] public int play_order { get; set; }

    /// <summary>The moves; empty in a list.</summary>
    [Key(7)] public string? kifu { get; set; }

    [Key(8)] public int rank { get; set; }
    [Key(9)] public int rank_enemy { get; set; }

    /// <summary>0 won, 2 drawn, else lost.</summary>
    [Key(10)] public int result { get; set; }

    [Key(11)] public int play_count { get; set; }

    /// <summary>Seconds.</summary>
    [Key(12)] public int play_time { get; set; }

    /// <summary>The formations that this player built, joined by commas.</summary>
    [Key(13)] public string? senkei_id { get; set; }

    [Key(14)] public string? avatar { get; set; }
    [Key(15)] public string? avatar_enemy { get; set; }
    [Key(16)] public int platform { get; set; }
    [Key(17)] public int platform_enemy { get; set; }

    /// <summary>The server's wall time, in <see cref="OnlineRecordJson.TimePattern"/>.</summary>
    [Key(18)] public string? insert_datetime { get; set; }

    /// <summary>The handicap.</summary>
    [Key(19)] public int komaoti_type { get; set; }
}

namespace Shogi.Wire;

/// <summary>A game against the computer, as the play history keeps it.</summary>
[MessagePackObject]
public sealed class HistoryKifuDto
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public string? kifu { get; set; }
    [Key(2)] public int level { get; set; }

    /// <summary>0 won, 1 lost, -1 drawn.</summary>
    [Key(3)] public int result { get; set; }

    [Key(4)] public int play_count { get; set; }
    [Key(5)] public int play_time { get; set; }
    [Key(6)] public int play_order { get; set; }
    [Key(7)] public int play_unique { get; set; }
    [Key(8)] public int oute_count { get; set; }
    [Key(9)] public string? insert_datetime { get; set; }
}

namespace Shogi.Wire;

/// <summary>How often a formation was played and how often it won. The row with id 0 counts all games.</summary>
[MessagePackObject]
public sealed class SenkeiRateDto
{
    [Key(0)] public int senkei_id { get; set; }
    [Key(1)] public int count { get; set; }
    [Key(2)] public int win { get; set; }
    [Key(3)] public string? insert_date { get; set; }
}

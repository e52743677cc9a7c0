namespace Shogi.Wire;

/// <summary>A lesson as the catalogue lists it. Its kind counts from 1: basics, strategies, castles, counters, tactics.</summary>
[MessagePackObject]
public sealed class JosekiMstDto
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int play_type { get; set; }
    [Key(2)] public string title_jp { get; set; } = "";
    [Key(3)] public string title_en { get; set; } = "";
    [Key(4)] public string title_cn { get; set; } = "";
    [Key(5)] public string note_jp { get; set; } = "";
    [Key(6)] public string note_en { get; set; } = "";
    [Key(7)] public string note_cn { get; set; } = "";
}

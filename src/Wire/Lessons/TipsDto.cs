namespace Shogi.Wire;

/// <summary>A word of advice, in Japanese. Target 1 is never shown; the seconds on show travel as a text.</summary>
[MessagePackObject]
public sealed class TipsDto
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int active { get; set; }
    [Key(2)] public int target { get; set; }
    [Key(3)] public string title { get; set; } = "";
    [Key(4)] public string message { get; set; } = "";
    [Key(5)] public string time_count { get; set; } = "";
}

namespace Shogi.Wire;

/// <summary>A lesson's game. The messages, one a position from the start turn on, are joined by "_"; "＠" stands for none.</summary>
[MessagePackObject]
public sealed class JosekiKifuDto
{
    public const char Separator = '_';
    public const string NoMessage = "＠";

    [Key(0)] public int id { get; set; }
    [Key(1)] public int play_order { get; set; }
    [Key(2)] public string kifu { get; set; } = "";
    [Key(3)] public int move_count { get; set; }
    [Key(4)] public int start_turn { get; set; }
    [Key(5)] public string message_jp { get; set; } = "";
    [Key(6)] public string message_en { get; set; } = "";
    [Key(7)] public string message_cn { get; set; } = "";
}

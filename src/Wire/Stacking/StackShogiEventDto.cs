namespace Shogi.Wire;

/// <summary>A period of the stacking game, both of its times included.</summary>
[MessagePackObject]
public sealed class StackShogiEventDto
{
    [Key(0)] public int shorten_cooltime_price { get; set; }
    [Key(1)] public int continue_price { get; set; }
    [Key(2)] public int cooltime_seconds { get; set; }
    [Key(3)] public string start_datetime { get; set; } = "";
    [Key(4)] public string end_datetime { get; set; } = "";
    [Key(5)] public int event_id { get; set; }
}

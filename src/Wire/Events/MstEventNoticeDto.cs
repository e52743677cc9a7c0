namespace Shogi.Wire;

/// <summary>Allows the reminder of an event that ends soon.</summary>
[MessagePackObject]
public sealed class MstEventNoticeDto
{
    /// <summary>1 drawers, 2 fountain, 3 stacking, 4 gacha.</summary>
    [Key(0)] public int event_type { get; set; }

    /// <summary>-1 for every event of the kind.</summary>
    [Key(1)] public int event_id { get; set; }

    [Key(2)] public int rest_seccond { get; set; }

    /// <summary>For a gacha: two avatar ids joined by _.</summary>
    [Key(3)] public string event_value { get; set; } = "";
}

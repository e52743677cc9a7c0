namespace Shogi.Wire;

/// <summary>When a player may be reminded of the gacha.</summary>
[MessagePackObject]
public sealed class GachaEventNotifyData
{
    [Key(0)] public DateTime gachaEventStartTime { get; set; }
    [Key(1)] public DateTime gachaEventOneWeekLater { get; set; }
    [Key(2)] public DateTime gachaEventTwoWeekLater { get; set; }
    [Key(3)] public DateTime gachaEventEndThreeDaysPrior { get; set; }
}

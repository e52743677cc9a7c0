namespace Shogi.Wire;

[MessagePackObject]
public sealed class StageWinRateJson : MessagePackObjectBase
{
    /// <summary>In the order of the request.</summary>
    [Key(1)] public List<StageWinRateDto?>? stageWinRateList { get; set; }
}

/*
 * Packs the formation counts, one row per id, at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class SenkeiRateJson : MessagePackObjectBase
{
    [Key(1)] public List<SenkeiRateDto>? senkeiRateList { get; set; }
}

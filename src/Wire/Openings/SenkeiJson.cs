/*
 * Packs the games found for a formation at index 1, nullable.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class SenkeiJson : MessagePackObjectBase
{
    [Key(1)] public List<SenkeiDto>? senkeiList { get; set; }
}

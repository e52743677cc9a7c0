/*
 * Packs the counts of rook styles as a list at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class IbifuriJson : MessagePackObjectBase
{
    [Key(1)] public List<IbifuriDto>? ibifuriList { get; set; }
}

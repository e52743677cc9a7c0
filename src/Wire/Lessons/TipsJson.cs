/*
 * Carries the tips; the list and each entry may be null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class TipsJson : MessagePackObjectBase
{
    [Key(1)] public List<TipsDto?>? TipsList { get; set; }
}

/*
 * Lists AdDto rows; both the list and a single row may be null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class AdJson : MessagePackObjectBase
{
    [Key(1)] public List<AdDto?>? adList { get; set; }
}

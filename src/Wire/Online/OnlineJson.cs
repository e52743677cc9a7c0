/*
 * Packs the rows of online players at index 1, null when unset.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class OnlineJson : MessagePackObjectBase
{
    [Key(1)] public List<OnlineDto>? onlineList { get; set; }
}

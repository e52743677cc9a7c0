/*
 * Packs the counts of likes as a list at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class OnlineTagLikeJson : MessagePackObjectBase
{
    [Key(1)] public List<OnlineTagLikeDto>? onlineTagList { get; set; }
}

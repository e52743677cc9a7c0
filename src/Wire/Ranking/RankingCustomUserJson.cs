/*
 * Packs the profiles of ranked players as a list at index 1.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class RankingCustomUserJson : MessagePackObjectBase
{
    [Key(1)] public List<RankingCustomUserDto>? userList { get; set; }
}

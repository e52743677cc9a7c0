/*
 * Packs a ranking together with the caller's own row, which may be null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class RankingJson : MessagePackObjectBase
{
    /// <summary>Best first.</summary>
    [Key(1)] public List<RankingDto>? rankingList { get; set; }

    [Key(2)] public RankingDto? myRanking { get; set; }
}

/*
 * Carries a cup's ranking as UserCupEventDto rows whose order has meaning.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class CupEventRankingJson : MessagePackObjectBase
{
    /// <summary>Best first.</summary>
    [Key(1)] public List<UserCupEventDto>? rankingCupEventDtoList { get; set; }
}

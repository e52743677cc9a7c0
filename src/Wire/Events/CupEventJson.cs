/*
 * Bundles a cup's rules, its prizes and one player's standing, each nullable; UserEventMasterJson
 * carries it.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class CupEventJson : MessagePackObjectBase
{
    [Key(1)] public CupEventDto? cupEventDto { get; set; }
    [Key(2)] public List<CupEventRewardDto>? cupEventRewardDtoList { get; set; }
    [Key(3)] public UserCupEventDto? userCupEventDto { get; set; }
}

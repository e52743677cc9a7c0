/*
 * Wraps one player's cup standing, null when none is set.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserCupEventJson : MessagePackObjectBase
{
    [Key(1)] public UserCupEventDto? userCupEventDto { get; set; }
}

/*
 * Wraps a nullable UserDto at key 1 on top of MessagePackObjectBase.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserJson : MessagePackObjectBase
{
    [Key(1)] public UserDto? user { get; set; }
}

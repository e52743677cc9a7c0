/*
 * Wraps a nullable UserProfileDto at key 1, so readers must allow for null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserProfileJson : MessagePackObjectBase
{
    [Key(1)] public UserProfileDto? userProfileDto { get; set; }
}

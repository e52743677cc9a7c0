/*
 * Packs one platform account as a nested object, null when unset.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class UserSocialJson : MessagePackObjectBase
{
    [Key(1)] public UserSocialDto? userSocial { get; set; }
}

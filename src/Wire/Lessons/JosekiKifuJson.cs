/*
 * Carries one lesson's game, which may be null, after the base's error.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class JosekiKifuJson : MessagePackObjectBase
{
    [Key(1)] public JosekiKifuDto? JosekiKifu { get; set; }
}

/*
 * Carries the catalogue of lessons, possibly null, after the base's error.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class JosekiListJson : MessagePackObjectBase
{
    [Key(1)] public List<JosekiMstDto>? JosekiList { get; set; }
}

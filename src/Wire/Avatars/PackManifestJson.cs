/*
 * Lists packs as PackDto rows; the list itself may be null.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class PackManifestJson : MessagePackObjectBase
{
    [Key(1)] public List<PackDto>? packs { get; set; }
}

/*
 * Pairs the fountain's state, which may be null, with addMaterialVolume, which is 0 unless set.
 */
namespace Shogi.Wire;

/// <summary>The fountain after a boost.</summary>
[MessagePackObject]
public sealed class ShishiodoshiEventDataJson : MessagePackObjectBase
{
    [Key(1)] public ShishiodoshiEventDto? shishiodoshiEventData { get; set; }
    [Key(2)] public int addMaterialVolume { get; set; }
}

/*
 * Lists presents as PresentDto rows; the list stays null until it is set.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class PresentJson : MessagePackObjectBase
{
    [Key(1)] public List<PresentDto>? presentList { get; set; }
}

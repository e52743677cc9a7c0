/*
 * Packs the rows of settings together with the server's time as text.
 */
namespace Shogi.Wire;

[MessagePackObject]
public sealed class GeneralJson : MessagePackObjectBase
{
    [Key(1)] public List<GeneralDto>? generalList { get; set; }
    [Key(2)] public string? serverDateTime { get; set; }
}

/*
 * Packs an id, five numbers and five texts by position. Numbers hold keys 1 to 5 and texts 6 to
 * 10, so a sixth number can't go between them without moving the texts.
 */
namespace Shogi.Wire;

/// <summary>One row of the settings by which the server tunes the game.</summary>
[MessagePackObject]
public sealed class GeneralDto
{
    [Key(0)] public int id { get; set; }
    [Key(1)] public int int1 { get; set; }
    [Key(2)] public int int2 { get; set; }
    [Key(3)] public int int3 { get; set; }
    [Key(4)] public int int4 { get; set; }
    [Key(5)] public int int5 { get; set; }
    [Key(6)] public string? string1 { get; set; }
    [Key(7)] public string? string2 { get; set; }
    [Key(8)] public string? string3 { get; set; }
    [Key(9)] public string? string4 { get; set; }
    [Key(10)] public string? string5 { get; set; }
}

namespace Shogi.Wire;

/// <summary>A player's favourite problems: for each set its stages, joined by "_".</summary>
[MessagePackObject]
public sealed class TsumeFavoritesDto
{
    [Key(0)] public int favorites_num { get; set; }

    [Key(1)] public string? stage_1 { get; set; } = "";

    [Key(2)] public string? stage_3 { get; set; } = "";

    [Key(3)] public string? stage_5 { get; set; } = "";
}

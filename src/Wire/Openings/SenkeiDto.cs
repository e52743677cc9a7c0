namespace Shogi.Wire;

/// <summary>An online game in which a formation was played.</summary>
[MessagePackObject]
public sealed class SenkeiDto
{
    [Key(0)] public string? play_id { get; set; }
}

namespace Shogi.Wire;

/// <summary>A row of the list that says what is shown at a spot.</summary>
[MessagePackObject]
public sealed class AdDto
{
    [Key(0)] public int spot { get; set; }

    /// <summary>The place of a view among those of the spot.</summary>
    [Key(1)] public int type { get; set; }

    [Key(2)] public bool active { get; set; }
    [Key(3)] public int percent { get; set; }

    /// <summary>English names of languages, joined by commas; empty for all.</summary>
    [Key(4)] public string? language { get; set; }
}

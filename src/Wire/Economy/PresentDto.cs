namespace Shogi.Wire;

[MessagePackObject]
public sealed class PresentDto
{
    [Key(0)] public int id { get; set; }

    /// <summary>A <see cref="PresentKind"/>.</summary>
    [Key(1)] public int itemId { get; set; }

    /// <summary>The amount, or the id of a part or a frame.</summary>
    [Key(2)] public int count { get; set; }

    [Key(3)] public string description { get; set; } = "";

    /// <summary>When it came; in the history, when it was received.</summary>
    [Key(4)] public string start { get; set; } = "";

    [Key(5)] public string end { get; set; } = "";
}

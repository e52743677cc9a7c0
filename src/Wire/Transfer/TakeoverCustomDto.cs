namespace Shogi.Wire;

/// <summary>A save that lies at the server.</summary>
[MessagePackObject]
public sealed class TakeoverCustomDto
{
    /// <summary>Proves that a device owns the save.</summary>
    [Key(0)] public string? uid { get; set; } = "";

    /// <summary>The ID that the player has chosen.</summary>
    [Key(1)] public string? name { get; set; } = "";

    /// <summary>The snapshot.</summary>
    [Key(2)] public string? data { get; set; } = "";
}

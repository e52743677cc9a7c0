namespace Shogi.Wire;

/// <summary>An account as its own player sees it.</summary>
[MessagePackObject]
public sealed class UserDto
{
    [Key(0)] public string? generateId { get; set; }
    [Key(1)] public int debug { get; set; } // 1 for a developer
    [Key(2)] public int status_code { get; set; } // a StatusCode
    [Key(3)] public DateTime insertDateTime { get; set; } // wall time of the server, though it travels as UTC
}

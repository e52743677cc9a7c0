namespace Shogi.Wire;

/// <summary>Whether online play is open, and to whom.</summary>
[MessagePackObject]
public sealed class OnlineInfoDto
{
    /// <summary>A game with a lower version of the protocol may not play.</summary>
    [Key(0)] public int online_ver { get; set; }

    [Key(1)] public int maintenance { get; set; }
    [Key(2)] public string? message_jp { get; set; }
    [Key(3)] public string? message_en { get; set; }
    [Key(4)] public string? message_cn { get; set; }

    /// <summary>1 while handicap rooms are open.</summary>
    [Key(5)] public int komaochi { get; set; }
}

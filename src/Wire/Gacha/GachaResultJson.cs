namespace Shogi.Wire;

/// <summary>The reply to a draw and to an exchange of bonus points.</summary>
[MessagePackObject]
public sealed class GachaResultJson : MessagePackObjectBase
{
    /// <summary>The refusals after which a game corrects its own count.</summary>
    public const string FreeDrawUsed = "the free draw is used", VideoDrawsUsed = "today's video draws are used";

    /// <summary>Empty when the gacha has ended.</summary>
    [Key(1)] public List<GachaResultDto>? gachaResults { get; set; }

    /// <summary>The player's points after the call.</summary>
    [Key(2)] public int revolutionBonus { get; set; }

    [Key(3)] public string serverTime { get; set; } = "";
}

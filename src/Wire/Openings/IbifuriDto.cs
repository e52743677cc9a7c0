namespace Shogi.Wire;

/// <summary>The games played with a static rook and with a ranging one.</summary>
[MessagePackObject]
public sealed class IbifuriDto
{
    [Key(0)] public int ibisha { get; set; }
    [Key(1)] public int furibisha { get; set; }
}

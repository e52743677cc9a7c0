namespace Shogi.Wire;

/// <summary>An offer to open drawers for diamonds.</summary>
[MessagePackObject]
public sealed class UserEventExchangeDto
{
    /// <summary>Diamonds a drawer.</summary>
    [Key(0)] public int rate { get; set; }

    [Key(1)] public int exchange_num { get; set; }
}

namespace Shogi.Wire;

/// <summary>The room has ended: the other player is gone.</summary>
[MessagePackObject]
public readonly record struct ResultResponse([property: Key(0)] string? Result, [property: Key(1)] float NextKyokuWaitTime, [property: Key(2)] bool Shukyoku);

namespace Shogi.Game.Economy;

/// <summary>An offer of a reward for trying another app.</summary>
public sealed record IncentiveDto(string Title, string Message, string Yes, string No);

namespace Shogi.Game.Economy;

/// <summary>Diamonds spent.</summary>
/// <param name="Balance">What is left.</param>
/// <param name="Level">The computer's level where it matters.</param>
/// <param name="Moves">Moves played until then.</param>
public readonly record struct DiamondUse(int TypeId, string Title, int Amount, int Balance, int Level = 0, int Moves = 0);

namespace Shogi.Game.Economy;

/// <summary>Why a balance changes, as the play history is told. What doesn't apply stays 0.</summary>
/// <param name="TypeId">Each balance numbers its ways in and its ways out by itself, in the enumerations of <c>GameHistory</c>. With 0 nothing is reported.</param>
/// <param name="Level">The computer's level.</param>
/// <param name="Moves">Moves played until then.</param>
/// <param name="Difficulty">The set of the mating problem.</param>
/// <param name="Slots">Record slots that the player has, <paramref name="SlotsUsed"/> of them taken.</param>
public readonly record struct Reason(int TypeId, int Level = 0, int Moves = 0, int Difficulty = 0, int Stage = 0, int SlotsUsed = 0, int Slots = 0);

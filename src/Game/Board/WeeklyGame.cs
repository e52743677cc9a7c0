using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>A finished game as the weekly report counts it.</summary>
/// <param name="Level">The opponent's player type + 1.</param>
/// <param name="Opening">Id of the first opening recognised, 0 for none.</param>
public readonly record struct WeeklyGame(bool Computer, Outcome Result, int RateFluctuation, int Level, int Opening);

namespace Shogi.Game.Board;

/// <summary>A finished game as the weekly report counts it.</summary>
/// <param name="Result">0 won, 1 lost, 2 draw.</param>
/// <param name="Level">The opponent's player type + 1.</param>
/// <param name="Opening">Id of the first opening recognised, 0 for none.</param>
public readonly record struct WeeklyGame(bool Computer, int Result, int RateFluctuation, int Level, int Opening);

using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>Looks for a forced mate by the side to move: its length in moves, 0 for none, with its first two moves.</summary>
public delegate (int Length, GameProgram.Te Attack, GameProgram.Te Defence) MateSearch(Kyokumen kyokumen, int side, int limit);

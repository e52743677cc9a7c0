using Shogi.Rules;

namespace Shogi.Game.LocalGame;

/// <summary>A game that has ended, with what is told about it elsewhere.</summary>
/// <param name="Kifu">The record, with both players.</param>
/// <param name="MattaCount">Take-backs used.</param>
/// <param name="Checkmate">The deepest mates found, as the record keeps them.</param>
/// <param name="DeepestMate">The moves of the deepest, 0 without any.</param>
/// <param name="Openings">Ids of the openings recognised.</param>
/// <param name="Ibisha">1 when the person's rook stayed on its side, 0 when not, -1 when the game was too short to tell.</param>
public sealed record FinishedGame(KifuData Kifu, int MattaCount, string Checkmate, int DeepestMate, IReadOnlyList<int> Openings, int Ibisha);

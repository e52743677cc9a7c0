using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>A piece on its way between two squares.</summary>
/// <param name="Way">Share of the way, 0 to 1.</param>
/// <param name="Lift">How high it is held, 0 to 1.</param>
public readonly record struct SlidingPiece(KOMAINF Koma, PanelNode From, PanelNode To, float Way, float Lift);

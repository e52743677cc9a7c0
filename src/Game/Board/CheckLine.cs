namespace Shogi.Game.Board;

/// <summary>The line from a piece that gives check to the king.</summary>
public readonly record struct CheckLine(PanelNode From, PanelNode King);

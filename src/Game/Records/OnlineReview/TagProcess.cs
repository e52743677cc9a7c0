using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>A move of a tag's line, and how players write it.</summary>
public readonly record struct TagProcess(GameProgram.Te Te, string Notation);

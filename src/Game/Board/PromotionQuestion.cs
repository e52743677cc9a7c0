using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>The same move with promotion and without; the person chooses.</summary>
public sealed record PromotionQuestion(GameProgram.Te Promoting, GameProgram.Te Plain);

namespace Shogi.Engines.Core;

/// <summary>Judges positions. Belongs to one <see cref="Position"/>, whose moves it follows.</summary>
internal abstract class Evaluator
{
    /// <summary>The score for the side to move; a pawn is about 100.</summary>
    public abstract int Evaluate(Position position);
}

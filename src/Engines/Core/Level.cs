namespace Shogi.Engines.Core;

/// <summary>
/// How strong a computer level is. Weaker levels see less far and are less sure which of the good moves is the best,
/// as weaker players are; they never play a move that they see to be bad.
/// </summary>
/// <param name="Nodes">Positions it may look at, so that its strength depends on no machine.</param>
/// <param name="Depth">Moves it looks ahead at most, besides exchanges and checks.</param>
/// <param name="Lines">Moves it weighs against each other.</param>
/// <param name="Softness">Points of difference at which a move is chosen about a third as often as the best.</param>
internal readonly record struct Level(int Nodes, int Depth, int Lines, int Softness)
{
    private static readonly Level[] Levels =
    [
        new(300, 1, 6, 150),
        new(600, 2, 5, 120),
        new(1200, 3, 4, 90),
        new(2500, 4, 4, 60),
        new(6000, 6, 3, 40),
        new(15000, 8, 3, 25),
        new(40000, 10, 1, 0),
        new(100000, 12, 1, 0),
        new(250000, 16, 1, 0),
        new(600000, Searcher.MaxDepth, 1, 0),
    ];

    public static Level Of(int level) => Levels[Math.Clamp(level, 1, Levels.Length) - 1];

    /// <summary>Chooses among the searched moves.</summary>
    public RootMove Choose(RootMove[] moves, ref Rng random)
    {
        var best = moves[0];
        if (Softness == 0 || Math.Abs(best.Score) > Score.MaxEvaluation) return best;
        Span<double> shares = stackalloc double[Math.Min(Lines, moves.Length)];
        var total = 0.0;
        for (var i = 0; i < shares.Length; i++)
        {
            var behind = best.Score - moves[i].Score;
            shares[i] = moves[i].Score == Score.None || behind > 4 * Softness ? 0 : Math.Exp(-(double)behind / Softness);
            total += shares[i];
        }

        var drawn = random.Fraction() * total;
        for (var i = 0; i < shares.Length; i++)
        {
            drawn -= shares[i];
            if (drawn < 0) return moves[i];
        }

        return best;
    }
}

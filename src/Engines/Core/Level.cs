namespace Shogi.Engines.Core;

/// <summary>
/// How strong a computer level is. Weaker levels see less far and are less sure which of the good moves is the best,
/// as weaker players are; they never play a move that they see to be bad.
/// </summary>
/// <param name="Nodes">Positions it may look at, so that its strength depends on no machine.</param>
/// <param name="Depth">Moves it looks ahead at most, besides exchanges.</param>
/// <param name="Mates">Positions it may look at for a mate by checks.</param>
/// <param name="Lines">Moves it weighs against each other.</param>
/// <param name="Softness">Points of difference at which a move is chosen about a third as often as the best.</param>
internal readonly record struct Level(int Nodes, int Depth, int Mates, int Lines, int Softness)
{
    private const int LongestSearch = 2500;

    private static readonly Level[] Levels =
    [
        new(300, 2, 0, 6, 150),
        new(900, 3, 100, 5, 110),
        new(1800, 4, 300, 4, 80),
        new(4500, 6, 600, 4, 45),
        new(9000, 8, 1000, 3, 25),
        new(17000, 10, 2000, 2, 12),
        new(34000, 12, 4000, 1, 0),
        new(75000, 16, 8000, 1, 0),
        new(165000, Searcher.MaxDepth, 20000, 1, 0),
        new(360000, Searcher.MaxDepth, 40000, 1, 0),
    ];

    public static Level Of(int level) => Levels[Math.Clamp(level, 1, Levels.Length) - 1];

    /// <summary>The move this level plays, or <see cref="Move.None"/> when there is none or the search was stopped.</summary>
    public int Think(Searcher searcher, Position position, StopSignal signal, ref Rng random)
    {
        searcher.Prepare(Nodes);
        var limits = new SearchLimits { Nodes = Nodes, Depth = Depth, MateNodes = Mates, Lines = Lines, Milliseconds = LongestSearch };
        var moves = searcher.Search(position, limits, signal);
        return moves.Length == 0 || signal.Stopped ? Move.None : Choose(moves, ref random).Move;
    }

    private RootMove Choose(RootMove[] moves, ref Rng random)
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

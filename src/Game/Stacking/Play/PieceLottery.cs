namespace Shogi.Game.Stacking;

/// <summary>Draws the pieces to come. The higher the tower, the fewer of them hold on to each other.</summary>
public sealed class PieceLottery(Random random)
{
    /// <summary>Up to which piece of a game each of the first three tables holds.</summary>
    private static readonly int[] Limits = [10, 30, 50];

    /// <summary>Weights by type from the pawn on.</summary>
    public float[][] Tables { get; } =
    [
        [18, 16, 14, 14, 8, 12, 12, 6, 0, 0, 0, 0, 0, 0],
        [13, 12, 11, 11, 8, 10, 10, 7, 5, 3, 3, 3, 2, 2],
        [11, 11, 11, 11, 11, 11, 11, 11, 4, 2, 2, 2, 1, 1],
        [12.5f, 12.5f, 12.5f, 12.5f, 12.5f, 12.5f, 12.5f, 12.5f, 0, 0, 0, 0, 0, 0],
    ];

    /// <param name="number">Which piece of the game it will be.</param>
    public StackShogiPiece Draw(int number)
    {
        float[] weights = Tables[Limits.Count(limit => number > limit)];
        float rest = random.NextSingle() * weights.Sum();
        int index = Array.FindIndex(weights, weight => (rest -= weight) < 0);
        return new StackShogiPiece((StackShogiPieceType)(Math.Max(0, index) + 1), random.NextSingle() * MathF.Tau);
    }
}

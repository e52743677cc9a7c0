namespace Shogi.Engines.Core;

/// <summary>
/// The first evaluation: material, attackers and defenders near a king, and where a king likes to stand.
/// It never changes, because every later evaluation is measured against it.
/// </summary>
internal static class Baseline
{
    private static ReadOnlySpan<short> BoardValues => [0, 100, 250, 270, 390, 450, 620, 720, 0, 400, 410, 420, 430, 0, 880, 1000];

    private static ReadOnlySpan<short> HandValues => [0, 110, 270, 290, 420, 490, 680, 780];

    // By distance to the king, 1 to 4.
    private static ReadOnlySpan<short> Attack => [0, 70, 50, 25, 10];

    private static ReadOnlySpan<short> Defence => [0, 40, 25, 8, 0];

    public static LinearWeights Make()
    {
        var weights = new LinearWeights();
        for (var king = 0; king < Features.Kings; king++)
        {
            int kingFile = king / 9, kingRank = king % 9;
            weights.KingValues[king] = (short)(LinearWeights.Scale * ((4 - kingFile) * 12 - (8 - kingRank) * 30));
            for (var feature = 0; feature < Features.Count; feature++)
            {
                var (kind, enemy, square, _) = Features.Describe(feature);
                int value = square < 0 ? HandValues[kind] : BoardValues[kind];
                if (enemy) value = -value;
                if (square >= 0)
                {
                    var distance = Math.Min(4, Math.Max(Math.Abs(square / 9 - kingFile), Math.Abs(square % 9 - kingRank)));
                    // A pawn weighs a third of a general, a sliding piece works from afar.
                    var weight = kind switch { Kind.Pawn or Kind.Lance => 1, Kind.Knight or Kind.Bishop or Kind.Rook => 2, _ => 3 };
                    value += enemy ? -Attack[distance] * weight / 3 : Defence[distance] * weight / 3;
                }

                weights.Values[king * Features.Count + feature] = (short)(value * LinearWeights.Scale);
            }
        }

        return weights;
    }
}

namespace Shogi.Tools.KingPieceTable;

/// <summary>A first table from what every player knows: gold and silver shelter the own king, enemy pieces near it hurt.</summary>
internal static class Formula
{
    /// <summary>What a piece next to the king is worth, by kind; it fades with the distance.</summary>
    private static readonly int[] Shelter = [0, 8, 4, 6, 22, 26, 8, -12, 0, 6, 6];

    private static readonly int[] Threat = [0, 14, 12, 24, 42, 60, 30, 44, 0, 60, 80];

    public static int[] Table()
    {
        var table = new int[21 * 81 * 81];
        for (var kind = 1; kind <= 20; kind++)
        {
            for (var king = 0; king < 81; king++)
            {
                for (var square = 0; square < 81; square++) table[(kind * 81 + king) * 81 + square] = Value(kind, king, square);
            }
        }
        return table;
    }

    private static int Value(int kind, int king, int square)
    {
        if (kind == 8) return king == square ? Home(king) : 0;
        if (kind == 18 || king == square) return 0;
        var distance = Math.Max(Math.Abs(king / 9 - square / 9), Math.Abs(king % 9 - square % 9));
        var share = distance switch { 1 => 1, 2 => 0.7, 3 => 0.35, 4 => 0.12, _ => 0 };
        // What stands behind the king shelters it less.
        if (kind < 10 && square / 9 < king / 9) share *= 0.6;
        return (int)Math.Round(share * (kind <= 10 ? Shelter[kind] : -Threat[kind - 10]));
    }

    /// <summary>A king is safe at home near an edge, and lost in the open.</summary>
    private static int Home(int king)
    {
        var aside = Math.Abs(king % 9 - 4);
        return (king / 9) switch
        {
            0 => aside * 10,
            1 => aside * 12,
            2 => aside * 4 - 40,
            var dan => -40 * dan,
        };
    }
}

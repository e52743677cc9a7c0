namespace Shogi.Rules;

/// <summary>Static rook or ranging rook.</summary>
public static class RookStyle
{
    /// <summary>The side's rook stands on the middle file or left of it. Without a rook the first player counts as ranging and the second doesn't.</summary>
    public static bool Ranges(Kyokumen position, int side) =>
        side == 0 ? KyokumenUtil.FindKoma(KOMAINF.HI, position).suji <= 5 : KyokumenUtil.FindKoma(KOMAINF.EHI, position).suji >= 5;

    /// <summary>The opening is over as soon as more than the bishops has been exchanged.</summary>
    public static bool IsSettled(Kyokumen position) =>
        position.Hand.Any(static hand => Enumerable.Range(1, 7).Any(kind => kind != (int)KOMAINF.KA && hand[kind] > 0));

    /// <summary>Whether a side's rook ranged at any time of the opening; null for a game that ended before its opening did.</summary>
    /// <param name="moves">Legal moves from the start, side 0 first.</param>
    public static bool? RangedIn(Kyokumen start, IEnumerable<GameProgram.Te> moves, int side)
    {
        var position = start.Clone();
        var (played, ranged) = (0, false);
        foreach (var next in moves)
        {
            var move = next;
            position.Move(played++ % 2, ref move);
            ranged |= Ranges(position, side);
            if (IsSettled(position)) { return ranged; }
        }
        return null;
    }
}

/*
 * Turns the position into a list of feature numbers, one for each piece on the board other than
 * the kings and one for each piece in hand.
 */
namespace Shogi.Engines.Core;

internal sealed unsafe partial class Position
{
    /// <summary>Writes the features of the position (at most 38) and gives their number.</summary>
    public int CollectFeatures(short* list)
    {
        var next = list;
        var pieces = Occupied - _kinds[Kind.King];
        while (pieces.Any)
        {
            var square = Bitboard.Pop(ref pieces);
            *next++ = Features.OnBoard(_board[square], square);
        }

        for (var side = 0; side < 2; side++)
        {
            var hand = HandOf(side);
            if (hand == 0) continue;
            for (var kind = Kind.Pawn; kind <= Kind.Rook; kind++)
            {
                // Three pawns in hand write entries 2, 1 and 0, so every copy has its own feature.
                for (var n = Hand.Count(hand, kind) - 1; n >= 0; n--) *next++ = Features.InHand(side, kind, n);
            }
        }

        return (int)(next - list);
    }
}

/*
 * Judges a move by playing out the captures on its target square, each side taking with its
 * cheapest piece, without changing the position. ExchangeGains keeps only an occupancy mask and a
 * running balance; used pieces leave the mask, which opens lines for sliders behind them. Pins
 * play no part, and a promotion adds no value.
 */
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

internal sealed unsafe partial class Position
{
    private static ReadOnlySpan<short> ExchangeValues => [0, 100, 280, 300, 430, 490, 680, 780, 10000, 500, 500, 500, 500, 0, 950, 1080];

    /// <summary>
    /// Kings are left out, so finding none of these kinds means that only the king can take.
    /// </summary>
    private static ReadOnlySpan<byte> CheapestFirst =>
    [
        Kind.Pawn, Kind.Lance, Kind.Knight, Kind.Silver, Kind.Gold, Kind.Tokin, Kind.ProLance, Kind.ProKnight, Kind.ProSilver,
        Kind.Bishop, Kind.Rook, Kind.Horse, Kind.Dragon,
    ];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int ExchangeValue(int piece) => ExchangeValues[piece & 15];

    /// <summary>Whether the exchange that a move starts on its target gains at least the threshold.</summary>
    public bool ExchangeGains(int move, int threshold)
    {
        var to = Move.To(move);
        var occupied = Occupied | Bitboard.Of(to);
        int moved;
        if (Move.IsDrop(move))
        {
            moved = Move.DropKind(move);
        }
        else
        {
            var from = Move.From(move);
            moved = _board[from];
            occupied = occupied - Bitboard.Of(from);
        }

        var balance = ExchangeValue(_board[to]) - threshold;
        if (balance < 0) return false;
        balance = ExchangeValue(moved) - balance;
        // Even losing the moved piece at once still meets the threshold. A pawn taking a silver at
        // threshold 0 gives 100 - 430 = -330.
        if (balance <= 0) return true;

        var side = Side;
        var steps = StepAttackers(to);
        var result = 1;
        while (true)
        {
            side ^= 1;
            var attackers = ((steps & _sides[side]) | Sliders(side, to, occupied)) & occupied;
            if (attackers.IsEmpty) break;
            result ^= 1;
            var found = default(Bitboard);
            foreach (var kind in CheapestFirst)
            {
                found = attackers & _kinds[kind];
                if (found.IsEmpty) continue;
                balance = ExchangeValues[kind] - balance;
                break;
            }

            if (found.IsEmpty)
            {
                // Only the king is left: it may take when nothing guards the square.
                var guards = ((steps & _sides[side ^ 1]) | Sliders(side ^ 1, to, occupied)) & occupied;
                return (guards.Any ? result ^ 1 : result) != 0;
            }

            // The other side cannot turn the outcome even by recapturing; comparing with result
            // settles ties for the mover. If a rook takes a pawn guarded by a pawn, 780 - 100 =
            // 680, then 100 - 680 = -580, so the answer is false.
            if (balance < result) break;
            occupied = occupied - Bitboard.Of(found.First);
        }

        return result != 0;
    }

    /// <summary>
    /// Looks out from the target with the other side's pattern: side 0's pawn attacks the square
    /// when a side 1 pawn there would attack it back.
    /// </summary>
    private Bitboard StepAttackers(int square) =>
        (((Attacks.Pawn(1, square) & _kinds[Kind.Pawn])
            | (Attacks.Knight(1, square) & _kinds[Kind.Knight])
            | (Attacks.Silver(1, square) & _kinds[Kind.Silver])
            | (Attacks.Gold(1, square) & Golds)) & _sides[0])
        | (((Attacks.Pawn(0, square) & _kinds[Kind.Pawn])
            | (Attacks.Knight(0, square) & _kinds[Kind.Knight])
            | (Attacks.Silver(0, square) & _kinds[Kind.Silver])
            | (Attacks.Gold(0, square) & Golds)) & _sides[1])
        | (Attacks.King(square) & (_kinds[Kind.King] | _kinds[Kind.Horse] | _kinds[Kind.Dragon]));
}

/*
 * Writes the board moves of the pieces other than the king for Generate, which hands the write
 * pointer from step to step. A Turn carries the masks these steps share: Reach limits targets
 * under the filter and a check, and Allowed also holds a pinned piece to its line. For pawns,
 * lances, bishops and rooks, T.Complete helps decide whether the unpromoted move is listed beside
 * a promotion.
 */
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

// The moves on the board, kind by kind. Each step writes at next and gives the end of what it wrote.
internal sealed unsafe partial class Position
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddPawns<T>(int* next, in Turn turn, Bitboard reach) where T : struct, IMoveFilter
    {
        var pawns = _kinds[Kind.Pawn] & turn.Own;
        // Square numbers grow with the rank and side 0 moves towards rank 0, so its pawn came from
        // to + 1, and side 1's from to - 1.
        var behind = turn.Side == 0 ? 1 : -1;
        // Unpinned pawns need no test one by one, so they shift together and the source is worked
        // back from each target.
        var steps = pawns - turn.Pinned;
        steps = (turn.Side == 0 ? steps.Up() : steps.Down()) & reach;
        while (steps.Any)
        {
            var to = Bitboard.Pop(ref steps);
            next = AddPawn<T>(next, to + behind, to, turn.Zone);
        }

        // Pinned pawns go singly, as one may advance only when the line to its king runs along its
        // file.
        var special = turn.Pinned & pawns;
        while (special.Any)
        {
            var from = Bitboard.Pop(ref special);
            var to = from - behind;
            if (reach.Has(to) && Attacks.Direction(turn.King, from) == Attacks.Direction(turn.King, to)) next = AddPawn<T>(next, from, to, turn.Zone);
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddLances<T>(int* next, in Turn turn) where T : struct, IMoveFilter
    {
        var pieces = _kinds[Kind.Lance] & turn.Own;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            var targets = turn.Allowed(from, Attacks.Lance(turn.Side, from, turn.Occupied));
            while (targets.Any)
            {
                var to = Bitboard.Pop(ref targets);
                // A lance only moves forward, so one that starts in the zone also ends there, and
                // testing the target is enough.
                if (!turn.Zone.Has(to))
                {
                    *next++ = Move.Board(from, to);
                    continue;
                }

                *next++ = Move.Board(from, to) | Move.PromoteFlag;
                var rank = turn.Side == 0 ? to % 9 : 8 - to % 9;
                // Rank index 2 keeps the plain move under every filter, index 1 only under a
                // complete one; on index 0 a plain lance would have no move left.
                if (rank == 2 || (T.Complete && rank == 1)) *next++ = Move.Board(from, to);
            }
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddKnights(int* next, in Turn turn)
    {
        // A jump never stays on a pin line, so pinned knights have no moves and Allowed is not
        // needed.
        var pieces = (_kinds[Kind.Knight] & turn.Own) - turn.Pinned;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            var targets = Attacks.Knight(turn.Side, from) & turn.Reach;
            while (targets.Any)
            {
                var to = Bitboard.Pop(ref targets);
                if (turn.Zone.Has(to)) *next++ = Move.Board(from, to) | Move.PromoteFlag;
                // With fewer than two ranks ahead an unpromoted knight could never move again, so
                // only the promotion is written there.
                if ((turn.Side == 0 ? to % 9 : 8 - to % 9) >= 2) *next++ = Move.Board(from, to);
            }
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddSilvers(int* next, in Turn turn)
    {
        var pieces = _kinds[Kind.Silver] & turn.Own;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            var targets = turn.Allowed(from, Attacks.Silver(turn.Side, from));
            // Leaving the zone also allows promotion, so the source counts as well as the target.
            var promotes = turn.Zone.Has(from);
            while (targets.Any)
            {
                var to = Bitboard.Pop(ref targets);
                // Both forms are listed whatever the filter, because a plain silver keeps its rear
                // diagonals, which the promoted piece lacks.
                if (promotes || turn.Zone.Has(to)) *next++ = Move.Board(from, to) | Move.PromoteFlag;
                *next++ = Move.Board(from, to);
            }
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddGolds(int* next, in Turn turn)
    {
        var pieces = Golds & turn.Own;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            var targets = turn.Allowed(from, Attacks.Gold(turn.Side, from));
            while (targets.Any) *next++ = Move.Board(from, Bitboard.Pop(ref targets));
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddBishopsAndRooks<T>(int* next, in Turn turn) where T : struct, IMoveFilter
    {
        var pieces = (_kinds[Kind.Bishop] | _kinds[Kind.Rook]) & turn.Own;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            var targets = turn.Allowed(from, (_board[from] & 15) == Kind.Bishop ? Attacks.Bishop(from, turn.Occupied) : Attacks.Rook(from, turn.Occupied));
            var promotes = turn.Zone.Has(from);
            while (targets.Any)
            {
                var to = Bitboard.Pop(ref targets);
                if (promotes || turn.Zone.Has(to))
                {
                    *next++ = Move.Board(from, to) | Move.PromoteFlag;
                    // Without a complete filter only the promotion is kept, since a horse or
                    // dragon attacks all that the bishop or rook did.
                    if (!T.Complete) continue;
                }

                *next++ = Move.Board(from, to);
            }
        }

        return next;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int* AddHorsesAndDragons(int* next, in Turn turn)
    {
        var pieces = (_kinds[Kind.Horse] | _kinds[Kind.Dragon]) & turn.Own;
        while (pieces.Any)
        {
            var from = Bitboard.Pop(ref pieces);
            // The steps and slides are joined into one set, so a square reached both ways is
            // written once.
            var targets = turn.Allowed(from, Attacks.King(from) | ((_board[from] & 15) == Kind.Horse ? Attacks.Bishop(from, turn.Occupied) : Attacks.Rook(from, turn.Occupied)));
            while (targets.Any) *next++ = Move.Board(from, Bitboard.Pop(ref targets));
        }

        return next;
    }

    /// <param name="Reach">The squares to which the filter and a check let a piece go.</param>
    /// <param name="Zone">Where the side promotes.</param>
    private readonly record struct Turn(int Side, int King, Bitboard Own, Bitboard Occupied, Bitboard Pinned, Bitboard Reach, Bitboard Zone)
    {
        /// <summary>Of the squares that a piece attacks, those it may go to. A pinned one stays on the line to its king.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Bitboard Allowed(int from, Bitboard attacks) => Pinned.Has(from) ? attacks & Reach & Attacks.Ray(Attacks.Direction(King, from), King) : attacks & Reach;
    }
}

/*
 * Generates and tests legal moves without playing them out. Generate writes king moves first, then
 * turns checks and pins into masks that the piece-by-piece steps obey, so the list needs no
 * filtering afterwards. IsLegal applies the same rules to a single move number, which may come
 * from another position. Drops are handled here, with the two pawn rules in PawnDrops and
 * IsPawnDropMate. Lists are raw pointers without bounds checks, so callers give room for MaxMoves
 * entries.
 */
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

internal sealed unsafe partial class Position
{
    /// <summary>No position has more legal moves than this.</summary>
    public const int MaxMoves = 600;

    /// <summary>Writes the legal moves that pass the filter and gives their number.</summary>
    public int Generate<T>(int* list) where T : struct, IMoveFilter
    {
        var us = Side;
        var own = _sides[us];
        var enemies = _sides[us ^ 1];
        var occupied = own | enemies;
        var king = KingOf(us);
        var checkers = _state->Checkers;
        var next = list;

        // Captures and quiet moves together may go to any square not held by the own side,
        // captures alone to enemy squares, quiet moves alone to empty ones.
        var reach = T.Captures ? T.Quiets ? ~own : enemies : ~occupied;
        var pinned = default(Bitboard);
        if (king != NoKing)
        {
            var targets = Attacks.King(king) & reach;
            // The king is lifted off so that a slider's line runs through him; otherwise a step
            // straight back from it would look legal.
            var without = occupied - Bitboard.Of(king);
            while (targets.Any)
            {
                var to = Bitboard.Pop(ref targets);
                if (Attackers(us ^ 1, to, without).IsEmpty) *next++ = Move.Board(king, to);
            }

            // Two checkers cannot both be taken or blocked by one move, so only king moves remain.
            if (checkers.MoreThanOne) return (int)(next - list);
            pinned = Shields(us) & own;
        }

        var drops = ~occupied;
        var pawnReach = reach;
        var zone = Attacks.Zone(us);
        // Pawn moves into the zone belong with the captures: a captures-only run adds them and a
        // quiet-only run drops them, so the two runs never list the same pawn move.
        if (!T.Quiets) pawnReach |= zone - own;
        if (!T.Captures) pawnReach = pawnReach - zone;
        if (checkers.Any)
        {
            // A check from a neighbouring square leaves nothing between, so drops becomes empty
            // and the other pieces can only take the checker.
            var block = Attacks.Between(king, checkers.First);
            drops = block;
            reach &= block | checkers;
            pawnReach &= block | checkers;
        }

        var turn = new Turn(us, king, own, occupied, pinned, reach, zone);
        next = AddPawns<T>(next, turn, pawnReach);
        next = AddLances<T>(next, turn);
        next = AddKnights(next, turn);
        next = AddSilvers(next, turn);
        next = AddGolds(next, turn);
        next = AddBishopsAndRooks<T>(next, turn);
        next = AddHorsesAndDragons(next, turn);
        var hand = HandOf(us);
        if (T.Quiets && hand != 0 && drops.Any) next = AddDrops(next, hand, drops);
        return (int)(next - list);
    }

    /// <summary>Whether a move, from anywhere, is legal here.</summary>
    public bool IsLegal(int move)
    {
        var us = Side;
        var to = Move.To(move);
        // Rejects numbers beyond 15 bits and targets off the board, which also covers Null, whose
        // target is 127.
        if (move is <= Move.None or >= 2 * Move.PromoteFlag || to > 80) return false;
        var king = KingOf(us);
        var checkers = _state->Checkers;
        // Counts the ranks left ahead of the target, 0 being the side's last rank. Square 60 has
        // rank index 6, so side 0 gets 6 and side 1 gets 2.
        var rank = us == 0 ? to % 9 : 8 - to % 9;
        if (Move.IsDrop(move))
        {
            var dropped = Move.DropKind(move);
            if (dropped > Kind.Rook || Move.IsPromotion(move) || _board[to] != 0 || Hand.Count(HandOf(us), dropped) == 0) return false;
            // A piece must keep a move from where it lands: a knight needs two ranks ahead, a pawn
            // or lance one.
            if (rank < (dropped == Kind.Knight ? 2 : dropped <= Kind.Lance ? 1 : 0)) return false;
            if (checkers.Any && (checkers.MoreThanOne || !Attacks.Between(king, checkers.First).Has(to))) return false;
            return dropped != Kind.Pawn || (PawnDrops(us, Bitboard.Of(to)).Any && !IsPawnDropMate(to));
        }

        var from = Move.From(move);
        int piece = _board[from];
        if (piece == 0 || piece >> 4 != us || _sides[us].Has(to)) return false;
        var kind = piece & 15;
        if (!Attacks.Of(kind, us, from, Occupied).Has(to)) return false;
        if (Move.IsPromotion(move))
        {
            if (kind is >= Kind.King or Kind.Gold || !(Attacks.Zone(us).Has(to) || Attacks.Zone(us).Has(from))) return false;
        }
        else if (rank < (kind == Kind.Knight ? 2 : kind <= Kind.Lance ? 1 : 0))
        {
            return false;
        }

        if (kind == Kind.King) return Attackers(us ^ 1, to, Occupied - Bitboard.Of(from)).IsEmpty;
        if (king == NoKing) return true;
        if (checkers.Any && (checkers.MoreThanOne || !(Attacks.Between(king, checkers.First) | checkers).Has(to))) return false;
        return !Shields(us).Has(from) || Attacks.Direction(king, from) == Attacks.Direction(king, to);
    }

    public int[] LegalMoves()
    {
        var moves = stackalloc int[MaxMoves];
        return new ReadOnlySpan<int>(moves, Generate<EveryMove>(moves)).ToArray();
    }

    /// <summary>Whether the side to move has a legal move.</summary>
    public bool HasMove()
    {
        var moves = stackalloc int[MaxMoves];
        return Generate<EveryMove>(moves) > 0;
    }

    /// <summary>Counts the move sequences of a length.</summary>
    public long Perft(int depth)
    {
        var moves = stackalloc int[MaxMoves];
        var count = Generate<EveryMove>(moves);
        // At depth 1 the list length is the answer, as the generated moves are already legal, so
        // the last ply is not played.
        if (depth <= 1) return depth == 1 ? count : 1;
        var total = 0L;
        for (var i = 0; i < count; i++)
        {
            Do(moves[i]);
            total += Perft(depth - 1);
            Undo();
        }

        return total;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static int* AddPawn<T>(int* next, int from, int to, Bitboard zone) where T : struct, IMoveFilter
    {
        if (!zone.Has(to))
        {
            *next++ = Move.Board(from, to);
            return next;
        }

        *next++ = Move.Board(from, to) | Move.PromoteFlag;
        // A pawn that can promote does so. The plain move is added only for a complete filter and
        // never on the last rank, where the pawn would be stuck.
        if (T.Complete && to % 9 is not (0 or 8)) *next++ = Move.Board(from, to);
        return next;
    }

    private int* AddDrops(int* next, uint hand, Bitboard drops)
    {
        var us = Side;
        if (Hand.Count(hand, Kind.Pawn) > 0)
        {
            var squares = PawnDrops(us, drops);
            var king = KingOf(us ^ 1);
            if (king != NoKing)
            {
                // At most one square lets a dropped pawn check the king, so the mate test runs
                // once at most.
                var check = Attacks.Pawn(us ^ 1, king) & squares;
                if (check.Any && IsPawnDropMate(check.First)) squares = squares - check;
            }

            while (squares.Any) *next++ = Move.Drop(Kind.Pawn, Bitboard.Pop(ref squares));
        }

        var last = Attacks.Rank(us == 0 ? 0 : 8);
        if (Hand.Count(hand, Kind.Lance) > 0)
        {
            var squares = drops - last;
            while (squares.Any) *next++ = Move.Drop(Kind.Lance, Bitboard.Pop(ref squares));
        }

        if (Hand.Count(hand, Kind.Knight) > 0)
        {
            var squares = drops - last - Attacks.Rank(us == 0 ? 1 : 7);
            while (squares.Any) *next++ = Move.Drop(Kind.Knight, Bitboard.Pop(ref squares));
        }

        for (var kind = Kind.Silver; kind <= Kind.Rook; kind++)
        {
            if (Hand.Count(hand, kind) == 0) continue;
            var squares = drops;
            while (squares.Any) *next++ = Move.Drop(kind, Bitboard.Pop(ref squares));
        }

        return next;
    }

    // Squares where a pawn may be dropped: not on the last rank and not on a file with a pawn of the same side.
    private Bitboard PawnDrops(int side, Bitboard squares)
    {
        var pawns = _kinds[Kind.Pawn] & _sides[side];
        return squares - new Bitboard(FillFiles(pawns.Low), FillFiles(pawns.High)) - Attacks.Rank(side == 0 ? 0 : 8);
    }

    // A file is nine bits with at most one pawn: adding 255 carries into its ninth bit exactly when there is one.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static ulong FillFiles(ulong pawns)
    {
        const ulong firsts = 0x0040201008040201;
        // A pawn on rank index 6 is 64, and 64 + 255 = 319 sets bit 8. Then 512 - 1 = 511 marks
        // the whole file, while an empty file stays 0.
        var taken = (pawns + firsts * 0xFF) & (firsts << 8);
        return (taken << 1) - (taken >> 8);
    }

    private bool IsPawnDropMate(int to)
    {
        var us = Side;
        var them = us ^ 1;
        var king = KingOf(them);
        if (king == NoKing || !Attacks.Pawn(us, to).Has(king)) return false;
        var occupied = Occupied | Bitboard.Of(to);
        var defenders = Attackers(them, to, occupied) - Bitboard.Of(king);
        if (defenders.Any)
        {
            var shields = Shields(them);
            var line = Attacks.Direction(king, to);
            while (defenders.Any)
            {
                var from = Bitboard.Pop(ref defenders);
                // An unpinned defender can take the pawn, and so can a pinned one whose line runs
                // through the pawn.
                if (!shields.Has(from) || Attacks.Direction(king, from) == line) return false;
            }
        }

        // The pawn's own square stays in the set, so an unguarded pawn counts as an escape by
        // capture.
        var escapes = Attacks.King(king) - _sides[them];
        occupied = occupied - Bitboard.Of(king);
        while (escapes.Any)
        {
            if (Attackers(us, Bitboard.Pop(ref escapes), occupied).IsEmpty) return false;
        }

        return true;
    }
}

/*
 * Looks for a mate in one by a piece that lands beside the enemy king or checks as a knight.
 * FindContactMate proposes the checking drops and moves, and IsMate tests whether the king can
 * flee or the piece can be taken. Nothing is played: occupancy is adjusted by hand, and the moved
 * piece is subtracted from attack sets because the piece boards still show it on its old square.
 */
namespace Shogi.Engines.Core;

internal sealed unsafe partial class Position
{
    /// <summary>
    /// A move that mates at once from a square next to the king or with a knight, or <see cref="Move.None"/>.
    /// It may miss a mate, never claims a false one, and must not be asked in check.
    /// </summary>
    public int FindContactMate()
    {
        var us = Side;
        var them = us ^ 1;
        var king = KingOf(them);
        if (king == NoKing) return Move.None;
        var occupied = Occupied;
        var hand = HandOf(us);
        var shields = Shields(them);
        var ownKing = KingOf(us);
        var pinned = Shields(us) & _sides[us];

        var targets = Attacks.King(king) - _sides[us];
        while (targets.Any)
        {
            var to = Bitboard.Pop(ref targets);
            var attackers = Attackers(us, to, occupied);
            if (attackers.IsEmpty) continue;
            if (_board[to] == 0 && hand != 0)
            {
                // Pawns are left out since a pawn drop may not give mate, and knights have their
                // own loop below.
                for (var kind = Kind.Lance; kind <= Kind.Rook; kind++)
                {
                    if (kind == Kind.Knight || Hand.Count(hand, kind) == 0 || !Attacks.Of(kind, us, to, occupied).Has(king)) continue;
                    if (IsMate(kind, to, default, occupied, shields)) return Move.Drop(kind, to);
                }
            }

            var movers = attackers;
            while (movers.Any)
            {
                var from = Bitboard.Pop(ref movers);
                var kind = _board[from] & 15;
                if (kind == Kind.King) continue;
                // A pinned piece may only move along the line to its own king.
                if (pinned.Has(from) && Attacks.Direction(ownKing, from) != Attacks.Direction(ownKing, to)) continue;
                var fromBit = Bitboard.Of(from);
                var after = occupied - fromBit;
                // Without a second attacker the king would simply take the piece. Lines opened by
                // leaving the source count as support.
                if ((Attackers(us, to, after) - fromBit).IsEmpty) continue;
                var promotes = kind < Kind.King && kind != Kind.Gold && (Attacks.Zone(us).Has(to) || Attacks.Zone(us).Has(from));
                if (promotes && Attacks.Of(kind + Kind.Promoted, us, to, after).Has(king)
                    && IsMate(kind + Kind.Promoted, to, fromBit, after, shields))
                {
                    return Move.Board(from, to) | Move.PromoteFlag;
                }

                // Where promotion is possible, the plain move is tried for silvers alone: they
                // attack the rear diagonals, which a promoted silver does not.
                if ((!promotes || kind is Kind.Silver) && Attacks.Of(kind, us, to, after).Has(king) && IsMate(kind, to, fromBit, after, shields))
                {
                    return Move.Board(from, to);
                }
            }
        }

        // The other side's knight pattern, laid on the king, gives the squares from which ours
        // checks: with side 0 to move, a king on 5a yields 6c and 4c.
        targets = Attacks.Knight(them, king) - _sides[us];
        while (targets.Any)
        {
            var to = Bitboard.Pop(ref targets);
            if (_board[to] == 0 && Hand.Count(hand, Kind.Knight) > 0 && IsMate(Kind.Knight, to, default, occupied, shields))
            {
                return Move.Drop(Kind.Knight, to);
            }

            // A knight's jump always leaves a pin line, so pinned knights are left out.
            var movers = (Attacks.Knight(them, to) & _kinds[Kind.Knight] & _sides[us]) - pinned;
            while (movers.Any)
            {
                var from = Bitboard.Pop(ref movers);
                var fromBit = Bitboard.Of(from);
                if (IsMate(Kind.Knight, to, fromBit, occupied - fromBit, shields)) return Move.Board(from, to);
            }
        }

        return Move.None;
    }

    // A piece of the side to move arrives next to the king, or a knight's jump away, so that nothing can come between.
    private bool IsMate(int kind, int to, Bitboard from, Bitboard occupied, Bitboard shields)
    {
        var us = Side;
        var them = us ^ 1;
        var king = KingOf(them);
        var kingBit = Bitboard.Of(king);
        occupied |= Bitboard.Of(to);
        var escapes = Attacks.King(king) - _sides[them] - Bitboard.Of(to);
        // The king is lifted so that sliders also reach the squares behind him. The arriving piece
        // is not on the piece boards, so its own attacks come off separately.
        var without = occupied - kingBit;
        escapes = escapes - Attacks.Of(kind, us, to, without);
        while (escapes.Any)
        {
            if ((Attackers(us, Bitboard.Pop(ref escapes), without) - from).IsEmpty) return false;
        }

        var defenders = Attackers(them, to, occupied) - kingBit;
        while (defenders.Any)
        {
            // A shield cannot leave its line, unless the piece that held it there is the one that moved.
            var defender = Bitboard.Pop(ref defenders);
            var line = Attacks.Direction(king, defender);
            if (!shields.Has(defender) || line == Attacks.Direction(king, to) || (Attacks.Ray(line, king) & from).Any) return false;
        }

        // The king cannot reach a knight that checks him, but another piece beside him needs a
        // guard.
        return kind == Kind.Knight || (Attackers(us, to, occupied) - from).Any;
    }
}

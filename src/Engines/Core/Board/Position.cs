/*
 * Holds a shogi board as an array of squares, as piece sets by kind and by side, and as hand
 * counts, and plays moves on them forwards and back. Clear comes first in a set-up, then Put and
 * SetHand, and Begin last. After that Do and DoNull each push a State, and Undo and UndoNull pop
 * it in strict reverse order. The captured piece, the keys and the checkers live in that entry, so
 * taking back needs no hashing. Evaluators read the entries to follow the moves, and
 * FindRepetition compares their keys.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>
/// A position with its history. Squares are 9 x (file - 1) + (rank - 1); side 0 moves towards rank 1.
/// Either side may be without a king, as in mate problems.
/// </summary>
internal sealed unsafe partial class Position
{
    /// <summary>
    /// Ply must stay below this, since a move writes the next entry through a raw pointer; the
    /// evaluators size their arrays by it too.
    /// </summary>
    public const int StackSize = 1280;
    public const int NoKing = 127;

    public const string StartSfen = "lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b - 1";

    /// <summary>
    /// Pinned, because the pointers below are taken once and must stay valid while the garbage
    /// collector runs.
    /// </summary>
    private readonly State[] _stack = GC.AllocateArray<State>(StackSize, pinned: true);
    /// <summary>
    /// Entries 0 to 15 hold the squares of each kind for both sides together, 16 and 17 those of
    /// each side; a side's pieces of one kind are the intersection.
    /// </summary>
    private readonly Bitboard[] _sets = GC.AllocateArray<Bitboard>(18, pinned: true);
    private readonly byte[] _squares = GC.AllocateArray<byte>(128, pinned: true);

    private readonly State* _first;
    private readonly Bitboard* _kinds;
    private readonly Bitboard* _sides;
    private readonly byte* _board;

    private State* _state;

    /// <summary>Where in the searched game the positions that it has had three times stood first.</summary>
    private int[] _thrice = [];

    private uint _hand0, _hand1;
    private int _king0, _king1;

    public Position()
    {
        _first = (State*)Marshal.UnsafeAddrOfPinnedArrayElement(_stack, 0);
        _kinds = (Bitboard*)Marshal.UnsafeAddrOfPinnedArrayElement(_sets, 0);
        _sides = _kinds + 16;
        _board = (byte*)Marshal.UnsafeAddrOfPinnedArrayElement(_squares, 0);
        _state = _first;
        Notation.TrySet(this, StartSfen);
    }

    /// <summary>Whose turn it is.</summary>
    public int Side { get; private set; }

    /// <summary>Moves since the position was set.</summary>
    public int Ply => (int)(_state - _first);

    /// <summary>The number of the next move in the game.</summary>
    public int MoveNumber => FirstMoveNumber + Ply;

    public int FirstMoveNumber { get; private set; } = 1;

    public State* Current => _state;

    public ulong Key => _state->Key;

    public bool InCheck => _state->Checkers.Any;

    public Bitboard Occupied => _sides[0] | _sides[1];

    public int PieceOn(int square) => _board[square];

    public uint HandOf(int side) => side == 0 ? _hand0 : _hand1;

    public int KingOf(int side) => side == 0 ? _king0 : _king1;

    /// <summary>Empties the board; pieces are then put with <see cref="Put"/> and <see cref="SetHand"/>, and <see cref="Begin"/> ends the set-up.</summary>
    public void Clear()
    {
        _sets.AsSpan().Clear();
        _squares.AsSpan().Clear();
        _hand0 = _hand1 = 0;
        _king0 = _king1 = NoKing;
        _state = _first;
    }

    /// <summary>
    /// Expects an empty square: bits are only added, so a piece already there would stay in its
    /// sets. The keys are left to Begin.
    /// </summary>
    public void Put(int piece, int square)
    {
        _board[square] = (byte)piece;
        var bit = Bitboard.Of(square);
        _kinds[piece & 15] |= bit;
        _sides[piece >> 4] |= bit;
        if ((piece & 15) == Kind.King)
        {
            if (piece < Kind.White) _king0 = square;
            else _king1 = square;
        }
    }

    public void SetHand(int side, int kind, int count)
    {
        ref var hand = ref side == 0 ? ref _hand0 : ref _hand1;
        // Adds to what the hand holds, so the count is exact only after Clear.
        hand += Hand.One(kind) * (uint)count;
    }

    public void Begin(int side, int moveNumber = 1)
    {
        Side = side;
        FirstMoveNumber = moveNumber;
        _state = _first;
        *_state = default;
        // Zero would name side 0 as having moved its king. The feature fields may stay 0, because
        // evaluators sum ply 0 from scratch and do not read them.
        _state->KingMoved = -1;
        var key = side == 0 ? 0 : Keys.Side;
        for (var square = 0; square < 81; square++)
        {
            if (_board[square] != 0) key ^= Keys.Of(_board[square], square);
        }

        // Leaves out the hands, whose key is worked out afresh from the counts after each move,
        // while this part is carried on by exclusive or.
        _state->BoardKey = key;
        _state->Key = key ^ Keys.Hands(_hand0, _hand1);
        _state->Checkers = CheckersOf(side);
    }

    /// <summary>Takes over another position with its whole history.</summary>
    public void CopyFrom(Position other)
    {
        other._sets.AsSpan().CopyTo(_sets);
        other._squares.AsSpan().CopyTo(_squares);
        (_hand0, _hand1, _king0, _king1) = (other._hand0, other._hand1, other._king0, other._king1);
        other._stack.AsSpan(0, other.Ply + 1).CopyTo(_stack);
        _state = _first + other.Ply;
        (Side, FirstMoveNumber) = (other.Side, other.FirstMoveNumber);
        // The sums belong to the other position's evaluator; this one's has to work out its own.
        for (var state = _first; state <= _state; state++) state->Summed = 0;
    }

    /// <summary>
    /// Takes over a game to search on from its end. What its moves have led to three times already ends it the next time.
    /// Scores then hold for this past alone, so the keys are made unlike those of any other game.
    /// </summary>
    public void SearchFrom(Position game)
    {
        CopyFrom(game);
        // Groups plies by key and keeps the earliest ply of each group of three or more;
        // FindFourth uses it as an index into the stack.
        _thrice = [.. Enumerable.Range(1, Ply).GroupBy(ply => _stack[ply].Key).Where(plies => plies.Count() >= 3).Select(plies => plies.First())];
        if (_thrice.Length == 0) return;
        var past = 0UL;
        for (var state = _first; state <= _state; state++) past = past * 0x9E3779B97F4A7C15 + state->Key;
        for (var state = _first; state <= _state; state++)
        {
            // One value goes into all entries, so equal positions keep equal keys, and Do carries
            // it on from BoardKey to the moves searched later.
            state->BoardKey ^= past;
            state->Key ^= past;
        }
    }

    /// <summary>This position with that side to move, or null when the other side's king could then be taken.</summary>
    public Position? WithSide(int side)
    {
        if (CheckersOf(side ^ 1).Any) return null;
        if (side == Side) return this;
        var turned = new Position();
        turned.CopyFrom(this);
        // Starts a new history at the present board, dropping the copied one, but goes on with the
        // game's move number.
        turned.Begin(side, MoveNumber);
        return turned;
    }

    public void Do(int move)
    {
        var us = Side;
        var them = us ^ 1;
        var to = Move.To(move);
        var toBit = Bitboard.Of(to);
        var previous = _state;
        var state = previous + 1;
        var key = previous->BoardKey ^ Keys.Side;
        state->Move = move;
        state->Summed = 0;
        state->KingMoved = -1;
        state->Removed1 = state->Added1 = -1;
        state->Captured = 0;
        ref var hand = ref us == 0 ? ref _hand0 : ref _hand1;

        if (Move.IsDrop(move))
        {
            var kind = Move.DropKind(move);
            var piece = kind + (us << 4);
            hand -= Hand.One(kind);
            state->Piece = (byte)piece;
            // The count is read after the subtraction: with three pawns in hand it is then 2, the
            // number from 0 of the last pawn, which is the one that leaves.
            state->Removed0 = Features.InHand(us, kind, Hand.Count(hand, kind));
            state->Added0 = Features.OnBoard(piece, to);
            _board[to] = (byte)piece;
            _kinds[kind] |= toBit;
            _sides[us] |= toBit;
            key ^= Keys.Of(piece, to);
        }
        else
        {
            var from = Move.From(move);
            int piece = _board[from];
            int captured = _board[to];
            var placed = Move.IsPromotion(move) ? piece + Kind.Promoted : piece;
            state->Piece = (byte)piece;
            if (captured != 0)
            {
                var kind = captured & 15;
                // Taken off before the moving piece is put down: both sides share the set of a
                // kind, so when a pawn takes a pawn, a later removal would erase the taker as
                // well.
                _kinds[kind] = _kinds[kind] - toBit;
                _sides[them] = _sides[them] - toBit;
                key ^= Keys.Of(captured, to);
                state->Captured = (byte)captured;
                if (kind == Kind.King)
                {
                    // Only a position without a legal past lets a king be taken; keep it consistent all the same.
                    if (them == 0) _king0 = NoKing;
                    else _king1 = NoKing;
                    state->KingMoved = (sbyte)them;
                }
                else
                {
                    kind = Kind.Unpromoted(kind);
                    state->Removed1 = Features.OnBoard(captured, to);
                    // Read before the addition: with two such pieces in hand the new one has
                    // number 2.
                    state->Added1 = Features.InHand(us, kind, Hand.Count(hand, kind));
                    hand += Hand.One(kind);
                }
            }

            var fromBit = Bitboard.Of(from);
            _board[from] = 0;
            _board[to] = (byte)placed;
            _kinds[piece & 15] = _kinds[piece & 15] - fromBit;
            _kinds[placed & 15] |= toBit;
            _sides[us] = (_sides[us] - fromBit) | toBit;
            key ^= Keys.Of(piece, from) ^ Keys.Of(placed, to);
            if ((piece & 15) == Kind.King)
            {
                if (us == 0) _king0 = to;
                else _king1 = to;
                state->KingMoved = (sbyte)us;
                // Kings are no features. KingMoved makes the mover's evaluation start anew, while
                // the other side still applies Removed1 and Added1 if the king captured.
                state->Removed0 = state->Added0 = -1;
            }
            else
            {
                state->Removed0 = Features.OnBoard(piece, from);
                state->Added0 = Features.OnBoard(placed, to);
            }
        }

        state->BoardKey = key;
        state->Key = key ^ Keys.Hands(_hand0, _hand1);
        state->Reversible = (short)(previous->Reversible + 1);
        _state = state;
        Side = them;
        state->Checkers = CheckersOf(them);
        // Two entries back the same side had moved, so a third check in a row gives 2 + 1 = 3; a
        // move without check sets 0.
        state->Checks = state->Checkers.IsEmpty ? (short)0 : (short)(Ply >= 2 ? state[-2].Checks + 1 : 1);
    }

    /// <summary>
    /// Reverses Do from the top entry. Keys, checkers and counters need no work, as the entry below
    /// still has them.
    /// </summary>
    public void Undo()
    {
        var state = _state--;
        var them = Side;
        var us = them ^ 1;
        Side = us;
        var move = state->Move;
        var to = Move.To(move);
        var toBit = Bitboard.Of(to);
        int piece = state->Piece;
        ref var hand = ref us == 0 ? ref _hand0 : ref _hand1;
        if (Move.IsDrop(move))
        {
            hand += Hand.One(piece & 15);
            _board[to] = 0;
            _kinds[piece & 15] = _kinds[piece & 15] - toBit;
            _sides[us] = _sides[us] - toBit;
            return;
        }

        var from = Move.From(move);
        var fromBit = Bitboard.Of(from);
        // Read before the board is overwritten: after a promotion it differs from the piece that
        // goes back to the square it came from.
        int placed = _board[to];
        int captured = state->Captured;
        _board[from] = (byte)piece;
        _board[to] = (byte)captured;
        // Again the removal comes first, or a captured piece of the same kind would lose its bit.
        _kinds[placed & 15] = _kinds[placed & 15] - toBit;
        _kinds[piece & 15] |= fromBit;
        _sides[us] = (_sides[us] - toBit) | fromBit;
        if (captured != 0)
        {
            _kinds[captured & 15] |= toBit;
            _sides[them] |= toBit;
            if ((captured & 15) == Kind.King)
            {
                if (them == 0) _king0 = to;
                else _king1 = to;
            }
            else
            {
                hand -= Hand.One(Kind.Unpromoted(captured & 15));
            }
        }

        if ((piece & 15) == Kind.King)
        {
            if (us == 0) _king0 = from;
            else _king1 = from;
        }
    }

    /// <summary>Passes the turn. Not allowed in check.</summary>
    public void DoNull()
    {
        // The copy takes over Checkers as it is, which holds for the other side only when it is
        // empty; hence no passing in check.
        var previous = _state++;
        *_state = *previous;
        _state->Move = Move.Null;
        _state->Piece = 0;
        _state->Captured = 0;
        _state->BoardKey ^= Keys.Side;
        _state->Key ^= Keys.Side;
        _state->Checks = 0;
        // Stops FindRepetition from looking back across the pass.
        _state->Reversible = 0;
        _state->Removed0 = _state->Removed1 = _state->Added0 = _state->Added1 = -1;
        _state->KingMoved = -1;
        _state->Summed = 0;
        Side ^= 1;
    }

    public void UndoNull()
    {
        _state--;
        Side ^= 1;
    }

    /// <summary>Pieces of <paramref name="by"/> that attack a square when the board is filled as given.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Bitboard Attackers(int by, int square, Bitboard occupied)
    {
        // Attacks are looked up backwards: a pawn of one side attacks the square just when a pawn
        // of the other side on that square would attack the pawn.
        var seen = by ^ 1;
        var golds = Golds;
        var kings = _kinds[Kind.King];
        var steps = (Attacks.Pawn(seen, square) & _kinds[Kind.Pawn])
            | (Attacks.Knight(seen, square) & _kinds[Kind.Knight])
            | (Attacks.Silver(seen, square) & _kinds[Kind.Silver])
            | (Attacks.Gold(seen, square) & golds)
            | (Attacks.King(square) & (kings | _kinds[Kind.Horse] | _kinds[Kind.Dragon]));
        return (steps | Sliders(by, square, occupied)) & _sides[by];
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private Bitboard Sliders(int by, int square, Bitboard occupied)
    {
        var side = _sides[by];
        var found = default(Bitboard);
        var bishops = (_kinds[Kind.Bishop] | _kinds[Kind.Horse]) & side;
        if (bishops.Any) found |= Attacks.Bishop(square, occupied) & bishops;
        var rooks = (_kinds[Kind.Rook] | _kinds[Kind.Dragon]) & side;
        if (rooks.Any) found |= Attacks.Rook(square, occupied) & rooks;
        // Side 0's lances move up the board, so those that can reach the square stand below it.
        var lances = Attacks.Ray(by == 0 ? Attacks.Down : Attacks.Up, square) & _kinds[Kind.Lance] & side;
        if (lances.Any) found |= Attacks.Lance(by ^ 1, square, occupied) & lances;
        return found;
    }

    private Bitboard Golds =>
        _kinds[Kind.Gold] | _kinds[Kind.Tokin] | _kinds[Kind.ProLance] | _kinds[Kind.ProKnight] | _kinds[Kind.ProSilver];

    public Bitboard CheckersOf(int side)
    {
        var king = KingOf(side);
        return king == NoKing ? default : Attackers(side ^ 1, king, Occupied);
    }

    /// <summary>Pieces of any side that alone shield a side's king from a sliding enemy.</summary>
    public Bitboard Shields(int side)
    {
        var king = KingOf(side);
        if (king == NoKing) return default;
        var enemies = _sides[side ^ 1];
        var occupied = Occupied;
        var bishops = (_kinds[Kind.Bishop] | _kinds[Kind.Horse]) & enemies;
        var rooks = (_kinds[Kind.Rook] | _kinds[Kind.Dragon]) & enemies;
        var snipers = Attacks.Ray(side == 0 ? Attacks.Up : Attacks.Down, king) & _kinds[Kind.Lance] & enemies;
        // The lines are drawn on an empty board, to find sliders that would attack if nothing
        // stood between.
        if (bishops.Any) snipers |= Attacks.Bishop(king, default) & bishops;
        if (rooks.Any) snipers |= Attacks.Rook(king, default) & rooks;
        var shields = default(Bitboard);
        while (snipers.Any)
        {
            var between = Attacks.Between(king, Bitboard.Pop(ref snipers)) & occupied;
            // No piece between means a check already, and with two neither shields alone; exactly
            // one is a shield, whichever side owns it.
            if (between.Any && !between.MoreThanOne) shields |= between;
        }

        return shields;
    }

    /// <summary>Whether a legal move gives check.</summary>
    public bool GivesCheck(int move)
    {
        var king = KingOf(Side ^ 1);
        if (king == NoKing) return false;
        var to = Move.To(move);
        if (Move.IsDrop(move)) return Attacks.Of(Move.DropKind(move), Side, to, Occupied).Has(king);
        var from = Move.From(move);
        var kind = (_board[from] & 15) + (Move.IsPromotion(move) ? Kind.Promoted : 0);
        var occupied = (Occupied - Bitboard.Of(from)) | Bitboard.Of(to);
        if (Attacks.Of(kind, Side, to, occupied).Has(king)) return true;
        // A discovered check needs the piece to leave a line to the king; in the same direction it
        // still blocks. The sets are those before the move, so the piece itself is taken out of
        // the sliders found.
        return Attacks.Direction(king, from) != Attacks.NoDirection
            && Attacks.Direction(king, from) != Attacks.Direction(king, to)
            && (Sliders(Side, king, occupied) - Bitboard.Of(from) - Bitboard.Of(to)).Any;
    }

    /// <summary>What ends a line here: a position of the last plies up to the limit, or the fourth occurrence in the game.</summary>
    public Repetition FindRepetition(int limit)
    {
        var reach = Math.Min(_state->Reversible, limit);
        // The same side must be to move, so distances are even, and one move by each side cannot
        // bring a position back, so 4 is the least.
        for (var back = 4; back <= reach; back += 2)
        {
            if (_state[-back].Key == _state->Key) return JudgeSince(back);
        }

        return _thrice.Length == 0 ? Repetition.None : FindFourth();
    }

    private Repetition FindFourth()
    {
        foreach (var first in _thrice)
        {
            if (_first[first].Key == _state->Key && Ply - first <= _state->Reversible) return JudgeSince(Ply - first);
        }

        return Repetition.None;
    }

    /// <summary>
    /// Checks on this entry are the opponent's, who moved last; the entry before holds those of the
    /// side to move. Over 4 plies each made 2 moves, so 2 checks in a row, 2 * 2 &gt;= 4, mean
    /// check all the way. If both or neither did so, it is a draw.
    /// </summary>
    private Repetition JudgeSince(int back)
    {
        bool opponentChecked = _state->Checks * 2 >= back, ownChecked = _state[-1].Checks * 2 >= back;
        return opponentChecked == ownChecked ? Repetition.Draw : opponentChecked ? Repetition.Win : Repetition.Lose;
    }
}

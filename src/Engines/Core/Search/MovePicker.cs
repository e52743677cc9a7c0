/*
 * Hands out moves through a small state machine: each call of Next resumes at the stored stage and
 * runs on until it has a move. Out of check the order is table move, tactical moves, quiet moves,
 * then the tactical moves set aside as poor; with only tactics wanted it ends after the tactical
 * ones. In check, the table move is followed by one scored list of evasions. Moves and scores
 * share the caller's buffer, so the position must be back in the same state at each call.
 */
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

/// <summary>Gives the moves of a position one by one, the most promising first, and generates them only when they are needed.</summary>
internal unsafe struct MovePicker
{
    private enum Stage
    {
        Table,
        GenerateTactics,
        Tactics,
        GenerateQuiets,
        Quiets,
        Poor,
        GenerateEvasions,
        Rest,
        Done,
    }

    private const int MaxMoves = Position.MaxMoves;

    private readonly Position _position;
    private readonly Histories _histories;
    private readonly int* _moves;
    private readonly int* _scores;
    private readonly int _tableMove, _killer0, _killer1, _counter;
    private readonly short* _reply, _follow;
    private readonly bool _onlyTactics;
    private readonly int _depth;
    private Stage _stage;
    /// <summary>
    /// The cursor and end of the current list; slots below _poor hold the tactical moves set aside
    /// for the end.
    /// </summary>
    private int _next, _count, _poor;

    /// <param name="buffer">Room for twice <see cref="Position.MaxMoves"/> numbers.</param>
    public MovePicker(Position position, Histories histories, int* buffer, int tableMove, int killer0, int killer1, int counter,
        short* reply, short* follow, int depth, bool onlyTactics)
    {
        _position = position;
        _histories = histories;
        _moves = buffer;
        _scores = buffer + MaxMoves;
        _killer0 = killer0;
        _killer1 = killer1;
        _counter = counter;
        _reply = reply;
        _follow = follow;
        _depth = depth;
        _onlyTactics = onlyTactics;
        // Next returns this move before anything is generated, so its legality has to be tested
        // here.
        _tableMove = tableMove != Move.None && position.IsLegal(tableMove) ? tableMove : Move.None;
        // In check a quiet table move stays even when only tactics are wanted, because the
        // evasions include quiet moves too.
        if (onlyTactics && _tableMove != Move.None && !position.InCheck && !IsTactical(position, _tableMove)) _tableMove = Move.None;
        _stage = _tableMove != Move.None ? Stage.Table : position.InCheck ? Stage.GenerateEvasions : Stage.GenerateTactics;
    }

    /// <summary>Whether a move captures or promotes a pawn.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static bool IsTactical(Position position, int move) =>
        !Move.IsDrop(move)
        && (position.PieceOn(Move.To(move)) != 0 || (Move.IsPromotion(move) && (position.PieceOn(Move.From(move)) & 15) == Kind.Pawn));

    public int Next()
    {
        while (true)
        {
            switch (_stage)
            {
                case Stage.Table:
                    _stage = _position.InCheck ? Stage.GenerateEvasions : Stage.GenerateTactics;
                    return _tableMove;

                case Stage.GenerateTactics:
                    _count = _position.Generate<Tactics>(_moves);
                    for (var i = 0; i < _count; i++) _scores[i] = TacticalScore(_moves[i]);
                    _stage = Stage.Tactics;
                    break;

                case Stage.Tactics:
                    while (_next < _count)
                    {
                        var move = Best();
                        // The table move has been handed out already and must not come twice; the
                        // later stages skip it likewise.
                        if (move == _tableMove) continue;
                        if (_onlyTactics || _position.ExchangeGains(move, -20)) return move;
                        // Best has already moved _next past this move, so _poor is below _next and
                        // the write hits only a used slot.
                        _moves[_poor++] = move;
                    }

                    _stage = _onlyTactics ? Stage.Done : Stage.GenerateQuiets;
                    break;

                case Stage.GenerateQuiets:
                    // Quiet moves go behind the poor ones, which would otherwise be overwritten
                    // before their turn.
                    _next = _poor;
                    _count = _poor + _position.Generate<QuietMoves>(_moves + _poor);
                    for (var i = _poor; i < _count; i++) _scores[i] = QuietScore(_moves[i]);
                    // The limit falls with depth, -6000 at depth 2 for example, so deeper nodes
                    // sort more of the list. Moves below it are still returned, only unsorted.
                    Sort(_next, _count, -3000 * _depth);
                    _stage = Stage.Quiets;
                    break;

                case Stage.Quiets:
                    while (_next < _count)
                    {
                        var move = _moves[_next++];
                        if (move != _tableMove) return move;
                    }

                    _next = 0;
                    _stage = Stage.Poor;
                    break;

                case Stage.Poor:
                    // These come in the order they were set aside, best tactical score first, and
                    // the table move was never among them.
                    if (_next < _poor) return _moves[_next++];
                    _stage = Stage.Done;
                    break;

                case Stage.GenerateEvasions:
                    _count = _position.Generate<SensibleMoves>(_moves);
                    for (var i = 0; i < _count; i++)
                    {
                        // The offset of 1048576 lifts tactical evasions over quiet ones, whose
                        // score cannot pass 199835: five times the largest short, plus 30000 and
                        // 6000.
                        _scores[i] = IsTactical(_position, _moves[i]) ? (1 << 20) + TacticalScore(_moves[i]) : QuietScore(_moves[i]);
                    }

                    _stage = Stage.Rest;
                    break;

                case Stage.Rest:
                    while (_next < _count)
                    {
                        var move = Best();
                        if (move != _tableMove) return move;
                    }

                    _stage = Stage.Done;
                    break;

                default:
                    return Move.None;
            }
        }
    }

    private readonly int TacticalScore(int move)
    {
        int moving = _position.PieceOn(Move.From(move)), taken = _position.PieceOn(Move.To(move));
        // The captured piece weighs 64 times as much as the moving one, so the mover chiefly
        // decides between equal captures, the cheaper first.
        return 8 * Position.ExchangeValue(taken) - Position.ExchangeValue(moving) / 8
            + (Move.IsPromotion(move) ? 1600 : 0)
            + _histories.Captures[Histories.Place(_position.Side, moving, Move.To(move)) * 16 + (taken & 15)] / 8;
    }

    private readonly int QuietScore(int move)
    {
        var side = _position.Side;
        var place = Histories.Place(_position, move);
        // The side selects one half of the table and the low 14 bits of the move the entry in it.
        var score = 2 * _histories.Quiets[(side << 14) + (move & 0x3FFF)] + 2 * _reply[place] + _follow[place];
        if (move == _killer0) score += 30000;
        else if (move == _killer1) score += 24000;
        else if (move == _counter) score += 18000;
        if (Move.IsPromotion(move)) score += 6000;
        return score;
    }

    private int Best()
    {
        // One selection step per call, so a search that stops early does not pay for a full sort.
        // On equal scores the earlier move wins. The score of the chosen move is not kept, as it
        // is not read again.
        var best = _next;
        for (var i = _next + 1; i < _count; i++)
        {
            if (_scores[i] > _scores[best]) best = i;
        }

        var move = _moves[best];
        _moves[best] = _moves[_next];
        _scores[best] = _scores[_next];
        _moves[_next] = move;
        _next++;
        return move;
    }

    // Sorts what scores at least the limit to the front; the order of the others does not matter.
    private readonly void Sort(int start, int end, int limit)
    {
        // Insertion sort, highest first, where start to sorted is the finished part. With limit 0,
        // scores -5, 7, 9 become 7, -5, 9 and then 9, 7, -5: the low score moves into the slot of
        // the one taken out.
        var sorted = start;
        for (var i = start; i < end; i++)
        {
            var score = _scores[i];
            if (score < limit) continue;
            var move = _moves[i];
            _moves[i] = _moves[sorted];
            _scores[i] = _scores[sorted];
            var at = sorted++;
            for (; at > start && _scores[at - 1] < score; at--)
            {
                _moves[at] = _moves[at - 1];
                _scores[at] = _scores[at - 1];
            }

            _moves[at] = move;
            _scores[at] = score;
        }
    }
}

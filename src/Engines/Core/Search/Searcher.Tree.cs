/*
 * Search first tries the answers that need no move loop: quiescence, repetition, mate bounds, the
 * table, a contact mate and pruning. Only then does SearchMoves go through the moves, and
 * SearchAfter makes each one, calls Search with the window negated and swapped, and takes it back.
 * Frames are indexed by ply, and a node reads those of its ancestors for move ordering and for the
 * trend of the evaluation. Cutoffs teach the histories through Reward. Once _stop is set, values
 * mean nothing and must not reach the table.
 */
using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

// The search below the root.
internal sealed unsafe partial class Searcher
{
    /// <summary>
    /// The value is from the side to move and may lie outside the window. The ply is at least 1, as
    /// the root has its own loop. With cut set a refutation is expected, so late moves are reduced
    /// more.
    /// </summary>
    private int Search(int alpha, int beta, int depth, int ply, bool cut)
    {
        var isPv = beta - alpha > 1;
        if (isPv) _lines[ply * (MaxPly + 2) + ply] = Move.None;
        if (depth <= 0) return Quiesce(alpha, beta, ply, 0);
        if ((++Nodes & 255) == 0) CheckLimits();
        if (_stop) return 0;

        var repetition = _position.FindRepetition(ply - 1);
        if (repetition != Repetition.None) return RepetitionScore(repetition, ply);
        if (ply >= MaxPly) return _position.InCheck ? 0 : Evaluate();

        // Being mated here is the worst result and mating with the next move the best. At ply 5
        // beta is at most 31994, so with a mate of 31996 already found elsewhere nothing here can
        // matter.
        alpha = Math.Max(alpha, -Score.Mate + ply);
        beta = Math.Min(beta, Score.Mate - ply - 1);
        if (alpha >= beta) return alpha;

        var at = new Visit { Frame = _frames + ply, Depth = depth, Ply = ply, IsPv = isPv, Cut = cut, InCheck = _position.InCheck };
        LookUp(ref at);
        if (!isPv && at.Known && at.Entry.Depth >= depth && at.Entry.Proves(at.TableScore >= beta)) return at.TableScore;

        // Killers are shared by the children of one node only, and a child must not inherit an
        // excluded move from an earlier search at its ply.
        at.Frame[1].Killer0 = at.Frame[1].Killer1 = at.Frame[1].Excluded = Move.None;
        var whole = at.Excluded == Move.None;
        if (!at.InCheck && !at.Known && whole && _position.FindContactMate() is var mate and not Move.None)
        {
            // Stored at the greatest depth, because a mate on the next move holds for a search of
            // any depth.
            _table.Store(at.Key, mate, ToTable(Score.Mate - ply - 1, ply), Score.None, MaxDepth, Bound.Exact);
            return Score.Mate - ply - 1;
        }

        var evaluation = Judge(ref at);
        var mayPrune = !isPv && !at.InCheck && whole;
        if (mayPrune && IsOutOfReach(at, alpha, beta, evaluation, out var score)) return score;
        // Without a table move the order is poor, so a ply is saved. The pruning above still saw
        // the full depth; all that follows uses the smaller one.
        if (depth >= 5 && at.TableMove == Move.None && whole && (isPv || cut)) at.Depth--;
        if (mayPrune && at.Depth >= 5 && CaptureRefutes(at, beta, out score)) return score;
        return SearchMoves(at, alpha, beta);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void LookUp(ref Visit at)
    {
        at.Excluded = at.Frame->Excluded;
        // The search without one move needs a key of its own: under the plain key it would be
        // answered by the full result, or overwrite it.
        at.Key = _position.Key ^ ((ulong)at.Excluded * 0x9E3779B97F4A7C15);
        at.Known = _table.Probe(at.Key, out at.Entry);
        at.TableMove = at.Known ? at.Entry.Move : Move.None;
        at.TableScore = at.Known ? FromTable(at.Entry.Score, at.Ply) : Score.None;
    }

    /// <summary>Notes the evaluation in the frame, and gives it or what the table knows better. In check there is none.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int Judge(ref Visit at)
    {
        var frame = at.Frame;
        if (at.InCheck) return frame->Evaluation = Score.None;
        var evaluation = frame->Evaluation = at.Known && at.Entry.Evaluation != Score.None ? at.Entry.Evaluation : Evaluate();
        // Two plies back the same side was to move; if it was in check then, four plies back is
        // taken. At ply 1 that is index -3, which FrameOffset leaves room for.
        var before = frame[-2].Evaluation != Score.None ? frame[-2].Evaluation : frame[-4].Evaluation;
        at.Improving = before == Score.None || evaluation > before;
        // The table's score replaces the evaluation only if its bound points away from it. With an
        // evaluation of 120, a lower bound of 200 gives 200, but an upper bound of 200 says
        // nothing new.
        return at.Known && Math.Abs(at.TableScore) < Score.MaxEvaluation && at.Entry.Proves(at.TableScore > evaluation) ? at.TableScore : evaluation;
    }

    private int SearchMoves(in Visit at, int alpha, int beta)
    {
        var frame = at.Frame;
        var side = _position.Side;
        var reply = _histories.Replies + frame[-1].Place * Histories.Places;
        var follow = _histories.Follows + frame[-2].Place * Histories.Places;
        var counter = _histories.Counters[frame[-1].Place];
        var picker = PickAll(at, counter);
        var (best, bestMove, bound) = (-Score.Infinite, Move.None, Bound.Upper);
        int count = 0, quiets = 0, tactics = 0;
        var triedQuiets = stackalloc int[64];
        var triedTactics = stackalloc int[32];
        for (var move = picker.Next(); move != Move.None; move = picker.Next())
        {
            if (move == at.Excluded) continue;
            var tactical = MovePicker.IsTactical(_position, move);
            var place = Histories.Place(_position, move);
            var history = tactical ? 0 : 2 * _histories.Quiets[(side << 14) + (move & 0x3FFF)] + reply[place] + follow[place];
            // Skipped moves are counted too, so a count of 0 after the loop really means that
            // there was no move to try.
            var tried = new Candidate(move, ++count, tactical, _position.GivesCheck(move), history);
            if (best > -Score.MaxEvaluation && !at.InCheck && IsHopeless(at, tried, alpha, quiets)) continue;

            var extension = 0;
            if (move == at.TableMove && MayBeOnlyMove(at))
            {
                if (OthersRefute(at, beta, out extension, out var score)) return score;
                // That search has used this ply's room for moves.
                picker = PickAll(at, counter);
                // The new picker begins with the table's move again, which is already in hand.
                picker.Next();
            }
            else if (tried.Check && at.Depth <= 3 && at.Ply < 2 * _depth && _position.ExchangeGains(move, 0))
            {
                // A check that loses no material gets another ply near the end. The limit of twice
                // the root depth keeps long series of checks from growing without end.
                extension = 1;
            }

            if (tactical && tactics < 32) triedTactics[tactics++] = move;
            // The count runs on past 64 because IsHopeless needs it, while the array takes only
            // the first 64.
            if (!tactical && quiets++ < 64) triedQuiets[quiets - 1] = move;

            var value = SearchAfter(at, tried, alpha, beta, at.Depth - 1 + extension);
            if (_stop) return 0;
            if (value <= best) continue;
            best = value;
            if (value <= alpha) continue;
            (bestMove, alpha, bound) = (move, value, Bound.Exact);
            if (at.IsPv) KeepLine(at.Ply, move);
            if (value < beta) continue;
            bound = Bound.Lower;
            Reward(frame, side, at.Depth, move, tactical, triedQuiets, Math.Min(quiets, 64), triedTactics, tactics);
            break;
        }

        // If the excluded move was the only one, alpha makes the search fail low, and OthersRefute
        // then extends that move. Otherwise having no move is mate.
        if (count == 0) return at.Excluded != Move.None ? alpha : -Score.Mate + at.Ply;
        _table.Store(at.Key, bestMove, ToTable(best, at.Ply), frame->Evaluation, at.Depth, bound);
        return best;
    }

    /// <summary>The value of one move. Any but the first is only tested against the best so far, and less deep, until it proves better.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private int SearchAfter(in Visit at, in Candidate tried, int alpha, int beta, int depth)
    {
        Make(tried.Move, at.Ply);
        int value;
        if (tried.Number == 1)
        {
            value = -Search(-beta, -alpha, depth, at.Ply + 1, !at.IsPv && !at.Cut);
        }
        else
        {
            var reduction = Reduction(at, tried, depth);
            // With a window of 20 to 60, a later move is first asked only whether it beats 20. If
            // a reduced search says yes, the full depth must confirm it, and a value such as 35 is
            // then searched with the open window. In a window of one point that last step can't
            // occur.
            value = -Search(-alpha - 1, -alpha, depth - reduction, at.Ply + 1, true);
            if (value > alpha && reduction > 0) value = -Search(-alpha - 1, -alpha, depth, at.Ply + 1, !at.Cut);
            if (value > alpha && value < beta) value = -Search(-beta, -alpha, depth, at.Ply + 1, false);
        }

        _position.Undo();
        return value;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private MovePicker PickAll(in Visit at, int counter) => Pick(at.Ply, at.TableMove, at.Frame->Killer0, at.Frame->Killer1, counter, at.Depth, onlyTactics: false);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private MovePicker PickTactics(int ply, int tableMove, int depth) => Pick(ply, tableMove, Move.None, Move.None, Move.None, depth, onlyTactics: true);

    /// <summary>
    /// Each ply has one stretch of the buffer, so a new picker at a ply ruins the one before it. At
    /// ply 1 the frame at -1 is read, whose place the root has set to the row for no move.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private MovePicker Pick(int ply, int tableMove, int killer0, int killer1, int counter, int depth, bool onlyTactics)
    {
        var reply = _histories.Replies + _frames[ply - 1].Place * Histories.Places;
        var follow = _histories.Follows + _frames[ply - 2].Place * Histories.Places;
        return new MovePicker(_position, _histories, _buffers + ply * 2 * Position.MaxMoves, tableMove, killer0, killer1, counter, reply, follow, depth, onlyTactics);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Make(int move, int ply)
    {
        // The place is taken before the move is made, as it depends on the position the move
        // starts from.
        _frames[ply].Place = Histories.Place(_position, move);
        _position.Do(move);
        _table.Prefetch(_position.Key);
    }

    /// <summary>
    /// The move must have been taken back, since pieces are looked up on the board. The bonus is
    /// 736 at depth 4 and reaches its cap of 1600 at depth 7. A quiet refutation also counts
    /// against the captures tried before it, but a capture leaves the quiet histories alone.
    /// </summary>
    private void Reward(Frame* frame, int side, int depth, int move, bool tactical, int* quiets, int quietCount, int* tactics, int tacticCount)
    {
        var bonus = Math.Min(1600, 16 * depth * depth + 120 * depth);
        var reply = _histories.Replies + frame[-1].Place * Histories.Places;
        var follow = _histories.Follows + frame[-2].Place * Histories.Places;
        if (!tactical)
        {
            if (frame->Killer0 != move)
            {
                frame->Killer1 = frame->Killer0;
                frame->Killer0 = move;
            }

            _histories.Counters[frame[-1].Place] = move;
            for (var i = 0; i < quietCount; i++)
            {
                var sign = quiets[i] == move ? bonus : -bonus;
                var place = Histories.Place(_position, quiets[i]);
                Histories.Learn(_histories.Quiets + (side << 14) + (quiets[i] & 0x3FFF), sign);
                Histories.Learn(reply + place, sign);
                Histories.Learn(follow + place, sign);
            }
        }

        for (var i = 0; i < tacticCount; i++)
        {
            int piece = _position.PieceOn(Move.From(tactics[i])), taken = _position.PieceOn(Move.To(tactics[i]));
            var entry = _histories.Captures + Histories.Place(side, piece, Move.To(tactics[i])) * 16 + (taken & 15);
            Histories.Learn(entry, tactics[i] == move ? bonus : -bonus);
        }
    }

    /// <summary>
    /// Row ply begins at column ply. If the child's row holds moves in columns 4 and 5, row 3 gets
    /// its own move in column 3, those two, and the end mark in column 6.
    /// </summary>
    private void KeepLine(int ply, int move)
    {
        const int width = MaxPly + 2;
        _lines[ply * width + ply] = move;
        var from = (ply + 1) * width;
        var n = ply + 1;
        for (; n < MaxPly && _lines[from + n] != Move.None; n++) _lines[ply * width + n] = _lines[from + n];
        _lines[ply * width + n] = Move.None;
    }

    /// <summary>
    /// The clamp keeps evaluations apart from scores for won repetitions, which stay above 27,800,
    /// and from mates.
    /// </summary>
    private int Evaluate() => Math.Clamp(_evaluator.Evaluate(_position), -Score.MaxEvaluation, Score.MaxEvaluation);

    private static int RepetitionScore(Repetition repetition, int ply) => repetition switch
    {
        Repetition.Draw => 0,
        Repetition.Win => Score.Won - ply,
        _ => -Score.Won + ply,
    };

    /// <summary>
    /// In the tree a mate counts from the root, in the table from its position. A score of 31993 at
    /// ply 6 is stored as 31999 and read at ply 10 as 31989.
    /// </summary>
    private static int ToTable(int score, int ply) => score >= Score.MaxEvaluation ? score + ply : score <= -Score.MaxEvaluation ? score - ply : score;

    private static int FromTable(int score, int ply) => score >= Score.MaxEvaluation ? score - ply : score <= -Score.MaxEvaluation ? score + ply : score;
}

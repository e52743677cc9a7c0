/*
 * Quiesce takes over when Search has no depth left and calls itself with a depth that starts at 0
 * and falls below it. Out of check the evaluation is a floor, since the side to move needn't
 * capture; in check there is no floor, and having no move is mate. The node count, table, frames
 * and lines are shared with Search. A stop makes it return 0, so callers test _stop before they
 * use a value.
 */
namespace Shogi.Engines.Core;

// Where the depth ends: captures and evasions are played out until the position is quiet enough to evaluate.
internal sealed unsafe partial class Searcher
{
    private int Quiesce(int alpha, int beta, int ply, int depth)
    {
        if ((++Nodes & 255) == 0) CheckLimits();
        if (_stop) return 0;
        if (beta - alpha > 1) _lines[ply * (MaxPly + 2) + ply] = Move.None;
        var inCheck = _position.InCheck;
        if (ply >= MaxPly) return inCheck ? 0 : Evaluate();
        if (inCheck || depth == 0)
        {
            // Below the entry only positions in check are tested, since captures don't lead back
            // to earlier ones.
            var repetition = _position.FindRepetition(Math.Min(16, ply - 1));
            if (repetition != Repetition.None) return RepetitionScore(repetition, ply);
        }

        var key = _position.Key;
        var known = _table.Probe(key, out var entry);
        var tableMove = known ? entry.Move : Move.None;
        if (known && beta - alpha == 1)
        {
            var score = FromTable(entry.Score, ply);
            if (entry.Proves(score >= beta)) return score;
        }

        var best = -Score.Infinite;
        var evaluation = Score.None;
        if (!inCheck)
        {
            if (!known && _position.FindContactMate() != Move.None) return Score.Mate - ply - 1;
            evaluation = best = known && entry.Evaluation != Score.None ? entry.Evaluation : Evaluate();
            if (best >= beta)
            {
                if (!known) _table.Store(key, Move.None, best, evaluation, -1, Bound.Lower);
                return best;
            }

            alpha = Math.Max(alpha, best);
        }

        _frames[ply].Evaluation = evaluation;
        var picker = PickTactics(ply, tableMove, 0);
        var bestMove = Move.None;
        var count = 0;
        var bound = Bound.Upper;
        for (var move = picker.Next(); move != Move.None; move = picker.Next())
        {
            count++;
            // Until some line avoids a loss nothing is skipped, so in check the first evasion is
            // always searched.
            if (best > -Score.MaxEvaluation)
            {
                if (!inCheck)
                {
                    // With an evaluation of -1500, alpha at -300 and a taken piece worth 600, 200
                    // + 900 only reaches -400, so the move is skipped unless it checks.
                    var gain = Position.ExchangeValue(_position.PieceOn(Move.To(move))) * 3 / 2 + (Move.IsPromotion(move) ? 400 : 0);
                    if (evaluation + 200 + gain <= alpha && !_position.GivesCheck(move)) continue;
                }

                if (!_position.ExchangeGains(move, 0)) continue;
                if (inCheck && count > 3 && !MovePicker.IsTactical(_position, move)) continue;
            }

            Make(move, ply);
            var value = -Quiesce(-beta, -alpha, ply + 1, depth - 1);
            _position.Undo();
            if (_stop) return 0;
            if (value <= best) continue;
            best = value;
            if (value <= alpha) continue;
            alpha = value;
            bestMove = move;
            if (beta - alpha > 1) KeepLine(ply, move);
            if (value < beta) continue;
            bound = Bound.Lower;
            break;
        }

        if (inCheck && count == 0) return -Score.Mate + ply;
        // A value inside the window is stored as an upper bound too, never as exact.
        _table.Store(key, bestMove, ToTable(best, ply), evaluation, 0, bound);
        return best;
    }
}

using System.Runtime.CompilerServices;

namespace Shogi.Engines.Core;

// What the search leaves out, looks at less deep or looks at deeper.
internal sealed unsafe partial class Searcher
{
    private static readonly byte[] Reductions = MakeReductions();

    /// <summary>The position is so far below the window that captures don't help, or so far above it that even a pass would do.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool IsOutOfReach(in Visit at, int alpha, int beta, int evaluation, out int score)
    {
        var depth = at.Depth;
        if (depth <= 3 && evaluation + 300 + 250 * depth * depth <= alpha)
        {
            score = Quiesce(alpha, alpha + 1, at.Ply, 0);
            if (score <= alpha) return true;
        }

        score = (evaluation + beta) / 2;
        if (beta <= -Score.MaxEvaluation) return false;
        if (depth <= 8 && evaluation - 110 * (depth - (at.Improving ? 1 : 0)) >= beta && evaluation < Score.MaxEvaluation) return true;

        var frame = at.Frame;
        if (depth < 3 || evaluation < beta || frame->Evaluation < beta - 30 * depth + 150 || frame[-1].Place == Histories.Places) return false;
        var reduction = 3 + depth / 4 + Math.Min((evaluation - beta) / 300, 3);
        frame->Place = Histories.Places;
        _position.DoNull();
        var passed = -Search(-beta, -beta + 1, depth - reduction - 1, at.Ply + 1, !at.Cut);
        _position.UndoNull();
        score = _stop ? 0 : passed > Score.MaxEvaluation ? beta : passed;
        return _stop || passed >= beta;
    }

    /// <summary>A shallow search finds a capture that beats the window by far.</summary>
    private bool CaptureRefutes(in Visit at, int beta, out int score)
    {
        score = 0;
        var target = beta + 300;
        if (Math.Abs(beta) >= Score.MaxEvaluation || (at.Known && at.Entry.Depth >= at.Depth - 3 && at.TableScore < target)) return false;
        var picker = PickTactics(at.Ply, at.TableMove, at.Depth);
        for (var move = picker.Next(); move != Move.None; move = picker.Next())
        {
            if (!_position.ExchangeGains(move, target - at.Frame->Evaluation)) continue;
            Make(move, at.Ply);
            var value = -Quiesce(-target, -target + 1, at.Ply + 1, 0);
            if (value >= target) value = -Search(-target, -target + 1, at.Depth - 4, at.Ply + 1, !at.Cut);
            _position.Undo();
            if (_stop) return true;
            if (value < target) continue;
            _table.Store(at.Key, move, ToTable(value, at.Ply), at.Frame->Evaluation, at.Depth - 3, Bound.Lower);
            score = value;
            return true;
        }

        return false;
    }

    /// <summary>Near the end of the depth: a move that comes late, has a bad name, loses material or can't reach the window.</summary>
    /// <param name="quiets">How many quiet moves have been searched here.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool IsHopeless(in Visit at, in Candidate tried, int alpha, int quiets)
    {
        var depth = at.Depth;
        if (tried.Tactical) return depth < 7 && !_position.ExchangeGains(tried.Move, -120 * depth);
        var left = Math.Max(0, depth - 1 - Reduction(depth, tried.Number) + tried.History / 8192);
        return (quiets >= (at.Improving ? 6 + 2 * depth * depth : 4 + depth * depth) && !tried.Check)
            || (left < 8 && !tried.Check && at.Frame->Evaluation + 150 + 120 * left <= alpha)
            || (depth <= 5 && tried.History < -4000 * depth)
            || (left < 8 && !_position.ExchangeGains(tried.Move, -30 * left * left - (tried.Check ? 100 : 0)));
    }

    private bool MayBeOnlyMove(in Visit at) =>
        at.Excluded == Move.None && at.Depth >= 7 && at.Entry.Depth >= at.Depth - 3 && (at.Entry.Bound & Bound.Lower) != 0
        && Math.Abs(at.TableScore) < Score.MaxEvaluation && at.Ply < 2 * _depth;

    /// <summary>Searches without the table's move. If that is the only good one it is worth another ply; if others beat the window too, nothing more is needed.</summary>
    private bool OthersRefute(in Visit at, int beta, out int extension, out int score)
    {
        var target = at.TableScore - 2 * at.Depth;
        at.Frame->Excluded = at.TableMove;
        var others = Search(target - 1, target, (at.Depth - 1) / 2, at.Ply, at.Cut);
        at.Frame->Excluded = Move.None;
        extension = others < target ? 1 : at.TableScore >= beta ? -1 : 0;
        score = _stop ? 0 : target;
        return _stop || (others >= target && target >= beta);
    }

    /// <summary>How many of the plies below it a late move loses.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static int Reduction(in Visit at, in Candidate tried, int plies)
    {
        if (at.Depth < 3 || tried.Number <= (at.IsPv ? 3 : 1) || (tried.Tactical && tried.Number < 6)) return 0;
        var reduction = Reduction(at.Depth, tried.Number) - tried.History / 8192;
        if (at.IsPv) reduction--;
        if (at.Cut) reduction++;
        if (at.InCheck) reduction--;
        if (!at.Improving) reduction++;
        if (tried.Check) reduction--;
        if (tried.Tactical) reduction--;
        return Math.Clamp(reduction, 0, plies - 1);
    }

    private static int Reduction(int depth, int count) => Reductions[Math.Min(depth, 63) * 64 + Math.Min(count, 63)];

    private static byte[] MakeReductions()
    {
        var table = new byte[64 * 64];
        for (var depth = 1; depth < 64; depth++)
        {
            for (var count = 1; count < 64; count++) table[depth * 64 + count] = (byte)(0.5 + Math.Log(depth) * Math.Log(count) / 1.6);
        }

        return table;
    }

    /// <param name="Number">Its place among the moves of the position, from 1.</param>
    private readonly record struct Candidate(int Move, int Number, bool Tactical, bool Check, int History);
}

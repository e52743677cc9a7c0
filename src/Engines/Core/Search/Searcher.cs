using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>One thread's search: iterative deepening over principal variation search with a quiescence search below.</summary>
internal sealed unsafe class Searcher
{
    public const int MaxDepth = 100;

    private const int MaxPly = 127;
    private const int FrameOffset = 4;

    private static readonly byte[] Reductions = MakeReductions();

    private readonly Position _position = new();
    private readonly Evaluator _evaluator;
    private readonly TranspositionTable _table;
    private readonly Histories _histories = new();
    private readonly Frame[] _frameMemory = GC.AllocateArray<Frame>(MaxPly + 8, pinned: true);
    private readonly int[] _bufferMemory = GC.AllocateUninitializedArray<int>((MaxPly + 2) * 2 * Position.MaxMoves, pinned: true);
    private readonly int[] _lines = new int[(MaxPly + 2) * (MaxPly + 2)];
    private readonly Frame* _frames;
    private readonly int* _buffers;
    private readonly Stopwatch _watch = new();

    private SearchLimits _limits = new();
    private StopSignal _signal = new();
    private RootMove[] _moves = [];
    private MateSolver? _solver;
    private bool _stop;
    private int _depth;

    public Searcher(Evaluator evaluator, TranspositionTable table)
    {
        _evaluator = evaluator;
        _table = table;
        _frames = (Frame*)Marshal.UnsafeAddrOfPinnedArrayElement(_frameMemory, 0) + FrameOffset;
        _buffers = (int*)Marshal.UnsafeAddrOfPinnedArrayElement(_bufferMemory, 0);
    }

    public long Nodes { get; private set; }

    /// <summary>The last depth that was finished.</summary>
    public int FinishedDepth { get; private set; }

    /// <summary>Share of the limits used up, 0 to 100. May be read from any thread.</summary>
    public int Progress { get; private set; }

    public Position Position => _position;

    /// <summary>Forgets all earlier searches, so that the next one depends on its position alone.</summary>
    /// <param name="nodes">How long the next search will be at most.</param>
    public void Prepare(long nodes = long.MaxValue)
    {
        _table.Clear(nodes);
        _histories.Clear();
        Progress = 0;
    }

    /// <summary>Searches a copy of the position and gives its moves, the best first. Empty when there is none.</summary>
    /// <param name="offset">Helper threads start a little deeper so that they don't all do the same work.</param>
    public RootMove[] Search(Position position, SearchLimits limits, StopSignal signal, int offset = 0)
    {
        _position.CopyFrom(position);
        _limits = limits;
        _signal = signal;
        _stop = signal.Stopped;
        Nodes = 0;
        FinishedDepth = 0;
        Progress = 0;
        if (offset == 0) _table.NewSearch();
        _watch.Restart();
        new Span<Frame>(_frames - FrameOffset, MaxPly + 8).Clear();
        for (var i = -FrameOffset; i < 0; i++) _frames[i].Place = Histories.Places;

        var list = stackalloc int[Position.MaxMoves];
        var count = _position.Generate<SensibleMoves>(list);
        _moves = new RootMove[count];
        for (var i = 0; i < count; i++) _moves[i] = new RootMove(list[i]);
        if (count == 0) return _moves;
        var proof = ProveMate(position);
        var deepest = Math.Min(limits.Depth, proof?.Plies ?? MaxDepth);

        var settled = 0;
        var last = Move.None;
        for (_depth = 1 + offset; _depth <= deepest && !_stop; _depth++)
        {
            foreach (var move in _moves)
            {
                move.LastScore = move.Score != Score.None ? move.Score : move.LastScore;
            }

            for (var line = 0; line < Math.Min(limits.Lines, count) && !_stop; line++) SearchLine(line);
            if (_stop) break;
            FinishedDepth = _depth;

            settled = _moves[0].Move == last ? settled + 1 : 0;
            last = _moves[0].Move;
            var mate = Score.Mate - Math.Abs(_moves[0].Score);
            if (limits.Lines == 1 && mate < 1000 && _depth > mate + 1) break;
            if (_watch.ElapsedMilliseconds >= limits.SettledMilliseconds
                && (settled >= 4 || Math.Abs(_moves[0].Score) >= limits.DecidedScore))
            {
                break;
            }
        }

        foreach (var move in _moves)
        {
            if (move.Score == Score.None) move.Score = move.LastScore;
        }

        if (proof is var (first, plies)) Prefer(first, plies);
        Progress = 100;
        return _moves;
    }

    /// <summary>The first move and the plies of a mate by checks. Half of the time is left to the search by depth.</summary>
    private (RootMove Move, int Plies)? ProveMate(Position position)
    {
        if (_limits.MateNodes == 0) return null;
        _solver ??= new MateSolver();
        var first = _solver.Solve(position, _limits.MateNodes, _signal, out var plies, _limits.Milliseconds / 2);
        Nodes += _solver.Nodes;
        return Array.Find(_moves, move => move.Move == first) is { } found ? (found, plies) : null;
    }

    /// <summary>A proof is rarely the shortest way, so it leads only where the search by depth has seen no quicker mate.</summary>
    private void Prefer(RootMove move, int plies)
    {
        if (_moves[0].Score >= Score.Mate - plies) return;
        var at = Array.IndexOf(_moves, move);
        (_moves[0], _moves[at]) = (move, _moves[0]);
        move.Score = Score.Mate - plies;
        move.Line = [move.Move];
    }

    private void SearchLine(int line)
    {
        var guess = _moves[line].LastScore;
        var window = 30;
        var (alpha, beta) = _depth >= 5 && Math.Abs(guess) < Score.MaxEvaluation
            ? (guess - window, guess + window)
            : (-Score.Infinite, Score.Infinite);
        while (true)
        {
            var score = SearchRoot(alpha, beta, line);
            SortFrom(line);
            if (_stop) return;
            if (score <= alpha) (alpha, beta) = (Math.Max(score - window, -Score.Infinite), (alpha + beta) / 2);
            else if (score >= beta) beta = Math.Min(score + window, Score.Infinite);
            else return;
            window *= 3;
            if (window > 1000) (alpha, beta) = (-Score.Infinite, Score.Infinite);
        }
    }

    private void SortFrom(int line)
    {
        // What failed low has no score; the more work a move took to refute, the sooner it may become the best.
        // A stopped depth has not worked on all moves, so there the old order holds.
        for (var i = line + 1; i < _moves.Length; i++)
        {
            var move = _moves[i];
            var at = i;
            for (; at > line && Worse(_moves[at - 1], move, !_stop); at--) _moves[at] = _moves[at - 1];
            _moves[at] = move;
        }

        static bool Worse(RootMove a, RootMove b, bool complete) =>
            a.Score < b.Score || (complete && a.Score == b.Score && a.Effort < b.Effort);
    }

    private int SearchRoot(int alpha, int beta, int line)
    {
        for (var i = line; i < _moves.Length; i++) _moves[i].Score = Score.None;
        _frames->Evaluation = _position.InCheck ? Score.None : Evaluate();
        var best = -Score.Infinite;
        for (var i = line; i < _moves.Length; i++)
        {
            var root = _moves[i];
            var move = root.Move;
            var quiet = !MovePicker.IsTactical(_position, move);
            Make(move, 0);
            _lines[MaxPly + 3] = Move.None;
            int score;
            var before = Nodes;
            if (i == line)
            {
                score = -Search(-beta, -alpha, _depth - 1, 1, false);
            }
            else if (FinishedDepth == 0)
            {
                // The first depth gives every move a score of its own, so that the next ones begin in good order.
                score = -Search(-beta, Score.Infinite, _depth - 1, 1, false);
            }
            else
            {
                var reduction = _depth >= 3 && i > line + 2 && quiet && !_position.InCheck ? Math.Max(0, Reduction(_depth, i - line) - 1) : 0;
                score = -Search(-alpha - 1, -alpha, _depth - 1 - reduction, 1, true);
                if (reduction > 0 && score > alpha) score = -Search(-alpha - 1, -alpha, _depth - 1, 1, true);
                if (score > alpha && score < beta) score = -Search(-beta, -alpha, _depth - 1, 1, false);
            }

            _position.Undo();
            if (_stop) return best;
            root.Effort = Nodes - before;
            if (i == line || score > alpha || FinishedDepth == 0)
            {
                root.Score = score;
                var length = 1;
                while (_lines[(MaxPly + 2) + length] != Move.None && length < MaxPly) length++;
                root.Line = new int[length];
                root.Line[0] = move;
                for (var n = 1; n < length; n++) root.Line[n] = _lines[(MaxPly + 2) + n];
            }

            best = Math.Max(best, score);
            alpha = Math.Max(alpha, score);
            if (alpha >= beta) break;
        }

        if (line == 0) _table.Store(_position.Key, _moves[0].Move, ToTable(best, 0), Score.None, _depth, Bound.Lower);
        return best;
    }

    private int Search(int alpha, int beta, int depth, int ply, bool cut)
    {
        var isPv = beta - alpha > 1;
        if (isPv) _lines[ply * (MaxPly + 2) + ply] = Move.None;
        if (depth <= 0) return Quiesce(alpha, beta, ply, 0);
        if ((++Nodes & 255) == 0) CheckLimits();
        if (_stop) return 0;

        var repetition = _position.FindRepetition();
        if (repetition != Repetition.None) return RepetitionScore(repetition, ply);
        if (ply >= MaxPly) return _position.InCheck ? 0 : Evaluate();

        alpha = Math.Max(alpha, -Score.Mate + ply);
        beta = Math.Min(beta, Score.Mate - ply - 1);
        if (alpha >= beta) return alpha;

        var frame = _frames + ply;
        var excluded = frame->Excluded;
        var key = _position.Key ^ ((ulong)excluded * 0x9E3779B97F4A7C15);
        var known = _table.Probe(key, out var entry);
        var tableMove = known ? entry.Move : Move.None;
        var tableScore = known ? FromTable(entry.Score, ply) : Score.None;
        if (!isPv && known && entry.Depth >= depth
            && (entry.Bound == Bound.Exact || entry.Bound == (tableScore >= beta ? Bound.Lower : Bound.Upper)))
        {
            return tableScore;
        }

        var inCheck = _position.InCheck;
        var evaluation = Score.None;
        var improving = false;
        frame[1].Killer0 = frame[1].Killer1 = Move.None;
        frame[1].Excluded = Move.None;
        if (inCheck)
        {
            frame->Evaluation = Score.None;
        }
        else
        {
            if (!known && excluded == Move.None)
            {
                var mate = _position.FindContactMate();
                if (mate != Move.None)
                {
                    _table.Store(key, mate, ToTable(Score.Mate - ply - 1, ply), Score.None, MaxDepth, Bound.Exact);
                    return Score.Mate - ply - 1;
                }
            }

            evaluation = frame->Evaluation = known && entry.Evaluation != Score.None ? entry.Evaluation : Evaluate();
            if (known && Math.Abs(tableScore) < Score.MaxEvaluation
                && (entry.Bound == Bound.Exact || entry.Bound == (tableScore > evaluation ? Bound.Lower : Bound.Upper)))
            {
                evaluation = tableScore;
            }

            var before = frame[-2].Evaluation != Score.None ? frame[-2].Evaluation : frame[-4].Evaluation;
            improving = before == Score.None || frame->Evaluation > before;
        }

        if (!isPv && !inCheck && excluded == Move.None)
        {
            if (depth <= 3 && evaluation + 300 + 250 * depth * depth <= alpha)
            {
                var score = Quiesce(alpha, alpha + 1, ply, 0);
                if (score <= alpha) return score;
            }

            if (depth <= 8 && evaluation - 110 * (depth - (improving ? 1 : 0)) >= beta && evaluation < Score.MaxEvaluation && beta > -Score.MaxEvaluation)
            {
                return (evaluation + beta) / 2;
            }

            if (depth >= 3 && evaluation >= beta && frame->Evaluation >= beta - 30 * depth + 150
                && beta > -Score.MaxEvaluation && frame[-1].Place != Histories.Places)
            {
                var reduction = 3 + depth / 4 + Math.Min((evaluation - beta) / 300, 3);
                frame->Place = Histories.Places;
                _position.DoNull();
                var score = -Search(-beta, -beta + 1, depth - reduction - 1, ply + 1, !cut);
                _position.UndoNull();
                if (_stop) return 0;
                if (score >= beta) return score > Score.MaxEvaluation ? beta : score;
            }
        }

        if (depth >= 5 && tableMove == Move.None && excluded == Move.None && (isPv || cut)) depth--;

        var buffer = _buffers + ply * 2 * Position.MaxMoves;
        var reply = _histories.Replies + frame[-1].Place * Histories.Places;
        var follow = _histories.Follows + frame[-2].Place * Histories.Places;
        var beatenMargin = beta + 300;
        if (!isPv && !inCheck && depth >= 5 && excluded == Move.None && Math.Abs(beta) < Score.MaxEvaluation
            && !(known && entry.Depth >= depth - 3 && tableScore < beatenMargin))
        {
            var picks = new MovePicker(_position, _histories, buffer, tableMove, 0, 0, 0, reply, follow, depth, true);
            for (var move = picks.Next(); move != Move.None; move = picks.Next())
            {
                if (!_position.ExchangeGains(move, beatenMargin - frame->Evaluation)) continue;
                Make(move, ply);
                var score = -Quiesce(-beatenMargin, -beatenMargin + 1, ply + 1, 0);
                if (score >= beatenMargin) score = -Search(-beatenMargin, -beatenMargin + 1, depth - 4, ply + 1, !cut);
                _position.Undo();
                if (_stop) return 0;
                if (score < beatenMargin) continue;
                _table.Store(key, move, ToTable(score, ply), frame->Evaluation, depth - 3, Bound.Lower);
                return score;
            }
        }

        var side = _position.Side;
        var counter = _histories.Counters[frame[-1].Place];
        var picker = new MovePicker(_position, _histories, buffer, tableMove, frame->Killer0, frame->Killer1, counter, reply, follow, depth, false);
        var best = -Score.Infinite;
        var bestMove = Move.None;
        var bound = Bound.Upper;
        var count = 0;
        var quiets = 0;
        var tactics = 0;
        var triedQuiets = stackalloc int[64];
        var triedTactics = stackalloc int[32];
        for (var move = picker.Next(); move != Move.None; move = picker.Next())
        {
            if (move == excluded) continue;
            count++;
            var tactical = MovePicker.IsTactical(_position, move);
            var piece = Move.IsDrop(move) ? Move.DropKind(move) : _position.PieceOn(Move.From(move));
            var place = Histories.Place(side, piece, Move.To(move));
            var check = _position.GivesCheck(move);
            var history = tactical ? 0 : 2 * _histories.Quiets[(side << 14) + (move & 0x3FFF)] + reply[place] + follow[place];
            var reduction = Reduction(depth, count);

            if (best > -Score.MaxEvaluation && !inCheck)
            {
                var left = Math.Max(0, depth - 1 - reduction + history / 8192);
                if (!tactical)
                {
                    if (quiets >= (improving ? 6 + 2 * depth * depth : 4 + depth * depth) && !check) continue;
                    if (left < 8 && !check && frame->Evaluation + 150 + 120 * left <= alpha) continue;
                    if (depth <= 5 && history < -4000 * depth) continue;
                    if (left < 8 && !_position.ExchangeGains(move, -30 * left * left - (check ? 100 : 0))) continue;
                }
                else if (depth < 7 && !_position.ExchangeGains(move, -120 * depth))
                {
                    continue;
                }
            }

            var extension = 0;
            if (move == tableMove && excluded == Move.None && depth >= 7 && entry.Depth >= depth - 3 && (entry.Bound & Bound.Lower) != 0
                && Math.Abs(tableScore) < Score.MaxEvaluation && ply < 2 * _depth)
            {
                // Is it the only good move? Then look deeper.
                var target = tableScore - 2 * depth;
                frame->Excluded = move;
                var score = Search(target - 1, target, (depth - 1) / 2, ply, cut);
                frame->Excluded = Move.None;
                if (_stop) return 0;
                if (score < target) extension = 1;
                else if (target >= beta) return target;
                else if (tableScore >= beta) extension = -1;
                picker = new MovePicker(_position, _histories, buffer, tableMove, frame->Killer0, frame->Killer1, counter, reply, follow, depth, false);
                picker.Next();
            }
            else if (check && depth <= 3 && ply < 2 * _depth && _position.ExchangeGains(move, 0))
            {
                extension = 1;
            }

            if (tactical)
            {
                if (tactics < 32) triedTactics[tactics++] = move;
            }
            else if (quiets++ < 64)
            {
                triedQuiets[quiets - 1] = move;
            }

            Make(move, ply);
            var next = depth - 1 + extension;
            int value;
            if (count == 1)
            {
                value = -Search(-beta, -alpha, next, ply + 1, !isPv && !cut);
            }
            else
            {
                if (depth >= 3 && count > (isPv ? 3 : 1) && !(tactical && count < 6))
                {
                    if (isPv) reduction--;
                    if (cut) reduction++;
                    if (check) reduction--;
                    if (!improving) reduction++;
                    if (tactical) reduction--;
                    if (inCheck) reduction--;
                    reduction -= history / 8192;
                    reduction = Math.Clamp(reduction, 0, next - 1);
                }
                else
                {
                    reduction = 0;
                }

                value = -Search(-alpha - 1, -alpha, next - reduction, ply + 1, true);
                if (value > alpha && reduction > 0) value = -Search(-alpha - 1, -alpha, next, ply + 1, !cut);
                if (value > alpha && value < beta) value = -Search(-beta, -alpha, next, ply + 1, false);
            }

            _position.Undo();
            if (_stop) return 0;
            if (value <= best) continue;
            best = value;
            if (value <= alpha) continue;
            bestMove = move;
            alpha = value;
            bound = Bound.Exact;
            if (isPv) KeepLine(ply, move);
            if (value < beta) continue;
            bound = Bound.Lower;
            Reward(frame, side, depth, move, tactical, triedQuiets, Math.Min(quiets, 64), triedTactics, tactics);
            break;
        }

        if (count == 0) return excluded != Move.None ? alpha : -Score.Mate + ply;
        _table.Store(key, bestMove, ToTable(best, ply), frame->Evaluation, depth, bound);
        return best;
    }

    private int Quiesce(int alpha, int beta, int ply, int depth)
    {
        if ((++Nodes & 255) == 0) CheckLimits();
        if (_stop) return 0;
        if (beta - alpha > 1) _lines[ply * (MaxPly + 2) + ply] = Move.None;
        var inCheck = _position.InCheck;
        if (ply >= MaxPly) return inCheck ? 0 : Evaluate();
        if (inCheck || depth == 0)
        {
            var repetition = _position.FindRepetition(16);
            if (repetition != Repetition.None) return RepetitionScore(repetition, ply);
        }

        var key = _position.Key;
        var known = _table.Probe(key, out var entry);
        var tableMove = known ? entry.Move : Move.None;
        if (known && beta - alpha == 1)
        {
            var score = FromTable(entry.Score, ply);
            if (entry.Bound == Bound.Exact || entry.Bound == (score >= beta ? Bound.Lower : Bound.Upper)) return score;
        }

        var frame = _frames + ply;
        var best = -Score.Infinite;
        var evaluation = Score.None;
        if (!inCheck)
        {
            if (!known)
            {
                var mate = _position.FindContactMate();
                if (mate != Move.None) return Score.Mate - ply - 1;
            }

            evaluation = best = known && entry.Evaluation != Score.None ? entry.Evaluation : Evaluate();
            if (best >= beta)
            {
                if (!known) _table.Store(key, Move.None, best, evaluation, -1, Bound.Lower);
                return best;
            }

            alpha = Math.Max(alpha, best);
        }

        frame->Evaluation = evaluation;
        var buffer = _buffers + ply * 2 * Position.MaxMoves;
        var reply = _histories.Replies + frame[-1].Place * Histories.Places;
        var follow = _histories.Follows + frame[-2].Place * Histories.Places;
        var picker = new MovePicker(_position, _histories, buffer, tableMove, 0, 0, 0, reply, follow, 0, true);
        var bestMove = Move.None;
        var count = 0;
        var bound = Bound.Upper;
        for (var move = picker.Next(); move != Move.None; move = picker.Next())
        {
            count++;
            if (best > -Score.MaxEvaluation)
            {
                if (!inCheck)
                {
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
        _table.Store(key, bestMove, ToTable(best, ply), evaluation, 0, bound);
        return best;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Make(int move, int ply)
    {
        var piece = Move.IsDrop(move) ? Move.DropKind(move) : _position.PieceOn(Move.From(move));
        _frames[ply].Place = Histories.Place(_position.Side, piece, Move.To(move));
        _position.Do(move);
        _table.Prefetch(_position.Key);
    }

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
                var piece = Move.IsDrop(quiets[i]) ? Move.DropKind(quiets[i]) : _position.PieceOn(Move.From(quiets[i]));
                var place = Histories.Place(side, piece, Move.To(quiets[i]));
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

    private void KeepLine(int ply, int move)
    {
        const int width = MaxPly + 2;
        _lines[ply * width + ply] = move;
        var from = (ply + 1) * width;
        var n = ply + 1;
        for (; n < MaxPly && _lines[from + n] != Move.None; n++) _lines[ply * width + n] = _lines[from + n];
        _lines[ply * width + n] = Move.None;
    }

    private int Evaluate() => Math.Clamp(_evaluator.Evaluate(_position), -Score.MaxEvaluation, Score.MaxEvaluation);

    private static int RepetitionScore(Repetition repetition, int ply) => repetition switch
    {
        Repetition.Draw => 0,
        Repetition.Win or Repetition.Better => Score.Won - ply,
        _ => -Score.Won + ply,
    };

    private void CheckLimits()
    {
        if (_signal.Stopped)
        {
            _stop = true;
            return;
        }

        if (FinishedDepth == 0 || ((Nodes & 1023) != 0 && _limits.Nodes > 4096)) return;
        var milliseconds = _watch.ElapsedMilliseconds;
        if (Nodes >= _limits.Nodes || milliseconds >= _limits.Milliseconds) _stop = true;
        var share = Math.Max((double)Nodes / _limits.Nodes, (double)milliseconds / _limits.Milliseconds);
        Progress = Math.Clamp((int)(share * 100), Progress, 99);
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

    private static int ToTable(int score, int ply) => score >= Score.MaxEvaluation ? score + ply : score <= -Score.MaxEvaluation ? score - ply : score;

    private static int FromTable(int score, int ply) => score >= Score.MaxEvaluation ? score - ply : score <= -Score.MaxEvaluation ? score + ply : score;
}

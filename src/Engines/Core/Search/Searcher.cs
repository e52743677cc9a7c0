using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>One thread's search: iterative deepening over principal variation search with a quiescence search below.</summary>
internal sealed unsafe partial class Searcher
{
    public const int MaxDepth = 100;

    private const int MaxPly = 127;
    private const int FrameOffset = 4;

    /// <summary>How far a move must fall behind another one's older score to be given up for it.</summary>
    private const int Refuted = 100;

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
        _position.SearchFrom(position);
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
                move.IsFresh = move.Score != Score.None;
                if (move.IsFresh) move.LastScore = move.Score;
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
            else if (score >= beta)
            {
                beta = Math.Min(score + window, Score.Infinite);
                // If the search is stopped now, this is worth more than what the depths before thought of the move.
                _moves[line].LastScore = score;
            }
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
            if (_stop)
            {
                if (line == 0 && i > 0) KeepUntried(i, best);
                return best;
            }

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

    /// <summary>
    /// The search ends before that move, and the best of those before it may be refuted: then a move is to be played that did
    /// well at the depth before. When all of them lose, any other is better, unless the depth before saw the game lost too.
    /// </summary>
    private void KeepUntried(int from, int best)
    {
        var untried = _moves.Skip(from).MaxBy(move => (move.IsFresh, move.LastScore))!;
        var isBetter = untried.IsFresh
            ? untried.LastScore > best + Refuted
            : best < -Score.MaxEvaluation && _moves.Any(move => move.IsFresh && move.LastScore >= -Score.MaxEvaluation);
        if (isBetter) untried.Score = untried.LastScore;
    }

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
}

using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Shogi.Engines.Core;

/// <summary>
/// Looks for a mate by checks alone with proof numbers: it always works on the line that needs the fewest
/// positions to be settled, so it finds long forced mates that a search by depth would reach late.
/// A line that comes back to a position since its checks began, in the game or here, is no mate: who checks in a circle loses.
/// </summary>
internal sealed unsafe class MateSolver
{
    private const int Infinite = 1 << 28;
    private const int TableSize = 1 << 17;
    private const int MaxPly = 64;

    private readonly Position _position = new();
    private readonly Entry[] _memory = GC.AllocateArray<Entry>(TableSize, pinned: true);
    private readonly int[] _moveMemory = GC.AllocateUninitializedArray<int>((MaxPly + 2) * Position.MaxMoves, pinned: true);
    private readonly Entry* _table;
    private readonly int* _moves;
    private readonly Stopwatch _watch = new();
    private StopSignal _signal = new();
    private long _limit;
    private int _milliseconds;
    private int _first;
    private int _pliesOfChecks;
    private bool _stop;

    public MateSolver()
    {
        _table = (Entry*)Marshal.UnsafeAddrOfPinnedArrayElement(_memory, 0);
        _moves = (int*)Marshal.UnsafeAddrOfPinnedArrayElement(_moveMemory, 0);
    }

    public long Nodes { get; private set; }

    /// <summary>The first move of a mate, or <see cref="Move.None"/> when none is found within the nodes and the time.</summary>
    /// <param name="length">Plies of the mate as found; a shorter one may exist.</param>
    public int Solve(Position position, long nodes, StopSignal signal, out int length, int milliseconds = int.MaxValue)
    {
        length = 0;
        Nodes = 0;
        if (position.KingOf(position.Side ^ 1) == Position.NoKing) return Move.None;
        _position.SearchFrom(position);
        _pliesOfChecks = position.Ply == 0 ? 0 : 2 * position.Current[-1].Checks;
        _signal = signal;
        _limit = nodes;
        _milliseconds = milliseconds;
        _stop = false;
        _watch.Restart();
        _memory.AsSpan().Clear();
        Expand(Infinite - 1, Infinite - 1, 0);
        var root = Find(_position.Key);
        if (_stop || root.Phi != 0) return Move.None;
        length = root.Length;
        return _first;
    }

    // Phi is what the side to move still has to settle to reach its goal, delta what the other side has.
    private void Expand(int phiLimit, int deltaLimit, int ply)
    {
        var key = _position.Key;
        var attacks = (ply & 1) == 0;
        if ((++Nodes & 127) == 0 && (_signal.Stopped || _watch.ElapsedMilliseconds >= _milliseconds)) _stop = true;
        if (Nodes >= _limit) _stop = true;
        if (_stop) return;
        if (ply >= MaxPly || (ply > 0 && _position.FindRepetition(_pliesOfChecks + ply) != Repetition.None))
        {
            // The attacker has got nowhere. This depends on the way here, so it is not kept as final.
            Store(key, attacks ? Infinite : 0, attacks ? 0 : Infinite);
            return;
        }

        var moves = _moves + ply * Position.MaxMoves;
        var count = Moves(moves, attacks);
        if (count == 0)
        {
            Store(key, Infinite, 0);
            return;
        }

        while (true)
        {
            int phi = Infinite, delta = 0, second = Infinite, best = 0, bestPhi = 0, shortest = Infinite, longest = 0;
            for (var i = 0; i < count; i++)
            {
                _position.Do(moves[i]);
                var child = Find(_position.Key);
                _position.Undo();
                delta = Math.Min(Infinite, delta + child.Phi);
                longest = Math.Max(longest, child.Length);
                if (attacks && child.Delta == 0 && child.Length < shortest)
                {
                    shortest = child.Length;
                    if (ply == 0) _first = moves[i];
                }

                if (child.Delta < phi)
                {
                    second = phi;
                    phi = child.Delta;
                    best = i;
                    bestPhi = child.Phi;
                }
                else if (child.Delta < second)
                {
                    second = child.Delta;
                }
            }

            Store(key, phi, delta, 1 + (attacks ? shortest : longest));
            if (phi >= phiLimit || delta >= deltaLimit || phi == 0 || delta == 0) return;
            _position.Do(moves[best]);
            Expand(deltaLimit >= Infinite - 1 ? Infinite - 1 : deltaLimit - delta + bestPhi, Math.Min(phiLimit, second + 1 + second / 8), ply + 1);
            _position.Undo();
            if (_stop) return;
        }
    }

    private int Moves(int* moves, bool attacks)
    {
        if (!attacks) return _position.Generate<SensibleMoves>(moves);
        if (!_position.InCheck)
        {
            var mate = _position.FindContactMate();
            if (mate != Move.None)
            {
                moves[0] = mate;
                return 1;
            }
        }

        var count = _position.Generate<EveryMove>(moves);
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (_position.GivesCheck(moves[i])) moves[kept++] = moves[i];
        }

        return kept;
    }

    private Entry Find(ulong key)
    {
        var entry = _table[key & (TableSize - 1)];
        return entry.Key == key ? entry : new Entry { Key = key, Phi = 1, Delta = 1 };
    }

    private void Store(ulong key, int phi, int delta, int length = 0) =>
        _table[key & (TableSize - 1)] = new Entry { Key = key, Phi = Math.Min(phi, Infinite), Delta = Math.Min(delta, Infinite), Length = length };

    private struct Entry
    {
        public ulong Key;
        public int Phi;
        public int Delta;

        /// <summary>Plies until the mate, once it is proven.</summary>
        public int Length;
    }
}

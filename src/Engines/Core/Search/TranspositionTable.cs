/*
 * Stores search results in clusters of four two-word entries, 64 bytes each, aligned to a cache
 * line. Probe and Store pick the cluster by the low bits of the key under _mask, and Clear sets
 * how many clusters that mask reaches. NewSearch moves _age on, by which Store tells results of
 * this search from older ones.
 */
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics.X86;

namespace Shogi.Engines.Core;

/// <summary>Results of searched positions, shared by the threads of a search without locks: a torn entry fails its key.</summary>
internal sealed unsafe class TranspositionTable
{
    private const int Entries = 4;

    private readonly ulong[] _memory;
    private readonly ulong* _table;
    private readonly long _clusters;
    private ulong _mask;
    private int _age;

    /// <param name="bytes">Rounded down to a power of two.</param>
    public TranspositionTable(long bytes)
    {
        // 100 MB is 1,638,400 clusters of 64 bytes, cut to 1,048,576; there are at least 1,024.
        _clusters = 1L << (int)Math.Log2(Math.Max(1024, bytes / 64));
        // The eight extra words leave room to move the start up to a multiple of 64; pinning keeps
        // the raw pointer valid.
        _memory = GC.AllocateArray<ulong>((int)(_clusters * 8 + 8), pinned: true);
        var start = (nuint)Marshal.UnsafeAddrOfPinnedArrayElement(_memory, 0);
        _table = (ulong*)((start + 63) & ~(nuint)63);
        _mask = (ulong)_clusters - 1;
    }

    /// <summary>Forgets everything. A short search needs and clears only a part of the table.</summary>
    public void Clear(long nodes = long.MaxValue)
    {
        // Half as many clusters as nodes, rounded down: 100,000 nodes give 32,768. The mask
        // shrinks with it, so entries left uncleared beyond are out of reach.
        var clusters = Math.Min(_clusters, 1L << (int)Math.Log2(Math.Max(1024, Math.Min(nodes, _clusters * 2) / 2)));
        _mask = (ulong)clusters - 1;
        new Span<ulong>(_table, (int)(clusters * 8)).Clear();
        _age = 0;
    }

    /// <summary>Marks the entries of earlier searches as the first to be replaced.</summary>
    public void NewSearch() => _age = (_age + 1) & 63;

    public void Prefetch(ulong key)
    {
        if (Sse.IsSupported) Sse.Prefetch0(_table + (key & _mask) * 8);
    }

    public bool Probe(ulong key, out TableEntry entry)
    {
        var cluster = _table + (key & _mask) * 8;
        for (var i = 0; i < Entries; i++)
        {
            var data = cluster[2 * i + 1];
            if ((cluster[2 * i] ^ data) != key || data == 0) continue;
            entry = new TableEntry(data);
            return true;
        }

        entry = default;
        return false;
    }

    public void Store(ulong key, int move, int score, int evaluation, int depth, Bound bound)
    {
        var cluster = _table + (key & _mask) * 8;
        var slot = cluster;
        var worst = int.MaxValue;
        for (var i = 0; i < Entries; i++)
        {
            var data = cluster[2 * i + 1];
            if (data == 0 || (cluster[2 * i] ^ data) == key)
            {
                if (data != 0)
                {
                    var old = new TableEntry(data);
                    if (move == Move.None) move = old.Move;
                    // With an old depth of 10 from this search, an inexact result of depth 6 is
                    // dropped and one of depth 7 is stored.
                    if (bound != Bound.Exact && depth + 3 < old.Depth && old.Age == _age) return;
                }

                slot = cluster + 2 * i;
                break;
            }

            var entry = new TableEntry(data);
            // Each search of age costs eight plies: depth 12 from two searches ago is worth -4.
            // The mask keeps this right when the age wraps from 63 to 0.
            var worth = entry.Depth - 8 * ((_age - entry.Age) & 63);
            if (worth >= worst) continue;
            worst = worth;
            slot = cluster + 2 * i;
        }

        var packed = TableEntry.Pack(move, score, evaluation, depth, bound, _age);
        slot[0] = key ^ packed;
        slot[1] = packed;
    }
}

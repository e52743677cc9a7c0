/*
 * Maps integer handles to AssistantEngine instances and translates between the texts of the
 * callers and the core's positions and moves. A game is set up with shogi_set_startpos or
 * shogi_set_position, carried on with shogi_do_move and searched with shogi_search, all on the
 * position that the engine holds. Table size, threads and time settings belong to the library and
 * not to a handle.
 */
using System.Collections.Concurrent;
using System.Text;
using Shogi.Engines.Core;

namespace Shogi.Engines;

/// <summary>The assistant's engine behind its library-shaped entry points.</summary>
public sealed class VeskaronShogiLibrary : IVeskaronShogiLibrary
{
    private readonly ConcurrentDictionary<nint, AssistantEngine> _engines = new();
    /// <summary>
    /// One object, handed to each engine on creation; the setters that change it therefore take no
    /// handle.
    /// </summary>
    private readonly AssistantSettings _settings = new();
    private int _last;

    /// <summary>The one that the game uses.</summary>
    public static VeskaronShogiLibrary Instance { get; } = new();

    public nint shogi_create()
    {
        nint handle = Interlocked.Increment(ref _last);
        _engines[handle] = new AssistantEngine(_settings);
        return handle;
    }

    public void shogi_destroy(nint engine)
    {
        // Once removed, the engine can't be found by shogi_stop_search, so a running search is
        // stopped here.
        if (_engines.TryRemove(engine, out var removed)) removed.Stop();
    }

    public void shogi_set_hash_mb(int mb) => _settings.TableMegabytes = Math.Clamp(mb, 1, 1024);

    /// <summary>
    /// Held between one thread and the number of logical processors.
    /// </summary>
    public void shogi_set_threads(int count) => _settings.Threads = Math.Clamp(count, 1, Environment.ProcessorCount);

    public void shogi_set_variable_time(int on, int basePct, int minMs, int easyCp, int jitterPct, int seed) =>
        _settings.SetVariableTime(on != 0, basePct, minMs, easyCp, jitterPct, seed);

    public int shogi_load_eval(nint engine, string path) => Weights.Load(path);

    public int shogi_load_book(nint engine, string path)
    {
        if (!_engines.TryGetValue(engine, out var found)) return -1;
        try
        {
            using var reader = new StreamReader(path);
            found.Book = Book.Read(reader);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            // A failed load also drops the book that was loaded before, and the null makes the
            // return value -1.
            found.Book = null;
        }

        return found.Book != null ? 0 : -1;
    }

    public void shogi_set_use_book(nint engine, int on)
    {
        if (_engines.TryGetValue(engine, out var found)) found.UseBook = on != 0;
    }

    public void shogi_set_startpos(nint engine) => shogi_set_position(engine, Position.StartSfen);

    public int shogi_do_move(nint engine, string move)
    {
        if (!_engines.TryGetValue(engine, out var found)) return -1;
        var parsed = Notation.ParseMove(move);
        // At the longest allowed game even a legal move is refused, with the same -1 as an illegal
        // one. The position is unchanged in both cases.
        if (found.Position.Ply >= AssistantEngine.LongestGame || !found.Position.IsLegal(parsed)) return -1;
        found.Position.Do(parsed);
        return 0;
    }

    public void shogi_set_position(nint engine, string sfen)
    {
        if (_engines.TryGetValue(engine, out var found)) found.Set(sfen);
    }

    public string? shogi_get_sfen(nint engine) => _engines.TryGetValue(engine, out var found) ? Notation.Sfen(found.Position) : null;

    public int shogi_get_legal_moves(nint engine, byte[] buffer, int size)
    {
        // An unusable size gives 0 and leaves the buffer untouched, the same count as for a
        // position without legal moves.
        if (!_engines.TryGetValue(engine, out var found) || size < 1 || size > buffer.Length) return 0;
        var moves = found.Position.LegalMoves();
        var text = string.Join(' ', moves.Select(Notation.MoveText));
        // One byte is kept for the closing 0. With size 8, "7g7f 2g2f" is cut to "7g7f 2g", while
        // the count returned still covers all moves.
        var length = Encoding.ASCII.GetBytes(text.AsSpan(0, Math.Min(text.Length, size - 1)), buffer);
        buffer[length] = 0;
        return moves.Length;
    }

    public string? shogi_search(nint engine, int depth, int timeMs, int level)
    {
        if (!_engines.TryGetValue(engine, out var found)) return null;
        var move = found.Search(depth, timeMs, level);
        // The core's empty move becomes null, as does an unknown handle above.
        return move == Move.None ? null : Notation.MoveText(move);
    }

    public void shogi_stop_search(nint engine)
    {
        if (_engines.TryGetValue(engine, out var found)) found.Stop();
    }

    public int shogi_can_declare_win(nint engine) => 0;
}

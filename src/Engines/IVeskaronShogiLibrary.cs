namespace Shogi.Engines;

/// <summary>
/// The entry points of the assistant's engine, shaped like a plain C library. Positions are SFEN texts without a leading
/// word (board, side, hands, move number), moves are texts such as 7g7f, 8h2b+ and P*5e.
/// Calls on one instance never overlap, except <see cref="shogi_stop_search"/>.
/// </summary>
public interface IVeskaronShogiLibrary
{
    /// <summary>Makes an instance; 0 on failure.</summary>
    nint shogi_create();

    void shogi_destroy(nint engine);

    /// <summary>Size of the table of seen positions, for every instance made later.</summary>
    void shogi_set_hash_mb(int mb);

    /// <summary>Threads of one search, for the whole process.</summary>
    void shogi_set_threads(int count);

    /// <summary>When on, a search may end after <paramref name="minMs"/> once its move is clear: the same best move
    /// for several depths, or a score at least <paramref name="easyCp"/> from even. The other values vary the time:
    /// a base percentage (0 for 100) and a jitter percentage drawn from a seed.</summary>
    void shogi_set_variable_time(int on, int basePct, int minMs, int easyCp, int jitterPct, int seed);

    /// <summary>Loads the weights for every instance of the process. 0 when loaded; -1 the file cannot be read,
    /// -3 it is damaged, -4 its form does not fit.</summary>
    int shogi_load_eval(nint engine, string path);

    /// <summary>0 when this instance's book is loaded.</summary>
    int shogi_load_book(nint engine, string path);

    void shogi_set_use_book(nint engine, int on);

    /// <summary>The standard start position with no history.</summary>
    void shogi_set_startpos(nint engine);

    /// <summary>0 when the move was legal and was played.</summary>
    int shogi_do_move(nint engine, string move);

    /// <summary>That position, with no history.</summary>
    void shogi_set_position(nint engine, string sfen);

    string? shogi_get_sfen(nint engine);

    /// <summary>The number of legal moves; the buffer holds them as texts separated by spaces and ended by 0.</summary>
    int shogi_get_legal_moves(nint engine, byte[] buffer, int size);

    /// <summary>The best move, or none. Returns when done. Depth 0 means no limit but the time.</summary>
    string? shogi_search(nint engine, int depth, int timeMs, int level);

    /// <summary>Makes a running search return soon with the best move so far.</summary>
    void shogi_stop_search(nint engine);

    /// <summary>1 when the side to move may declare a win by entering king.</summary>
    int shogi_can_declare_win(nint engine);
}

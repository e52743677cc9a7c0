using System.Text;
using Shogi.Engines;

namespace Veskaron;

/// <summary>
/// One instance of the assistant's engine. Its calls wait for each other, a whole search included; only
/// <see cref="StopSearch"/> gets through at once.
/// </summary>
public sealed class VeskaronEngine : IDisposable
{
    private readonly Lock m_lock = new();
    private readonly byte[] m_legalMovesBuf = new byte[8192];
    private nint m_engine;
    private volatile bool m_disposed;

    public VeskaronEngine()
    {
        m_engine = Library.shogi_create();
        if (m_engine == 0) throw new InvalidOperationException("shogi_create に失敗");
    }

    public static bool IsSupported => true;

    /// <summary>The entry points; tests put their own in place.</summary>
    public static IVeskaronShogiLibrary Library { get; set; } = VeskaronShogiLibrary.Instance;

    public static void SetHashMB(int mb) => Library.shogi_set_hash_mb(mb);

    public static void SetThreads(int n) => Library.shogi_set_threads(n);

    public static void SetVariableTime(bool on, int minMs, int easyCp, int jitterPct, int seed) =>
        Library.shogi_set_variable_time(on ? 1 : 0, 0, minMs, easyCp, jitterPct, seed);

    /// <summary>0 when the weights are loaded, for every instance of the process.</summary>
    public int LoadEval(string path) => Call(() => Library.shogi_load_eval(m_engine, path));

    /// <summary>0 when this instance has its book.</summary>
    public int LoadBook(string path) => Call(() => Library.shogi_load_book(m_engine, path));

    public void SetUseBook(bool on) => Call(() => Library.shogi_set_use_book(m_engine, on ? 1 : 0));

    public void SetPosition(string sfen) => Call(() => Library.shogi_set_position(m_engine, sfen));

    public void SetStartpos() => Call(() => Library.shogi_set_startpos(m_engine));

    /// <summary>Whether the move was played.</summary>
    public bool DoMove(string usi) => Call(() => Library.shogi_do_move(m_engine, usi)) == 0;

    public string? Search(int depth, int timeMs, int level) => Call(() => Library.shogi_search(m_engine, depth, timeMs, level));

    /// <summary>Makes a running search return soon. From any thread.</summary>
    public void StopSearch()
    {
        if (!m_disposed) Library.shogi_stop_search(m_engine);
    }

    public string? GetSfen() => Call(() => Library.shogi_get_sfen(m_engine));

    public string[] GetLegalMoves() => Call(() =>
    {
        Array.Clear(m_legalMovesBuf);
        if (Library.shogi_get_legal_moves(m_engine, m_legalMovesBuf, m_legalMovesBuf.Length) <= 0) return [];
        var end = Array.IndexOf(m_legalMovesBuf, (byte)0);
        return Encoding.ASCII.GetString(m_legalMovesBuf, 0, end < 0 ? m_legalMovesBuf.Length : end)
            .Split(' ', StringSplitOptions.RemoveEmptyEntries);
    });

    public bool CanDeclareWin() => Call(() => Library.shogi_can_declare_win(m_engine)) != 0;

    public void Dispose()
    {
        lock (m_lock)
        {
            if (m_disposed) return;
            m_disposed = true;
            if (m_engine != 0) Library.shogi_destroy(m_engine);
            m_engine = 0;
        }
    }

    private void Call(Action call) => Call(() =>
    {
        call();
        return true;
    });

    private T Call<T>(Func<T> call)
    {
        lock (m_lock)
        {
            ObjectDisposedException.ThrowIf(m_disposed, this);
            return call();
        }
    }
}

using System.Globalization;
using System.Text;

namespace Shogi.Game.AI;

/// <summary>Leaves a trail around every think of the engine, so that a failure can be traced to the game that caused it.</summary>
public static class EngineDebugLog
{
    private const string TAG = "SS_ENGDBG";
    private const string ENGINE_VERSION = "20260803";

    /// <summary>The screen that drives the engine.</summary>
    public static string Context { get; private set; } = "unknown";

    public static void SetContext(string? context) => Context = context ?? "unknown";

    public static void CrashLog(string message) => Diagnostics.Breadcrumb($"[{TAG}] {message}");

    public static void SetBoardSnapshot(
        int numMoves, int engineLevel, int turn, int iniTurn, bool onlySituation, uint iniHash, uint midHash, string? lastMoves,
        int prevFindMoveNum, long prevFindMoveMs, string? lastReturnMove, int teai)
    {
        Set("ss_context", Context);
        Set("ss_numMoves", numMoves);
        Set("ss_engineLevel", engineLevel);
        Set("ss_teai", teai);
        Set("ss_turn", turn);
        Set("ss_iniTurn", iniTurn);
        Set("ss_onlySituation", onlySituation);
        Set("ss_iniHash", iniHash.ToString("X8", CultureInfo.InvariantCulture));
        Set("ss_midHash", midHash.ToString("X8", CultureInfo.InvariantCulture));
        Set("ss_lastMoves", lastMoves ?? "");
        Set("ss_prevFindMove", prevFindMoveNum < 0 ? "n/a" : string.Create(CultureInfo.InvariantCulture, $"{prevFindMoveNum}:{prevFindMoveMs}ms"));
        Set("ss_lastReturnMove", lastReturnMove ?? "n/a");
        Set("ss_engineVer", ENGINE_VERSION);
    }

    /// <summary>FNV-1a over a board and two hands; what is missing is skipped.</summary>
    public static uint SimpleHash(short[]? board, byte[]? upDai, byte[]? downDai)
    {
        var hash = 0x811C9DC5;
        foreach (var cell in board ?? []) hash = (hash ^ (ushort)cell) * 16777619;
        foreach (var count in upDai ?? []) hash = (hash ^ count) * 16777619;
        foreach (var count in downDai ?? []) hash = (hash ^ count) * 16777619;
        return hash;
    }

    /// <summary>The last moves of an engine record, whose first entry holds the number of moves.</summary>
    public static string LastMoves(MOVE[]? kifu, int count)
    {
        if (kifu is null || kifu[0].nDstPos < 1) return "(none)";
        var text = new StringBuilder();
        int last = kifu[0].nDstPos;
        for (var ply = Math.Max(last - count + 1, 1); ply <= last; ply++)
        {
            text.Append(CultureInfo.InvariantCulture, $"{ply}:{Describe(kifu[ply])} ");
        }
        return text.ToString().TrimEnd();
    }

    internal static string Describe(MOVE move) =>
        string.Create(CultureInfo.InvariantCulture, $"{move.nSrcPos:X2}->{move.nDstPos:X2}{(move.nNaru != 0 ? "+" : "")}");

    private static void Set(string key, object value) => Diagnostics.SetKey(key, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
}

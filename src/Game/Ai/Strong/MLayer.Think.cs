using System.Diagnostics;
using System.Globalization;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

public sealed partial class MLayer
{
    /// <summary>The evaluation that a mate has.</summary>
    private const int Won = 10000;

    private readonly Lock _gate = new();

    /// <summary>One evaluation a ply, from the side to move.</summary>
    private readonly int?[] m_nSituations = new int?[SS_KIFU_SIZE + 1];

    private volatile EngineThink? _think;
    private Task _lastWork = Task.CompletedTask;
    private int m_nMoveResult;
    private long m_lastFindMoveMs = -1;
    private int m_lastFindMoveNum = -1;
    private string? m_lastReturnMove;

    /// <summary>Whether the engine is busy, be it with a search or with an evaluation.</summary>
    public bool m_fIsThinking => _think is not null || ShogiEngine.IsEngineThinkingNative();

    /// <summary>Progress in percent. A search looks at the position first, which is not to count as its own progress.</summary>
    public int ThinkProgress => _think is { OnlySituation: false, IsSearching: false } ? 0 : ShogiEngine.ProgressNative();

    /// <summary>The engine's code for its last answer.</summary>
    public int MoveResult => m_nMoveResult;

    /// <summary>Passes the setting's level on.</summary>
    public void SS_SetEngineLevel() => SetEngineLevel(m_PlaySetting.nComLevel);

    /// <summary>Starts an evaluation of the current ply unless it is known.</summary>
    /// <param name="quick">A glance is enough: every position of a game is to be looked at.</param>
    public void SS_ComputeSituation(bool quick = false)
    {
        if (SS_GetSituation(Ply) is null) Start(null, onlySituation: true, null, m_nTurn, quick);
    }

    /// <summary>The evaluation of a ply for the side to move there, or none yet.</summary>
    public int? SS_GetSituation(int ply)
    {
        lock (_gate) return ply >= 0 && ply < m_nSituations.Length ? m_nSituations[ply] : null;
    }

    /// <summary>
    /// Starts a search for a player. It looks at the position given, with the game before it when the game stands there.
    /// </summary>
    internal void StartThink(DozuziZivoAI ai, Kyokumen position)
    {
        SS_CreateEngine();
        m_PlaySetting.nComLevel = (byte)ai.aiLevel;
        SS_SetEngineLevel();
        Start(ai, onlySituation: false, position, ai.turn);
    }

    /// <summary>Gives up what the engine is at: the game goes on without its answer.</summary>
    /// <param name="of">Only when it is this player's search.</param>
    internal void GiveUpThink(DozuziZivoAI? of = null)
    {
        lock (_gate)
        {
            if (_think is null || of is not null && _think.Ai != of) return;
            _think = null;
        }
        ShogiEngine.Library.StopThink(ShogiEngine.m_nEngine);
    }

    private static void SetEngineLevel(int level)
    {
        if (level is < 1 or > 10)
        {
            EngineDebugLog.CrashLog($"SetComLevel SKIPPED(out of range) nComLevel={level}");
            return;
        }
        ShogiEngine.Library.SetComLevel(ShogiEngine.m_nEngine, level);
        EngineDebugLog.CrashLog($"SetComLevel engineLevel={level}");
    }

    /// <param name="position">The position to search; none for that of the game.</param>
    private void Start(DozuziZivoAI? ai, bool onlySituation, Kyokumen? position, int side, bool quick = false)
    {
        if (_think is not null)
        {
            EngineDebugLog.CrashLog($"SKIP StartThink (already running) onlySituation={onlySituation} nDstPos={Ply}");
            return;
        }
        SS_CreateEngine();
        // When the game stands elsewhere the position is searched by itself.
        var apart = position is null || IsAt(position, side) ? null : position;
        var think = new EngineThink(ai, position, apart is null ? Ply : -1, side, onlySituation, MaterialFor(side)) { SituationLevel = quick ? 3 : 4 };
        try
        {
            LeaveTrail(onlySituation);
            var engine = ShogiEngine.m_nEngine;
            if (apart is null) ShogiEngine.Library.UpdateBoard(engine, m_nIniBoard, m_nIniUpDai, m_nIniDownDai, Ply, 0, 0, m_nIniTurn);
            else
            {
                var (board, up, down) = Encode(apart);
                ShogiEngine.Library.UpdateBoard(engine, board, up, down, 0, 0, 0, side);
            }
            _think = think;
            var before = _lastWork;
            _lastWork = App.Current.Background.Run(() => Run(think, engine, before));
        }
        catch (Exception exception)
        {
            _think = null;
            Log.Error("[csMLayer] think start failed: " + exception);
            if (!onlySituation) throw;
            lock (_gate) m_nSituations[Ply] ??= think.Material;
        }
    }

    private void LeaveTrail(bool onlySituation)
    {
        var iniHash = EngineDebugLog.SimpleHash(m_nIniBoard, m_nIniUpDai, m_nIniDownDai);
        var midHash = EngineDebugLog.SimpleHash(m_nMidBoard, m_nMidUpDai, m_nMidDownDai);
        var lastMoves = EngineDebugLog.LastMoves(m_pKifu, 5);
        EngineDebugLog.SetBoardSnapshot(
            Ply, m_PlaySetting.nComLevel, m_nTurn, m_nIniTurn, onlySituation, iniHash, midHash, lastMoves,
            m_lastFindMoveNum, m_lastFindMoveMs, m_lastReturnMove, m_PlaySetting.nTeaiHatu);
        EngineDebugLog.CrashLog(string.Create(CultureInfo.InvariantCulture,
            $"UpdateBoard CALL ctx={EngineDebugLog.Context} nDstPos={Ply} turn={m_nTurn} teai={m_PlaySetting.nTeaiHatu} "
            + $"onlySituation={onlySituation} midHash={midHash:X8} lastMoves=[{lastMoves}]"));
    }

    /// <summary>The think itself, on a worker.</summary>
    private void Run(EngineThink think, nint engine, Task before)
    {
        var library = ShogiEngine.Library;
        // A think that was given up before its search began has not heard the call to stop.
        while (!before.Wait(1)) library.StopThink(engine);
        try
        {
            if (think.Ply >= 0 && _think == think && SS_GetSituation(think.Ply) is null)
            {
                SetSituation(think, library.GetSituation(engine, think.SituationLevel, think.Side));
            }
            if (!think.OnlySituation && _think == think) FindMove(think, library, engine);
        }
        catch (Exception exception)
        {
            Log.Error($"[csMLayer] {(think.OnlySituation ? "runOnlySituation" : "run")} failed: {exception}");
            AI.Diagnostics.Report(exception.ToString());
            // Whoever waits for the evaluation gets a count of the pieces instead.
            SetSituation(think, think.Material);
        }
        finally
        {
            lock (_gate)
            {
                if (_think == think) _think = null;
            }
        }
    }

    private void FindMove(EngineThink think, Engines.IShogiEngineLibrary library, nint engine)
    {
        var watch = Stopwatch.StartNew();
        think.IsSearching = true;
        library.FindMove(engine, think.Side);
        var fields = new short[6];
        var result = new int[2];
        library.GetMoves(engine, fields, result, think.Side);
        var move = new MOVE
        {
            nSrcPos = fields[0],
            nDstPos = fields[1],
            nNaru = fields[2],
            nSrcKind = fields[3],
            nDstKind = fields[4],
            nProperty = fields[5],
        };
        lock (_gate)
        {
            if (_think != think) return;
            (m_lastFindMoveMs, m_lastFindMoveNum, m_nMoveResult) = (watch.ElapsedMilliseconds, Math.Max(0, think.Ply), result[0]);
            m_lastReturnMove = $"{EngineDebugLog.Describe(move)} result={result[0]}";
            // The answer is there before the engine reads as idle.
            if (think.Position is { } position) think.Ai?.OnMoveFind(move, position);
        }
    }

    private void SetSituation(EngineThink think, int value)
    {
        lock (_gate)
        {
            if (_think == think && think.Ply >= 0) m_nSituations[think.Ply] ??= value;
        }
    }

    /// <summary>Forgets the evaluations after a ply.</summary>
    private void ForgetSituations(int after) => ForgetSituations(after + 1, m_nSituations.Length - 1);

    private void ForgetSituations(int first, int last)
    {
        lock (_gate) Array.Clear(m_nSituations, first, last - first + 1);
    }

    /// <summary>A rough evaluation of the current position.</summary>
    private int MaterialFor(int side)
    {
        var value = 0;
        foreach (var kind in m_nMidBoard)
        {
            var code = (int)KyokumenUtil.ConvertKomaInf(kind);
            if ((code & 15) != (int)KOMAINF.OU) value += AIBase.ValueOnBoard(code);
        }
        for (var kind = 1; kind <= 7; kind++) value += AIBase.ValueInHand(kind) * (m_nMidDownDai[kind] - m_nMidUpDai[kind]);
        return Math.Clamp(side == SS_UP ? -value : value, -Won + 1, Won - 1);
    }

    /// <summary>One search or evaluation, with what it was started for.</summary>
    private sealed class EngineThink(DozuziZivoAI? ai, Kyokumen? position, int ply, int side, bool onlySituation, int material)
    {
        private volatile bool _isSearching;

        public DozuziZivoAI? Ai => ai;

        /// <summary>The player's copy of the position.</summary>
        public Kyokumen? Position => position;

        /// <summary>-1 for a position that isn't the game's.</summary>
        public int Ply => ply;

        public int Side => side;
        public bool OnlySituation => onlySituation;
        public int Material => material;

        public int SituationLevel { get; init; }
        public bool IsSearching { get => _isSearching; set => _isSearching = value; }
    }
}

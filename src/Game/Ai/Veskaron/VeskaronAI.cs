/*
 * Finds a move by running an external shogi engine on a background worker while a coroutine polls
 * for the result. DetermineMove wraps each think in a Job, prepares the engine's data, waits until
 * an earlier worker has stopped, starts Work, and passes the outcome through TakeAnswer to
 * FinishThink. The worker writes its findings only into its Job and sets Done last; the coroutine
 * reads them after that. stateLock guards the hand-over of the engine between the two sides,
 * including who disposes of it. Configure has to have created the engine beforehand, otherwise a
 * think ends at once as failed.
 */
using System.Collections;
using System.Globalization;
using Shogi.Rules;
using Shogi.Stage;
using Veskaron;

namespace Shogi.Game.AI;

/// <summary>
/// The assistant of online games on its own engine. The caller waits while <see cref="thinking"/> is set; then the move is in
/// bestTe, or <see cref="LastThinkFailed"/> sends it to another player.
/// </summary>
public sealed class VeskaronAI : AIBase
{
    public const int LevelMin = 1;
    public const int LevelMax = 20;
    public const int DefaultThinkTimeMs = 2000;
    public const int HashMB = 16;

    /// <summary>
    /// Upper limit of the progress shown while the worker runs; only FinishThink reports 1.
    /// </summary>
    private const double AlmostDone = 0.95;

    /// <summary>
    /// Static, so the hash size is set once for the process, however many players are configured.
    /// </summary>
    private static bool hashSizeSet;

    private readonly Lock stateLock = new();
    /// <summary>
    /// While workerRunning is set the engine belongs to the worker, and the other side may only
    /// call StopSearch on it.
    /// </summary>
    private VeskaronEngine? engine;
    private int level = LevelMin;
    private bool bookSetUp;
    /// <summary>
    /// Serves a single think: DetermineMove takes it and clears it, and without it the controller's
    /// move log is used.
    /// </summary>
    private GameProgram.Te[]? pendingHistory;
    /// <summary>
    /// Identifies the think that counts. A new think replaces it and destruction clears it, so a
    /// routine that resumes with a different job knows that it is outdated.
    /// </summary>
    private Job? currentJob;
    private bool workerRunning;
    private bool disposeRequested;

    /// <summary>The engine had no usable move although there are some: its answer, and the position as SFEN.</summary>
    public static event Action<string, string>? EngineGaveUp;

    /// <summary>
    /// Copied into the job when a think starts, so a change takes effect from the next think.
    /// </summary>
    public int ThinkTimeMs { get; set; } = DefaultThinkTimeMs;

    /// <summary>For a player that must move: it thinks also without its files, and after a failure it plays the first legal move.</summary>
    public bool FallbackToLegalMove { get; set; }

    /// <summary>From the start of a think until its answer or failure is known.</summary>
    public bool thinking { get; private set; }

    /// <summary>
    /// Stays false when the first legal move was played in place of the engine's, and when there
    /// was no legal move at all.
    /// </summary>
    public bool LastThinkFailed { get; private set; }

    /// <summary>There is an engine to think with.</summary>
    public bool IsAvailable => engine is not null;

    public bool IsThinking() => thinking;

    /// <summary>The game's moves for the next think, so that it sees repetitions.</summary>
    public void SetMoveHistory(IReadOnlyList<GameProgram.Te>? moves) => pendingHistory = moves is null ? null : [.. moves];

    protected internal override void Configure(int aiLevel)
    {
        level = Math.Clamp(aiLevel, LevelMin, LevelMax);
        if (!VeskaronEngine.IsSupported) return;
        try
        {
            engine = new VeskaronEngine();
            if (!hashSizeSet) VeskaronEngine.SetHashMB(HashMB);
            hashSizeSet = true;
            Run(VeskaronEngineData.Preload());
        }
        catch (Exception exception)
        {
            VeskaronLog.Error($"[VeskaronAI] エンジンを生成できない: {exception.GetType().Name}: {exception.Message}");
            engine = null;
        }
    }

    protected override IEnumerator DetermineMove()
    {
        var job = new Job(pendingHistory ?? [.. gameControllerBase?.GetMoveLog() ?? []], ThinkTimeMs, requireEval: !FallbackToLegalMove);
        pendingHistory = null;
        (LastThinkFailed, thinking, currentJob, bestTe) = (false, true, job, default);
        SetProgressRate(0f);
        if (engine is null)
        {
            FinishThink(job, "エンジンがない");
            yield break;
        }
        yield return VeskaronEngineData.Prepare();
        // Another think may have begun, or the player been destroyed, during the wait; this
        // routine must then leave the shared state alone.
        if (currentJob != job) yield break;
        if (!VeskaronEngineData.IsPrepared)
        {
            if (job.RequireEval)
            {
                FinishThink(job, "評価関数・定跡のファイルを用意できない");
                yield break;
            }
            VeskaronLog.Error("[VeskaronAI] 評価関数を用意できないので、駒得だけの評価で指す");
        }
        try
        {
            job.Sfen = VeskaronNotation.ToSfen(kyokumen, turn, (gameControllerBase?.GetFullGameTurn() ?? 0) + 1);
        }
        catch (ArgumentException exception)
        {
            FinishThink(job, "局面を SFEN にできない: " + exception.Message);
            yield break;
        }

        // One attempt a frame: each refused attempt asks the earlier search to stop again, and the
        // job is checked anew after each wait.
        while (!TryStart(job))
        {
            if (disposeRequested) yield break;
            yield return null;
            if (currentJob != job) yield break;
        }
        var start = App.Current.Clock.RealTime;
        while (!job.Done)
        {
            // With 2000 ms to think, 1.0 s gives 0.5; from 1.9 s on the value stays at 0.95, even
            // if the search overruns.
            SetProgressRate((float)Math.Min(AlmostDone, (App.Current.Clock.RealTime - start) * 1000 / job.ThinkTimeMs));
            yield return null;
        }
        if (currentJob == job) TakeAnswer(job, App.Current.Clock.RealTime - start);
    }

    protected override void EndFailedThink()
    {
        if (currentJob is { } job) FinishThink(job, "思考が中断した");
    }

    protected override void OnDestroyed()
    {
        lock (stateLock)
        {
            // Set under the lock together with the look at workerRunning, so exactly one side
            // disposes: this one when no worker runs, otherwise the worker at its end.
            disposeRequested = true;
            if (workerRunning) engine?.StopSearch();
            else DisposeEngine();
        }
        (currentJob, thinking) = (null, false);
    }

    /// <summary>Ends a think with what the worker has found.</summary>
    private void TakeAnswer(Job job, double seconds)
    {
        if (job.GaveUp is { } answer) TellGaveUp(answer, job.Sfen);
        var move = job.Result;
        // Neither a reason nor a move means that there was no legal move: the think then succeeds
        // and bestTe keeps its default.
        if (job.FailReason is not null || move is not null && !TrySetBestTe(move))
        {
            var reason = job.FailReason ?? "エンジンの手を使えない";
            move = job.FirstLegalMove;
            if (!FallbackToLegalMove || move is null || !TrySetBestTe(move))
            {
                FinishThink(job, reason);
                return;
            }
            VeskaronLog.Error($"[VeskaronAI] 思考に失敗したので合法手の先頭 {move} を指す (Lv{level}): {reason}");
        }
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[VeskaronAI] Lv{level} {move ?? "(合法手なし)"} {seconds:F2}s"));
        FinishThink(job, null);
    }

    private static void TellGaveUp(string answer, string sfen)
    {
        // SFEN has four fields separated by spaces (board, side to move, hands, move number), so
        // index 3 is the move number.
        VeskaronLog.Error($"[VeskaronAI] エンジンが合法手のある局面で {answer} を返した (手数 {sfen.Split(' ')[3]})");
        try { EngineGaveUp?.Invoke(answer, sfen); }
        catch (Exception exception) { Log.Error($"A listener of {nameof(EngineGaveUp)} failed", exception); }
    }

    /// <summary>Starts the worker; false while that of an earlier think still has to stop.</summary>
    private bool TryStart(Job job)
    {
        lock (stateLock)
        {
            if (disposeRequested) return false;
            if (workerRunning)
            {
                engine?.StopSearch();
                return false;
            }
            // Claimed before the worker is queued, so that a destruction in between leaves the
            // engine for the worker to dispose of.
            workerRunning = true;
        }
        App.Current.Background.Run(() => Work(job, engine!));
        return true;
    }

    /// <summary>The think itself, on a worker.</summary>
    private void Work(Job job, VeskaronEngine engine)
    {
        try
        {
            // The load is attempted in either case; its failure ends the think only when the job
            // requires the evaluation.
            if (!VeskaronEngineData.EnsureEvalLoaded(engine) && job.RequireEval)
            {
                job.FailReason = "評価関数を読み込めていない";
                return;
            }
            // Done for the first think only, with the level of that time. If it throws, the flag
            // stays unset and the next think tries again.
            if (!bookSetUp) VeskaronEngineData.SetUpBook(engine, level);
            bookSetUp = true;
            SetUpPosition(job, engine);
            var legal = engine.GetLegalMoves();
            if (legal.Length == 0) return;
            job.FirstLegalMove = legal[0];
            // A forced move is answered without a search.
            var usi = legal.Length == 1 ? legal[0] : engine.Search(0, job.ThinkTimeMs, level);
            if (IsLegal(usi, legal)) job.Result = usi;
            else
            {
                job.GaveUp = usi ?? "null";
                job.FailReason = $"エンジンが {job.GaveUp} を返した";
            }
        }
        catch (Exception exception)
        {
            job.FailReason = $"思考中の例外: {exception.GetType().Name}: {exception.Message}";
        }
        finally
        {
            lock (stateLock)
            {
                workerRunning = false;
                // Whoever finds the other side finished disposes of the engine.
                if (disposeRequested) DisposeEngine();
            }
            // Comes after the lock and all results: the volatile write makes the job's other
            // fields visible to the routine, which then also finds workerRunning cleared.
            job.Done = true;
        }
    }

    /// <summary>Plays the game on the engine; a game from another start, or one that doesn't lead here, gives the position alone.</summary>
    private static void SetUpPosition(Job job, VeskaronEngine engine)
    {
        if (job.History.Length > 0 && ReplayHistory(job.History, engine)
            && VeskaronNotation.PositionKey(engine.GetSfen()) == VeskaronNotation.PositionKey(job.Sfen))
        {
            return;
        }
        // Also replaces whatever position an abandoned replay has left on the engine.
        engine.SetPosition(job.Sfen);
    }

    private static bool ReplayHistory(GameProgram.Te[] history, VeskaronEngine engine)
    {
        engine.SetStartpos();
        foreach (var te in history)
        {
            // Each recorded move is looked up among the engine's own legal moves, so one that is
            // illegal from the standard start ends the replay with false.
            var text = engine.GetLegalMoves()
                .FirstOrDefault(usi => VeskaronNotation.TryParseUsiMove(usi, out var move) && VeskaronNotation.Matches(move, te));
            if (text is null || !engine.DoMove(text)) return false;
        }
        return true;
    }

    /// <summary>
    /// Compares parsed moves instead of texts; an answer that can't be parsed counts as not legal.
    /// </summary>
    private static bool IsLegal(string? usi, string[] legal) =>
        VeskaronNotation.TryParseUsiMove(usi, out var move)
        && legal.Any(text => VeskaronNotation.TryParseUsiMove(text, out var other) && move.Equals(other));

    private bool TrySetBestTe(string usi)
    {
        if (VeskaronNotation.TryParseUsiMove(usi, out var move) && VeskaronNotation.TryToTe(move, kyokumen, turn, out var te))
        {
            bestTe = te;
            return true;
        }
        VeskaronLog.Error("[VeskaronAI] エンジンの手を変換できない: " + usi);
        return false;
    }

    /// <param name="reason">Why the think failed; none when it succeeded.</param>
    private void FinishThink(Job job, string? reason)
    {
        // An outdated job must not overwrite the state of the think that replaced it.
        if (job != currentJob) return;
        LastThinkFailed = reason is not null;
        if (reason is not null)
        {
            VeskaronLog.Error($"[VeskaronAI] 思考に失敗した (Lv{level}): {reason}");
            bestTe = default;
        }
        SetProgressRate(1f);
        // Cleared last, because the caller reads bestTe and LastThinkFailed as soon as it sees
        // this.
        thinking = false;
    }

    private void DisposeEngine()
    {
        // Called with stateLock held. Exceptions are caught here, so the worker still gets to set
        // Done.
        try { engine?.Dispose(); }
        catch (Exception exception) { Log.Warning("[VeskaronAI] エンジンの破棄に失敗: " + exception.Message); }
    }

    /// <summary>One think, shared by the routine and the worker. Done is written last.</summary>
    private sealed class Job(GameProgram.Te[] history, int thinkTimeMs, bool requireEval)
    {
        private volatile bool _done;

        public GameProgram.Te[] History => history;
        public int ThinkTimeMs => thinkTimeMs;
        public bool RequireEval => requireEval;
        public string Sfen { get; set; } = "";
        public string? Result { get; set; }
        public string? FailReason { get; set; }
        public string? FirstLegalMove { get; set; }
        public string? GaveUp { get; set; }
        public bool Done { get => _done; set => _done = value; }
    }
}

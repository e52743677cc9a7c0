using System.Collections;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>Evaluates every ply of a finished game with the engine while the person looks at the record.</summary>
public sealed class KifuSituationAnalyzer : Component
{
    private const double SituationTimeout = 30;

    private readonly List<int> situationList = [0];
    private Routine? analyzeRoutine;
    private DozuziZivoAI? situationAI;

    /// <summary>Plies evaluated so far.</summary>
    public int AnalyzedCount { get; private set; }

    /// <summary>Plies of the record.</summary>
    public int TotalCount { get; private set; }

    public bool IsAnalyzing => analyzeRoutine is { IsDone: false };

    public bool IsCompleted => AnalyzedCount >= TotalCount && !IsAnalyzing;

    public static bool IsEngineBusy => MLayer.Instance.m_fIsThinking;

    /// <summary>Starts anew on a record.</summary>
    /// <param name="onProgress">Told after each ply: how many are evaluated, and of how many.</param>
    /// <param name="onComplete">Given the values at the end; not called when the engine fails.</param>
    public void StartAnalyze(IReadOnlyList<GameProgram.Te>? kifu, Action<int, int>? onProgress, Action<IReadOnlyList<int>>? onComplete = null)
    {
        Stop();
        analyzeRoutine = Run(Analyze(kifu ?? [], onProgress, onComplete));
    }

    /// <summary>Ends the analysis; the values so far stay.</summary>
    public void Stop()
    {
        // Whoever comes next needn't wait for the engine.
        if (IsAnalyzing) MLayer.Instance.GiveUpThink();
        analyzeRoutine?.Stop();
        analyzeRoutine = null;
    }

    /// <summary>The values after each move, as the first player sees them.</summary>
    public int[] GetGraphPoints() => [.. situationList.Skip(1).Take(AnalyzedCount)];

    /// <summary>The value after a number of moves.</summary>
    public int GetSituation(int turn)
    {
        if (turn >= 0 && turn < situationList.Count) return situationList[turn];
        Log.Error($"評価値取得に失敗　turn：{turn}");
        return 0;
    }

    /// <summary>For those who want the engine to themselves.</summary>
    public static IEnumerator WaitEngineIdle()
    {
        while (IsEngineBusy) yield return null;
    }

    protected override void OnDestroyed()
    {
        Stop();
        situationAI?.Node.Destroy();
    }

    private IEnumerator Analyze(IReadOnlyList<GameProgram.Te> kifu, Action<int, int>? onProgress, Action<IReadOnlyList<int>>? onComplete)
    {
        situationList.Clear();
        situationList.Add(0);
        (AnalyzedCount, TotalCount) = (0, kifu.Count);
        yield return WaitEngineIdle();

        var layer = MLayer.Instance;
        layer.SS_Init();
        situationAI?.Node.Destroy();
        situationAI = AIFactory.Instance.Create(PlayerType.Cpu15, 0) as DozuziZivoAI;
        if (situationAI is null)
        {
            Log.Error("形勢評価用のDozuziZivoAIを生成できませんでした");
            yield break;
        }
        var game = new GameProgram(Kyokumen.TeaiInForce);
        for (var ply = 1; ply <= TotalCount; ply++)
        {
            if (!game.kyokumen.TryFindLegal(game.gameSengo, kifu[ply - 1], out var te) || !layer.AddMove(te))
            {
                Log.Error($"形勢評価: {ply}手目をエンジンに反映できませんでした");
                break;
            }
            game.kyokumen.Move(game.gameSengo, ref te);
            game.gameSengo = 1 - game.gameSengo;

            var value = layer.SS_GetSituation(ply);
            for (var elapsed = 0.0; value is null; value = layer.SS_GetSituation(ply))
            {
                if (elapsed > SituationTimeout)
                {
                    Log.Error($"形勢評価: {ply}手目の評価がタイムアウトしました");
                    yield break;
                }
                if (!layer.m_fIsThinking) layer.SS_ComputeSituation(quick: true);
                yield return null;
                elapsed += App.Current.Clock.RealDelta;
            }
            yield return WaitEngineIdle();
            // The engine speaks for the side to move.
            situationList.Add(ply % 2 == 1 ? -value.Value : value.Value);
            AnalyzedCount = ply;
            onProgress?.Invoke(ply, TotalCount);
        }
        analyzeRoutine = null;
        onComplete?.Invoke(situationList);
    }
}

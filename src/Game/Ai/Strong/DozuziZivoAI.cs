using System.Collections;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// Plays levels 8 to 15 with the engine, gives hints and evaluates. All players of this kind share the one engine, which does
/// one thing at a time.
/// </summary>
public sealed class DozuziZivoAI : AIBase, IEnginePlayer
{
    private const string Joseki = "engine/joseki.dat";

    /// <summary>The most that is shown while the answer isn't there.</summary>
    private const int AlmostDone = 90;

    private MLayer m_Layer = MLayer.Instance;

    /// <summary>A think has begun and its search has not.</summary>
    private bool _isWaiting;

    /// <summary>A search has begun for which the caller may want a move whatever happens.</summary>
    private bool _owesMove;

    protected internal override void Configure(int aiLevel)
    {
        CreateEngine();
        m_Layer.SS_SetPlayInfo(
            new PLAY_SETTING
            {
                nTeaiHatu = (byte)Kyokumen.TeaiInForce,
                nComLevel = (byte)aiLevel,
                nUpPlayer = PLAY_SETTING.SS_COM_PLAYER,
                nDownPlayer = PLAY_SETTING.SS_COM_PLAYER,
            },
            true, false);
    }

    /// <summary>Makes the engine ready and hands it the opening data.</summary>
    public void CreateEngine()
    {
        m_Layer = MLayer.Instance;
        m_Layer.SS_CreateEngine();
        if (m_Layer.loadedJongjokData) return;
        byte[] data = [];
        try { data = LoadJoseki(); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"DozuziZivo定跡の読み込み失敗: {exception.Message}");
        }
        if (data.Length == 0)
        {
            Log.Error("DozuziZivo定跡が空");
            return;
        }
        Log.Info("DozuziZivo定跡の読み込み成功");
        m_Layer.SS_SetJongjokData(data, data.Length);
    }

    /// <summary>The opening file.</summary>
    public static byte[] LoadJoseki()
    {
        var path = Assets.PathOf(Joseki);
        Log.Info("定跡Path: " + path);
        return File.ReadAllBytes(path);
    }

    /// <summary>Whether the engine is busy, also for another player.</summary>
    public bool IsThinking() => _isWaiting || m_Layer.m_fIsThinking;

    /// <summary>Never runs backwards during a think.</summary>
    public override int GetProgressRate()
    {
        if (_isWaiting) return progressRate = Math.Min(progressRate, AlmostDone);
        if (m_Layer.m_fIsThinking) return progressRate = Math.Min(Math.Max(progressRate, m_Layer.ThinkProgress), AlmostDone);
        if (_owesMove)
        {
            _owesMove = false;
            // The search failed. Whoever asks for the progress plays the move, and must not be left without one.
            if (bestTe._to.dan == 0) bestTe = MiddleMove();
        }
        return progressRate = 100;
    }

    /// <summary>The evaluation of the game's current ply for the side to move, or none yet.</summary>
    /// <param name="runableThink">Starts the engine on it when it is idle.</param>
    public int? TryGetSituation(bool runableThink)
    {
        // Callers wait for a value. Of a game that the engine cannot follow there is none, so neither side is ahead.
        if (m_Layer.OutOfStep && !FollowScreen()) return 0;
        var value = m_Layer.SS_GetSituation(m_Layer.GetNumMoves());
        if (value is null && runableThink && !m_Layer.m_fIsThinking) m_Layer.SS_ComputeSituation();
        return value;
    }

    protected override IEnumerator DetermineMove()
    {
        var turnOfGame = gameControllerBase?.GetFullGameTurn() ?? 0;
        bestTe = default;
        _owesMove = false;
        _isWaiting = true;
        m_Layer.GiveUpThink(this);
        try
        {
            while (m_Layer.m_fIsThinking) yield return null;
            if (turnOfGame == (gameControllerBase?.GetFullGameTurn() ?? 0)) StartThink();
            else Log.Info("処理を待っているうちにターンをまたいだ");
        }
        finally
        {
            _isWaiting = false;
        }
    }

    /// <summary>Takes the engine's answer, on the engine's thread. Only a legal move of the position asked about counts.</summary>
    internal void OnMoveFind(MOVE move, Kyokumen position)
    {
        if (!ReferenceEquals(position, kyokumen)) return;
        if (move.nSrcPos > 0 && move.nDstPos > 0 && kyokumen.TryFindLegal(turn, move.ToTe(), out var legal))
        {
            legal.capure = kyokumen.Board[legal._to.dan][legal._to.suji];
            bestTe = legal;
            return;
        }
        Log.Info("randomize !");
        bestTe = MiddleMove();
    }

    /// <summary>Plays the screen's game again after a move was refused.</summary>
    private bool FollowScreen()
    {
        if (gameControllerBase is not { } screen || screen.GetMoveLog().Count != screen.GetFullGameTurn()) return false;
        m_Layer.SetKyokumen([.. screen.GetMoveLog()]);
        return !m_Layer.OutOfStep;
    }

    private void StartThink()
    {
        (progressRate, _owesMove) = (0, true);
        m_Layer.StartThink(this, kyokumen);
    }

    /// <summary>A hint then has nothing to show; a player gets its move from <see cref="GetProgressRate"/>.</summary>
    protected override void EndFailedThink() => _owesMove = true;
}

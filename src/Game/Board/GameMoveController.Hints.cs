using System.Collections;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// Hints and evaluations. Both run beside the game; an answer that comes after the next move is dropped.
public abstract partial class GameMoveController
{
    private const double HintEffectDelay = 30, HintEffectInterval = 15;

    private double _hintEffectTimer;
    private bool _isHintEffectUse;

    /// <summary>Evaluation after each move since the record's first, from the player's point of view.</summary>
    public int[] situationLog { get; } = new int[MoveLimit + 1];

    /// <summary>The evaluation shown last.</summary>
    public int nowSituation { get; private set; }

    /// <summary>The player's share of the gauge, 0 to 1.</summary>
    public float situationGauge { get; private set; } = .5f;

    /// <summary>The gauge belongs to games on this machine whose player wants it.</summary>
    public bool ShowsGauge => !netPlay && gameSetting.situationGauge && hintAI[0] is not null;

    /// <summary>An evaluation is being fetched.</summary>
    public bool situationUsing { get; private set; }

    /// <summary>The hint in notation.</summary>
    public string hintText { get; protected set; } = "";

    /// <summary>A hint is being thought about.</summary>
    public bool hintThinking { get; private set; }

    /// <summary>Hints left in this game, -1 without limit.</summary>
    public int hintOnePlay { get; private set; }

    /// <summary>The hint button is covered until the next move or, without hints left, for good.</summary>
    public bool hintGuard { get; private set; }

    /// <summary>A hint asked for now would be given.</summary>
    public bool CanShowHint => !hintGuard && CanThinkAboutHint;

    private bool CanThinkAboutHint =>
        hintAI[gameProgram.gameSengo] is not null && IsPersonToMove && !gameEnd && !mattaCyecling && !komaMoving && !hintThinking;

    /// <summary>The engine computes in a game between two persons.</summary>
    public bool IsComputingSituation => IsBetweenPersons && hintAI[gameProgram.gameSengo]?.IsThinking() == true;

    /// <summary>The hint button wants to be seen.</summary>
    public event Action? HintEffect;

    /// <summary>Asks for a hint. False when there is none to be had now.</summary>
    public bool OnShowHint() => !hintGuard && OnShowHintOnline(null);

    /// <summary>The same without the limits of the hint button.</summary>
    /// <param name="hintAction">Where the hint goes instead of the board.</param>
    public bool OnShowHintOnline(Action<GameProgram.Te>? hintAction)
    {
        if (!CanThinkAboutHint)
        {
            Log.Info(hintAI[gameProgram.gameSengo] is null ? "ヒントAIがいない" : "思考中");
            return false;
        }
        Run(ShowHint(hintAction));
        HintEffectStop();
        return true;
    }

    /// <summary>Calls for attention to the hint button after some seconds of a person's thought.</summary>
    public void HintEffectPlayDelay(double seconds)
    {
        if (HintEffect is null || !IsPersonToMove || netPlay) return;
        (_isHintEffectUse, _hintEffectTimer) = (true, seconds);
    }

    public void HintEffectStop() => _isHintEffectUse = false;

    /// <summary>Starts to fetch the evaluation of the position.</summary>
    public void OnShowSituation()
    {
        if (!gameSetting.situationGauge || (netPlay && ServerSave.ZevovuSituationUse == 0)) return;
        int turn = GetFullGameTurn();
        if (hintAI[gameProgram.gameSengo] is null)
        {
            Log.Info($"ターン {gameProgram.gameSengo}: ヒントAIがいない");
            if (turn > 0 && turn < situationLog.Length) situationLog[turn] = situationLog[turn - 1];
            return;
        }
        StartSituation(isKansou: false);
    }

    /// <summary>Has the position evaluated. An evaluation that is still running goes over to it.</summary>
    protected void StartSituation(bool isKansou)
    {
        if (situationUsing) return;
        situationUsing = true;
        Run(ShowSituation(isKansou));
    }

    /// <summary>Waits for the engine's value and shows it.</summary>
    /// <param name="isKansou">A review may start the engine; in games against the computer the value comes from the computer's turn.</param>
    public virtual IEnumerator ShowSituation(bool isKansou)
    {
        bool mayStart = isKansou || IsBetweenPersons;
        for (int turn = GetFullGameTurn(); turn > 0 && turn < situationLog.Length; turn = GetFullGameTurn())
        {
            int? value = null;
            while (GetFullGameTurn() == turn && !gameEnd && value is null)
            {
                // While moves are taken back the engine is ahead of the board.
                if (IsEngineFree && !mattaCyecling) value = hintAI[turn % 2]?.TryGetSituation(mayStart);
                if (value is null) yield return null;
            }
            if (value is { } known)
            {
                situationLog[turn] = SituationEdit(turn, known);
                SituationGaugePrint(situationLog[turn]);
                break;
            }
            Log.Info("形勢の評価中にターンをまたいだ");
            situationLog[turn] = Array.FindLast(situationLog[..turn], static earlier => earlier != 0);
            if (gameEnd) break;
        }
        // Nobody is ahead at the start, also when everything has been taken back.
        if (GetFullGameTurn() == 0) SituationGaugePrint(0);
        situationUsing = false;
    }

    /// <summary>The engine's value, given for the side to move, as the player sees it; between two persons as side 0 does.</summary>
    public int SituationEdit(int moveCount, int value)
    {
        bool odd = moveCount % 2 != 0;
        if (IsBetweenPersons) return odd ? -value : value;
        if (playerTypes[0] != PlayerType.Player && playerTypes[1] != PlayerType.Player) return odd ? value : -value;
        return playerTypes[moveCount % 2] == PlayerType.Player ? value : -value;
    }

    /// <summary>A value for the side to move as side 0 sees it.</summary>
    public virtual int SituationSet(int value) => GetFullGameTurn() % 2 != 0 ? -value : value;

    public void SituationGaugePrint(int value)
    {
        float fill = value / 10000f * .5f + .5f;
        situationGauge = fill < 0 ? .05f : Math.Min(1, fill);
        nowSituation = value;
        if (Developer.DebugMode) Log.Info("評価値: " + value);
        Touch();
    }

    /// <summary>The hint was for a turn that is over. In problems and lessons the marks are their own affair.</summary>
    private void DropHint()
    {
        if (Tutorial || TumeshogiMode) return;
        hintText = "";
        HintMarkReset();
    }

    private IEnumerator ShowHint(Action<GameProgram.Te>? action)
    {
        hintThinking = true;
        Touch();
        int turn = log.Count, side = gameProgram.gameSengo;
        var player = hintAI[side]!;
        try
        {
            while (!IsEngineFree)
            {
                if (log.Count != turn || gameEnd) yield break;
                yield return null;
            }
            player.InitializeBestTe();
            player.Think(gameProgram.kyokumen);
            do yield return null;
            while (player.IsThinking() && log.Count == turn && !gameEnd);
            if (log.Count != turn || gameEnd || mattaCyecling)
            {
                Log.Info("ヒント思考中にターンをまたいだ");
                yield break;
            }
            Give(player.bestTe);
        }
        finally
        {
            hintThinking = false;
            Touch();
        }

        void Give(GameProgram.Te te)
        {
            if (te.IsEmpty || !gameProgram.kyokumen.TryFindLegal(side, te, out te))
            {
                Log.Info("受け無");
                return;
            }
            if (action is null)
            {
                var last = log.Count > 0 ? log[^1]._to : default;
                hintText = te.PrintKifuForSNS(side == 0 ? 1 : 0, null, lastTeBuf.ToArray(), lastTeNum, last);
                HintMarkReset();
                HintMarkSet(te);
            }
            if (hintOnePlay > 0) hintOnePlay--;
            hintGuard = true;
            action?.Invoke(te);
        }
    }

    private void CheckHintEffect()
    {
        if (!_isHintEffectUse || netPlay || gameEnd) return;
        _hintEffectTimer -= Clock.Delta;
        if (_hintEffectTimer >= 0) return;
        _hintEffectTimer = HintEffectInterval;
        HintEffect?.Invoke();
    }
}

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
    public int[] situationLog { get; } = new int[GameProgram.MoveLimit + 1];

    /// <summary>The gauge belongs to games on this machine whose player wants it.</summary>
    public override bool ShowsGauge => base.ShowsGauge && !netPlay && (Record is not null || hintAI[0] is not null);

    /// <summary>The person's against the computer, and the first player's between two persons.</summary>
    public override int GaugeSide => playerTypes[0] == PlayerType.Player ? 0 : 1;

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
        hintAI[gameProgram.gameSengo] is not null && IsPersonToMove && AcceptsInput && !hintThinking;

    /// <summary>The engine computes in a game between two persons.</summary>
    public bool IsComputingSituation { get; private set; }

    /// <summary>The hint button wants to be seen.</summary>
    public event Action? HintEffect;

    /// <summary>The engine had no move to suggest.</summary>
    public event Action? NoHintFound;

    /// <summary>Asks for a hint. False when there is none to be had now.</summary>
    /// <param name="pay">Called when a hint has been found, with the action that shows it; whoever charges does so here.</param>
    public bool OnShowHint(Action<Action>? pay = null) => !hintGuard && AskForHint(te =>
    {
        if (pay is null) MarkHint(te);
        else pay(() => MarkHint(te));
    });

    /// <summary>The same without the limits of the hint button.</summary>
    /// <param name="hintAction">Where the hint goes instead of the board.</param>
    public bool OnShowHintOnline(Action<GameProgram.Te> hintAction) => AskForHint(te =>
    {
        CountHint();
        hintAction(te);
    });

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

    /// <summary>The hint was for a turn that is over. In problems and lessons the marks are their own affair.</summary>
    private void DropHint()
    {
        if (IsProblem) return;
        hintText = "";
        HintMarkReset();
    }

    private bool AskForHint(Action<GameProgram.Te> give)
    {
        if (!CanThinkAboutHint)
        {
            Log.Info(hintAI[gameProgram.gameSengo] is null ? "ヒントAIがいない" : "思考中");
            return false;
        }
        Run(ShowHint(give));
        HintEffectStop();
        return true;
    }

    private void MarkHint(GameProgram.Te te)
    {
        hintText = te.PrintKifuForSNS(gameProgram.gameSengo == 0 ? 1 : 0, null, lastTeBuf.ToArray(), lastTeNum, log.Count > 0 ? log[^1]._to : default);
        HintMarkReset();
        HintMarkSet(te);
        CountHint();
    }

    private void CountHint()
    {
        if (hintOnePlay > 0) hintOnePlay--;
        hintGuard = true;
    }

    private IEnumerator ShowHint(Action<GameProgram.Te> give)
    {
        hintThinking = true;
        Touch();
        int turn = log.Count, side = gameProgram.gameSengo;
        var player = hintAI[side]!;
        try
        {
            while (!IsEngineFree)
            {
                if (IsOvertaken()) yield break;
                UpdateProgressGauge(0, 40);
                yield return null;
            }
            player.InitializeBestTe();
            player.Think(gameProgram.kyokumen);
            do
            {
                UpdateProgressGauge(player.GetProgressRate(), 80);
                yield return null;
            }
            while (player.IsThinking() && !IsOvertaken());
            if (IsOvertaken())
            {
                Log.Info("ヒント思考中にターンをまたいだ");
                yield break;
            }
            if (gameProgram.kyokumen.TryFindLegal(side, player.bestTe, out var te)) give(te);
            else
            {
                Log.Info("受け無");
                NoHintFound?.Invoke();
            }
        }
        finally
        {
            hintThinking = false;
            SetMeter(0);
            Touch();
        }

        bool IsOvertaken() => log.Count != turn || !(AcceptsInput || komaNariCheck);
    }

    /// <summary>The engine tells nobody when it begins or ends.</summary>
    private void CheckComputing()
    {
        bool computing = IsBetweenPersons && hintAI[gameProgram.gameSengo]?.IsThinking() == true;
        if (computing == IsComputingSituation) return;
        IsComputingSituation = computing;
        Touch();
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

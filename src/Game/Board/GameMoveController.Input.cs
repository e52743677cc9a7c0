using Shogi.Rules;

namespace Shogi.Game.Board;

// What a person does on the board.
public abstract partial class GameMoveController
{
    private PredictState _predictState;
    private bool _putDown;

    /// <summary>The chosen square or hand slot.</summary>
    public PanelNode? selectNode { get; protected set; }

    /// <summary>The hand slot chosen for a drop.</summary>
    public PanelNode? insertKoma { get; protected set; }

    /// <summary>A piece is held, from the board or from a hand.</summary>
    public bool HasSelection => selectNode is { HasPiece: true };

    /// <summary>The open promotion question.</summary>
    public PromotionQuestion? promotionQuestion { get; private set; }
    public bool komaNariCheck => promotionQuestion is not null;

    /// <summary>The screen's rule on moves that may promote; a mating problem accepts only checks.</summary>
    public Predicate<GameProgram.Te>? promoteRestriction { get; set; }

    /// <summary>Squares marked as targets of the chosen piece.</summary>
    public List<PanelNode> goAbleEffectPanels { get; } = [];

    /// <summary>Moves take two taps: one marks the target, one plays.</summary>
    public bool IsPredictMode => Store.SaveData.PredictConf == 1 && Kind != BoardKind.Tutorial;

    public PredictState CurretPredictState
    {
        get => _predictState;
        set
        {
            ResetPredict();
            _predictState = value;
        }
    }

    /// <summary>The target marked by the first tap.</summary>
    public PanelNode? lastPredictNode { get; private set; }

    /// <summary>Whether a tap on the board can do anything now.</summary>
    public virtual bool AcceptsInput => Record is null && !gameEnd && !animating && !komaMoving && !mattaCyecling && !komaNariCheck;

    /// <summary>Whether a long press on a square may explain its piece.</summary>
    public bool CheckSelectNode(PanelNode panel) => panel != selectNode;

    /// <summary>A tap on a square: chooses a piece, or plays the chosen one.</summary>
    /// <param name="onlineEnemySelect">The tap is the opponent's.</param>
    public virtual void SelectNode(PanelNode panel, bool onlineEnemySelect = false)
    {
        if (!AcceptsInput) return;
        CheckMoveArrow(panel);
        if (netPlay && !IsNetworkMyTurn && !onlineEnemySelect && !predictMode) return;
        if (panel == selectNode)
        {
            LetGo();
            BoardRewrite();
            ResetPredict();
            return;
        }
        if (!IsPersonToMove || (predictMode && predictUnChange && panel.HasPiece)) return;
        if (panel.goAble) PlayTo(panel);
        else Choose(panel);
    }

    /// <summary>A tap on a hand slot: chooses the piece to drop, or lets go of it.</summary>
    public virtual void InsertKoma(PanelNode slot, bool onlineEnemySelect = false)
    {
        if (!AcceptsInput || !slot.HasPiece || slot.handPlayerIndex != gameProgram.gameSengo || !IsPersonToMove) return;
        if (netPlay && !IsNetworkMyTurn && !onlineEnemySelect && !predictMode) return;
        CheckMoveArrow(null);
        bool chosen = slot != insertKoma;
        ResetPredict();
        if (predictMode && predictUnChange) return;
        selectNode?.FlyAnimation(false);
        selectNode = insertKoma = chosen ? slot : null;
        selectNode?.FlyAnimation(true);
        SelectEffect(te => te.IsDrop && GameProgram.defaultType[(int)te.koma] == slot.komaInf);
        Touch();
    }

    /// <summary>Lets go of the chosen piece.</summary>
    public void DropSelection()
    {
        if (selectNode is null || !AcceptsInput) return;
        LetGo();
        BoardRewrite();
        ResetPredict();
        CheckMoveArrow(null);
    }

    /// <summary>The back key: closes the question, else lets go of the chosen piece, else opens the settings, but never in an online game.</summary>
    public void Back()
    {
        if (komaNariCheck) CancelAction();
        else if (HasSelection) DropSelection();
        else if (!netPlay) SettingDialogActive();
    }

    /// <summary>The chosen piece has been carried to a square by hand, so it needs no way there.</summary>
    public void PutDown(PanelNode panel)
    {
        _putDown = true;
        SelectNode(panel);
        _putDown = false;
    }

    /// <summary>Marks the squares that the chosen piece can reach.</summary>
    /// <param name="test">Tells whether a legal move belongs to the chosen piece.</param>
    public virtual void SelectEffect(Predicate<GameProgram.Te> test)
    {
        foreach (var panel in goAbleEffectPanels) panel.GoAbleImageActiceChenge(false);
        goAbleEffectPanels.Clear();
        if (!HasSelection) return;
        foreach (var te in lastTeBuf)
        {
            var panel = Panel(te._to);
            if (panel.goAble || !test(te)) continue;
            panel.GoAbleImageActiceChenge(true);
            goAbleEffectPanels.Add(panel);
        }
    }

    public void AnswerPromotion(bool promote)
    {
        if (promotionQuestion is not { } question) return;
        promotionQuestion = null;
        Play(promote ? question.Promoting : question.Plain);
    }

    /// <summary>Closes the promotion question without an answer; the piece is let go.</summary>
    public void CancelAction()
    {
        if (promotionQuestion is null) return;
        promotionQuestion = null;
        if (selectNode is { } chosen) SelectNode(chosen);
        CheckMoveArrow(null);
        Touch();
    }

    /// <summary>Takes away the mark of the first tap.</summary>
    public void ResetPredict()
    {
        lastPredictNode?.SetPredict(false);
        lastPredictNode = null;
        _predictState = PredictState.None;
    }

    private void LetGo()
    {
        selectNode?.FlyAnimation(false);
        selectNode = insertKoma = null;
    }

    private void Choose(PanelNode panel)
    {
        ResetPredict();
        LetGo();
        if (panel.HasPiece && !GameProgram.IsSelf(gameProgram.gameSengo, panel.komaInf))
        {
            BoardRewrite();
            return;
        }
        selectNode = panel;
        panel.FlyAnimation(true);
        SelectEffect(te => te._from == panel.Pos);
        Touch();
    }

    private void PlayTo(PanelNode panel)
    {
        if (predictMode && predictUnChange) return;
        if (IsPredictMode && lastPredictNode != panel)
        {
            CurretPredictState = PredictState.GoableTap;
            lastPredictNode = panel;
            panel.SetPredict(true);
            return;
        }
        int side = gameProgram.gameSengo;
        if (insertKoma is { } slot)
        {
            Play(new GameProgram.Te(default, panel.Pos, Kyokumen.HandToBoardKoma(side, slot.komaInf), false));
            return;
        }
        var (from, to, koma) = (selectNode!.Pos, panel.Pos, selectNode.komaInf);
        var (promoting, plain) = (new GameProgram.Te(from, to, koma, true), new GameProgram.Te(from, to, koma, false));
        if (Kyokumen.ForcePromote(from, to, koma, side) || promoteRestriction?.Invoke(plain) == false) Play(promoting);
        else if (!Kyokumen.PromateJudge(from, to, koma, side) || promoteRestriction?.Invoke(promoting) == false) Play(plain);
        else
        {
            CheckMoveArrow(null);
            promotionQuestion = new PromotionQuestion(promoting, plain);
            Touch();
        }
    }

    private void Play(GameProgram.Te te)
    {
        insertKoma = null;
        Move(te);
    }
}

using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>
/// A board on which moves are played: turns of persons and computers, the end of the game, take-backs, hints and marks. Its screens
/// replace what they do otherwise; every call inside goes through the virtual operations, so that a replacement takes part.
/// </summary>
/// <remarks>
/// A move goes <see cref="Move"/> (position, engine, log, repetition, move limit), animation, <see cref="MoveFinish"/> (other side to move,
/// its legal moves, mate), <see cref="NextTurnStart"/>. A screen calls <see cref="AI_SetUp"/> after <see cref="Start"/> and starts the first
/// turn itself.
/// </remarks>
public abstract partial class GameMoveController : GameControllerBase
{
    /// <summary>The longest game from its first move to its last.</summary>
    protected const int MoveLimit = 1000;

    private GameProgram.Te[] _lastTeBuf = [];

    /// <summary>The running game screen.</summary>
    public static GameMoveController? Instance { get; private set; }

    /// <summary>For developers: the computer plays both sides, at these levels.</summary>
    public static bool CPUvsCPUMode { get; set; }
    public static PlayerType CPULevel1 { get; set; } = PlayerType.Cpu7;
    public static PlayerType CPULevel2 { get; set; } = PlayerType.Cpu1;

    /// <summary>Where this board's computer players come from.</summary>
    public IComputerPlayers Players { get; init; } = BoardHooks.Players;

    /// <summary>The move limit: one more ends the game as a draw. A game that goes on from a record has the moves before it less.</summary>
    public int maxTurn { get; protected set; } = MoveLimit;

    public bool gameEnd { get; protected set; }

    /// <summary>An ending waits for its animation before it is told.</summary>
    public bool waitAnime { get; protected set; }

    /// <summary>The game ended because a clock ran out.</summary>
    public bool timeUp { get; set; }

    /// <summary>The record on this board starts with side 1, so the first take-back comes a move later.</summary>
    public bool sengoOffset { get; protected set; }

    /// <summary>Legal moves of the side to move.</summary>
    public ReadOnlySpan<GameProgram.Te> lastTeBuf => _lastTeBuf.AsSpan(0, lastTeNum);
    public int lastTeNum { get; private set; }

    public DateTime gameStartTime { get; private set; }

    /// <summary>Destination of the last move.</summary>
    public PanelNode? lastMovedNode { get; protected set; }

    /// <summary>Squares highlighted as the last move, the destination last.</summary>
    public List<PanelNode> selectNodeList { get; } = [];

    /// <summary>The checks that the last move gives.</summary>
    public IReadOnlyList<GameProgram.Te> lastOute { get; protected set; } = [];

    /// <summary>Moves with check in a row up to now, by side.</summary>
    public int[] maxOuteCount { get; } = new int[2];

    /// <summary>Moves with check in the whole game, by side.</summary>
    public int[] maxOuteCountRecode { get; } = new int[2];

    /// <summary>A move is being played.</summary>
    public bool komaMoving { get; protected set; }

    public bool startAnimatedFlg { get; protected set; }

    /// <summary>The game ended at the move limit.</summary>
    public bool maxTurnFlg { get; private set; }

    /// <summary>The strong engine follows this game.</summary>
    public bool enabledShogiEngine { get; private set; }

    public bool IsPersonToMove => playerTypes[gameProgram.gameSengo] == PlayerType.Player;

    protected static GameSetting gameSetting => ShogiSingleton.instance.gameSetting;

    protected bool IsBetweenPersons => playerTypes[0] == PlayerType.Player && playerTypes[1] == PlayerType.Player;

    public override void Start()
    {
        base.Start();
        Instance = this;
        gameStartTime = DateTimeConverter.DateTimeNow();
        gameProgram.sennichiteCheckLog = [];
        enabledShogiEngine = !TumeshogiMode && !Tutorial;
        hintOnePlay = SaveData.HintOnePlay;
        hintGuard = hintOnePlay == 0;
        MattaTextSet();
    }

    public override void Dispose()
    {
        if (Instance == this) Instance = null;
        base.Dispose();
    }

    public override void PlayerTypeInitialize()
    {
        base.PlayerTypeInitialize();
        if (CPUvsCPUMode) (playerTypes[0], playerTypes[1]) = (CPULevel1, CPULevel2);
    }

    /// <summary>Finds the legal moves of the side to move.</summary>
    public virtual void TeBufUpdate()
    {
        int count = 0;
        if (_lastTeBuf.Length == 0) _lastTeBuf = new GameProgram.Te[Kyokumen.MoveBufferSize];
        gameProgram.kyokumen.MakeMoves(gameProgram.gameSengo, ref count, ref _lastTeBuf);
        lastTeNum = count;
    }

    /// <summary>Keeps only some of the legal moves, as the rules of a mating problem want it.</summary>
    protected void KeepMoves(Predicate<GameProgram.Te> allowed)
    {
        int kept = 0;
        for (int i = 0; i < lastTeNum; i++)
            if (allowed(_lastTeBuf[i])) _lastTeBuf[kept++] = _lastTeBuf[i];
        lastTeNum = kept;
    }

    /// <summary>Starts the first turn when the computer has it.</summary>
    public virtual void AI_Start()
    {
        if (!startAnimatedFlg && !IsPersonToMove) NextTurnStart();
    }

    /// <summary>Starts the turn of the side to move.</summary>
    public virtual void NextTurnStart()
    {
        startAnimatedFlg = true;
        DropHint();
        CheckTarget();
        if (gameEnd) return;
        if (IsPersonToMove) OuteLine();
        else StartComputerTurn();
        MattaTextSet();
        if (!Tutorial && !TumeshogiMode && (netPlay ? !Online!.zevovuUsing && log.Count > 0 : gameSetting.situationGauge)) OnShowSituation();
        ResetPredict();
    }

    public override void Move(GameProgram.Te te)
    {
        int side = gameProgram.gameSengo;
        CheckMoveArrow(null);
        if (te.IsEmpty)
        {
            GameEnd(side, false, false);
            return;
        }
        komaMoving = true;
        Online?.PredictFilter(true);
        lastMovedNode = Panel(te._to);
        gameProgram.kyokumen.Move(side, ref te);
        if (!predictMode) _engine?.AddMove(te);
        LineImageClear();
        LastOuteUpdate();
        log.Add(te);
        TagProcessSetDirect();
        if (!predictMode)
        {
            SennchiteCheck();
            if (log.Count > maxTurn && !gameEnd)
            {
                EndAtMoveLimit(te);
                return;
            }
        }
        if (netPlay && IsNetworkMyTurn)
        {
            Online!.MoveShown();
            netWorkFirstMoved = true;
        }
        bool skip = _putDown;
        _putDown = false;
        Show(te, skip);
        hintGuard = hintOnePlay == 0;
    }

    public override void MoveFinish(GameProgram.Te te)
    {
        if (!predictMode)
        {
            BoardHooks.SenkeiCheck(this, te);
            IbiFuriChack();
            KomaUseChack(te);
        }
        if (Online is { } online && !predictMode)
        {
            if (!comebackMoving) online.SetMove(te, IsNetworkMyTurn, log.Count);
            if (IsNetworkMyTurn) online.ZevovuTurnEndCheck();
        }
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        TeBufUpdate();
        if (lastTeNum == 0 && !predictMode && !gameEnd) GameEnd(gameProgram.gameSengo, false, false);
        LetGo();
        BoardRewrite();
        SelectNodeEffectWrite(te);
        SituationWrite();
        if (predictMode && !comebackMoving) Panel(te._to).PredictMove(true);
        CheckMoveArrow(null);
        NextTurnStart();
        if (predictMode) predictMoveCount++;
        if (netPlay)
        {
            if (!predictMode) Online!.TurnChanged(IsNetworkMyTurn);
            if (!isReceived && _enemyMoves.Count == 0) Online!.PredictFilter(false);
        }
        komaMoving = isReceived = false;
        PlayPieceSound();
        if (IsPersonToMove) HintEffectPlayDelay(HintEffectDelay);
        else HintEffectStop();
        Touch();
    }

    public override void BoardRewrite() => BoardRewrite(gameProgram);

    /// <summary>Shows a game's position and drops whatever was chosen or marked as a target.</summary>
    public virtual void BoardRewrite(GameProgram game)
    {
        for (int dan = 1; dan <= height; dan++)
        {
            for (int suji = 1; suji <= width; suji++)
            {
                var panel = panelNodeArray[dan][suji];
                panel.SetInfo(game.kyokumen.Board[dan][suji]);
                panel.GoAbleImageActiceChenge(false);
                panel.FlyAnimation(false);
            }
        }
        selectNode?.FlyAnimation(false);
        TeWrite(game);
    }

    /// <summary>Highlights the origin and the destination of a move instead of those of the last one.</summary>
    public void SelectNodeEffectWrite(GameProgram.Te? te)
    {
        foreach (var panel in selectNodeList) panel.SelectImageActiceChenge(false);
        selectNodeList.Clear();
        if (te is not { } move) return;
        if (!move.IsDrop) selectNodeList.Add(Panel(move._from));
        selectNodeList.Add(Panel(move._to));
        foreach (var panel in selectNodeList) panel.SelectImageActiceChenge(true, origin: panel != selectNodeList[^1]);
    }

    /// <summary>The position tags of an online review follow the number of moves.</summary>
    protected virtual void TagProcessSetDirect()
    {
    }

    protected override void Update()
    {
        PlayWaitingMove();
        ResutlDialogMoveCheck();
        CheckHintEffect();
    }

    /// <summary>Before the sides change: the checks that the mover gives now.</summary>
    protected void LastOuteUpdate() => lastOute = ChecksOn(1 - gameProgram.gameSengo);

    private List<GameProgram.Te> ChecksOn(int side)
    {
        gameProgram.kyokumen.GetKingPosi(out var kingS, out var kingE);
        var king = side == 0 ? kingS : kingE;
        return king.dan == 0 ? [] : gameProgram.kyokumen.GetOute(side, king);
    }

    private void SennchiteCheck()
    {
        int mover = gameProgram.gameSengo;
        if (lastOute.Count == 0) maxOuteCount[mover] = 0;
        else
        {
            maxOuteCount[mover]++;
            maxOuteCountRecode[mover]++;
        }
        if (gameProgram.NoteRepetition(mover) is { } loser) GameEnd(loser, false, true);
    }

    /// <summary>The move beyond the limit stands on the board but changes nothing any more, even if it mates.</summary>
    private void EndAtMoveLimit(GameProgram.Te te)
    {
        if (Online is { } online)
        {
            online.SetMove(te, IsNetworkMyTurn, log.Count);
            netWorkFirstMoved |= IsNetworkMyTurn;
        }
        komaMoving = false;
        maxTurnFlg = true;
        LetGo();
        BoardRewrite();
        SelectNodeEffectWrite(te);
        GameEnd(-1, false, false);
    }
}

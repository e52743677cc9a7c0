using Shogi.Game.AI;
using Shogi.Game.Art.Board;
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
    private GameProgram.Te[] _lastTeBuf = [];

    /// <summary>The running game screen; never a <see cref="BoardKind.Inset"/>.</summary>
    public static GameMoveController? Instance { get; private set; }

    /// <summary>For developers: the computer plays both sides, at these levels.</summary>
    public static bool CPUvsCPUMode { get; set; }
    public static PlayerType CPULevel1 { get; set; } = PlayerType.Cpu7;
    public static PlayerType CPULevel2 { get; set; } = PlayerType.Cpu1;

    /// <summary>The computer players of every board that isn't given its own; checks put quicker ones in place.</summary>
    public static IComputerPlayers UsualPlayers { get; set; } = new AiPlayers();

    /// <summary>Where this board's computer players come from.</summary>
    public IComputerPlayers Players { get; init; } = UsualPlayers;

    /// <summary>The moves at the head of the log that were not played here: they can't be taken back.</summary>
    public int MovesBefore { get; protected set; }

    public bool gameEnd { get; protected set; }

    /// <summary>An ending waits for its animation before it is told.</summary>
    public bool waitAnime { get; protected set; }

    /// <summary>Legal moves of the side to move.</summary>
    public ReadOnlySpan<GameProgram.Te> lastTeBuf => _lastTeBuf.AsSpan(0, lastTeNum);
    public int lastTeNum { get; private set; }

    public DateTime gameStartTime { get; private set; }

    /// <summary>Destination of the last move.</summary>
    public PanelNode? lastMovedNode { get; protected set; }

    /// <summary>The checks that the last move gives.</summary>
    public IReadOnlyList<GameProgram.Te> lastOute { get; protected set; } = [];

    /// <summary>Moves with check in a row up to now, by side.</summary>
    public int[] maxOuteCount { get; } = new int[2];

    /// <summary>Moves with check in the whole game, by side.</summary>
    public int[] maxOuteCountRecode { get; } = new int[2];

    /// <summary>A move is being played.</summary>
    public bool komaMoving { get; protected set; }

    public bool startAnimatedFlg { get; protected set; }

    /// <summary>The strong engine follows this game.</summary>
    public bool enabledShogiEngine { get; private set; }

    public bool IsPersonToMove => playerTypes[gameProgram.gameSengo] == PlayerType.Player;

    /// <summary>The level of the computer opponent, -1 for a person.</summary>
    public int OpponentLevel => (int)playerTypes[1 - PersonSide];

    /// <summary>Two persons play at this machine.</summary>
    public bool IsAtOneTable => IsBetweenPersons && !netPlay;

    public override ReachStyle? ReachMarks => Kind == BoardKind.Tutorial ? ReachStyle.Dots : gameSetting.movesMark ? (ReachStyle)gameSetting.goAbleMark : null;

    /// <summary>There is one strong engine, for one board at a time.</summary>
    protected virtual bool UsesEngine => Kind == BoardKind.Game;

    protected bool IsBetweenPersons => playerTypes[0] == PlayerType.Player && playerTypes[1] == PlayerType.Player;

    public override void Start()
    {
        base.Start();
        if (Kind != BoardKind.Inset) Instance = this;
        gameStartTime = DateTimeConverter.DateTimeNow();
        enabledShogiEngine = UsesEngine;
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

    public override void ShowPosition(Kyokumen position, int side = 0)
    {
        base.ShowPosition(position, side);
        (MovesBefore, lastOute, lastMovedNode) = (0, [], null);
        LetGo();
        LineImageClear();
        TeBufUpdate();
    }

    /// <summary>
    /// Begins a game from the position of the record that is shown, with the players of <see cref="PlayerTypeInitialize"/>. The log keeps the
    /// record's moves, so that move limit, repetitions, evaluations and the saved game all count from its first.
    /// </summary>
    public void PlayFromHere()
    {
        EndSlide();
        Record = null;
        MovesBefore = log.Count;
        gameStartTime = DateTimeConverter.DateTimeNow();
        PlayerTypeInitialize();
        if (enabledShogiEngine) Kyokumen.SetTeaiStatus(true, Teai);
        AI_SetUp();
        foreach (var te in log) _engine?.AddMove(te);
        lastOute = ChecksOn(gameProgram.gameSengo);
        TeBufUpdate();
        if (lastTeNum == 0) GameEnd(new(EndReason.Mate, gameProgram.gameSengo));
        NextTurnStart();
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
        if (Record is null && !startAnimatedFlg && !IsPersonToMove) NextTurnStart();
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
        if (Kind == BoardKind.Game && (netPlay ? !Online!.zevovuUsing && !predictMode && log.Count > 0 : gameSetting.situationGauge)) OnShowSituation();
        ResetPredict();
    }

    public override void Move(GameProgram.Te te)
    {
        int side = gameProgram.gameSengo;
        CheckMoveArrow(null);
        if (te.IsEmpty)
        {
            GameEnd(new(EndReason.Mate, side));
            return;
        }
        komaMoving = true;
        lastMovedNode = Panel(te._to);
        gameProgram.kyokumen.Move(side, ref te);
        if (!predictMode) _engine?.AddMove(te);
        LineImageClear();
        LastOuteUpdate();
        log.Add(te);
        TagProcessSetDirect();
        if (!predictMode && SennchiteCheck() is { } verdict)
        {
            EndWith(te, verdict);
            return;
        }
        if (IsNetworkMyTurn && !predictMode)
        {
            Online!.MoveShown();
            netWorkFirstMoved = true;
            EventPromoteCheck(te);
        }
        bool skip = _putDown;
        _putDown = false;
        Show(te, skip);
        hintGuard = hintOnePlay == 0;
    }

    public override void MoveFinish(GameProgram.Te te)
    {
        CountMove(te);
        if (Online is { } online && !predictMode)
        {
            if (!comebackMoving) online.SetMove(te, IsNetworkMyTurn, log.Count);
            if (IsNetworkMyTurn) online.ZevovuTurnEndCheck();
        }
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        TeBufUpdate();
        if (lastTeNum == 0 && !predictMode && !gameEnd) GameEnd(new(EndReason.Mate, gameProgram.gameSengo));
        LetGo();
        BoardRewrite();
        SelectNodeEffectWrite(te);
        SituationWrite();
        if (predictMode && !comebackMoving) Panel(te._to).PredictMove(true);
        CheckMoveArrow(null);
        NextTurnStart();
        komaMoving = false;
        if (!gameEnd && !predictMode && !comebackMoving) Online?.TurnChanged(IsNetworkMyTurn);
        if (!comebackMoving) PlayPieceSound();
        if (IsPersonToMove) HintEffectPlayDelay(HintEffectDelay);
        else HintEffectStop();
        Touch();
    }

    public override void BoardRewrite()
    {
        selectNode?.FlyAnimation(false);
        base.BoardRewrite();
    }

    /// <summary>The position tags of an online review follow the number of moves.</summary>
    protected virtual void TagProcessSetDirect()
    {
    }

    protected override void Update()
    {
        PlayWaitingMove();
        ResutlDialogMoveCheck();
        CheckComputing();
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

    /// <summary>Counts the checks and has the move judged.</summary>
    private Verdict? SennchiteCheck()
    {
        int mover = gameProgram.gameSengo;
        if (lastOute.Count == 0) maxOuteCount[mover] = 0;
        else
        {
            maxOuteCount[mover]++;
            maxOuteCountRecode[mover]++;
        }
        return gameProgram.Judge(mover, log.Count);
    }

    /// <summary>The move that repeats a position for the fourth time, or goes beyond the limit, stands on the board at once, even if it mates.</summary>
    private void EndWith(GameProgram.Te te, Verdict verdict)
    {
        // One beyond the limit counts for nothing.
        if (verdict.Reason != EndReason.MoveLimit) CountMove(te);
        if (Online is { } online)
        {
            if (!comebackMoving) online.SetMove(te, IsNetworkMyTurn, log.Count);
            netWorkFirstMoved |= IsNetworkMyTurn;
        }
        komaMoving = _putDown = false;
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        LetGo();
        BoardRewrite();
        SelectNodeEffectWrite(te);
        GameEnd(verdict);
    }
}

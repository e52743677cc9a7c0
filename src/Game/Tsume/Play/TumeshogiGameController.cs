using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>
/// One mating problem on the board: the person gives check with every move, the computer defends, and after the last move it must be mate. What
/// comes of it is the business of its <see cref="TsumeMode"/>.
/// </summary>
public sealed class TumeshogiGameController : GameMoveController
{
    private readonly TsumeMode _mode;
    private List<GameProgram.Te> _record = [];
    private bool _turnBegun;

    /// <summary>A developer has stepped to the defender's turn, which doesn't begin by itself.</summary>
    private bool _defenderHeld;

    public TumeshogiGameController(TumeshogiData data, TsumeMode mode)
    {
        (Data, _mode) = (data, mode);
        Answer = new TsumeAnswer(this);
        promoteRestriction = MayPlay;
        turnInterbalTime = .2;
    }

    public TumeshogiData Data { get; }

    public TsumeAnswer Answer { get; }

    public bool IsSetUp { get; private set; }

    /// <summary>None until the problem has ended.</summary>
    public bool? Solved => Outcome is { } outcome ? outcome == Rules.Outcome.Won : null;

    public int MovesLeft => Data.startTurn + Data.te_num - log.Count;

    /// <summary>The number of the move to play, from 1.</summary>
    public int nowTumeTurn => log.Count - Data.startTurn + 1;

    /// <summary>Seconds that the person has spent on their own turns.</summary>
    public double game_time { get; private set; }

    /// <summary>Seconds since the problem ended.</summary>
    public double stayResultSeconds { get; private set; }

    /// <summary>It is the person's turn and nothing moves.</summary>
    public bool WaitsForPerson => IsPersonToMove && _turnBegun && base.AcceptsInput;

    public override bool CanMatta => base.CanMatta && !Answer.IsThinking;

    /// <summary>Where the defender's king stands.</summary>
    public PanelNode? King
    {
        get
        {
            gameProgram.kyokumen.GetKingPosi(out var first, out var second);
            var king = PersonSide == 0 ? second : first;
            return king.dan == 0 ? null : Panel(king);
        }
    }

    public override BoardKind Kind => _mode.Kind;

    public override bool AcceptsInput => base.AcceptsInput && _turnBegun && !Answer.IsThinking;

    public override void Start()
    {
        IsSetUp = true;
        base.Start();
        if (Data.isSfen) SfenBoardInit();
        else
        {
            _record = TaikyokuLogManager.StringToLegalKifu(Data.kifu, 0) ?? throw new FormatException("The game of the problem can't be played");
            while (log.Count < Data.startTurn && NextTurn()) { }
        }
        MovesBefore = log.Count;
        AI_SetUp();
        TeBufUpdate();
        BoardRewrite();
        if (King is { } king) Run(king.SetEnemyOUEffect());
    }

    public override void PlayerTypeInitialize() => (playerTypes[Data.startTurn & 1], playerTypes[1 - (Data.startTurn & 1)]) = (PlayerType.Player, PlayerType.CheckmateCpu);

    public override void TeBufUpdate()
    {
        base.TeBufUpdate();
        if (IsPersonToMove) KeepMoves(MayPlay);
    }

    public override void NextTurnStart()
    {
        _turnBegun = false;
        if (gameEnd) base.NextTurnStart();
        else _mode.BeforeTurn(() =>
        {
            _turnBegun = true;
            // The mode may know by now which moves it allows.
            TeBufUpdate();
            base.NextTurnStart();
            Answer.TurnStarted();
        });
    }

    public override void Move(GameProgram.Te te)
    {
        HintMarkReset();
        base.Move(te);
    }

    public override void MoveFinish(GameProgram.Te te)
    {
        // A mate ends the game in the turn loop, early or not. After the last move anything else is a failure.
        if (!gameEnd && MovesLeft <= 0 && gameProgram.kyokumen.CountMoves(1 - gameProgram.gameSengo) > 0) GameEnd(new(EndReason.Mate, PersonSide));
        base.MoveFinish(te);
    }

    public override Outcome? GameEnd(Verdict verdict)
    {
        if (base.GameEnd(verdict) is not { } outcome) return null;
        Log.Info(Solved == true ? "詰将棋に成功" : "詰将棋に失敗");
        Answer.Close();
        _mode.Ended(Solved == true);
        return outcome;
    }

    /// <summary>The first move of the answer is also marked on the board.</summary>
    public override List<GameProgram.Te> GetCheckmateText(int depthMax)
    {
        var line = base.GetCheckmateText(depthMax);
        if (line.Count > 0) HintMarkSet(line[0]);
        return line;
    }

    /// <summary>For developers: one move on in the record of the problem, or one back.</summary>
    public void DebugTurn(bool forward)
    {
        if (!(WaitsForPerson || _defenderHeld) || !(forward ? NextTurn() : BackTurn())) return;
        _defenderHeld = !IsPersonToMove;
        TeBufUpdate();
        BoardRewrite();
    }

    protected override void Update()
    {
        if (gameEnd) stayResultSeconds += Clock.RealDelta;
        else if (IsPersonToMove && !animating) game_time += Clock.RealDelta;
        base.Update();
        _mode.Step(Clock.Delta);
    }

    private bool MayPlay(GameProgram.Te te) => OuteCheck(te) && _mode.Allows(te);

    private bool OuteCheck(GameProgram.Te te)
    {
        var (position, side) = (gameProgram.kyokumen, gameProgram.gameSengo);
        position.Move(side, ref te);
        position.GetKingPosi(out var first, out var second);
        var king = side == 0 ? second : first;
        bool checks = king.dan != 0 && position.GetOute(1 - side, king).Count > 0;
        position.Back(side, te);
        return checks;
    }

    /// <summary>Whoever is to move in the text sits at the bottom as side 0.</summary>
    private void SfenBoardInit()
    {
        var position = SfenUtil.Sfen2Kyokumen(Data.kifu, out int side);
        if (side == 1) position.Reverse();
        else
        {
            // Such a problem begins at move 1: an empty move stands for it, and the sides change.
            (playerTypes[0], playerTypes[1]) = (playerTypes[1], playerTypes[0]);
            log.Add(default);
        }
        (gameProgram.kyokumen, gameProgram.gameSengo) = (position, 0);
    }

    private bool NextTurn()
    {
        if (log.Count >= _record.Count) return false;
        var te = _record[log.Count];
        gameProgram.kyokumen.Move(gameProgram.gameSengo, ref te);
        log.Add(te);
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        return true;
    }

    private bool BackTurn()
    {
        if (log is not [.., { IsEmpty: false } last]) return false;
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        gameProgram.kyokumen.Back(gameProgram.gameSengo, last);
        log.RemoveAt(log.Count - 1);
        return true;
    }
}

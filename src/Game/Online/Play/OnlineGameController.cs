using System.Collections;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>
/// A game against a person elsewhere. The hub is the referee: a move counts when it has come back, and nothing ends here that hasn't ended there.
/// This class runs the turns between board and match; all else is left to its collaborators.
/// </summary>
public sealed class OnlineGameController : GameMoveController, IOnlineGame, IMatchScreen
{
    /// <summary>Seconds without a start until the hub is nudged, and until the game is given up.</summary>
    private const double Nudge = 7, GiveUp = 12;

    /// <summary>The game as the hub has it.</summary>
    private readonly MatchGame _confirmed;

    /// <summary>The hub's verdict, while a move is still on its way over the board.</summary>
    private Verdict? _decided;
    private double _turnBegan;

    public OnlineGameController(Match match)
    {
        (Match, _confirmed, Enemy, Online) = (match, match.Game, match.OnlineEnemyData, this);
        (LongThought, Study, Greetings, Zevovu) = (new(this), new(this), new(this), new(this));
        (Notice, Presentation, Rematch) = (new(this), new(this), new(this));
    }

    public Match Match { get; }
    public LongThought LongThought { get; }
    public Study Study { get; }
    public Greetings Greetings { get; }
    public ZevovuAssistant Zevovu { get; }
    public ConnectionNotice Notice { get; }
    public Presentation Presentation { get; }
    public Rematch Rematch { get; }

    public MatchPhase Phase
    {
        get;
        private set
        {
            field = value;
            Touch();
        }
    }

    /// <summary>What the game has come to; none until it is in the books.</summary>
    public OnlineBooks? Books { get; private set; }

    public OnlineDto Enemy { get; }
    public bool isSente => _confirmed.isSente;
    public bool FriendMode => Match.FriendMode;

    /// <summary>The game was taken up again after a lost line or a new start of the app.</summary>
    public bool comebacked => _confirmed.IsResumed;

    public bool EnemyWasAway => _confirmed.EnemyWasAway;

    /// <summary>Moves of the game, without those that are only tried out.</summary>
    public int Played => Study.From ?? log.Count;

    public override int SideOnTurn => Study.From % 2 ?? base.SideOnTurn;

    public bool IsMyTurn => Phase == MatchPhase.Playing && SideOnTurn == PersonSide && !Notice.HoldsTheBoard;

    /// <summary>The side whose clock the hub lets run.</summary>
    public int? ClockSide => Phase is MatchPhase.Playing or MatchPhase.Claiming && Match.Clocks.AreRunning ? _confirmed.SideToMove : null;

    /// <summary>The last seconds of whoever is to move.</summary>
    public int? Countdown => ClockSide is not null && Math.Min(GetRestTime(), LongThought.UntilResignation ?? double.MaxValue) is < 6 and var rest ? (int)Math.Max(0, rest) : null;

    public override bool CanResign => Phase == MatchPhase.Playing && _decided is null;

    bool IOnlineGame.zevovuUsing => Zevovu.ZevovuUsing;
    bool IMatchScreen.ZevovuThinking => Zevovu.ZevovuInputLock;

    public override bool AcceptsInput => base.AcceptsInput && CanResign && !HasWaitingMove && !Notice.HoldsTheBoard;

    public (int Mine, int Enemy) RatesAfter(Outcome outcome) =>
        Rating.After(outcome, (SaveData.OnlineRate, SaveData.SocialOnlineCountAll), (Enemy.rate, Enemy.count_all), Teai != 0);

    /// <summary>Seconds on the running clock.</summary>
    public double GetRestTime() => Match.Clocks.Rest(_confirmed.SideToMove);

    public override void Start()
    {
        base.Start();
        AI_SetUp();
        NextTurnStart();
        App.Current.Paused += Rematch.Suspend;
        App.Current.Resumed += Rematch.WakeUp;
        Run(AwaitStart());
    }

    public override void Dispose()
    {
        App.Current.Paused -= Rematch.Suspend;
        App.Current.Resumed -= Rematch.WakeUp;
        base.Dispose();
    }

    public override void PlayerTypeInitialize() => playerTypes[0] = playerTypes[1] = PlayerType.Player;

    public override void SelectNode(PanelNode panel, bool onlineEnemySelect = false)
    {
        if (!Zevovu.ZevovuInputLock) base.SelectNode(panel, onlineEnemySelect);
    }

    public override void InsertKoma(PanelNode slot, bool onlineEnemySelect = false)
    {
        if (!Zevovu.ZevovuInputLock) base.InsertKoma(slot, onlineEnemySelect);
    }

    /// <summary>What the board sees is only a claim: on the hub a clock may have run out first.</summary>
    public override Outcome? GameEnd(Verdict verdict)
    {
        if (!gameEnd) StopPlay();
        return null;
    }

    /// <summary>A line is gone for good: the opponent's, who loses the game, or the player's own. Only the hub can know that, so nobody else may call this.</summary>
    public void NetworkDisconnect(bool win)
    {
        bool over = gameEnd || _decided is not null;
        if (over || win) Rematch.EnemyLeft();
        if (over) return;
        // The hub may still hold the game, and a way back into it would book it again.
        Match.Close();
        if (win) (_confirmed.EnemyWasAway, _decided) = (true, new(EndReason.Resignation, 1 - PersonSide));
        else
        {
            Finish(MatchPhase.CutOff);
            Book(Rules.Outcome.Lost, null);
        }
    }

    void IMatchScreen.GameStarted()
    {
        if (!comebacked)
        {
            Phase = MatchPhase.Introducing;
            Run(Introduce());
            return;
        }
        (comebackMoving, moveAnimation) = (true, false);
        foreach (var te in _confirmed.Moves) MoveOnline(te);
        (comebackMoving, moveAnimation) = (false, true);
        if (_confirmed.Verdict is not null) return;
        Notice.Back();
        Begin();
    }

    void IMatchScreen.OpponentMoved(GameProgram.Te te)
    {
        // The two screens don't start at the very same moment.
        if (Phase == MatchPhase.Introducing) Begin();
        MoveOnline(te);
    }

    void IMatchScreen.MoveConfirmed()
    {
        Zevovu.MoveConfirmed();
        Touch();
    }

    void IMatchScreen.Halted() => StopPlay();

    void IMatchScreen.Decided(Verdict verdict) => _decided = verdict;

    void IMatchScreen.Forfeited() => NetworkDisconnect(win: false);

    void IMatchScreen.Greeted(int number) => Greetings.Hear(number);

    void IMatchScreen.LongThoughtGranted() => LongThought.Watch(first: false);

    void IMatchScreen.RematchAsked() => Rematch.EnemyAsked();

    void IMatchScreen.OpponentLeft() => Rematch.EnemyLeft();

    void IMatchScreen.LineLost()
    {
        CancelAction();
        DropSelection();
        LongThought.Stop();
        Notice.Lost();
    }

    void IMatchScreen.OpponentAwaited() => Notice.Waiting();

    void IOnlineGame.SetMove(GameProgram.Te te, bool myMove, int turn)
    {
        if (CanResign) Match.SetMove(te, myMove, turn);
    }

    void IOnlineGame.SetResign() => Match.SetResign();

    void IOnlineGame.MoveShown()
    {
        if (comebackMoving) return;
        if (!FriendMode) SaveData.OnlineTotleThinkTime += (float)(Clock.Time - _turnBegan);
        LongThought.Stop();
    }

    void IOnlineGame.EndStudy() => Study.End();

    void IOnlineGame.TurnChanged(bool mine) => StartTurn(first: false);

    void IOnlineGame.ZevovuTurnEndCheck()
    {
        if (!comebackMoving) ZevovuMarkReset();
    }

    protected override void Update()
    {
        base.Update();
        if (_decided is { } verdict && !gameEnd && !komaMoving && !HasWaitingMove) Run(Conclude(verdict));
    }

    private IEnumerator AwaitStart()
    {
        yield return Wait.Seconds(Nudge);
        if (Phase != MatchPhase.Waiting) yield break;
        Log.Warning("開始前タイムアウト1");
        Match.SetGreeting(0);
        yield return Wait.Seconds(GiveUp - Nudge);
        if (Phase != MatchPhase.Waiting) yield break;
        Log.Warning("開始前タイムアウト2");
        OnlineManager.ForceTitle();
    }

    private IEnumerator Introduce()
    {
        yield return Wait.Seconds(Define.FirstClockDelay);
        if (Phase == MatchPhase.Introducing) Begin();
    }

    private void Begin()
    {
        Phase = MatchPhase.Playing;
        Greetings.Open();
        StartTurn(first: true);
    }

    private void StartTurn(bool first)
    {
        if (!CanResign) return;
        if (SideOnTurn != PersonSide)
        {
            Study.Begin();
            return;
        }
        _turnBegan = Clock.Time;
        LongThought.Watch(first);
        Zevovu.TurnBegun();
    }

    private void StopPlay()
    {
        Phase = MatchPhase.Claiming;
        LongThought.Stop();
        Study.End();
        Zevovu.Stop();
        CancelAction();
    }

    /// <summary>A move that came too late for the hub is no part of the game.</summary>
    private void Finish(MatchPhase end)
    {
        StopPlay();
        ResetPredictBoard(_confirmed.Moves.Count);
        (gameEnd, Phase) = (true, end);
        Notice.Clear();
    }

    /// <summary>Should the app end before the result is booked, the next start comes back to this game and books it then.</summary>
    private IEnumerator Conclude(Verdict verdict)
    {
        Finish(MatchPhase.Ended);
        waitAnime = true;
        if (Presentation.IsPlayedOut(verdict) && lastMovedNode is { } square) yield return square.PlayOuteAnime();
        base.GameEnd(verdict);
        Book(verdict.For(PersonSide), RecordOfGame(verdict));
        Greetings.Close();
        Presentation.Begin(verdict);
    }

    private void Book(Outcome outcome, KifuData? record)
    {
        Books = new OnlineBooks(this, outcome, record);
        Books.Enter();
        Touch();
    }
}

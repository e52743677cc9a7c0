using System.Collections;
using Shogi.Game.Art.Figures;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>
/// A game on this machine: one person against the computer, or two at the same screen. It plays by the choices of
/// <see cref="TaikyokuSetUpManager"/>, minds the clocks, charges for take-backs and hints and keeps the books at the end.
/// </summary>
public sealed partial class GameController : GameMoveController
{
    /// <summary>Seconds for which the players are introduced.</summary>
    public const double Introduction = 2;

    private readonly Figure _computer = Portraits.All[RandomProvider.GetThreadRandom().Next(Portraits.All.Count)];
    private double _thinkTime;

    public GameController()
    {
        UsesOpeningBook = true;
        cpuTimer = new CPUTimer(0, false);
        PaidMatta = new PaidMatta(this, MattaSpot.Normal);
        PaidHint = new PaidHint(this);
    }

    /// <summary>For developers: the computer doesn't wait before it thinks.</summary>
    public static bool SkipMode { get; set; }

    public PaidMatta PaidMatta { get; }
    public PaidHint PaidHint { get; }

    public CPUTimer cpuTimer { get; private set; }

    /// <summary>The opponent's looks in this game.</summary>
    public Figure usingCPUSprite => cpuLevel < 0 ? Portraits.Guest : _computer;

    /// <summary>The computer's level, -1 between two persons.</summary>
    public int cpuLevel { get; private set; }

    /// <summary>The introduction is over.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Something that stops the clocks is open.</summary>
    public Func<bool> IsStopped { get; set; } = static () => false;

    /// <summary>A clock shows another time.</summary>
    public event Action? ClockMoved;

    /// <summary>"CPU レベル7", as the opponent is called everywhere.</summary>
    public static string OpponentLabel(int level) => level switch
    {
        < 0 => Localization.GetText("161"),
        0 => "CPU " + Localization.GetText("28"),
        _ => "CPU " + Localization.GetText("27") + level.ToString(System.Globalization.CultureInfo.InvariantCulture),
    };

    public override void Start()
    {
        // A profile that has never seen the set-up would let the computer play itself.
        TaikyokuSetUpManager.BattleSetUp();
        base.Start();
        RememberChoices();
        cpuLevel = OpponentLevel;
        cpuTimer = new CPUTimer(CPUTimer.TimeLimit, IsBetweenPersons);
        AI_SetUp();
        TeBufUpdate();
        MattaLimits.Start(MattaSpot.Normal);
        if (Developer.DebugMode && SkipMode) turnInterbalTime = 0;
        GameReports.NoteLevel("play", cpuLevel);
        App.Current.Paused += OnPaused;
        App.Current.Resumed += GamePauseDelete;
        Run(FirstTurn());
    }

    public override void Dispose()
    {
        App.Current.Paused -= OnPaused;
        App.Current.Resumed -= GamePauseDelete;
        // Whoever leaves while the last check is shown has played the game to its end all the same.
        FinishEnding();
        base.Dispose();
    }

    public override void NextTurnStart()
    {
        base.NextTurnStart();
        cpuTimer.ChangeTurn(gameProgram.gameSengo == PersonSide, log.Count);
    }

    protected override void Update()
    {
        base.Update();
        if (gameEnd) return;
        if (cpuTimer.isPlayerTurn && OutOfTime is null) _thinkTime += Clock.Delta;
        // A move that has been made is made in time, however long it takes to be shown.
        if (komaMoving || mattaCyecling || IsStopped()) return;
        if (!cpuTimer.Runs) return;
        if (cpuTimer.UpdateTimer(Clock.Delta)) Run(TimeUp(gameProgram.gameSengo));
        // Nobody can read hundredths sixty times a second, and each time costs a picture.
        if (Clock.Frame % 3 == 0 || !cpuTimer.Runs) ClockMoved?.Invoke();
    }

    private IEnumerator FirstTurn()
    {
        yield return Wait.Seconds(Introduction);
        HasBegun = true;
        if (!startAnimatedFlg && !IsPersonToMove) NextTurnStart();
        cpuTimer.GameStart(gameProgram.gameSengo == PersonSide);
        Touch();
    }
}

using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Art.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>
/// A board and what happens on it, free of drawing. A screen starts it, steps it once a frame and draws what it says
/// (<see cref="BoardView"/>); a test steps it by hand. Boards on which moves are played derive from <see cref="GameMoveController"/>.
/// </summary>
public abstract partial class GameControllerBase : IAiScreen, IDisposable
{
    public const int width = 9;
    public const int height = 9;

    private const double Lifting = .06, Landing = .06, QuickSlide = .1, SlowSlide = .25;

    private static readonly string[] SenteString = ["先手", "Black", "先手"];
    private static readonly string[] GoteString = ["後手", "White", "后手"];

    private static readonly Func<float, float> Course = Ease.Curve(.3f, 0, .2f, 1);

    private readonly RoutineRunner _routines;
    private bool _alive = true;
    private bool _changed;
    private (Routine Routine, Action Finish)? _slide;

    protected GameControllerBase()
    {
        _routines = new RoutineRunner(Clock);
        gameProgram = new GameProgram();
        for (int dan = 0; dan < panelNodeArray.Length; dan++)
        {
            panelNodeArray[dan] = new PanelNode[width + 2];
            for (int suji = 0; suji < width + 2; suji++) panelNodeArray[dan][suji] = new PanelNode(this, dan, suji);
        }
        handPanels = [HandOf(0), HandOf(1)];

        PanelNode[] HandOf(int side) => [.. Enumerable.Range(0, 8).Select(kind => new PanelNode(this, side, (KOMAINF)kind))];
    }

    public GameProgram gameProgram { get; protected set; }

    /// <summary>Who plays side 0 and side 1.</summary>
    public PlayerType[] playerTypes { get; } = [PlayerType.Player, PlayerType.Player];

    /// <summary>The moves played on this board, each with what it captured.</summary>
    public List<GameProgram.Te> log { get; } = [];

    /// <summary>The squares by dan and suji, 1 to 9.</summary>
    public PanelNode[][] panelNodeArray { get; } = new PanelNode[height + 2][];

    /// <summary>The slots of both hands, by side and base kind, 1 to 7.</summary>
    public PanelNode[][] handPanels { get; }

    /// <summary>Squares highlighted as the last move, the destination last.</summary>
    public List<PanelNode> selectNodeList { get; } = [];

    /// <summary>The handicap in force since this board started.</summary>
    public int Teai { get; private set; }

    /// <summary>The person has turned the board round.</summary>
    public bool FlipMode { get; protected set; }

    /// <summary>Side 1 is seen at the bottom.</summary>
    public bool IsTurned => PersonSide == 1 != FlipMode;

    /// <summary>The side of the person at this machine, 0 when two persons share it.</summary>
    public virtual int PersonSide => Online is { } online ? online.isSente ? 0 : 1 : playerTypes[0] == PlayerType.Player ? 0 : 1;

    /// <summary>Whose turn it is in the game, whatever is being tried out on the board.</summary>
    public virtual int SideOnTurn => gameProgram.gameSengo;

    /// <summary>The online game on this board, or none.</summary>
    public IOnlineGame? Online { get; set; }

    public bool netPlay => Online is not null;

    public bool moveAnimation { get; set; } = true;

    /// <summary>Seconds between a move and the computer's thoughts about it.</summary>
    public double turnInterbalTime { get; set; } = .5;

    /// <summary>The piece that is on its way; no other can move meanwhile.</summary>
    public SlidingPiece? Sliding { get; private set; }

    public bool animating => Sliding is not null;

    /// <summary>The time on this board.</summary>
    public Clock Clock { get; } = new();

    /// <summary>Opens or closes the settings dialog; none on boards without one.</summary>
    public Action? settingDialog { get; set; }

    /// <summary>The old bar that shows an evaluation without the engine.</summary>
    public SituationManager_Oldver? situationManager_oldVer { get; set; }

    /// <summary>Something to be seen has changed.</summary>
    public event Action? Changed;

    /// <summary>The end of a frame in which something has changed; nodes use <see cref="BoardFollower.Follow"/>.</summary>
    public event Action? Settled;

    /// <summary>A move has reached its square and is about to be finished.</summary>
    public event Action<GameProgram.Te>? Landed;

    public virtual BoardKind Kind => BoardKind.Game;

    /// <summary>How the squares that a piece can reach are marked; none for no marks.</summary>
    public virtual ReachStyle? ReachMarks => ReachStyle.Dots;

    protected static GameSetting gameSetting => ShogiSingleton.instance.gameSetting;

    private protected bool IsProblem => Kind is BoardKind.Problem or BoardKind.Tutorial;

    public virtual void Start()
    {
        if (Kind != BoardKind.Inset) EngineDebugLog.SetContext(GetType().Name);
        FlipMode = false;
        Teai = Kind == BoardKind.Game ? Kyokumen.TeaiInForce : 0;
        PlayerTypeInitialize();
        DisplaySetUp();
        ShowPosition(new GameProgram(Teai).kyokumen);
    }

    /// <summary>Lets some time pass.</summary>
    public void Step(double seconds)
    {
        if (!_alive) return;
        Clock.Advance(seconds);
        _routines.Step();
        if (_alive) Update();
    }

    /// <summary>Ends a frame.</summary>
    public void Settle()
    {
        if (!_changed) return;
        _changed = false;
        Settled?.Invoke();
    }

    /// <summary>The screen has been left: everything that is still running ends.</summary>
    public virtual void Dispose()
    {
        _alive = false;
        _routines.StopAll();
        GC.SuppressFinalize(this);
    }

    public virtual void PlayerTypeInitialize() => (playerTypes[0], playerTypes[1]) = (gameSetting.firstPlayer, gameSetting.laterPlayer);

    /// <summary>For boards that show themselves otherwise than with the person's side at the bottom.</summary>
    public virtual void DisplaySetUp()
    {
    }

    /// <summary>Plays a move for the side to move.</summary>
    public virtual void Move(GameProgram.Te te)
    {
        gameProgram.kyokumen.Move(gameProgram.gameSengo, ref te);
        log.Add(te);
        Show(te);
    }

    /// <summary>Everything after a move has been shown.</summary>
    public virtual void MoveFinish(GameProgram.Te te)
    {
        PlayPieceSound();
        gameProgram.gameSengo = 1 - gameProgram.gameSengo;
        BoardRewrite();
        MarkLastMove();
    }

    /// <summary>Shows the position as it is now and drops whatever was lifted or marked as a target.</summary>
    public virtual void BoardRewrite()
    {
        var board = gameProgram.kyokumen.Board;
        for (int dan = 1; dan <= height; dan++)
        {
            for (int suji = 1; suji <= width; suji++)
            {
                var panel = panelNodeArray[dan][suji];
                panel.SetInfo(board[dan][suji]);
                panel.GoAbleImageActiceChenge(false);
                panel.FlyAnimation(false);
            }
        }
        TeWrite(gameProgram);
    }

    /// <summary>Highlights the origin and the destination of a move instead of those of the last one.</summary>
    public void SelectNodeEffectWrite(GameProgram.Te? te)
    {
        foreach (var panel in selectNodeList) panel.SelectImageActiceChenge(false);
        selectNodeList.Clear();
        if (te is not { IsEmpty: false } move) return;
        if (!move.IsDrop) selectNodeList.Add(Panel(move._from));
        selectNodeList.Add(Panel(move._to));
        foreach (var panel in selectNodeList) panel.SelectImageActiceChenge(true, origin: panel != selectNodeList[^1]);
    }

    public void MarkLastMove() => SelectNodeEffectWrite(log.Count > 0 ? log[^1] : null);

    /// <summary>Turns the board round; names, hands and marks turn with it.</summary>
    public virtual void Flip()
    {
        FlipMode = !FlipMode;
        Touch();
    }

    /// <summary>Whether a side is seen at the bottom.</summary>
    public bool IsNear(int side) => side == 1 == IsTurned;

    public virtual void SituationWrite() => situationManager_oldVer?.SituationWrite(gameProgram);

    public void SituationGraphDialogOpen() => situationManager_oldVer?.SituationGraphDialogOpen();

    public virtual int GetFullGameTurn() => log.Count;

    public int gameTurn => log.Count;

    public IReadOnlyList<GameProgram.Te> GetMoveLog() => log;

    /// <summary>Shows both hands of a game.</summary>
    public void TeWrite(GameProgram game)
    {
        for (int side = 0; side < 2; side++)
            for (int kind = 1; kind <= 7; kind++) handPanels[side][kind].SetNumber(game.kyokumen.Hand[side][kind]);
        Touch();
    }

    public PanelNode Panel(GameProgram.Pos square) => panelNodeArray[square.dan][square.suji];

    /// <summary>Where a move begins: a square or a slot of the mover's hand.</summary>
    public PanelNode Origin(GameProgram.Te te) => te.IsDrop
        ? handPanels[gameProgram.gameSengo][(int)GameProgram.defaultType[(int)te.koma]]
        : Panel(te._from);

    /// <summary>The name of a side in the language of now.</summary>
    public string SideName(int side) => Teai != 0
        ? Localization.GetText(side == 0 ? "664" : "665")
        : Language.Pick(side == 0 ? SenteString : GoteString);

    /// <summary>The back key's last resort: the settings.</summary>
    public virtual void SettingDialogActive()
    {
        if (Kind != BoardKind.Tutorial) settingDialog?.Invoke();
    }

    /// <summary>Says that something to be seen has changed.</summary>
    public void Touch()
    {
        _changed = true;
        Changed?.Invoke();
    }

    /// <summary>What happens in every frame.</summary>
    protected virtual void Update()
    {
    }

    /// <summary>Starts a routine that ends with this board.</summary>
    public Routine Run(IEnumerator steps) => _routines.Start(steps, () => _alive);

    /// <summary>Shows a move that has been made on the position, then finishes it. A dropped piece is simply there.</summary>
    protected void Show(GameProgram.Te te, bool skip = false)
    {
        if (skip) Finish();
        else Slide(te, backwards: false, Finish);

        void Finish()
        {
            Land(te);
            MoveFinish(te);
        }
    }

    internal void Land(GameProgram.Te te) => Landed?.Invoke(te);

    /// <summary>Slides the piece of a move where pieces slide at all, and goes on.</summary>
    protected internal void Slide(GameProgram.Te te, bool backwards, Action finish)
    {
        if (!moveAnimation || te.IsDrop)
        {
            finish();
            return;
        }
        var (from, to) = backwards ? (te._to, te._from) : (te._from, te._to);
        _slide = (Run(MoveAnimation(te.koma, Panel(from), Panel(to), EndSlide)), finish);
    }

    /// <summary>Lets the piece that is on its way arrive now.</summary>
    protected internal void EndSlide()
    {
        if (_slide is not var (routine, finish)) return;
        _slide = null;
        if (animating) routine.Stop();
        Sliding = null;
        finish();
    }

    /// <summary>Lifts a piece, slides it to another square, puts it down and goes on.</summary>
    protected IEnumerator MoveAnimation(KOMAINF koma, PanelNode from, PanelNode to, Action finish)
    {
        double slide = !netPlay && gameSetting.moveSpeed != 0 ? SlowSlide : QuickSlide;
        bool held = from.fly;
        double lifting = held ? 0 : Lifting, whole = lifting + slide + Landing;
        for (double time = 0; time < whole; time += Clock.Delta)
        {
            float way = Course((float)Math.Clamp((time - lifting) / slide, 0, 1));
            float lift = held ? 1 : (float)Math.Min(1, time / Lifting);
            if (time > lifting + slide) lift = (float)((whole - time) / Landing);
            Sliding = new SlidingPiece(koma, from, to, way, lift);
            Touch();
            yield return null;
        }
        Sliding = null;
        finish();
    }

    /// <summary>Each make of pieces sounds different on the wood.</summary>
    protected internal static void PlayPieceSound() => SoundManager.CallSE((int)(SaveData.LooksOfKoma switch
    {
        2 => SoundName.Se.SE_KinkiKoma,
        3 => SoundName.Se.SE_MinaseKoma,
        _ => SoundName.Se.SE_Koma,
    }));
}

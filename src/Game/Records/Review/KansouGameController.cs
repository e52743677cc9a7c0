using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>
/// The review of a finished game. It shows the record while the engine goes through it, until play is restarted from a position; back to the record
/// leads only a new load of the scene.
/// </summary>
public class KansouGameController : GameMoveController
{
    /// <summary>The longest game that is offered for review.</summary>
    public const int kansouMaxTurn = 500;

    private readonly KifuSituationAnalyzer _analyzer;
    private readonly ReviewRequest _request;

    /// <summary>The computer's level or -1: the record's, and from a restart on the one that was chosen.</summary>
    private int _level;

    /// <summary>The evaluations of the record's moves up to the restart.</summary>
    private int[] _before = [];

    public KansouGameController(ReviewRequest request, KifuSituationAnalyzer analyzer) : this(request, analyzer, request.Record.level, MattaSpot.NormalKansou)
    {
    }

    /// <param name="level">Of the record's opponent.</param>
    protected KansouGameController(ReviewRequest request, KifuSituationAnalyzer analyzer, int level, MattaSpot spot)
    {
        (_request, _analyzer, _level) = (request, analyzer, level);
        PaidMatta = new PaidMatta(this, spot);
    }

    /// <summary>What the scene shows when it is loaded.</summary>
    public static ReviewRequest? Request { get; private set; }

    public KifuData kifuData => _request.Record;

    public PaidMatta PaidMatta { get; }

    public bool playMode => Record is null;

    /// <summary>The record itself has been saved to a slot.</summary>
    public virtual bool IsRecordSaved
    {
        get => Request?.Saved == true;
        protected set => Request = _request with { Saved = value };
    }

    /// <summary>The user keeps the side of the record.</summary>
    public override int PersonSide => kifuData.order == 0 ? 0 : 1;

    /// <summary>The evaluations up to the position shown as the first player sees them, as far as they are known.</summary>
    public IEnumerable<int> GraphPoints => playMode
        ? _before.Concat(situationLog[(MovesBefore + 1)..(Evaluated + 1)].Select(value => Sign * value))
        : _analyzer.GetGraphPoints().Take(gameTurn);

    /// <summary>How a slot is to remember the record.</summary>
    protected virtual (int Side, int Result) UsersPart => (PersonSide, kifuData.result);

    /// <summary>The user played neither side of the record.</summary>
    protected virtual bool IsBetweenOthers => false;

    /// <summary>Between the first player's view and that of the log and the gauge, which is the person's against the computer.</summary>
    private int Sign => GaugeSide == 0 ? 1 : -1;

    /// <summary>The last move of the restarted game that has an evaluation. The last of a game gets none, nor does any while the gauge is off.</summary>
    private int Evaluated => Math.Max(MovesBefore, Array.FindLastIndex(situationLog, Math.Min(gameTurn, GameProgram.MoveLimit), static value => value != 0));

    /// <summary>Reviews a game from its start.</summary>
    /// <param name="newSession">Its uses are counted by themselves, not with those of the review before.</param>
    public static void Open(KifuData record, bool newSession = true)
    {
        if (newSession) KansouUse.BeginSession();
        Request = new ReviewRequest(record);
        SceneChanger.SceneChangeStart(Scene.KansouGame);
    }

    /// <summary>Plays on at once from a position of the replay screen, against the record's opponent.</summary>
    /// <param name="evaluations">After each move, as far as they are known.</param>
    public static void PlayOn(KifuData record, int turn, IReadOnlyList<int> evaluations)
    {
        KansouUse.BeginSession();
        Request = new ReviewRequest(record, turn) { FromReplay = evaluations };
        SceneChanger.SceneChangeStart(Scene.KansouGame);
    }

    public static void NormalTikyokuSetup() => SceneChanger.SceneChangeStart(Scene.NormalTikyokuSetup);

    public void EndKansou()
    {
        Note(KansouUse.Kind.Left);
        KansouUse.Send();
        AdInterstitial.Show(TitleReturner.Title);
    }

    /// <summary>Counts a use of the review.</summary>
    public virtual void Note(KansouUse.Kind use) => KansouUse.AddUseKansouData(use);

    public override void Start()
    {
        Kyokumen.SetTeaiStatus(true, kifuData.teai);
        base.Start();
        var steps = ShowRecord(kifuData.kifu, Teai);
        steps.Silent = true;
        Note(KansouUse.Kind.Opened);
        steps.Stepped += () =>
        {
            PrintGauge();
            Note(KansouUse.Kind.Graph);
        };
        steps.SkipToTurn(_request.StartTurn);
        if (_request.FromReplay is { } evaluations)
        {
            // A way back to this scene leads to the record, which lies in its slot, and not to this game once more.
            Request = new ReviewRequest(KifuPlay.kifuData!, _request.StartTurn) { Saved = true };
            Restart(evaluations);
            return;
        }
        var (side, result) = UsersPart;
        kifuLocalUserData = KifuLocalUserDataManager.Saver(
            KifuLocalUserData.Of(kifuData, OpeningsOf(steps.Moves, side, online: PaidMatta.Spot == MattaSpot.OnlineKansou), tookBack: false) with
            {
                level = _level,
                order = side,
                result = result,
                player1Name = IsBetweenOthers ? kifuData.player1Name : null,
                player2Name = IsBetweenOthers ? kifuData.player2Name : null,
            });
        _analyzer.StartAnalyze(steps.Moves, (known, _) =>
        {
            if (known <= gameTurn) PrintGauge();
        });
    }

    public override void PlayerTypeInitialize() => (playerTypes[PersonSide], playerTypes[1 - PersonSide]) = (PlayerType.Player, RecordWords.OpponentType(_level));

    /// <summary>Plays on from the position shown.</summary>
    /// <param name="chosen">The record with the opponent to play on against.</param>
    public void KansouRestart(KifuData chosen) => KansouRestart(chosen.level);

    /// <param name="level">The computer's, or -1 for a second person.</param>
    public virtual void KansouRestart(int level)
    {
        if (playMode) return;
        _level = level;
        _analyzer.Stop();
        Restart(_analyzer.GetGraphPoints());
    }

    /// <summary>Back to the record, at the position from which the game went on.</summary>
    public void ReturnKifuPlayMode()
    {
        if (_request.FromReplay is null) Reload(MovesBefore);
        else KifuPlay.Reopen(MovesBefore);
    }

    /// <summary>The record once more from its start.</summary>
    public void Retry()
    {
        if (_request.FromReplay is null) Reload(0);
        else KifuPlay.Reopen(0);
    }

    public override Outcome? GameEnd(Verdict verdict)
    {
        if (base.GameEnd(verdict) is not { } outcome) return null;
        if (log.Count > 0 && _request.FromReplay is null)
            kifuLocalUserData = KifuLocalUserDataManager.Saver(KifuLocalUserData.Of(RecordOfGame(verdict), OpeningsOf(log, PersonSide), mattaSendFlg));
        Log.Info("感想戦対局終了");
        return outcome;
    }

    public override void UserKifuSaveSuccess()
    {
        if (playMode) base.UserKifuSaveSuccess();
        else IsRecordSaved = true;
        Touch();
    }

    /// <summary>Shows a scene anew: at once, and unseen by the ways back.</summary>
    protected static void LoadAgain(string scene)
    {
        SceneChanger.FadeOffFlg = true;
        App.Current.Scenes.Load(scene);
    }

    protected virtual void Reload(int turn)
    {
        Request = Request! with { StartTurn = turn };
        LoadAgain(Scene.KansouGame);
    }

    private void Restart(IReadOnlyList<int> evaluations)
    {
        kifuLocalUserData = null;
        moveAnimation = true;
        // What was built in the record is no news.
        senkeiUsedIDList.AddRange(OpeningsOf(log, PersonSide));
        PlayerTypeInitialize();
        // Where the engine has not come yet, the last value goes on.
        _before = [.. evaluations.Concat(Enumerable.Repeat(evaluations.Count == 0 ? 0 : evaluations[^1], gameTurn)).Take(gameTurn)];
        // A game that was drawn for its length is one move longer than the log.
        int last = Math.Min(gameTurn, GameProgram.MoveLimit);
        for (int turn = 1; turn <= last; turn++) situationLog[turn] = Sign * _before[turn - 1];
        SituationGaugePrint(situationLog[last]);
        MattaLimits.Start(PaidMatta.Spot);
        Note(KansouUse.Kind.Restart);
        PlayFromHere();
    }

    private List<int> OpeningsOf(IEnumerable<GameProgram.Te> moves, int side, bool online = false) =>
        SenkeiRecogniser.OfGame(new GameProgram(Teai).kyokumen, moves, side, online);

    /// <summary>Until a position's evaluation has come, the gauge shows that of the move before.</summary>
    private void PrintGauge()
    {
        int known = _analyzer.AnalyzedCount;
        SituationGaugePrint(gameTurn <= known + 1 ? Sign * _analyzer.GetSituation(Math.Min(gameTurn, known)) : 0);
    }
}

/*
 * Fills the review scene and changes its lower part when the game turns from a record into play.
 * Build takes the pending request from KansouGameController, starts the game and only then
 * constructs the screen on it. The screen follows the game: once playMode is true, the steps are
 * hidden and the Desk is emptied and filled again with the controls for playing. The way out
 * depends on the same state, since a game under way can be lost while a record cannot.
 */
using Shogi.Game.AI;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The review. The board stays where it is when the game goes on from a position; what lies under it changes.</summary>
public class KansouGameScreen : RecordScreen
{
    private readonly MessageDialog _stop;

    protected KansouGameScreen(KansouGameController game, TextSource title) : base(game, game.kifuData, title, () => game.GraphPoints)
    {
        Game = game;
        _stop = Add(new MessageDialog(
            Localization.Label("review.leave"), Localization.Label("review.leave.text"),
            new(Localization.Label("play.leave.no"), ButtonKind.Primary), new(Localization.Label("review.return"), ButtonKind.Normal, game.ReturnKifuPlayMode)));
        this.Follow(game, () =>
        {
            // Steps.Active also marks that the change is still to be made. Clearing it first keeps
            // later notifications from adding the play controls and their dialogs again.
            if (!game.playMode || !Steps.Active) return;
            Steps.Active = false;
            Graph.Close();
            Desk.DestroyChildren();
            AddPlayControls();
        });
    }

    public KansouGameController Game { get; }

    public static void Build(Node root)
    {
        // Without a request there is nothing to review, so the set-up scene is loaded and no game
        // is made.
        if (KansouGameController.Request is not { } request)
        {
            App.Current.Scenes.Load(Scene.KifuplaySetUp);
            return;
        }
        var game = new KansouGameController(request, root.Attach<KifuSituationAnalyzer>());
        // Start must come before the screen. It loads the record, and for a request from the
        // replay it restarts the game at once, so playMode may already be true below.
        game.Start();
        var screen = root.Add(new KansouGameScreen(game, Localization.Label("play.review")));
        // In a game that is already being played, the follower in the constructor provides the
        // controls instead.
        if (!game.playMode) screen.AddReplayControls();
    }

    protected override void Leave()
    {
        // From the record the way leads to the title. In play, a game that has ended or has no
        // move beyond the restart goes back without a question. Restarted after move 40, it
        // returns at once at turn 40, but asks at turn 41.
        if (!Game.playMode) Game.EndKansou();
        else if (Game.gameEnd || Game.gameTurn == Game.MovesBefore) Game.ReturnKifuPlayMode();
        else _stop.Open();
    }

    protected override void Escape()
    {
        // With a piece selected, the first press only drops the selection; the next one leaves.
        if (Game.HasSelection) Game.DropSelection();
        else Leave();
    }

    protected override void OpenSituationGraph()
    {
        base.OpenSituationGraph();
        // KansouUse keeps each kind once per session, so opening the graph again adds nothing to
        // the notes.
        Game.Note(KansouUse.Kind.Graph);
    }

    /// <summary>For a row of four or more.</summary>
    protected static Tool Tile(Tool tool)
    {
        (tool.Stacked, tool.Size) = (true, 20);
        return tool;
    }

    /// <summary>A slot without moves could not be read again.</summary>
    protected Tool SaveTool() => new("review.save", Icon.Save, Add(new SaveRecordDialog(Game)).Open) { When = () => !Game.IsRecordSaved && Game.kifuData.kifu.Count > 0 };

    protected Tool RestartTool(float span = 1)
    {
        var restart = Add(new RestartSettingDialog());
        // Record is null once play has begun, so the pattern fails then as well as at the end of
        // the record. Of the two KansouRestart overloads the one taking a KifuData is bound here,
        // and it passes on only the level.
        return new Tool("replay.restart", Icon.Play, () => restart.Open(Game.kifuData, Game.KansouRestart)) { Span = span, When = () => Game.Record is { AtEnd: false } };
    }

    /// <summary>What a restarted game offers beside taking back, resigning and the settings.</summary>
    protected virtual Tool[] MorePlayTools() => [];

    protected virtual void AddPlayControls()
    {
        // The dialogs are made first because the tools below need their Open methods, and the
        // follower closes them when the game ends.
        var (matta, resign, settings) = (Add(new MattaDialog(Game.PaidMatta)), Add(new ResignDialog(Game)), Add(new BoardSettingDialog()));
        Game.settingDialog = settings.Open;
        settings.Closed += Game.Touch;
        Desk.Add(new TurnCard(Game));
        Desk.Add(Row(GraphTool(), new Tool("review.return", Icon.Scroll, Leave) { Span = 2 }));
        Tool[] tools = [Tools.Matta(Game, matta.Open), .. MorePlayTools(), Tools.Resign(Game, resign.Open), Tools.Settings(Game)];
        // The three standard tools keep their normal form. One more from MorePlayTools makes four,
        // and then the whole row is stacked.
        Add(new ToolBar(Game, Left, 1146, Room, 96, tools.Length > 3 ? [.. tools.Select(Tile)] : tools));
        Add(new PromotionDialog(Game, Board));
        Add(new ResultWord(Game));
        Add(new Result(Game));
        this.Follow(Game, () =>
        {
            // A question left open would otherwise still offer to take back, resign or leave in a
            // game that is over.
            if (Game.gameEnd) Array.ForEach<DialogOpenClose>([matta, resign, settings, _stop], static dialog => dialog.Close());
        });
        SoundManager.CallBGM(SoundName.Bgm.BGM_Taikyoku);
        // The number of the first move to be played: after 40 moves of the record it says 41.
        UiToast.Show(Localization.GetText("review.start", Game.MovesBefore + 1), ToastKind.Notice, Icon.Play, 1.5, top: 1084);
    }

    private void AddReplayControls()
    {
        Desk.Add(new MoveCard(Game, Left, CardTop, ""));
        Desk.Add(Row(GraphTool(), SaveTool(), RestartTool(1.5f)));
    }

    /// <summary>The number of moves, and whose turn it is or how far the computer has thought.</summary>
    private sealed class TurnCard : UiCard
    {
        public TurnCard(GameMoveController game) : base(Left, CardTop, Room, 80, 14)
        {
            var turn = Add(new UiText(24, 40, new TextSource(() => Localization.GetText("board.turn", game.gameTurn)), 26, font: Font.SansBold, max: 220));
            var state = Add(new UiText(Room - 24, 40, new TextSource(State), 22, Tone.Mid, TextAlign.Right, max: 240));
            var meter = Add(new UiProgress(Room - 24 - 120, 36, 120, 9) { RollTime = 0 });
            this.Follow(game, () =>
            {
                turn.Refresh();
                state.Refresh();
                meter.Active = !game.gameEnd && !game.IsPersonToMove;
                meter.Jump(game.thinkMeter);
                // Right-aligned by hand, so the text must be refreshed before its width is read.
                // It ends 12 short of the meter while that shows, and otherwise at the card's
                // margin of 24.
                state.X = (meter.Active ? meter.X - 12 : Room - 24) - state.Width;
            });

            string State() => game.gameEnd ? Localization.GetText("replay.end")
                : game.IsPersonToMove ? Localization.GetText("review.tomove", game.SideName(game.gameProgram.gameSengo))
                : Localization.GetText("board.thinking");
        }
    }

    private sealed class Result : ResultDialog
    {
        private readonly KansouGameController _game;

        public Result(KansouGameController game) : base(game)
        {
            _game = game;
            // The same box as the tool bar of the play controls.
            Restore.SetBox(KansouGameScreen.Left, 1146, KansouGameScreen.Room, 96);
        }

        protected override IEnumerable<UiButton> Ways()
        {
            yield return Way("review.return", Icon.Scroll, _game.ReturnKifuPlayMode, ButtonKind.Primary);
            // Restart clears this, and GameEnd in KansouGameController fills it only if moves were
            // logged and the game did not come from the replay.
            if (_game.kifuLocalUserData is not null) yield return SaveWay();
            yield return Way("review.retry", Icon.First, _game.Retry);
            yield return Way("play.setup", Icon.Settings, KansouGameController.NormalTikyokuSetup);
            yield return Way("common.title", Icon.Home, _game.EndKansou);
        }
    }
}

/*
 * Runs the tower game's screen by following the game's state: Follow, called once by the
 * constructor and then on each Changed event, swaps what lies over the board. The view is at the
 * bottom, then the in-game controls, then _place with the title card or the result, then _dialogs
 * with questions. Starting and continuing first pass StillRuns, which shows a notice instead once
 * the period is over. A start then initializes the game or, during the wait, offers to skip it.
 * The new game appears behind a curtain, and EndInitialize is called only when that curtain has
 * parted.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Ui.MessageDialog;

namespace Shogi.Game.Stacking;

/// <summary>Puts over the tower what its state asks for: the title card, the score, a question or the result.</summary>
public sealed class StackShogiScreen : Node
{
    /// <summary>A click that was meant for the next piece must not answer the result.</summary>
    private const double BeforeResult = .6;

    private readonly StackShogiTitleManager _manager;
    private readonly InGameUI _inGameUI;
    private readonly Node _place, _dialogs;

    public StackShogiScreen(StackShogiGameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        // Must come before Follow is subscribed: its own Changed handler then runs first, so a
        // finished game is booked before Follow reacts to it.
        _manager = new StackShogiTitleManager(game);
        View = Add(new StackShogiView(game));
        _inGameUI = Add(new InGameUI(game, OpenSettings));
        _place = Add(new Node(0, 0, Width, Height));
        _dialogs = Add(new Node(0, 0, Width, Height));
        // Index 3 is the place of _dialogs at this point, so the button lands above the title card
        // and beneath the dialogs.
        if (Developer.DebugMode) Insert(3, new UiButton(16, 1196, 72, 72, Icon.Pen) { Clicked = () => Ask(new TowerDeveloperDialog(game, View.Camera)) });
        EscapeManager.Instance!.EscapeAction += () =>
        {
            if (game.IsRunning) AskToQuit();
            else if (game.currentState == StackShogiState.NotStarted) TitleReturner.Title();
        };
        Attach(new AtPlay(() => game.currentState != StackShogiState.NotStarted));
        game.Changed += Follow;
        Follow();
    }

    public StackShogiGameController Game => _manager.Game;

    public StackShogiView View { get; }

    private void Follow()
    {
        _inGameUI.Active = Game.IsRunning;
        _inGameUI.Refresh();
        switch (Game.currentState)
        {
            case StackShogiState.NotStarted:
                Clear();
                SoundManager.CallBGM(SoundName.Bgm.BGM_StackShogiTitle);
                View.Show(null);
                _place.Add(new StackShogiTitle(ClickGameStart, () => Ask(new RuleDialogOnStackShogi()), OpenSettings));
                break;
            // The old picture stays until the curtain is shut; only then are the cards cleared and
            // the new tower shown. The curtain is a child of the screen itself, so Clear doesn't
            // destroy it.
            case StackShogiState.IsInitializing:
                SoundManager.CallBGM(SoundName.Bgm.BGM_StackShogiPlay);
                Add(new StartCurtain()).Play(() =>
                {
                    Clear();
                    View.Show(Game.Tower);
                    _inGameUI.Active = true;
                }, Game.EndInitialize);
                break;
            case StackShogiState.GameOver:
                Clear();
                _place.Run(ShowResult());
                break;
            // When play goes on from the result, its card still lies in _place and must go. In an
            // ordinary turn _place is empty, and the guard keeps an open dialog, such as the
            // settings, from being closed by the next piece.
            case StackShogiState.IsGrabing when _place.Children.Count > 0: Clear(); break;
        }
    }

    private System.Collections.IEnumerator ShowResult()
    {
        yield return Wait.Seconds(BeforeResult);
        _place.Add(new StackShogiResultDialog(_manager, ClickedContinueButton, ClickGameStart)).Open();
        SoundManager.CallSE((int)SoundName.Se.SE_Win);
    }

    private void Clear()
    {
        _dialogs.DestroyChildren();
        _place.DestroyChildren();
    }

    private void ClickGameStart()
    {
        if (!StillRuns()) return;
        // RestTime is cut off at zero, so this equality also covers a wait that ran out long ago.
        if (StackShogiEventManager.RestTime == TimeSpan.Zero)
        {
            Game.InitializeState();
            return;
        }
        // Declared apart from its value because the Ended callback refers to it. A wait that runs
        // out closes the offer but doesn't start the game.
        OfferDialog? dialog = null;
        Ask(dialog = new OfferDialog("stack.wait", new CoolTimeText("1189") { Ended = () => dialog!.Close() }, _manager.SkipCoolTime, StillRuns));
    }

    private void ClickedContinueButton()
    {
        if (!StillRuns()) return;
        Ask(new OfferDialog("stack.continue",
            new UiParagraph(0, 0, 0, Localization.Label("stack.continue.text"), tone: Tone.Mid, align: TextAlign.Centre), _manager.Continue, StillRuns));
    }

    /// <summary>
    /// Not a plain test: when the period is over it also opens the notice, whose one answer leads
    /// to the title.
    /// </summary>
    private bool StillRuns()
    {
        if (!StackShogiEventManager.IsOver) return true;
        Ask(new MessageDialog(Localization.Label("stack.ended"), Localization.Label("stack.ended.text"),
            new Answer(Localization.Label("common.title"), ButtonKind.Primary, TitleReturner.Title)));
        return false;
    }

    private void OpenSettings()
    {
        var dialog = new ColumnDialog(Localization.Label("setting.title"), 688);
        dialog.Body.Put(new UiSettingCard(0, 0, 656)).AddSound();
        dialog.Body.Buttons(
            new UiButton(Localization.Label("stack.quit"), icon: Icon.Flag) { Active = Game.IsRunning, Clicked = AskToQuit },
            dialog.CloseButton());
        Ask(dialog);
    }

    private void AskToQuit() => Ask(new MessageDialog(Localization.Label("stack.quit.title"), Localization.Label("stack.quit.text"),
        new Answer(Localization.Label("stack.stay"), ButtonKind.Primary), new Answer(Localization.Label("stack.quit"), ButtonKind.Normal, _manager.Interrupt)));

    private void Ask(UiDialog dialog)
    {
        // Clear may have destroyed the dialog already, hence the test for Alive.
        _dialogs.Add(dialog).Closed += () =>
        {
            if (dialog.Alive) dialog.Destroy();
        };
        dialog.Open();
    }
}

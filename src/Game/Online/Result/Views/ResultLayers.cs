/*
 * Follows the game and lays one layer at a time over the board: cover, rank card and result sheet,
 * or a dialog when the line is cut. Follow compares the presentation's step with the one last
 * handled and passes each new layer to Show, which closes the one before. Back and the next button
 * on the first two layers move the presentation on, which leads to the following layer. Nothing
 * appears until the game has its books.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Art.Results;
using Shogi.Game.Board;
using Shogi.Game.Events;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Lays over the board what the <see cref="Presentation"/> has come to, or the news of a lost line.</summary>
internal sealed class ResultLayers : Node
{
    private readonly OnlineGameController _game;
    private readonly Action _showEnemy;
    /// <summary>
    /// The latest greeting heard after the end of the game, kept for the sheet, which is built
    /// later and takes it in its constructor. One heard while the game still runs sets it back to
    /// null.
    /// </summary>
    private int? _lastWords;
    private Presentation.Step _step;
    private DialogOpenClose? _shown;

    public ResultLayers(OnlineGameController game, Action showEnemy) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_game, _showEnemy) = (game, showEnemy);
        // A quick opponent says goodbye before the sheet is there.
        game.Greetings.Heard += greeting => _lastWords = game.gameEnd ? greeting : null;
        this.Follow(game, Follow);
    }

    private void Follow()
    {
        if (_game.Books is not { } books) return;
        // Only when no layer has been shown yet. As _shown is not set back to null, this dialog
        // comes up at most once and doesn't replace a presentation already begun.
        if (_game.Phase == MatchPhase.CutOff && _shown is null) Show(CutOff(books));
        if (_step == _game.Presentation.Shown) return;
        // Stored before the layer is built, so that a further call with the same step returns
        // above and doesn't open it twice.
        _step = _game.Presentation.Shown;
        Show(_step switch
        {
            Presentation.Step.Cover => Cover(),
            Presentation.Step.Rank => Rank(books),
            _ => new ResultSheet(_game, books, _lastWords, _showEnemy),
        });
        // After Show, so that the sheet is already open when the rewards are announced.
        if (_step == Presentation.Step.Sheet) Rewards.Announce(_game, books);
    }

    private void Show(DialogOpenClose next)
    {
        _shown?.Close();
        _shown = Add(next);
        BringToFront();
        next.Open();
    }

    private UiDialog Cover()
    {
        var cover = new UiDialog(40, 480, 640, 260, scrim: UiDialog.ResultScrim) { Back = _game.Presentation.Next };
        cover.Sheet.Add(new Picture(0, 0, 640, 260, (canvas, box) => ResultArt.DrawHead(canvas, box, _game.resultPicture)) { KeepPicture = true, Name = "result.cover" });
        cover.Sheet.Add(new UiText(320, 222, new TextSource(() => ResultWords.Of(_game)), 24, Tone.Mid, TextAlign.Centre, max: 592));
        cover.Frame.Add(Next(772));
        return cover;
    }

    private DialogOpenClose Rank(OnlineBooks books)
    {
        var panel = new DialogOpenClose(UiDialog.ResultScrim) { Back = _game.Presentation.Next };
        // Takes the rank and rating from before the game; the card itself counts on to the booked
        // ones.
        panel.Frame.Add(new ResultMyPage(32, 360)).Initialize(books.OldRank, books.OldRate);
        panel.Frame.Add(Next(828));
        return panel;
    }

    private UiButton Next(float y)
    {
        var next = new UiButton(200, y, 320, 88, Localization.Label("common.next"), ButtonKind.Primary, size: 28) { Clicked = _game.Presentation.Next };
        next.Attach<FirstFocus>();
        return next;
    }

    private ColumnDialog CutOff(OnlineBooks books)
    {
        // A friend game leaves the place to the dialog; otherwise it sits at 702, below the rating
        // card that ShowLoss puts in at 242.
        var dialog = new ColumnDialog(Localization.Label("676"), scrim: UiDialog.ResultScrim) { Back = OnlineManager.ForceTitle, Top = _game.FriendMode ? null : 702 };
        dialog.Body.Paragraph(Localization.Label("match.cutoff"));
        if (_game.Zevovu.WasReturned) dialog.Body.Line(Localization.Label("511"), 22, Palette.Fuji, Font.SansBold);
        var title = new UiButton(Localization.Label("common.title"), ButtonKind.Primary, Icon.Home, 28, 96) { Clicked = OnlineManager.ForceTitle };
        dialog.Body.Buttons(title);
        title.Attach<FirstFocus>();
        if (!_game.FriendMode) Run(ShowLoss());
        return dialog;

        // Runs beside the open dialog. The first yield puts the rest off until Show has added and
        // opened it.
        IEnumerator ShowLoss()
        {
            yield return null;
            DisconnectWarning.DialogSet();
            yield return Wait.Seconds(1.5);
            // Holds the card back while any message dialog directly under the scene root is open,
            // not just the warning set above.
            yield return Wait.While(static () => App.Current.Scenes.Root!.Children.OfType<MessageDialog>().Any(static warning => warning.IsOpen));
            var card = dialog.Frame.Add(new ResultMyPage(32, 242));
            card.Initialize(books.OldRank, books.OldRate);
            yield return Tween.Run(card, .22, Ease.Out, t => card.Alpha = t);
            yield return Wait.Seconds(4);
            // The card is destroyed once it has faded out, and only then are the events judged.
            yield return Tween.Run(card, .14, Ease.Out, t => card.Alpha = 1 - t, card.Destroy);
            UserEventGameJudge.EventJudge(books.Outcome, books.FountainTotal, static () => { });
        }
    }
}

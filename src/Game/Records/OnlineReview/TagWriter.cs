/*
 * Lays out the controls for writing a tag and ties them to the draft. Moves reach the draft from
 * the board, the comment from the text field, and each change runs the Follow callback, which sets
 * the buttons and closes the board when the line can't go on. Saving hands the draft to the server
 * behind a loading overlay. Quitting loads the review again without saving, after a question if
 * there is something to lose.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>What lies under the board while a tag is written: its moves, its comment and the buttons that end it.</summary>
internal sealed class TagWriter : Node
{
    private const float Left = 44, ButtonTop = 1164;

    private readonly OnlineKansouGameController _game;
    private readonly TagDraft _draft;

    /// <summary>What the tag said before anything was done to it.</summary>
    private readonly (string Line, string Comment) _begun;

    public TagWriter(OnlineKansouGameController game, TagDraft draft, BoardGeometry board) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_game, _draft, _begun) = (game, draft, (draft.Line, draft.TagCommnet));
        var veil = Add(new Picture(board.Outer.Left, board.Outer.Top, board.Outer.Width, board.Outer.Height,
            static (canvas, box) => canvas.FillRound(box, 6, Palette.Paper.Fade(.26)))
        { Active = false });
        Add(new TagLine(game, draft, Left, 922));
        var comment = Add(new UiTextField(Left, 1074, 632, 76, Localization.Label("tag.comment"), OnlineTagDto.LongestComment) { Name = "tag.comment", Text = draft.TagCommnet });
        comment.Changed = () =>
        {
            // The draft is updated before Touch, because the callback below reads it to decide
            // whether saving is possible.
            draft.TagCommnet = comment.Text;
            game.Touch();
        };
        comment.Refused = () =>
        {
            // A character of two UTF-16 units no longer fits when one unit is free, hence the - 1.
            // Refusals of shorter texts bring no message.
            if (comment.Text.Length >= OnlineTagDto.LongestComment - 1) Say(Localization.GetText("tag.comment.long", OnlineTagDto.LongestComment));
        };
        var quit = Add(new UiButton(Left, ButtonTop, 176, 78, Localization.Label("tag.quit"), icon: Icon.Close, size: 25) { Clicked = Quit });
        var undo = Add(new UiButton(232, ButtonTop, 176, 78, Localization.Label("tag.undo"), icon: Icon.Undo, size: 25) { Clicked = () => game.Matta() });
        var save = Add(new UiButton(420, ButtonTop, 256, 78, Localization.Label("tag.save"), ButtonKind.Primary, Icon.Save, 28) { Clicked = Save });
        UiButton.ShareSize(quit, undo);
        this.Follow(game, () =>
        {
            (undo.Enabled, save.Enabled) = (draft.TagProcessTe.Count > 0, !draft.IsEmpty);
            bool closed = draft.IsFull || game.tagEditGameEnd;
            // The veil's old state tells whether the line was already closed, so the message comes
            // once and again only after an undo has reopened the line. If the line is full and the
            // game has ended too, the ending is named.
            if (closed && !veil.Active) Say(Localization.GetText(game.tagEditGameEnd ? "tag.line.ended" : "tag.line.full"));
            veil.Active = closed;
        });
    }

    /// <summary>Asks first when something would be lost.</summary>
    public void Quit()
    {
        // Text and moves are compared by value, so a change that was taken back again counts as
        // none.
        if (_draft.IsEmpty || (_draft.Line, _draft.TagCommnet) == _begun) OnlineKansouGameController.LoadAgain();
        else new MessageDialog(
            Localization.Label("tag.quit.title"), Localization.Label("tag.quit.text"),
            new(Localization.Label("tag.quit.no"), ButtonKind.Primary), new(Localization.Label("tag.quit.yes"), Chosen: OnlineKansouGameController.LoadAgain)).OpenOnce();
    }

    /// <summary>Above the comment and the buttons, which are needed next.</summary>
    private static void Say(string words) => UiToast.Show(words, ToastKind.Notice, Icon.Tag, top: 854);

    /// <summary>
    /// The argument is worked out before Save runs, so the overlay is up before the request goes
    /// out. While a move is being taken back neither happens, and the button has to be pressed
    /// again.
    /// </summary>
    private void Save()
    {
        // A move on its way back is still in the line.
        if (!_game.mattaCyecling) _draft.Save(TagSendResultDialog.Await(this, "tag.saved", "tag.save.failed"));
    }
}

/*
 * Takes up to 1000 typed characters and passes them to the base form's Post, which leaves the
 * dialog and its text in place when sending fails.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>Takes a word from a player who doesn't enjoy the game.</summary>
public sealed class CommentDialog : FeedBackForm
{
    public CommentDialog() : base(Localization.Label("enjoy.comment"))
    {
        Body.Paragraph(Localization.Label("enjoy.comment.text"));
        var comment = Body.Put(new UiTextArea(0, 0, 0, 250) { MaximumLength = 1000 });
        var send = new UiButton(Localization.Label("feedback.send"), ButtonKind.Primary) { Enabled = false, Clicked = () => Post(FeedBackType.Comment, comment.Text) };
        // Send starts disabled and follows the length, so an empty comment can't be posted.
        comment.Changed = () => send.Enabled = comment.Text.Length > 0;
        comment.Attach<FirstFocus>();
        Body.Put(Problem);
        Body.Buttons(new UiButton(Localization.Label("common.cancel")) { Clicked = Close }, send);
    }
}

/*
 * Puts a title field above a row with a cancel and a save button. Submitting the field and
 * clicking the save button run the same method, which passes the trimmed title to the game
 * controller and turns the returned result into either a message at the field or a toast and a
 * closed dialog.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Asks for the title under which a finished game is kept in a record slot.</summary>
public sealed class SaveRecordDialog : ColumnDialog
{
    public const int LongestTitle = 30;

    private readonly GameMoveController _game;
    private readonly UiTextField _title;

    public SaveRecordDialog(GameMoveController game) : base(Localization.Label("record.save"))
    {
        _game = game;
        _title = Body.Put(new UiTextField(0, 0, 0, 76, Localization.Label("record.save.title"), LongestTitle) { Submitted = Save });
        _title.Attach<FirstFocus>();
        Body.Put(new UiAcross(
            new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("record.save.ok"), ButtonKind.Primary, Icon.Save) { Clicked = Save }), UiTextField.ProblemRoom);
    }

    private void Save()
    {
        string? problem = _game.UserKifuConfirmButton(_title.Text.Trim()) switch
        {
            KifuSaveResult.Saved => null,
            KifuSaveResult.NoTitle => "record.save.empty",
            KifuSaveResult.Full => "record.save.full",
            _ => "record.save.none",
        };
        // A success sets this to empty, which clears the message of an earlier try.
        _title.Problem = problem is null ? TextSource.Empty : Localization.Label(problem);
        if (problem is not null)
        {
            // On a problem the dialog stays open, with the focus back in the field for another
            // try.
            App.Current.Input.SetFocus(_title);
            return;
        }
        UiToast.Show(Localization.Label("record.save.done"));
        Close();
    }
}

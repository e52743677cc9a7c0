/*
 * Asks for a title in one text field and hands it to the callback given at construction. Open
 * fills the field for a particular record, and both the field's submit and the primary button end
 * in Confirm, which trims the text and accepts only a non-empty result.
 */
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Asks for another title of a record.</summary>
internal sealed class RenameDialog : ColumnDialog
{
    private readonly UiTextField _title;

    public RenameDialog(Action<string> rename) : base(Localization.Label("records.rename.title"))
    {
        _title = Body.Put(new UiTextField(0, 0, 0, 76, Localization.Label("record.save.title"), SaveRecordDialog.LongestTitle) { Submitted = Confirm });
        _title.Attach<FirstFocus>();
        // The field says below itself what is wrong.
        Body.Put(
            new UiAcross(
                new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
                new UiButton(Localization.Label("records.rename.yes"), ButtonKind.Primary) { Clicked = Confirm }),
            48);

        // A title of spaces trims to nothing, so the dialog stays open with the problem shown and
        // the callback isn't called.
        void Confirm()
        {
            string title = _title!.Text.Trim();
            _title.Problem = title.Length == 0 ? Localization.Label("record.save.empty") : TextSource.Empty;
            if (title.Length == 0) return;
            Close();
            rename(title);
        }
    }

    /// <summary>
    /// The problem of an earlier use is cleared too, as the same dialog serves each record.
    /// Selecting the text lets typing replace the old title.
    /// </summary>
    public void Open(string title)
    {
        (_title.Text, _title.Problem) = (title, TextSource.Empty);
        Open();
        _title.SelectAll();
    }
}

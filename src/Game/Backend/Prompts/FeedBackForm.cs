using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>A form whose text may go to the server. It thanks only once the text has arrived; after a failure it stays, with all that was typed.</summary>
public abstract class FeedBackForm(TextSource title) : ColumnDialog(title, 640)
{
    private bool _sending;

    /// <summary>Says why nothing was sent. The form puts it above its buttons.</summary>
    protected UiParagraph Problem { get; } = new(0, 0, 0, "", 21, 30, Art.Palette.Shu, font: Font.SansBold) { Active = false };

    protected void Complain(string key) => (Problem.Text, Problem.Active) = (Localization.Label(key), true);

    protected void Post(FeedBackType type, string comment)
    {
        if (_sending) return;
        (_sending, Problem.Active, LoadingOverlay.Instance.Active) = (true, false, true);
        FeedBack.Send(type, comment, arrived =>
        {
            LoadingOverlay.Instance.Active = _sending = false;
            if (!Alive) return;
            if (!arrived)
            {
                Complain("feedback.failed");
                Open();
                return;
            }
            Close();
            MessageDialog.Notice(Localization.Label("feedback.thanks"), Localization.Label(Connection.IsHome ? "feedback.thanks.home" : "feedback.thanks.text")).OpenOnce();
        });
    }
}

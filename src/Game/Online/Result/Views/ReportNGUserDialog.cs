/*
 * Collects a reason and a description and sends them with the opponent's name and the game's id.
 * Every change of input runs Check, which alone decides whether the send button is enabled.
 * Sending locks that button through _given; a failure unlocks it, while success raises Sent and
 * closes the dialog after a short pause.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Reports the opponent of one game to the operator, once.</summary>
public sealed class ReportNGUserDialog : ColumnDialog
{
    /// <summary>
    /// The limit itself is allowed: 1000 characters pass, 1001 are marked wrong and can't be sent.
    /// </summary>
    public const int LongestText = 1000;

    private const double ThanksShown = 1.5;

    /// <summary>The server is told the place in this list. The first only asks for a choice.</summary>
    private static readonly string[] Reasons = ["report.choose", "report.name", "report.engine", "report.stalling", "report.leaving", "report.losing", "report.other"];

    private readonly string _name, _playId;
    private readonly UiDropDown _reason;
    private readonly UiTextArea _description;
    private readonly UiText _counter;
    private readonly UiButton _send;

    /// <summary>The report is on its way or has arrived.</summary>
    private bool _given;

    public ReportNGUserDialog(string name, string playId) : base(Localization.Label("report.title", name), 640)
    {
        (_name, _playId) = (name, playId);
        Body.Line(Localization.Label("report.reason"), 21, font: Font.SansBold, align: TextAlign.Left);
        _reason = Body.Put(new UiDropDown(0, 0, 0, 76, [.. Reasons.Select(Localization.Label)]) { Name = "report.reasons", Changed = Check }, 6);
        Body.Line(Localization.Label("report.details"), 21, font: Font.SansBold, align: TextAlign.Left, gap: 22);
        // Room enough to paste too much and to cut it down here.
        _description = Body.Put(new UiTextArea(0, 0, 0, 276) { Name = "report.text", MaximumLength = 2 * LongestText, Changed = Check }, 6);
        _counter = Body.Line("", 20, align: TextAlign.Right, gap: 8);
        _send = new UiButton(0, 0, 336, 92, Localization.Label("report.send"), ButtonKind.Danger, Icon.Alert, 27) { Clicked = SendReport };
        Body.Buttons(new UiButton(0, 0, 224, 92, Localization.Label("common.cancel")) { Clicked = Close }, _send);
        // Nothing has changed yet, so the counter and the send button get their first state here.
        Check();
    }

    public event Action? Sent;

    private void Check()
    {
        _description.Wrong = _description.Text.Length > LongestText;
        _counter.Text = $"{_description.Text.Length}/{LongestText}";
        _counter.Tone = _description.Wrong ? Palette.Shu : Tone.Soft;
        // Place 0 is the request to choose, so it doesn't count as a reason. An empty description
        // does pass.
        _send.Enabled = _reason.Selected > 0 && !_description.Wrong && !_given;
    }

    private void SendReport()
    {
        // Set before the call and followed by Check, so the button is off while the answer is
        // awaited and can't send twice.
        _given = true;
        Check();
        GameHistory.InsertReportNGUser(_reason.Selected, _name, _description.Text, _playId, _ =>
        {
            UiToast.Show(Localization.Label("report.sent"));
            // The answer may come after the dialog has gone with its screen. The toast is shown
            // even then, but the routine needs a living node.
            if (Alive) Run(Thank());
        }, () =>
        {
            UiToast.Fail("report.failed");
            // What was chosen and written stays, so the player can send it again at once.
            _given = false;
            if (Alive) Check();
        });
    }

    private IEnumerator Thank()
    {
        // Raised before the pause, so whoever listens has already reacted when the dialog closes.
        Raise(Sent);
        yield return Wait.Seconds(ThanksShown);
        Close();
    }
}

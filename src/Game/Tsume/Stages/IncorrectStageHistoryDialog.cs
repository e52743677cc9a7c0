/*
 * Shows the saved failures in a sheet that grows with their number. Open reads the history afresh,
 * rebuilds the rows, sets the buttons below them and centres the sheet before the base class opens
 * it. Rates not known yet are then asked for, and only the rate texts are refreshed when they
 * come.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The failed problems, each to be played again.</summary>
public sealed class IncorrectStageHistoryDialog : UiDialog
{
    private const float Top = 122, LeastRoom = 160;

    private readonly ClearRates _rates;
    private readonly UiText _count, _empty;
    private readonly Node _rows;
    private readonly UiButton _delete, _close;

    public IncorrectStageHistoryDialog(ClearRates rates) : base(32, 114, 656, 1048, Localization.Label("tsume.history"))
    {
        _rates = rates;
        _count = Sheet.Add(new UiText(328, 96, TextSource.Empty, 21, Tone.Soft, TextAlign.Centre, max: 592));
        _empty = Sheet.Add(new UiText(328, Top + LeastRoom / 2, Localization.Label("tsume.history.none"), 24, Tone.Mid, TextAlign.Centre, max: 592));
        _rows = Sheet.Add(new Node(32, Top, 592, 0));
        _delete = Sheet.Add(new UiButton(32, 0, 240, 76, Localization.Label("tsume.history.delete"), ButtonKind.Quiet, Icon.Trash, 24) { Clicked = DeleteHistory });
        _close = Sheet.Add(new UiButton(288, 0, 336, 76, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = Close });
    }

    public override void Open()
    {
        var entries = IncorrectStageHistory.Load();
        _count.Text = Localization.GetText("1304", entries.Count, TsumeShogiStage.ListLength);
        _rows.DestroyChildren();
        IncorrectStageHistoryNode[] rows = [.. entries.Select((entry, row) => _rows.Add(new IncorrectStageHistoryNode(row, entry.Stage, entry.Date, _rates)))];
        (_empty.Active, _delete.Enabled) = (rows.Length == 0, rows.Length > 0);
        // The buttons sit 18 below the rows, or below 160 of room when there are none. Three rows
        // put them at 122 + 240 + 18 = 380 and make the sheet 488 high; ten rows make it 1048.
        _delete.Y = _close.Y = Top + (rows.Length > 0 ? rows.Length * IncorrectStageHistoryNode.RowHeight : LeastRoom) + 18;
        Sheet.Height = _close.Y + 76 + 32;
        Sheet.Y = (App.CanvasHeight - Sheet.Height) / 2;
        base.Open();
        Run(_rates.Fetch(entries.Select(static entry => entry.Stage), () => Array.ForEach(rows, static row => row.Rate.Refresh())));
    }

    /// <summary>
    /// The rows still stand in the closed dialog; the next Open clears them.
    /// </summary>
    private void DeleteHistory()
    {
        IncorrectStageHistory.Delete();
        Close();
    }
}

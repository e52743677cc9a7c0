/*
 * Lists the waiting presents on one tab and the received ones on the other. Load fetches the
 * selected tab's list and builds the rows; a row's button leads to Receive, which asks Present for
 * the gift and then hides what has been credited. Once all are received, the list is loaded again.
 * Replies can come after the window has closed, so the callbacks check Alive before they touch its
 * controls.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The presents that wait and those that were received. One request runs at a time; a received row leaves its gap until the next load.</summary>
internal sealed class GiftWinodw : ListSheet
{
    private readonly PresentBox _box;
    private readonly UiTabs _tabs;
    private readonly UiDot _dot;
    private readonly UiText _line;
    /// <summary>
    /// The list behind the rows of the first tab: row i is _waiting[i]. Nothing is removed on
    /// receipt, so the indexes that the buttons hold stay right until the next load.
    /// </summary>
    private List<PresentDto> _waiting = [];

    public GiftWinodw(PresentBox box) : base(Localization.Label("present.title"), 226)
    {
        _box = box;
        _tabs = Sheet.Add(new UiTabs(32, 88, Inside, 72, [Localization.Label("present.open"), Localization.Label("present.history")], size: 25) { Changed = Load });
        _dot = Sheet.Add(new UiDot(196 + Fonts.Width(Localization.GetText("present.open"), 25, Font.SansBold) / 2, 110) { Active = box.HasNew });
        _line = Sheet.Add(new UiText(328, 196, TextSource.Empty, 22, Tone.Soft, TextAlign.Centre, max: Inside));
        Load();
    }

    /// <summary>The tabs take nothing meanwhile, and neither do the rows.</summary>
    private bool IsConnecting { get => !_tabs.Enabled; set => _tabs.Enabled = !value; }

    private void Load()
    {
        // The focus is looked up before the tabs are disabled, so that Show can give it back.
        bool history = _tabs.Selected == 1, hadKeyboard = App.Current.Input.Focus == _tabs;
        (IsConnecting, _line.Text) = (true, Localization.Label(history ? "1215" : "1214"));
        Say("common.loading");
        if (history) Present.LoadPresentHistoryList(Show, () => Show(null));
        else Present.LoadPresentList(Show, () => Show(null));

        // Null stands for a failed request and an empty list for no presents; each has its own
        // words. With rows to show, Say gets null and clears the loading text.
        void Show(List<PresentDto>? presents)
        {
            if (!Alive) return;
            IsConnecting = false;
            if (hadKeyboard) App.Current.Input.SetFocus(_tabs, App.Current.Input.FocusVisible);
            Say(presents is null ? "present.failed" : presents.Count > 0 ? null : history ? "present.history.none" : "present.none", failed: presents is null);
            _line.Active = presents is { Count: > 0 };
            if (presents is null) return;
            // A present already credited gets an empty node, which keeps the later rows at their
            // indexes.
            List.Show(presents.Count, GiftIndex.Step,
                i => history ? new GiftIndex(presents[i], null) : Present.IsReceived(presents[i]) ? new Node() : new GiftIndex(presents[i], () => Receive(i)));
            if (history) return;
            _waiting = presents;
            SetNewIcon(presents.Count > 0);
        }
    }

    private void Receive(int row)
    {
        // Only the tabs are disabled during a request; the rows' buttons still react, so a second
        // tap is turned away here.
        if (IsConnecting) return;
        IsConnecting = true;
        Present.GetPresent(_waiting[row], () =>
        {
            // Comes before the check for Alive, because the box on the title must hear of it even
            // when this window is gone.
            SetNewIcon(false);
            if (!Alive) return;
            IsConnecting = false;
            if (List.Row(row) is GiftIndex shown) UiToast.Show(Localization.GetText("present.got", shown.Contents));
            HideReceived();
        }, () =>
        {
            Log.Info("失敗");
            if (!Alive) return;
            IsConnecting = false;
            HideReceived();
            UiToast.Fail("present.get.failed");
        });
    }

    /// <summary>With the one that was asked for, an earlier one may have come whose answer was lost.</summary>
    private void HideReceived()
    {
        for (int i = 0; i < _waiting.Count; i++)
            if (Present.IsReceived(_waiting[i]) && List.Row(i) is GiftIndex { Inert: false } row) row.Hide();
        if (!_waiting.TrueForAll(Present.IsReceived)) return;
        // The wait of .3 outlasts the rows' fade of .2. By then the player may have changed tabs
        // or begun another request, so both are checked again.
        Tween.RunReal(this, .3, Ease.Linear, static _ => { }, () =>
        {
            if (!IsConnecting && _tabs.Selected == 0) Load();
        });
    }

    private void SetNewIcon(bool shown)
    {
        _box.SetNewIcon(shown);
        if (Alive) _dot.Active = shown;
    }
}

/*
 * Shows one page of a hundred stages as ten rows of ten tiles, with buttons that turn the page.
 * The buttons only call the manager; its Turned event leads back to Fill, which gives the standing
 * tiles their new stages and refreshes both texts. The texts read the manager's page when they are
 * refreshed, so NowPage must be set before Fill runs.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A page of a hundred stages under its name and the buttons that turn it. The tiles are made once.</summary>
internal sealed class StageGrid : Node
{
    private const int Columns = 10;

    private readonly StageSelectManager _manager;
    private readonly StageNode[] _tiles;
    private readonly UiButton _first, _left, _right, _last;
    private readonly UiText _range, _reach;

    public StageGrid(StageSelectManager manager)
    {
        _manager = manager;
        _first = Turner(32, Icon.FastPrev, "page.first", manager.FirstPageButton);
        _left = Turner(112, Icon.Prev, "page.previous", manager.LeftButton);
        _right = Turner(536, Icon.Step, "page.next", manager.RightButton);
        _last = Turner(616, Icon.Fast, "page.last", manager.LastPageButton);
        _range = Add(new UiText(
            360, 316, new TextSource(() => Localization.GetText("tsume.page", manager.StageAt(0).StageNumber)), 29, Tone.Text, TextAlign.Centre, Font.SansBold, 336));
        // Asks for the page's last stage: on page 3, place 99 is stage 300.
        _reach = Add(new UiText(
            360, 355, new TextSource(() => manager.ReachRates.TextOf(manager.StageAt(StageSelectManager.SplitNumber - 1))), 19, Tone.Soft, TextAlign.Centre, max: 344)
        { Fit = TextFit.Wrap, LineHeight = 22 });
        // The rates come from the server after the page is first shown, so the text is refreshed
        // again on their arrival.
        manager.ReachRates.Arrived += _reach.Refresh;
        // Places run along the rows: place 37 is column 7 of row 3, at x 504 and y 606.5.
        _tiles = [.. Enumerable.Range(0, StageSelectManager.SplitNumber).Select(place => Add(new StageNode(72 * (place % Columns), 387.5f + 73 * (place / Columns))))];
    }

    public void Fill()
    {
        for (int place = 0; place < _tiles.Length; place++) _tiles[place].SetInfo(_manager.StageAt(place));
        // Buttons that would lead nowhere are hidden, both on the left at page 1 and both on the
        // right at the last page.
        _first.Active = _left.Active = _manager.NowPage > 1;
        _right.Active = _last.Active = _manager.NowPage < StageSelectManager.MaxPage;
        _range.Refresh();
        _reach.Refresh();
        // Enter plays the next stage, unless the keyboard is busy elsewhere.
        var input = App.Current.Input;
        // Visible focus on a node that is still active is left alone. Otherwise the next stage's
        // tile takes it, or nothing when this page has no such tile.
        if (!input.FocusVisible || input.Focus is not { ActiveInTree: true }) input.SetFocus(_tiles.FirstOrDefault(static tile => tile.IsNext), input.FocusVisible);
    }

    private UiButton Turner(float x, Icon icon, string name, Action turn) => Add(new UiButton(x, 300, 72, 76, icon) { Name = name, Clicked = turn });
}

/*
 * Shows a GamePages as rows, a loading sign, a failure or a notice. Follow chooses among them anew
 * each time the pages report a change. The page buttons call back into the pages, whose loading
 * raises the next change and so brings the list round again.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Shows the pages of a list of online games.</summary>
internal sealed class GameList : ServerList
{
    private readonly GamePages _pages;
    private readonly GameActions _actions;
    private readonly Func<NoticeCard> _none;

    /// <param name="none">What stands in the place of a list without any game.</param>
    public GameList(float top, GamePages pages, GameActions actions, Func<NoticeCard> none) : base(top)
    {
        (_pages, _actions, _none) = (pages, actions, none);
        pages.Changed += Follow;
    }

    private void Follow()
    {
        if (!Alive) return;
        int games = _pages.Records.Count;
        // True when there is a page before or after this one, which calls for a row of page
        // buttons.
        bool turns = _pages.HasNext || _pages.nowpage > 0;
        // Loading and failure are tested first, because the records are empty in both and would
        // pass for an empty list. Ten games with a neighbouring page make eleven rows, the last
        // being the buttons. An empty page after a full one gets a notice with a way back.
        if (_pages.State == GamePages.Progress.Loading) ShowLoading();
        else if (_pages.State == GamePages.Progress.Failed) ShowFailure("browser.failed", _pages.Load);
        else if (games > 0) ShowRows(games + (turns ? 1 : 0), i => i < games ? OnlineRecordItem.Pitch : 104, i => i < games ? Row(i) : PageButtons());
        else if (turns) ShowNotice(new(Localization.Label("browser.none.more"), null, Asker("browser.previous", Icon.Back, _pages.PreProblem, ButtonKind.Primary)));
        else ShowNotice(_none());
    }

    private Node Row(int index)
    {
        var row = new Node(32, 0, 656, OnlineRecordItem.Pitch);
        row.Add(new OnlineRecordItem(_pages.Records[index], _actions) { Y = Air });
        return row;
    }

    /// <summary>A lone button stands in the middle.</summary>
    private Node PageButtons()
    {
        var row = new Node(32, 0, 656, 104);
        // Two buttons of 320 with 16 between them fill the 656; a lone one starts at (656 - 320) /
        // 2 = 168.
        bool both = _pages.HasNext && _pages.nowpage > 0;
        if (_pages.nowpage > 0) row.Add(Asker("browser.previous", Icon.Back, _pages.PreProblem)).SetBox(both ? 0 : 168, 16, 320, 88);
        if (_pages.HasNext) row.Add(Asker("browser.next", Icon.Right, _pages.NextProblem)).SetBox(both ? 336 : 168, 16, 320, 88);
        return row;
    }
}

using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Shows the pages of a list of online games from a height downwards, or why there are none.</summary>
internal sealed class GameList : Node
{
    /// <summary>The list cuts off at its edge, so a row keeps room above it for its shadow.</summary>
    private const float Air = 8;

    private readonly GamePages _pages;
    private readonly GameActions _actions;
    private readonly Func<NoticeCard> _none;
    private readonly UiList _list;
    private readonly UiLoading _loading;
    private NoticeCard? _notice;
    private bool _turnedByKeys;

    /// <param name="none">What stands in the place of a list without any game.</param>
    public GameList(float top, GamePages pages, GameActions actions, Func<NoticeCard> none) : base(0, top - Air, App.CanvasWidth, App.CanvasHeight - top + Air)
    {
        (_pages, _actions, _none) = (pages, actions, none);
        _list = Add(new UiList(0, 0, Width, Height) { Margin = 30 });
        _loading = Add(new UiLoading(250, 260, 220, 190, Localization.Label("common.loading")));
        pages.Changed += Follow;
    }

    private void Follow()
    {
        if (!Alive) return;
        var games = _pages.Records;
        _loading.Active = _pages.State == GamePages.Progress.Loading;
        _notice?.Destroy();
        _notice = _loading.Active || games.Count > 0 ? null : Add(Notice());
        _notice?.Y = Air;
        bool turns = games.Count > 0 && (_pages.HasNext || _pages.nowpage > 0);
        _list.Show(games.Count + (turns ? 1 : 0), i => i < games.Count ? OnlineRecordItem.Pitch : 104, i => i < games.Count ? Row(i) : PageButtons());
        if (_loading.Active || !_turnedByKeys) return;
        // The button that had the focus has gone with its page.
        _turnedByKeys = false;
        if ((_notice ?? _list.Row(0))?.Tree().OfType<UiButton>().FirstOrDefault() is { } first) App.Current.Input.SetFocus(first, true);
    }

    private NoticeCard Notice() =>
        _pages.State == GamePages.Progress.Failed
            ? new(Localization.Label("browser.failed"), Localization.Label("browser.failed.text"), Turner("browser.retry", Icon.Retry, _pages.Load, ButtonKind.Primary))
            : _pages.nowpage > 0 ? new(Localization.Label("browser.none.more"), null, Turner("browser.previous", Icon.Back, _pages.PreProblem, ButtonKind.Primary)) : _none();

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
        bool both = _pages.HasNext && _pages.nowpage > 0;
        if (_pages.nowpage > 0) row.Add(Turner("browser.previous", Icon.Back, _pages.PreProblem)).SetBox(both ? 0 : 168, 16, 320, 88);
        if (_pages.HasNext) row.Add(Turner("browser.next", Icon.Right, _pages.NextProblem)).SetBox(both ? 336 : 168, 16, 320, 88);
        return row;
    }

    private UiButton Turner(string text, Icon icon, Action load, ButtonKind kind = ButtonKind.Normal) => new(Localization.Label(text), kind, icon)
    {
        Clicked = () =>
        {
            _turnedByKeys = App.Current.Input.FocusVisible;
            load();
        },
    };
}

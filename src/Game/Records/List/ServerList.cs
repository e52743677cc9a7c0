using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Fills the screen from a height downwards with a list that the server has to send: its rows, the wait for them, or why there are none.</summary>
public abstract class ServerList : Node
{
    /// <summary>The list cuts off at its edge, so a row keeps room above it for its shadow and its focus ring.</summary>
    protected const float Air = 8;

    private readonly UiLoading _loading;
    private NoticeCard? _notice;
    private bool _askedByKeys;

    protected ServerList(float top) : base(0, top - Air, App.CanvasWidth, App.CanvasHeight - top + Air)
    {
        Rows = Add(new UiList(0, 0, Width, Height) { Margin = 30 });
        _loading = Add(new UiLoading(250, 260, 220, 190, Localization.Label("common.loading")));
    }

    protected UiList Rows { get; }

    protected void ShowLoading() => Clear(loading: true);

    protected void ShowRows(int count, Func<int, float> height, Func<int, Node> row)
    {
        Clear(loading: false);
        Rows.Show(count, height, row);
        PassKeyboard(Rows.Row(0));
    }

    private protected void ShowNotice(NoticeCard notice)
    {
        Clear(loading: false);
        (_notice = Add(notice)).Y = Air;
        PassKeyboard(notice);
    }

    protected void ShowFailure(string title, Action retry) =>
        ShowNotice(new(Localization.Label(title), ServerAway.Explain("browser.failed.text"), Asker("browser.retry", Icon.Retry, retry, ButtonKind.Primary)));

    /// <summary>A button that has the list loaded anew.</summary>
    protected UiButton Asker(string text, Icon icon, Action load, ButtonKind kind = ButtonKind.Normal) => new(Localization.Label(text), kind, icon)
    {
        Clicked = () =>
        {
            _askedByKeys = App.Current.Input.FocusVisible;
            load();
        },
    };

    private void Clear(bool loading)
    {
        _loading.Active = loading;
        _notice?.Destroy();
        _notice = null;
        Rows.Show(0, 0, static _ => new Node());
    }

    /// <summary>The button that had the focus has gone with what was shown.</summary>
    private void PassKeyboard(Node? shown)
    {
        if (_askedByKeys && shown?.Tree().OfType<UiButton>().FirstOrDefault() is { } first) App.Current.Input.SetFocus(first, true);
        _askedByKeys = false;
    }
}

using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>A dialog that is a list between a head and the button that closes it.</summary>
public class ListSheet : UiDialog
{
    public const float Inside = 592;

    private const float Bottom = 856;

    private readonly UiText _empty;

    /// <param name="top">Where the list begins on the sheet.</param>
    protected ListSheet(TextSource title, float top, ButtonKind close = ButtonKind.Primary) : base(32, 150, 656, 1000, title, ResultScrim)
    {
        // The thumb runs in the sheet's margin.
        List = Sheet.Add(new UiList(32, top, Inside + 24, Bottom - top) { ThumbStays = true });
        _empty = Sheet.Add(new UiText(328, (top + Bottom) / 2, TextSource.Empty, 24, Tone.Soft, TextAlign.Centre, max: Inside) { Fit = TextFit.Wrap, LineHeight = 36 });
        Sheet.Add(new UiButton(32, 880, Inside, 88, Localization.Label("common.close"), close, size: 28) { Clicked = Close });
    }

    protected UiList List { get; }

    /// <summary>Words in the place of the rows; none without a key.</summary>
    /// <param name="failed">They say that the server could not be reached.</param>
    protected void Say(string? key, bool failed = false)
    {
        _empty.Text = key is null ? TextSource.Empty : failed ? ServerAway.Explain(key) : Localization.Label(key);
        if (key is not null) List.Show(0, 0, static _ => new Node());
    }
}

using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>A tile of the title, with a word or a dot on its corner when something waits behind it.</summary>
public sealed class MenuTile : UiTile
{
    public MenuTile(string key, Icon icon, Action clicked) : base(0, 0, 0, 0, Localization.Label(key), icon) => Clicked = clicked;

    public TextSource Badge { get; set => Change(ref field, value); } = TextSource.Empty;
    public bool Dot { get; set => Change(ref field, value); }

    protected override string Shows => Dot ? "on" : "off";

    protected override void DrawOver(SKCanvas canvas)
    {
        string badge = Badge.ToString();
        // A long one must not reach under the next tile.
        UiBadge.Draw(canvas, badge, Width - Math.Max(10, UiBadge.WidthOf(badge) / 2 - 4), 3);
        if (!Dot) return;
        canvas.FillCircle(Width - 8, 6, 11, Palette.Paper);
        canvas.FillCircle(Width - 8, 6, 9, Palette.Shu);
    }
}

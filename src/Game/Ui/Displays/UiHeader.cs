/*
 * Puts a curtain, a title and two icon buttons together into a screen's head. The curtain is added
 * first so that it lies beneath the rest. Clicks are passed on to Back and Action, which are
 * looked up at the moment of the click, so a screen may set or replace them after construction;
 * while they are null a click does nothing.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Curtain with title, the way back on the left and, with an icon, one more button on the right.</summary>
public class UiHeader : Node
{
    public UiHeader(TextSource title, Icon action = Icon.None) : base(0, 0, App.CanvasWidth, 104)
    {
        Add(new UiCurtain());
        TitleText = Add(new UiText(360, 46, title, 32, Palette.White, TextAlign.Centre, Font.SerifBold, 430) { Tracking = 2 });
        BackButton = Add(new SignButton(0, Icon.Back, 34, 2.1f) { Clicked = () => Back?.Invoke() });
        // Without an icon the button still exists but is inactive, so ActionButton is not null.
        ActionButton = Add(new SignButton(Width - 96, action, 32, 0) { Clicked = () => Action?.Invoke(), Active = action != Icon.None });
    }

    public Action? Back { get; set; }
    public Action? Action { get; set; }
    public UiText TitleText { get; }
    public Button BackButton { get; }
    public Button ActionButton { get; }

    /// <summary>
    /// Its centre is at 48 - 2 = 46, level with the title.
    /// </summary>
    private sealed class SignButton(float x, Icon icon, float size, float line) : Button(x, -2, 96, 96)
    {
        protected override IEnumerable<Spot> Spots => [new($"Icon.{icon}", Box)];

        protected override void Draw(SKCanvas canvas)
        {
            if (Hovered || Pressed) canvas.FillCircle(48, 48, 32, Palette.White.Fade(Pressed ? .2 : .1));
            Icons.Draw(canvas, icon, 48, 48, size, Palette.White, line);
            if (FocusSeen) canvas.StrokeCircle(48, 48, 37, Palette.Gold, 3);
        }
    }
}

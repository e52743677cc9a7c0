/*
 * Fills the canvas with a colour that Draw works out from the number of releases alone; each
 * release raises it and asks for a redraw.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>Stands in until the title is there: a colour that changes with every press.</summary>
internal sealed class TestScreen : Node
{
    private int _presses;

    public TestScreen()
    {
        SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);
        Touchable = true;
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        _presses++;
        Invalidate();
    }

    protected override void Draw(SKCanvas canvas)
    {
        // The remainder is taken before the sum: one press gives hue 80, seven give 380, and after
        // 36 it is 30 again.
        using var paint = new SKPaint { Color = SKColor.FromHsl(30 + _presses * 50 % 360, 45, 45), IsAntialias = true };
        canvas.DrawRect(Box, paint);
        paint.Color = SKColors.White;
        using var font = new SKFont(SKTypeface.FromFamilyName("Noto Serif CJK JP"), 160) { Subpixel = true, Hinting = SKFontHinting.None };
        canvas.DrawText("将棋", Width / 2, Height / 2, SKTextAlign.Center, font, paint);
    }
}

/*
 * Draws a switch whose knob slides when OnChanged runs and otherwise stands where On says.
 * OnChanged moves _knob through a tween, and Draw turns it into a position, setting it straight
 * from On whenever no slide is running.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The switch of a setting. <c>middle</c> is its half height.</summary>
public class UiToggle : Toggle
{
    /// <summary>
    /// Place of the knob, from 0 for off to 1 for on.
    /// </summary>
    private float _knob;
    private Routine? _sliding;

    public UiToggle(float x, float middle, bool on = false)
    {
        SetBox(x, middle - 20, 76, 40);
        TouchMargin = 16;
        On = on;
    }

    protected override void OnChanged()
    {
        // Starts from where the knob is now, so a switch turned back halfway doesn't jump: from .4
        // it slides back to 0.
        float from = _knob, to = On ? 1 : 0;
        // An older slide would go on writing _knob against the new one.
        _sliding?.Stop();
        _sliding = Tween.RunReal(this, .12, Ease.Out, t => Change(ref _knob, from + (to - from) * t));
    }

    protected override float KeptMargin => 9;

    protected override int Look => Ground.IsDarkUnder(this) ? 1 : 0;

    protected override void Draw(SKCanvas canvas)
    {
        // Set by code it stands there at once.
        if (_sliding is not { IsDone: false }) _knob = On ? 1 : 0;
        canvas.FillRound(Box, 20, !Enabled ? Palette.OffFace : On ? Palette.Ai : Palette.White);
        canvas.StrokeRound(Box, 20, !Enabled ? Palette.Rgb(0xCFC3AC) : On ? Palette.AiDeep : Palette.Border, On ? 2 : 1.5f);
        if (On && Enabled && Ground.IsDarkUnder(this)) canvas.StrokeRound(Box, 20, Palette.GoldOnDark, 2);
        // The centre runs from 20 to 56, which with a radius of 14 leaves 6 free at either end of
        // the 76.
        float x = 20 + 36 * _knob;
        canvas.ShadowRound(SKRect.Create(x - 14, 6, 28, 28), 14, 1.5f, 2, .3);
        canvas.FillCircle(x, 20, 14, !Enabled ? Palette.Rgb(0xF6F0E4) : On ? Palette.White : Palette.Rgb(0x857863));
        if (On && Enabled) Icons.Draw(canvas, Icon.Check, x, 20, 17, Palette.Ai, 3);
        if (FocusSeen) canvas.FocusRing(Box, 20);
    }
}

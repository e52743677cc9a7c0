/*
 * Draws the closed field of a drop-down in two lines, the small label above the chosen option, and
 * leaves the choosing to UiDropDown.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>A drop-down that says what it chooses, for places without room for headings.</summary>
internal sealed class LabelledDropDown(float x, float y, float width, TextSource label, TextSource[] options) : UiDropDown(x, y, width, 76, options)
{
    protected override void Draw(SKCanvas canvas)
    {
        canvas.Field(Box, Enabled, IsOpen ? Palette.Ai : null);
        // Both texts start at 18 and may be Width - 70 wide, which keeps them clear of the arrow
        // at Width - 30.
        canvas.Write(label.ToString(), 18, 21, 17, Enabled ? Palette.InkSoft : Palette.OffText, max: Width - 70, fit: TextFit.OneLine);
        canvas.Write(Caption, 18, 49, 25, Enabled ? Palette.Ink : Palette.OffText, max: Width - 70, fit: TextFit.OneLine);
        Icons.Draw(canvas, Icon.Down, Width - 30, Height / 2, 24, Enabled ? Palette.Ai : Palette.Border, 2.2f);
        if (FocusSeen) canvas.FocusRing(Box, 12);
    }
}

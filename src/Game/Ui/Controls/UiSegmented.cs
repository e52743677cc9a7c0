/*
 * Draws a sunken bar whose chosen option stands out as a raised, filled plate. Draw paints the
 * trough, DrawOption each option with its optional icon, and DrawOver the focus ring above them.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Two to four short options in one sunken control.</summary>
public class UiSegmented : ChoiceBar, IPaper
{
    /// <summary>
    /// Matched to the options by index; it may be shorter, and options past its end go without an
    /// icon.
    /// </summary>
    private readonly Icon[] _icons;

    public UiSegmented(float x, float y, float width, float height, TextSource[] options, int selected = 0, float size = 24, Icon[]? icons = null)
        : base(x, y, width, height, options)
    {
        (Selected, Size, _icons) = (selected, size, icons ?? []);
    }

    public float Size { get; set => Change(ref field, value); }

    protected override float Inset => 4;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 14, Palette.WashiDeep);
        canvas.StrokeRound(Box, 14, Palette.Rgb(0xCDBFA4), 1.5f);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (FocusSeen) canvas.FocusRing(Box, 14);
    }

    protected override void DrawOption(SKCanvas canvas, Option option, SKRect box)
    {
        // Disabled wins over chosen, which then keeps a grey plate without a shadow.
        var colour = !Enabled ? Palette.OffText : option.Chosen ? Palette.White : Palette.InkMid;
        if (option.Chosen)
        {
            if (Enabled) canvas.ShadowRound(box, 11, 2, 2.5f, .25);
            canvas.FillRound(box, 11, Enabled ? Palette.Ai : Palette.OffLine);
        }
        else if (option.Hovered && Enabled) canvas.FillRound(box, 11, Palette.White.Fade(option.Pressed ? .7 : .4));
        float shift = 0;
        if (option.Index < _icons.Length)
        {
            shift = 16;
            // The width is measured in bold even for an option not chosen, so the icon stays put
            // when the choice moves. With MidX 100 and a text 80 wide, the bold text spans 76 to
            // 156 and the icon's centre is at 52.
            Icons.Draw(canvas, _icons[option.Index], box.MidX - Fonts.Width(option.Text.ToString(), Size, Font.SansBold) / 2 - 8, box.MidY, 28, colour, 2);
        }
        // Moving the text by shift costs room on both sides of its centre, hence twice the shift.
        canvas.Write(option.Text.ToString(), box.MidX + shift, box.MidY, Size, colour, TextAlign.Centre,
            option.Chosen ? Font.SansBold : Font.Sans, box.Width - 16 - 2 * shift);
    }
}

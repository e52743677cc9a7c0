/*
 * Draws a base line under the whole bar and, for each option, its text, with a coloured bar below
 * the chosen one and a faint plate behind one that is hovered.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Tabs over what they change. Lying on a dark ground they take its colours.</summary>
public class UiTabs : ChoiceBar
{
    public UiTabs(float x, float y, float width, float height, TextSource[] options, int selected = 0, float size = 24)
        : base(x, y, width, height, options)
    {
        (Selected, Size) = (selected, size);
    }

    public float Size { get; set => Change(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        // The ground is looked up at each drawing, so the same tabs suit paper and dark screens.
        var line = Ground.IsDarkUnder(this) ? Ground.Soft.Fade(.5) : Palette.Rgb(0xCDBFA4);
        canvas.Line(0, Height, Width, Height, line, 2);
        if (FocusSeen) canvas.FocusRing(SKRect.Inflate(Box, -4, -6), 8);
    }

    protected override void DrawOption(SKCanvas canvas, Option option, SKRect box)
    {
        var colour = option.Chosen ? Tone.Accent.On(this) : Tone.Soft.On(this);
        // The chosen tab gets no plate, as its bar already marks it.
        if (option.Hovered && !option.Chosen) canvas.FillRound(SKRect.Inflate(box, -6, -8), 10, colour.Fade(option.Pressed ? .16 : .08));
        canvas.Write(option.Text.ToString(), box.MidX, box.MidY, Size, colour, TextAlign.Centre, option.Chosen ? Font.SansBold : Font.Sans, box.Width - 16);
        if (option.Chosen) canvas.FillRound(SKRect.Create(14, box.Height - 4, box.Width - 28, 6), 3, colour);
    }
}

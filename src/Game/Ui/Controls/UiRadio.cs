/*
 * Draws a ring with its text to the right, filled with a dot while On, in a box sized once from
 * the text given at construction.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>One of several options; a <see cref="ToggleGroup"/> ties them together.</summary>
public class UiRadio : Toggle
{
    public UiRadio(float x, float middle, TextSource text, float size = 23)
    {
        (Text, Size) = (text, size);
        // The ring's centre lies at 16 in a height of 32, so it lands on middle: for 100 the box
        // runs from 84 to 116.
        SetBox(x, middle - 16, 44 + Fonts.Width(text.ToString(), size), 32);
        TouchMargin = 20;
    }

    public TextSource Text { get; }
    public float Size { get; }

    protected override void Draw(SKCanvas canvas)
    {
        // Disabled comes before On, so a chosen but disabled option is grey too.
        var colour = !Enabled ? Palette.OffText : On ? Tone.Accent.On(this) : Ground.IsDarkUnder(this) ? Ground.Soft : Palette.Border;
        canvas.StrokeCircle(16, 16, 16, colour, On ? 3 : 2);
        if (On) canvas.FillCircle(16, 16, 9, colour);
        canvas.Write(Text.ToString(), 44, 16, Size, Tone.Text.On(this));
        if (FocusSeen) canvas.StrokeCircle(16, 16, 22, Palette.Gold, 3);
    }
}

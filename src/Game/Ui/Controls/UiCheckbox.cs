/*
 * Draws a Toggle as a square with a tick and its text beside it. The box is measured once in the
 * constructor, which works because text and size can't be set afterwards.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A square to tick, with its text to the right; both can be touched.</summary>
public class UiCheckbox : Toggle
{
    public UiCheckbox(float x, float middle, TextSource text, bool on = false, float size = 23)
    {
        (Text, Size, On) = (text, size, on);
        string now = text.ToString();
        // The 14 is the gap before the text, which Draw starts at 50. A text 100 wide gives a box
        // of 150, an empty one just the square.
        SetBox(x, middle - 18, 36 + (now.Length > 0 ? 14 + Fonts.Width(now, size) : 0), 36);
        TouchMargin = 18;
    }

    public TextSource Text { get; }
    public float Size { get; }

    protected override void Draw(SKCanvas canvas)
    {
        var box = SKRect.Create(0, 0, 36, 36);
        canvas.FillRound(box, 9, !Enabled ? Palette.OffFace : On ? Palette.Ai : Palette.White);
        if (!On || !Enabled) canvas.StrokeRound(box, 9, Enabled ? Palette.Border : Palette.OffLine, 1.5f);
        if (On) Icons.Draw(canvas, Icon.Check, 18, 18, 28, Enabled ? Palette.White : Palette.OffText, 3);
        canvas.Write(Text.ToString(), 50, 18, Size, Tone.Text.On(this));
        if (FocusSeen) canvas.FocusRing(box, 9);
    }
}

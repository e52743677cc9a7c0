/*
 * Works as a two-state button: a click flips IsOpen and then calls Toggled, if one is set, so a
 * handler already reads the new state. Only a click changes the state, and the look follows from
 * it in Draw.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>The line that opens and closes what stands under it.</summary>
internal sealed class FaqHead : Button
{
    private readonly TextSource _text;
    private readonly Font _font;
    private readonly float _size;
    private readonly string _mark;

    public FaqHead(float height, TextSource text, Font font, float size, string mark = "") : base(0, 0, 0, height)
    {
        (_text, _font, _size, _mark) = (text, font, size, mark);
        Clicked = () =>
        {
            IsOpen = !IsOpen;
            Toggled?.Invoke();
        };
    }

    public bool IsOpen { get; private set => Change(ref field, value); }

    public Action? Toggled { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        var inside = SKRect.Inflate(Box, -6, -6);
        if (Hovered || Pressed) canvas.FillRound(inside, 10, Palette.Ai.Fade(Pressed ? .12 : .05));
        // A mark takes the place at 26 and moves the text to 64; without one the text itself
        // starts at 26.
        float middle = Height / 2, left = _mark.Length > 0 ? 64 : 26;
        canvas.Write(_mark, 26, middle, 25, Palette.Ai, font: Font.SerifBold);
        // Opening makes only the Sans font bold, and the text turns indigo only where there is no
        // mark.
        var font = IsOpen && _font == Font.Sans ? Font.SansBold : _font;
        canvas.Write(_text.ToString(), left, middle, _size, IsOpen && _mark.Length == 0 ? Palette.Ai : Palette.Ink, font: font, max: Width - left - 64);
        canvas.Save();
        // A vertical scale of -1 about the middle line turns the down arrow upwards in its place.
        // Save and Restore keep the flip from the focus ring.
        canvas.Scale(1, IsOpen ? -1 : 1, 0, middle);
        Icons.Draw(canvas, Icon.Down, Width - 36, middle, 26, Palette.Ai);
        canvas.Restore();
        if (FocusSeen) canvas.StrokeRound(inside, 10, Palette.Gold, 3);
    }
}

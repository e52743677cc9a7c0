using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>
/// Text beside a point: <c>new UiText(360, 46, "設定", 32, Align: TextAlign.Centre)</c>. The point is the left end, the centre or the right
/// end at half height. With a <c>max</c> width it shrinks to fit. Its colour follows what it lies on unless one is given.
/// </summary>
public class UiText : Label
{
    public UiText(
        float x, float middle, TextSource text, float size = 25, Tone tone = default, TextAlign align = TextAlign.Left, Font font = Font.Sans, float max = 0)
    {
        float left = align switch { TextAlign.Centre => x - max / 2, TextAlign.Right => x - max, _ => x };
        SetBox(left, middle - size * .7f, max, size * 1.4f);
        (Text, Size, Tone, Align, Font) = (text, size, tone, align, font);
    }

    public Tone Tone { get; set => Change(ref field, value); }

    protected override SKColor CurrentColour => Tone.On(this);
}

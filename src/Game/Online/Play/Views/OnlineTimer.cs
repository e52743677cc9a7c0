using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>One player's clock, with a dial whose hand turns while it runs. On a plate it lies at (104, 72). It is small, so that only it is drawn anew.</summary>
public sealed class OnlineTimer(float x, float y) : Node(x, y, 156, 36)
{
    private const float Radius = 10.5f, Middle = 18, Hurry = 10;

    private (string Time, string Fraction) _text = ("", "");
    private bool _running, _short;
    private float _hand;

    protected override string Shows => _text.Time + _text.Fraction;

    /// <summary>Minutes and seconds, and the hundredths, which are written smaller. Never below 0.</summary>
    public static (string Time, string Fraction) TimeToStringFormat(float timer) => Durations.Clock((long)(Math.Max(0, timer) * 100d));

    public void UpdateTimer(float rest, bool running)
    {
        _hand = -6 * Math.Max(0, rest);
        Change(ref _text, TimeToStringFormat(rest));
        Change(ref _running, running);
        Change(ref _short, running && rest < Hurry);
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_text.Time == "") return;
        var ink = _short ? Palette.Shu : _running ? Palette.Ai : Palette.Ink.Fade(.5);
        var (sin, cos) = float.SinCos(float.DegreesToRadians(_hand));
        canvas.StrokeCircle(13, Middle, Radius, ink, 2);
        canvas.Line(13, Middle, 13 + 7 * sin, Middle - 7 * cos, ink, 2);
        float width = canvas.Write(_text.Time, 31, Middle, 30, ink, font: Font.SansBold, max: 92, fit: TextFit.OneLine);
        canvas.Write(_text.Fraction, 31 + width, Middle + 3.7f, 20, ink, font: Font.SansBold);
    }
}

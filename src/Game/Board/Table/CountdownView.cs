using System.Globalization;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Calls out the last seconds, large enough to be noticed and faint enough to see the board through them.</summary>
public sealed class CountdownView : Node
{
    private int? _shown;
    private Routine? _fading;

    public CountdownView() : base(0, 0, App.CanvasWidth, App.CanvasHeight) => Inert = true;

    /// <param name="seconds">None while there is time enough.</param>
    public void Show(int? seconds)
    {
        if (seconds == _shown) return;
        _shown = seconds;
        _fading?.Stop();
        _fading = Tween.Run(this, .9, Ease.Out, t => Alpha = 1 - .6f * t);
        Invalidate();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_shown is not { } seconds) return;
        canvas.Write(seconds.ToString(CultureInfo.InvariantCulture), 360, 609, 420, Palette.Shu.Fade(.42), TextAlign.Centre, Font.SerifBold);
    }
}

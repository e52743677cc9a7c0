/*
 * Writes the clock's Countdown across the table in large figures that fade, each time Follow finds
 * that the number has changed.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>Calls out the last seconds, large enough to be noticed and faint enough to see the board through them.</summary>
internal sealed class CountdownView : Node
{
    private readonly GameController _game;
    private int? _shown;
    private Routine? _fading;

    public CountdownView(GameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _game = game;
        Inert = true;
    }

    public void Follow()
    {
        if (_game.cpuTimer.Countdown == _shown) return;
        _shown = _game.cpuTimer.Countdown;
        // The old fade ends first, or two would set Alpha at once.
        _fading?.Stop();
        // Alpha falls from 1 to .4 and not to 0, so the figure stays faintly visible until
        // Countdown changes.
        _fading = Tween.Run(this, .9, Ease.Out, t => Alpha = 1 - .6f * t);
        Invalidate();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_shown is not { } seconds) return;
        canvas.Write(seconds.ToString(CultureInfo.InvariantCulture), 360, 609, 420, Palette.Shu.Fade(.42), TextAlign.Centre, Font.SerifBold);
    }
}

/*
 * Raises the picture's Shown evenly to 1, then starts over.
 */
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Brings a picture into sight again and again.</summary>
public sealed class AlphaGradation(MaskedPicture image, double time = 1) : Component
{
    private double _timer;

    protected override void Step()
    {
        // Capped at the duration, so each round shows exactly 1 before the reset.
        _timer = Math.Min(_timer + App.Current.Clock.Delta, time);
        image.Shown = time > 0 ? (float)(_timer / time) : 1;
        if (_timer >= time) _timer = 0;
    }
}

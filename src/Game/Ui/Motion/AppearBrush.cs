using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Writes a picture in one stroke of a second. Hidden and shown again, it goes on where it was.</summary>
public sealed class AppearBrush(MaskedPicture image) : Component
{
    private double _timer;

    protected override void OnEnabled() => image.Shown = (float)_timer;

    protected override void Step() => image.Shown = (float)(_timer += App.Current.Clock.Delta);
}

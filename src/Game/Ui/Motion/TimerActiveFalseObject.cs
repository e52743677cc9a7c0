using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Hides its node some seconds after each time it is shown.</summary>
public sealed class TimerActiveFalseObject(double timer = 1) : Component
{
    private double _nowTimer;

    protected override void OnEnabled() => _nowTimer = timer;

    protected override void Step()
    {
        _nowTimer -= App.Current.Clock.Delta;
        if (_nowTimer < 0) Node.Active = false;
    }
}

using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>The left and right arrows and the wheel turn the pages.</summary>
public sealed class PageKeys(Action back, Action forward) : Shortcuts
{
    /// <summary>A touchpad goes on turning for a while; that is one page, not twenty.</summary>
    private const double WheelRest = .3;

    private double _wheelFree;

    protected override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Left or Key.Right)) return false;
        (e.Key == Key.Right ? forward : back)();
        return true;
    }

    protected override void OnWheel(float amount)
    {
        if (amount == 0 || App.Current.Clock.RealTime < _wheelFree) return;
        _wheelFree = App.Current.Clock.RealTime + WheelRest;
        (amount < 0 ? forward : back)();
    }
}

using Shogi.Stage;

namespace Shogi.Game.Avatars;

/// <summary>A node that shows sprites. While it shows an effect it is drawn thirty times a second.</summary>
public abstract class SpriteView : Node
{
    private const double PicturesASecond = 30;

    private double _running;

    protected SpriteView(float x, float y, float width, float height) : base(x, y, width, height) => Attach(new Ticker(this));

    /// <summary>How long the effect has been running.</summary>
    public double Seconds { get; private set => Change(ref field, value); }

    protected abstract bool ShowsEffect { get; }

    /// <summary>Lets the effect begin again.</summary>
    public void RefreshEffect() => Seconds = _running = 0;

    private sealed class Ticker(SpriteView view) : Component
    {
        protected override void Step()
        {
            if (!view.ShowsEffect) return;
            view._running += App.Current.Clock.Delta;
            view.Seconds = Math.Floor(view._running * PicturesASecond) / PicturesASecond;
        }
    }
}

using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A button with an edge below its face: it goes down quickly and comes up slowly.</summary>
public abstract class SinkingButton(float x, float y, float width, float height) : Button(x, y, width, height)
{
    private Routine? _sinking;

    /// <summary>How far down it is, 0 to 1.</summary>
    protected float Sunk { get; private set => Change(ref field, value); }

    protected override void OnPressed(bool pressed)
    {
        float from = Sunk, to = pressed ? 1 : 0;
        _sinking?.Stop();
        _sinking = Tween.RunReal(this, pressed ? .06 : .12, Ease.Out, t => Sunk = from + (to - from) * t);
    }
}

using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A motion that goes there and back for ever and may rest at its ends.</summary>
public abstract class EZSwing : Component
{
    private float _waitTimer;
    private bool _reverse;

    public float Speed { get; set => field = Math.Clamp(value, .001f, 1000); } = 1;

    /// <summary>It rests for <see cref="WaitTime"/> seconds before it turns.</summary>
    public bool Wait { get; set; }

    public float WaitTime { get; set; } = .2f;

    protected override void Step()
    {
        float seconds = (float)App.Current.Clock.Delta;
        if (Wait && (_waitTimer -= seconds) > 0) return;
        if (Advance(Speed * seconds, _reverse)) (_reverse, _waitTimer) = (!_reverse, WaitTime);
    }

    /// <summary>Goes on by the seconds of a frame at speed 1. True at the end of the way.</summary>
    protected abstract bool Advance(float seconds, bool back);

    /// <summary>Moves a value up to its end or down to its start; true when it is there.</summary>
    protected static bool Swing(ref float value, float step, bool back, float start, float end)
    {
        value = back ? Math.Max(value - step, start) : Math.Min(value + step, end);
        return value == (back ? start : end);
    }
}

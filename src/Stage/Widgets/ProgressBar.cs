namespace Shogi.Stage;

/// <summary>A share from 0 to 1. What is seen rolls to a new value; <see cref="Jump"/> shows it at once.</summary>
public class ProgressBar : Node
{
    private Routine? _rolling;
    private float _shown;

    public ProgressBar(float x, float y, float width, float height, float value = 0) : base(x, y, width, height) => Jump(value);

    public double RollTime { get; set; } = .4;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            float from = _shown;
            _rolling?.Stop();
            _rolling = Tween.RunReal(this, RollTime, Ease.Out, t => Change(ref _shown, from + (value - from) * t));
        }
    }

    /// <summary>The share to draw now.</summary>
    public float Shown => _shown;

    public void Jump(float value)
    {
        Value = value;
        _rolling?.Stop();
        Change(ref _shown, Value);
    }
}

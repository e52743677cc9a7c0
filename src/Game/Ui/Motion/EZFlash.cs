namespace Shogi.Game.Ui;

/// <summary>Lets its node fade in from nothing and then blink between two opacities, 0 to 255; all the way takes 0.85 s at speed 1.</summary>
public sealed class EZFlash : EZSwing
{
    private const float ValueMax = 255, PerSecond = 300;

    private float _nowValue;

    public float StartValue { get; set => field = Math.Clamp(value, 0, ValueMax); }
    public float EndValue { get; set => field = Math.Clamp(value, 0, ValueMax); } = ValueMax;

    protected override void Awake() => Node.Alpha = 0;

    protected override bool Advance(float seconds, bool back)
    {
        bool there = Swing(ref _nowValue, PerSecond * seconds, back, StartValue, EndValue);
        Node.Alpha = _nowValue / ValueMax;
        return there;
    }
}

namespace Shogi.Game.Ui;

/// <summary>Lets its node grow from nothing and then swell and shrink between two scales, by 1 a second at speed 1.</summary>
public sealed class EZScale : EZSwing
{
    private const float ValueMax = 9999;

    private float _nowValue;

    public float StartValue { get; set => field = Math.Clamp(value, -ValueMax, ValueMax); }
    public float EndValue { get; set => field = Math.Clamp(value, -ValueMax, ValueMax); } = 1;

    protected override void Awake() => Node.SetLocalScale(0, 0);

    protected override bool Advance(float seconds, bool back)
    {
        bool there = Swing(ref _nowValue, seconds, back, StartValue, EndValue);
        Node.SetLocalScale(_nowValue, _nowValue);
        return there;
    }
}

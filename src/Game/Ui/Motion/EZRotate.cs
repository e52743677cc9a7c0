using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Turns its node round and round, by 80 degrees a second at speed 1.</summary>
public sealed class EZRotate : Component
{
    private const float PerSecond = 80;

    /// <summary>1 is against the clock, -1 with it.</summary>
    public float RotateVec { get; set; } = 1;

    public float Speed { get; set => field = Math.Clamp(value, .001f, 50); } = 1;

    protected override void Step() => Node.Rotation = (Node.Rotation - RotateVec * PerSecond * Speed * (float)App.Current.Clock.Delta) % 360;
}

using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Moves its node to and fro between two places in its parent, by 50 units a second at speed 1. Unless told otherwise it bobs up by 10.</summary>
public sealed class EZPosition : EZSwing
{
    private const float PerSecond = 50, Near = .1f;

    public SKPoint StartVec { get; set; }
    public SKPoint EndVec { get; set; } = new(0, -10);

    protected override bool Advance(float seconds, bool back)
    {
        var way = (back ? StartVec : EndVec) - new SKPoint(Node.X, Node.Y);
        float share = way.Length <= PerSecond * seconds ? 1 : PerSecond * seconds / way.Length;
        Node.AddLocalPosition(way.X * share, way.Y * share);
        return way.Length < Near;
    }
}

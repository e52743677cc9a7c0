namespace Shogi.Game.Store;

/// <summary>A place in the plane.</summary>
public record struct CGPoint(float x, float y)
{
    public void ResetVal() => (x, y) = (0, 0);
}

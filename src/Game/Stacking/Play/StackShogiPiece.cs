namespace Shogi.Game.Stacking;

/// <summary>A piece of the tower. Lengths are widths of a board's square; y counts upwards from the board, the angle against the clock.</summary>
public sealed class StackShogiPiece(StackShogiPieceType type, float angle)
{
    public StackShogiPieceType Type { get; private set; } = type;

    public float X { get; set; }
    public float Y { get; set; }
    public float Angle { get; set; } = angle;

    /// <summary>It has touched the board or another piece.</summary>
    public bool IsGrounded { get; set; }

    public bool isPromoted => Type > StackShogiPieceType.Ou;

    public bool HasPromoteAttribute => Type is not StackShogiPieceType.Kin and < StackShogiPieceType.Ou;

    /// <summary>The number by which it is drawn; there, no promoted gold leaves a gap.</summary>
    public int Code => Type >= StackShogiPieceType.Uma ? (int)Type + 1 : (int)Type;

    public void Promote()
    {
        if (HasPromoteAttribute) Type += Type < StackShogiPieceType.Kin ? 8 : 7;
    }
}

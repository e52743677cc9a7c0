using SkiaSharp;

namespace Shogi.Game.Art.Pieces;

/// <summary>The five-sided outline of a piece, in cell widths: kings are the largest, pawns the smallest.</summary>
public readonly record struct PieceShape(float Width, float Height, float ShoulderX, float ShoulderY)
{
    private static readonly PieceShape[] ByKind =
    [
        default,
        new(0.70f, 0.86f, 0.37f, -0.325f),
        new(0.74f, 0.90f, 0.37f, -0.33f),
        new(0.79f, 0.90f, 0.375f, -0.335f),
        new(0.84f, 0.93f, 0.38f, -0.34f),
        new(0.84f, 0.93f, 0.38f, -0.34f),
        new(0.88f, 0.96f, 0.385f, -0.345f),
        new(0.88f, 0.96f, 0.385f, -0.345f),
        new(0.90f, 0.98f, 0.385f, -0.345f),
    ];

    public static PieceShape Of(int piece) => ByKind[PieceCode.Kind(piece)];

    /// <summary>The outline round (0,0), pointing up, or down when turned. Its corners are rounded by <see cref="Rounding"/>.</summary>
    public SKPath Outline(float cellWidth, bool turned = false)
    {
        float w = Width * cellWidth, h = Height * cellWidth;
        if (turned) (w, h) = (-w, -h);
        using var path = new SKPathBuilder();
        path.MoveTo(0, -0.5f * h);
        path.LineTo(ShoulderX * w, ShoulderY * h);
        path.LineTo(0.5f * w, 0.5f * h);
        path.LineTo(-0.5f * w, 0.5f * h);
        path.LineTo(-ShoulderX * w, ShoulderY * h);
        path.Close();
        return path.Detach();
    }

    public static SKPathEffect Rounding(float cellWidth) => SKPathEffect.CreateCorner(2.6f * cellWidth / 74);
}

using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Game.Art.Stacking;

/// <summary>Pieces at any angle, many at a time: a kept picture is turned, which is a little softer than the piece itself and many times quicker.</summary>
public static class TumblingArt
{
    private const float Room = 1.3f;

    private static readonly PictureCache<(PieceStyle Style, int Piece, int Side)> Pictures = new(limitMegabytes: 16);

    /// <param name="scale">Pixels a unit at which the picture is kept; by default those of the canvas.</param>
    public static void Draw(SKCanvas canvas, PieceStyle style, int piece, float x, float y, float cellWidth, float degrees, float scale = 0)
    {
        float size = cellWidth * Room;
        var key = (style, piece, side: Math.Max(1, (int)MathF.Ceiling(size * (scale > 0 ? scale : canvas.PixelsPerUnit()))));
        var picture = Pictures.Get(key, key.side, key.side, key, static (target, key) =>
        {
            target.Translate(key.side / 2f, key.side / 2f);
            PiecePainter.Paint(target, key.style, key.piece, key.side / Room, 0, false);
        });
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.DrawImage(picture, SKRect.Create(-size / 2, -size / 2, size, size), new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }
}

using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Game.Art.Stacking;

/// <summary>
/// Pieces at any angle, many at a time. A kept picture is turned, which is a little softer than the piece itself and many times quicker; and since
/// most of a tower hardly turns, the turned pictures are kept too.
/// </summary>
public static class TumblingArt
{
    private const float Room = 1.5f, StepsADegree = 3;

    private static readonly PictureCache<(PieceStyle Style, int Piece, int Side)> Upright = new(limitMegabytes: 12);
    private static readonly PictureCache<(PieceStyle Style, int Piece, int Side, int Steps)> Turned = new(limitMegabytes: 16);

    /// <param name="scale">Pixels a unit at which the picture is kept while the canvas is being zoomed; by default those of the canvas.</param>
    public static void Draw(SKCanvas canvas, PieceStyle style, int piece, float x, float y, float cellWidth, float degrees, float scale = 0)
    {
        float size = cellWidth * Room, now = canvas.PixelsPerUnit();
        bool steady = scale == 0 || Math.Abs(scale - now) < 1e-4f;
        int side = Math.Max(1, (int)MathF.Ceiling(size * (steady ? now : scale)));
        var upright = Upright.Get((style, piece, side), side, side, (style, piece, side), static (target, key) =>
        {
            target.Translate(key.side / 2f, key.side / 2f);
            PiecePainter.Paint(target, key.style, key.piece, key.side / Room, 0, false);
        });
        if (!steady)
        {
            Turn(canvas, upright, x, y, size, degrees);
            return;
        }
        int steps = (int)MathF.Round(degrees * StepsADegree);
        var turned = Turned.Get((style, piece, side, steps), side, side, (upright, steps), static (target, made) =>
            Turn(target, made.upright, made.upright.Width / 2f, made.upright.Width / 2f, made.upright.Width, made.steps / StepsADegree));
        canvas.DrawPicture(turned, x - size / 2, y - size / 2, now);
    }

    private static void Turn(SKCanvas canvas, SKImage upright, float x, float y, float size, float degrees)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        // The corners of the square are empty.
        canvas.ClipRect(new SKRect(-.39f * size, -.39f * size, .39f * size, .44f * size));
        canvas.DrawImage(upright, SKRect.Create(-size / 2, -size / 2, size, size), new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }
}

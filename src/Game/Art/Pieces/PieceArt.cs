using SkiaSharp;

namespace Shogi.Game.Art.Pieces;

/// <summary>Every piece that is seen anywhere comes from here.</summary>
public static class PieceArt
{
    /// <summary>How high a chosen piece is held, in 74ths of a cell.</summary>
    public const float Held = 6;

    /// <summary>Room for the shadow round a cached piece, in cell widths.</summary>
    private const float Above = 0.05f, Beside = 0.115f, Below = 0.155f;

    private readonly record struct Key(PieceStyle Style, int Piece, bool Problem, int Size, float Lift);

    private static readonly PictureCache<Key> Pictures = new(limitMegabytes: 48);

    /// <summary>
    /// Draws a piece with its centre at a point. <paramref name="piece"/> is the number the rules give it (<see cref="PieceCode"/>); the second
    /// side's point downwards, so on a turned board pass <see cref="PieceCode.OtherSide"/>. <paramref name="lift"/> raises it by so many
    /// 74ths of the cell. In a mating problem both kings are 玉. With a <paramref name="light"/> below 1 the piece is darker.
    /// </summary>
    public static void Draw(
        SKCanvas canvas, PieceStyle style, int piece, float x, float y, float cellWidth, float lift = 0, double opacity = 1, bool problem = false,
        double light = 1)
    {
        if (!PieceCode.Exists(piece)) return;
        if (lift is not (0 or Held) || canvas.TotalMatrix is not { SkewX: 0, SkewY: 0 } matrix || matrix.ScaleX != matrix.ScaleY)
        {
            // The shadow changes with every step up, and a picture that is turned, or seen from the side, would lose its sharp edges. All are rare.
            PaintAt(canvas, style, piece, x, y, cellWidth, lift, opacity, problem, light);
            return;
        }
        // A quarter of a pixel is finer than anyone can see.
        int size = Math.Max(4, (int)MathF.Round(cellWidth * canvas.PixelsPerUnit() * 4));
        float pixels = size / 4f, scale = pixels / cellWidth, raised = lift / 74;
        var shape = PieceShape.Of(piece);
        // Whole pixels from the corner to the centre, so that a piece is the same wherever it lies.
        int left = (int)MathF.Ceiling((shape.Width / 2 + Beside + raised) * pixels), top = (int)MathF.Ceiling((shape.Height / 2 + Above + raised) * pixels);
        int bottom = (int)MathF.Ceiling((shape.Height / 2 + Below + raised) * pixels);
        var key = new Key(style, piece, problem && PieceCode.Kind(piece) == PieceCode.King, size, lift);
        var picture = Pictures.Get(key, left * 2, top + bottom, (key, left, top), static (canvas, made) =>
        {
            canvas.Translate(made.left, made.top);
            PiecePainter.Paint(canvas, made.key.Style, made.key.Piece, made.key.Size / 4f, made.key.Lift, made.key.Problem);
        });
        canvas.DrawPicture(picture, x - left / scale, y - top / scale, scale, opacity, light);
    }

    private static void PaintAt(
        SKCanvas canvas, PieceStyle style, int piece, float x, float y, float cellWidth, float lift, double opacity, bool problem, double light)
    {
        canvas.Save();
        canvas.Translate(x, y);
        using var tone = Art.Draw.Tone(opacity, light);
        if (tone is not null) canvas.SaveLayer(tone);
        PiecePainter.Paint(canvas, style, piece, cellWidth, lift, problem);
        if (tone is not null) canvas.Restore();
        canvas.Restore();
    }

    /// <summary>The bare wood of a piece round (0,0), for a sign with words of its own.</summary>
    public static void DrawBlank(SKCanvas canvas, int piece, float cellWidth) => PiecePainter.PaintWood(canvas, PieceShape.Of(piece), piece, cellWidth, 0, false);

    /// <summary>The empty place of a piece in a hand's tray.</summary>
    public static void DrawEmpty(SKCanvas canvas, int piece, float x, float y, float cellWidth, SKColor colour, float width)
    {
        using var outline = PieceShape.Of(piece).Outline(cellWidth, PieceCode.IsSecond(piece));
        using var rounding = SKPathEffect.CreateCorner(3 * cellWidth / 74);
        using var paint = Art.Draw.Stroke(colour, width);
        paint.PathEffect = rounding;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }
}

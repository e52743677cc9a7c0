/*
 * Paints a disc of overlapping waves once per radius and scale, keeps it in a cache and then only
 * copies the picture. GoldDisc works out the size and asks the cache, which calls Paint when it
 * needs a new picture.
 */
using SkiaSharp;

namespace Shogi.Game.Art;

/// <summary>The disc of golden waves that stands behind whatever can be won. It takes a thousand strokes, so it is kept as a picture.</summary>
public static class GoldDiscArt
{
    private static readonly SKColor Leaf = Palette.Rgb(0xF3D991), Wave = Palette.Rgb(0xE5C679);
    private static readonly PictureCache<(float Radius, float Scale)> Pictures = new(limitMegabytes: 8);

    public static void GoldDisc(this SKCanvas canvas, float x, float y, float radius)
    {
        // The 2 extra units hold the outer half of the rim, at most 1.5 wide.
        float scale = canvas.PixelsPerUnit(), reach = radius + 2;
        if (scale <= 0) return;
        int side = (int)MathF.Ceiling(2 * reach * scale);
        var picture = Pictures.Get((radius, scale), side, side, (radius, scale, reach), static (target, disc) =>
        {
            // Scaling first lets the shift count in drawing units, which puts Paint's origin in
            // the middle of the picture.
            target.Scale(disc.scale);
            target.Translate(disc.reach, disc.reach);
            Paint(target, disc.radius);
        });
        canvas.DrawPicture(picture, x - reach, y - reach, scale);
    }

    private static void Paint(SKCanvas canvas, float radius)
    {
        float wave = radius > 200 ? 27 : 18;
        using var fill = Draw.Fill(Leaf);
        using var line = Draw.Stroke(Wave, 1.5f);
        canvas.Save();
        canvas.ClipRound(new SKRect(-radius, -radius, radius, radius), radius);
        // Runs past the lower edge, since each row needs later ones to cover its lower halves.
        for (int row = 0; row * wave / 2 < 2 * radius + 2 * wave; row++)
        {
            for (float x = -radius - row % 2 * wave, y = -radius + (row - 1) * wave / 2; x < radius + wave; x += 2 * wave)
            {
                canvas.DrawCircle(x, y, wave, fill);
                // The next rows hide the lower halves.
                for (float ring = wave - .8f; ring > 0; ring -= wave / 3) canvas.DrawArc(SKRect.Create(x - ring, y - ring, 2 * ring, 2 * ring), 180, 180, false, line);
            }
        }
        canvas.Restore();
        canvas.StrokeCircle(0, 0, radius, Palette.Gold, radius > 200 ? 3 : 2);
    }
}

/*
 * Fills a 720 by 1280 page with 64 stripes, each 20 high, their hues running from 0 to 315.
 */
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

public class ColourSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages => [new("start", canvas =>
    {
        using var paint = new SKPaint();
        for (int i = 0; i < 64; i++)
        {
            paint.Color = SKColor.FromHsl(i * 5, 50, 50);
            canvas.DrawRect(0, i * 20, 720, 20, paint);
        }
    })];
}

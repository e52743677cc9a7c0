using Shogi.Game.Art.Lettering;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Results;

/// <summary>What celebrates: gold leaf and the vermilion seal. Only for wins, ranks and rewards.</summary>
public static class Ornaments
{
    /// <summary>Squares of gold leaf, dense at the upper edge of an area and thinning out downwards. Clip to the card first.</summary>
    public static void GoldLeaf(SKCanvas canvas, SKRect area, int seed = 3, int count = 150)
    {
        var random = new Random(seed);
        using var paint = Draw.Fill(Gold);
        for (int i = 0; i < count; i++)
        {
            float x = area.Left + (float)random.NextDouble() * area.Width;
            float y = area.Top + (float)Math.Pow(random.NextDouble(), 1.8) * area.Height;
            float size = 2 + (float)random.NextDouble() * 8;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(random.Next(360));
            paint.Color = Rgb(i % 3 == 0 ? 0xE9CC7Au : 0xD2A648u, 0.25 + 0.45 * random.NextDouble());
            canvas.DrawRect(0, 0, size, size * 0.7f, paint);
            canvas.Restore();
        }
    }

    /// <summary>A seal round a point, a little askew as a hand sets it.</summary>
    public static void Seal(SKCanvas canvas, float x, float y, float size, char letter)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(-4);
        canvas.Scale(size / 60);
        canvas.FillRound(SKRect.Create(-30, -30, 60, 60), 9, Shu);
        canvas.StrokeRound(SKRect.Create(-25, -25, 50, 50), 6, Rgb(0xFBEFE2), 1.6f);
        canvas.DrawCentred(letter.ToString(), 0, 0, 34, Rgb(0xFFF5EA), letter == '胜' ? Faces.ChineseSerifBold : Faces.SerifBold);
        canvas.Restore();
    }
}

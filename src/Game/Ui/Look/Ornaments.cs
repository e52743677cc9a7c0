using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Seal and gold leaf, for wins, ranks and rewards only.</summary>
public static class Ornaments
{
    /// <summary>A stamped seal around a point, with one character or, in English, a short word.</summary>
    public static void Seal(this SKCanvas canvas, string character, float x, float y, float size = 42, float turn = -4)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        var box = SKRect.Create(-size / 2, -size / 2, size, size);
        canvas.FillRound(box, size * .155f, Palette.Shu);
        if (size >= 56 && character.Length == 1) canvas.StrokeRound(SKRect.Inflate(box, -5, -5), 6, Palette.Rgb(0xFBEFE2), 1.6f);
        canvas.Write(character, 0, 0, size * .57f, Palette.Rgb(0xFFF5EA), TextAlign.Centre, Font.SerifBold, size - 11, fit: TextFit.OneLine);
        canvas.Restore();
    }

    /// <summary>The disc that a reward lies on, as large as its square box.</summary>
    public static void RewardDisc(this SKCanvas canvas, SKRect box)
    {
        canvas.FillCircle(box.MidX, box.MidY, box.Width / 2, Palette.GoldTint);
        canvas.StrokeCircle(box.MidX, box.MidY, box.Width / 2 - 1, Palette.Gold, 1.5f);
    }

    /// <summary>Squares of leaf over the top of a sheet, dense at its edge. Costly: draw it into something that keeps its picture.</summary>
    public static void GoldLeaf(this SKCanvas canvas, SKRect sheet, float radius = 22, float depth = 190, int seed = 3)
    {
        var random = new Random(seed);
        canvas.Save();
        canvas.ClipRound(sheet, radius);
        for (int i = 0; i < 150; i++)
        {
            float x = sheet.Left + (float)random.NextDouble() * sheet.Width;
            float y = sheet.Top + 14 + (float)(Math.Pow(random.NextDouble(), 1.8) * depth);
            float size = 2 + (float)random.NextDouble() * 8;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(random.Next(360));
            canvas.FillRound(SKRect.Create(0, 0, size, size * .7f), 0, Palette.Rgb(i % 3 == 0 ? 0xE9CC7Au : 0xD2A648, .25 + .45 * random.NextDouble()));
            canvas.Restore();
        }
        canvas.Restore();
    }
}

/*
 * Paints one of three full-canvas backgrounds: paper with fibres, blue with wave arcs, or dark
 * brown with gold specks. Draw chooses by style, and each painter first covers the whole canvas,
 * so nothing drawn earlier shows through. The fibres and specks come from a random generator with
 * a fixed seed, which makes every redraw look alike.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Shell.Ui;

/// <summary>Paints the three grounds over the whole canvas. The scattering is always the same.</summary>
public static class GroundArt
{
    private const int Width = Stage.App.CanvasWidth, Height = Stage.App.CanvasHeight;

    public static void Draw(SKCanvas canvas, GroundStyle style)
    {
        switch (style)
        {
            case GroundStyle.Ai: DrawWaves(canvas); break;
            case GroundStyle.Urushi: DrawGold(canvas); break;
            // Any style other than the two above gets the fibres.
            default: DrawFibres(canvas); break;
        }
    }

    private static void DrawFibres(SKCanvas canvas)
    {
        canvas.DrawColor(Palette.Washi);
        // The seed fixes the picture, and so does the order of the calls: one more or one fewer
        // call to random shifts everything that follows.
        var random = new Random(7);
        using var dark = Art.Draw.Stroke(Palette.Rgb(0xCDBB98, .26), 1.1f);
        using var light = Art.Draw.Stroke(Palette.White.Fade(.55), 1.6f);
        for (int i = 0; i < 90; i++)
        {
            float x = random.Next(Width), y = random.Next(Height), length = 20 + random.Next(60);
            double angle = random.NextDouble() * 6.28;
            float dx = (float)Math.Cos(angle) * length, dy = (float)Math.Sin(angle) * length;
            using var builder = new SKPathBuilder();
            builder.MoveTo(x, y);
            // The control point lies up to 14 off the middle of the fibre, which bends it
            // slightly.
            builder.QuadTo(x + dx / 2 + random.Next(-14, 14), y + dy / 2 + random.Next(-14, 14), x + dx, y + dy);
            using var fibre = builder.Detach();
            // Every third fibre is light: 30 of the 90.
            canvas.DrawPath(fibre, i % 3 == 0 ? light : dark);
        }
    }

    private static void DrawWaves(SKCanvas canvas)
    {
        Fill(canvas, 0, Palette.Rgb(0x24395B), Palette.Rgb(0x14223A));
        using var line = Art.Draw.Stroke(Palette.White.Fade(.04), 1.5f);
        for (int row = 0; row < 36; row++)
            for (int column = 0; column < 11; column++)
                for (int ring = 12; ring <= 36; ring += 12)
                {
                    // Odd rows shift by half a column, so the arcs overlap like scales: row 3,
                    // column 2 lies at x = 2 * 72 + 36 = 180, y = 108. The largest ring, 36 in
                    // radius, just touches its neighbours.
                    float x = column * 72 + row % 2 * 36, y = row * 36;
                    canvas.DrawArc(new SKRect(x - ring, y - ring, x + ring, y + ring), 180, 180, false, line);
                }
    }

    private static void DrawGold(SKCanvas canvas)
    {
        Fill(canvas, Width, Palette.Rgb(0x3A2119), Palette.Rgb(0x1D110D));
        var random = new Random(7);
        for (int i = 0; i < 260; i++)
        {
            // Squaring gathers the specks near the top: a draw of .5 lands at a quarter of the
            // height, so about half of them lie above that.
            float x = random.Next(Width), y = (float)(Math.Pow(random.NextDouble(), 2) * Height);
            float radius = .7f + (float)random.NextDouble() * 1.3f;
            canvas.FillCircle(x, y, radius, Palette.Rgb(0xD9B25A, .10 + .25 * random.NextDouble()));
        }
    }

    /// <summary>
    /// An endX of 0 makes the gradient run straight down, and Width makes it run diagonally.
    /// Dithering softens the bands that such close colours would show.
    /// </summary>
    private static void Fill(SKCanvas canvas, float endX, SKColor from, SKColor to)
    {
        using var shader = Art.Draw.Gradient(0, 0, endX, Height, from, to);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(0, 0, Width, Height, paint);
    }
}

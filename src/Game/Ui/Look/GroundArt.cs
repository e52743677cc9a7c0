/*
 * Paints a ground in one of three styles, over the full canvas, dimmed, or as a small sample
 * clipped to a box. Draw picks the painter by style, and DrawDimmed lays a half-transparent colour
 * over its result. Waves on the canvas and in the sample come from the same DrawScales with other
 * measures. Scattered fibres and gold use a new generator with a fixed seed per call, so the
 * number and order of random calls decide the picture.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Ui;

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
            default: DrawFibres(canvas); break;
        }
    }

    /// <summary>The ground as it goes on beside the canvas. Paper gets a warm shade: under black it would turn grey.</summary>
    public static void DrawDimmed(SKCanvas canvas, GroundStyle style)
    {
        Draw(canvas, style);
        canvas.DrawColor(style == GroundStyle.Washi ? Palette.Rgb(0x5A3A14, .45) : Palette.Rgb(0x06060C, .4), SKBlendMode.SrcOver);
    }

    /// <summary>A small sample that shows the ground's character, for choosing it.</summary>
    public static void DrawSample(SKCanvas canvas, SKRect box, GroundStyle style)
    {
        canvas.Save();
        // The clip comes before the move because the box is in the caller's coordinates;
        // afterwards the sample draws from 0, 0 and DrawColor fills only the box.
        canvas.ClipRect(box);
        canvas.Translate(box.Left, box.Top);
        switch (style)
        {
            case GroundStyle.Ai:
                canvas.DrawColor(Palette.Rgb(0x1E3050));
                // Rows lie 15 apart and columns 30, with two extra to run past the edges: a box 90
                // high gets 8 rows, the last at 14 + 7 * 15 = 119.
                using (var line = Art.Draw.Stroke(Palette.White.Fade(.13), 1.5f))
                    DrawScales(canvas, line, 30, (int)(box.Height / 15) + 2, (int)(box.Width / 30) + 2, 14);
                break;
            case GroundStyle.Urushi:
                canvas.DrawColor(Palette.Rgb(0x2C1912));
                var random = new Random(2);
                for (int i = 0; i < 90; i++)
                {
                    // The power draws the dust towards the top: .5 becomes about .31 of the
                    // height.
                    float x = (float)random.NextDouble() * box.Width, y = (float)Math.Pow(random.NextDouble(), 1.7) * box.Height;
                    canvas.FillCircle(x, y, 1 + (float)random.NextDouble() * 1.6f, Palette.Rgb(0xD9B25A, .35 + .6 * random.NextDouble()));
                }
                break;
            default:
                canvas.DrawColor(Palette.Washi);
                // Fixed coordinates from x = 10 to 190, not fitted to the box; a narrower box cuts
                // them off.
                canvas.StrokePath(Art.Draw.Svg("M10 50 q50 -50 90 -10 M100 15 q40 40 90 10"), Palette.Rgb(0xCDBB98, .7), 1.5f);
                break;
        }
        canvas.Restore();
    }

    private static void DrawFibres(SKCanvas canvas)
    {
        canvas.DrawColor(Palette.Washi);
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
            // The control point is the middle of the fibre, shifted by -14 to 13 each way, which
            // bends it slightly.
            builder.QuadTo(x + dx / 2 + random.Next(-14, 14), y + dy / 2 + random.Next(-14, 14), x + dx, y + dy);
            using var fibre = builder.Detach();
            canvas.DrawPath(fibre, i % 3 == 0 ? light : dark);
        }
    }

    private static void DrawWaves(SKCanvas canvas)
    {
        Fill(canvas, 0, Palette.Rgb(0x24395B), Palette.Rgb(0x14223A));
        using var line = Art.Draw.Stroke(Palette.White.Fade(.04), 1.5f);
        // The counts are fixed, not taken from the canvas size: baselines reach 35 * 36 = 1260
        // down and columns 10 * 72 = 720 across, plus half a step in odd rows.
        DrawScales(canvas, line, 72, 36, 11, 0);
    }

    /// <summary>Rows of three arcs each, every other row moved by half a step.</summary>
    private static void DrawScales(SKCanvas canvas, SKPaint line, float step, int rows, int columns, float top)
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                for (int ring = 1; ring <= 3; ring++)
                {
                    // With step 72, row 1 starts at x = 36, y = 36, and the rings have radii 12,
                    // 24 and 36, so the outermost arcs of neighbours in a row just meet.
                    float x = column * step + row % 2 * step / 2, y = top + row * step / 2, radius = ring * step / 6;
                    // Starts at the left and sweeps over the top, so only the upper half is drawn.
                    canvas.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), 180, 180, false, line);
                }
    }

    private static void DrawGold(SKCanvas canvas)
    {
        Fill(canvas, Width, Palette.Rgb(0x3A2119), Palette.Rgb(0x1D110D));
        var random = new Random(7);
        for (int i = 0; i < 260; i++)
        {
            // Squaring gathers the dust at the top: about half of it falls in the upper quarter.
            float x = random.Next(Width), y = (float)(Math.Pow(random.NextDouble(), 2) * Height);
            float radius = .7f + (float)random.NextDouble() * 1.3f;
            canvas.FillCircle(x, y, radius, Palette.Rgb(0xD9B25A, .10 + .25 * random.NextDouble()));
        }
    }

    /// <summary>
    /// The gradient starts at the top left corner; endX = 0 makes it run straight down, endX =
    /// Width diagonally.
    /// </summary>
    private static void Fill(SKCanvas canvas, float endX, SKColor from, SKColor to)
    {
        using var shader = Art.Draw.Gradient(0, 0, endX, Height, from, to);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawRect(0, 0, Width, Height, paint);
    }
}

using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>
/// Figures as every screen shows them: whole on their cushion, or as a picture on a plate. Drawing one costs a millisecond, so each is
/// kept as a picture at the size it is shown. Use from the main thread only.
/// </summary>
public static class FigurePictures
{
    /// <summary>The grounds of the plates: pale, so that skin and hair stand out.</summary>
    public static readonly SKColor BlueGround = Palette.Rgb(0xD3DDE7);
    public static readonly SKColor WarmGround = Palette.Rgb(0xE9D8CA);
    public static readonly SKColor GreenGround = Palette.MatsuTint;

    private const int Kept = 96;
    private const float Overhang = 14;

    private static readonly Dictionary<Key, Entry> Pictures = [];
    private static long clock;

    /// <summary>The whole figure on its cushion, as large as fits and centred. Without a figure: the empty seat.</summary>
    public static void DrawWhole(SKCanvas canvas, Figure? figure, SKRect area, bool withCushion = true)
    {
        float scale = Math.Min(area.Width / FigureArt.Width, area.Height / FigureArt.Height);
        var place = SKRect.Create(area.MidX - (FigureArt.Width * scale / 2), area.MidY - (FigureArt.Height * scale / 2), FigureArt.Width * scale, FigureArt.Height * scale);
        // A bun stands out over the top.
        place.Top -= Overhang * scale;
        Show(canvas, place, new Key(figure, withCushion ? Crop.Whole : Crop.WithoutCushion, 0, default), target =>
        {
            target.Scale(scale);
            target.Translate(0, Overhang);
            Paint(target, figure, withCushion);
        });
    }

    /// <summary>Head and shoulders on a coloured ground with round corners. Without a figure: the empty seat.</summary>
    public static void DrawPlate(SKCanvas canvas, Figure? figure, SKRect area, SKColor ground, float radius = 12)
    {
        Show(canvas, area, new Key(figure, Crop.Plate, radius, ground), target =>
        {
            var own = SKRect.Create(area.Width, area.Height);
            target.ClipRound(own, radius);
            target.Clear(ground);
            // A knot or bun on top needs more room above the head.
            var (shown, middle) = figure?.Hair.Back switch
            {
                HairBack.Bun => (178, 77),
                HairBack.TopKnot or HairBack.TwinBuns or HairBack.Curls => (168, 78),
                _ => (152, 82),
            };
            target.Translate(own.MidX, own.MidY);
            target.Scale(Math.Max(area.Width, area.Height) / shown);
            target.Translate(-120, -middle);
            Paint(target, figure, false);
        });
    }

    private static void Paint(SKCanvas canvas, Figure? figure, bool withCushion)
    {
        if (figure is null) FigureArt.DrawEmptySeat(canvas);
        else FigureArt.Draw(canvas, figure, withCushion);
    }

    private static void Show(SKCanvas canvas, SKRect area, Key key, Action<SKCanvas> draw)
    {
        var matrix = canvas.TotalMatrix;
        float zoom = MathF.Sqrt((matrix.ScaleX * matrix.ScaleX) + (matrix.SkewY * matrix.SkewY));
        int width = (int)MathF.Round(area.Width * zoom), height = (int)MathF.Round(area.Height * zoom);
        if (width <= 0 || height <= 0) return;
        key = key with { Width = width, Height = height };
        if (!Pictures.TryGetValue(key, out var entry))
        {
            if (Pictures.Count >= Kept) DropOldest();
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            surface.Canvas.Scale(width / area.Width, height / area.Height);
            draw(surface.Canvas);
            Pictures[key] = entry = new Entry(surface.Snapshot());
        }
        entry.LastUse = ++clock;
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX != matrix.ScaleY)
        {
            canvas.DrawImage(entry.Picture, area, new SKSamplingOptions(SKFilterMode.Linear));
            return;
        }
        // Pixel on pixel: between two pixels the picture would blur.
        var corner = matrix.MapPoint(area.Location);
        canvas.Save();
        canvas.SetMatrix(SKMatrix.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y)));
        canvas.DrawImage(entry.Picture, 0, 0, SKSamplingOptions.Default);
        canvas.Restore();
    }

    private static void DropOldest()
    {
        foreach (var old in Pictures.OrderBy(pair => pair.Value.LastUse).Take(Kept / 4).ToList())
        {
            Pictures.Remove(old.Key);
            old.Value.Picture.Dispose();
        }
    }

    private enum Crop { Whole, WithoutCushion, Plate }

    private readonly record struct Key(Figure? Figure, Crop Crop, float Radius, SKColor Ground)
    {
        public int Width { get; init; }

        public int Height { get; init; }
    }

    private sealed class Entry(SKImage picture)
    {
        public SKImage Picture { get; } = picture;

        public long LastUse { get; set; }
    }
}

using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>
/// Figures as every screen shows them: whole on their cushion, or as a picture on a plate. Drawing one costs a millisecond, so each is
/// kept as a picture at the size it is shown.
/// </summary>
public static class FigurePictures
{
    /// <summary>The grounds of the plates: pale, so that skin and hair stand out.</summary>
    public static readonly SKColor BlueGround = Palette.Rgb(0xD3DDE7);
    public static readonly SKColor WarmGround = Palette.Rgb(0xE9D8CA);
    public static readonly SKColor GreenGround = Palette.MatsuTint;

    private const float Overhang = 14;
    private static readonly PictureCache<Key> Pictures = new(limitMegabytes: 24);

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
        float scale = canvas.PixelsPerUnit();
        if (scale <= 0) return;
        var picture = Pictures.Get(
            key with { Size = area.Size, Scale = scale },
            (int)MathF.Ceiling(area.Width * scale),
            (int)MathF.Ceiling(area.Height * scale),
            (scale, draw),
            static (target, made) =>
            {
                target.Scale(made.scale);
                made.draw(target);
            });
        canvas.DrawPicture(picture, area.Left, area.Top, scale);
    }

    private enum Crop { Whole, WithoutCushion, Plate }

    private readonly record struct Key(Figure? Figure, Crop Crop, float Radius, SKColor Ground)
    {
        public SKSize Size { get; init; }
        public float Scale { get; init; }
    }
}

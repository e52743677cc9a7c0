using Shogi.Game.Art.Sprites;
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>
/// Figures as every screen shows them: whole on their cushion, or as a picture on a plate. Drawing one costs milliseconds, so each is
/// kept as a picture at the size it is shown.
/// </summary>
public static class FigurePictures
{
    /// <summary>The grounds of the plates: pale, so that skin and hair stand out.</summary>
    public static readonly SKColor BlueGround = Palette.Rgb(0xD3DDE7);
    public static readonly SKColor WarmGround = Palette.Rgb(0xE9D8CA);
    public static readonly SKColor GreenGround = Palette.MatsuTint;

    private static readonly Figure EmptySeat = new() { WholeBody = "empty_seat", Cushion = "empty_cushion" };
    private static readonly PictureCache<Key> Pictures = new(limitMegabytes: 16);

    /// <summary>
    /// The whole figure, its canvas as large as fits and centred; hats and things stand out from it by <see cref="FigureArt.Reach"/>.
    /// Without a figure: the empty seat.
    /// </summary>
    /// <param name="seconds">How long its effect has been running.</param>
    public static void DrawWhole(SKCanvas canvas, Figure? figure, SKRect area, bool withCushion = true, double seconds = 0)
    {
        figure ??= EmptySeat;
        if (!withCushion) figure = figure with { Cushion = "" };
        canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        canvas.Scale(Math.Min(area.Width / FigureArt.Width, area.Height / FigureArt.Height));
        canvas.Translate(-FigureArt.Width / 2, -FigureArt.Height / 2);
        FigureArt.DrawEffect(canvas, figure.BackEffect, seconds);
        Show(canvas, FigureArt.Reach, figure, target => FigureArt.Draw(target, figure));
        FigureArt.DrawEffect(canvas, figure.FrontEffect, seconds);
        canvas.Restore();
    }

    /// <summary>Head and shoulders on a coloured ground with round corners. Without a figure: the empty seat.</summary>
    /// <param name="spot">The part of the area for which the figure is made, when it shares the ground with other things.</param>
    public static void DrawPlate(SKCanvas canvas, Figure? figure, SKRect area, SKColor ground, float radius = 12, SKRect? spot = null)
    {
        var (person, place) = ((figure ?? EmptySeat).Alone, spot ?? area);
        Show(canvas, area, (person, ground, radius, spot), target =>
        {
            target.ClipRound(area, radius);
            target.Clear(ground);
            // A bun or a hat needs more room above the head; of a very tall one the top is left out.
            var (shiftX, shiftY) = person.FaceShift;
            float top = Math.Clamp(SpritePainter.Measure(painter => FigureArt.DrawPerson(painter, person)).Top - shiftY - 4, -14, 6);
            float shown = 158 - top;
            target.Translate(place.MidX, place.MidY);
            target.Scale(Math.Max(place.Width, place.Height) / shown);
            target.Translate(-FigureArt.Width / 2 - shiftX, -top - shown / 2 - shiftY);
            FigureArt.Draw(target, person);
        });
    }

    /// <summary>
    /// What stays of a figure when all else is left out (a hair on a head, a dish), as large as fits into the area, but at most so large
    /// that <paramref name="leastShown"/> units fill its height.
    /// </summary>
    public static void DrawFitted(SKCanvas canvas, Figure figure, SKRect area, float leastShown)
    {
        Show(canvas, area, (figure, leastShown), target =>
        {
            void Paint(SpritePainter painter)
            {
                painter.Draw(figure.BackEffect);
                FigureArt.DrawPerson(painter, figure);
                foreach (string thing in new[] { figure.Cushion, figure.Decoration, figure.Food, figure.FrontEffect }) painter.Draw(thing);
            }
            var ink = SpritePainter.Measure(Paint);
            if (ink.IsEmpty) return;
            // Room for the shadows.
            ink = new SKRect(ink.Left - 3, ink.Top - 1, ink.Right + 3, ink.Bottom + 5);
            target.Translate(area.MidX, area.MidY);
            target.Scale(Math.Min(area.Width / ink.Width, area.Height / Math.Max(ink.Height, leastShown)));
            target.Translate(-ink.MidX, -ink.MidY);
            using var painter = new SpritePainter(target);
            Paint(painter);
        });
    }

    /// <summary>A sprite that fits itself to any box, such as a card's frame; it may stand out from the box by 12.</summary>
    public static void DrawSized(SKCanvas canvas, string sprite, SKRect box)
    {
        Show(canvas, SKRect.Inflate(box, 12, 12), sprite, target =>
        {
            target.Translate(box.Location);
            using var painter = new SpritePainter(target) { Size = box.Size };
            painter.Draw(sprite);
        });
    }

    private static void Show(SKCanvas canvas, SKRect area, object what, Action<SKCanvas> draw)
    {
        float scale = canvas.PixelsPerUnit();
        if (scale <= 0) return;
        var picture = Pictures.Get(
            new Key(what, area.Size, scale, SpriteStore.Version),
            (int)MathF.Ceiling(area.Width * scale),
            (int)MathF.Ceiling(area.Height * scale),
            (scale, area, draw),
            static (target, made) =>
            {
                target.Scale(made.scale);
                target.Translate(-made.area.Left, -made.area.Top);
                made.draw(target);
            });
        canvas.DrawPicture(picture, area.Left, area.Top, scale);
    }

    private readonly record struct Key(object What, SKSize Size, float Scale, int Version);
}

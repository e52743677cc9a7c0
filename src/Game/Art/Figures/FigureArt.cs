using Shogi.Game.Art.Sprites;
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>Lays the sprites of a figure on each other, on a canvas of 240 x 280 with y down.</summary>
public static class FigureArt
{
    public const float Width = 240;
    public const float Height = 280;

    /// <summary>Hats, and the things at its sides, stand out from the canvas as far as this.</summary>
    public static readonly SKRect Reach = new(-30, -36, 270, 292);

    /// <summary>Things are drawn with their foot at the origin, and set down beside the cushion.</summary>
    private static readonly SKMatrix DecorationPlace = SKMatrix.CreateScaleTranslation(.76f, .76f, 224, 279);
    private static readonly SKMatrix FoodPlace = SKMatrix.CreateScaleTranslation(.70f, .70f, 18, 284);

    /// <summary>Everything but the effect.</summary>
    public static void Draw(SKCanvas canvas, Figure figure)
    {
        using var painter = new SpritePainter(canvas);
        painter.Draw(figure.Cushion);
        DrawPerson(painter, figure);
        foreach (var (thing, place) in new[] { (figure.Decoration, DecorationPlace), (figure.Food, FoodPlace) })
        {
            canvas.Save();
            canvas.Concat(place);
            painter.Draw(thing);
            canvas.Restore();
        }
    }

    public static void DrawPerson(SpritePainter painter, Figure figure)
    {
        painter.TakeDyesOf(figure.Head);
        painter.TakeDyesOf(figure.Hair);
        string[] layers = [figure.Body, figure.Head, figure.Face, figure.Hair, figure.Accessory1, figure.Accessory2];
        painter.Draw(figure.Body, Pass.Behind);
        painter.Draw(figure.BackHair);
        foreach (string layer in layers[1..]) painter.Draw(layer, Pass.Behind);
        foreach (string layer in layers[..2]) painter.Draw(layer, Pass.Front);
        foreach (string layer in layers) painter.Draw(layer, Pass.OnSkin);
        foreach (string layer in layers[2..]) painter.Draw(layer, Pass.Front);
        painter.Draw(figure.WholeBody);
    }

    /// <summary>One half of an effect, as it stands after some seconds.</summary>
    public static void DrawEffect(SKCanvas canvas, string sprite, double seconds)
    {
        if (sprite.Length == 0) return;
        canvas.Save();
        canvas.ClipRect(Reach);
        using (var painter = new SpritePainter(canvas) { Seconds = seconds }) painter.Draw(sprite);
        canvas.Restore();
    }
}

using Shogi.Game.Art.Figures;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>How the player looks. The dressing room puts the chosen clothes here.</summary>
public static class PlayerFigure
{
    public static Func<Figure> Now { get; set; } = static () => Portraits.Person;

    public static void DrawPlate(SKCanvas canvas, SKRect area, float radius = 12) =>
        FigurePictures.DrawPlate(canvas, Now(), area, FigurePictures.BlueGround, radius);
}

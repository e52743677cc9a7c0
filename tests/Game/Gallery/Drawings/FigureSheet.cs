/*
 * Paints the portraits of all opponents on two pages, one with plates in four sizes and one with
 * whole figures. Both methods walk Portraits.All in a grid of four columns, so a new figure
 * appears without a change here as long as there is room. A null figure stands for the empty seat.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The sixteen opponents and the empty seat, large and as small as a list shows them.</summary>
public class FigureSheet : IGallerySheet
{
    private static readonly SKColor[] Grounds = [FigurePictures.WarmGround, FigurePictures.BlueGround, FigurePictures.GreenGround];

    public IEnumerable<GalleryPage> Pages =>
    [
        new("figures-portraits", Portrait),
        new("figures-whole", Whole),
    ];

    private static void Portrait(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        for (int i = 0; i < Portraits.All.Count; i++)
        {
            var figure = Portraits.All[i];
            var ground = Grounds[i % 3];
            // Sixteen figures make four rows, the last of which ends at 966. A seventeenth would
            // start at 968 and run into the empty seats painted from 980 on.
            float x = 16 + (i % 4 * 174), y = 16 + (i / 4 * 238);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x, y, 166, 166), ground, 16);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x, y + 174, 62, 62), ground);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x + 70, y + 174, 40, 40), ground, 8);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x + 118, y + 174, 40, 46), ground, 8);
        }
        FigurePictures.DrawPlate(canvas, null, SKRect.Create(16, 990, 166, 166), Palette.WashiDeep, 16);
        FigurePictures.DrawPlate(canvas, null, SKRect.Create(190, 990, 40, 40), Palette.WashiDeep, 8);
        FigurePictures.DrawWhole(canvas, null, SKRect.Create(260, 980, 160, 187));
    }

    private static void Whole(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        // Four rows of 315 end at 1255; a fifth would begin at 1270 and be cut off by the canvas.
        for (int i = 0; i < Portraits.All.Count; i++)
            FigurePictures.DrawWhole(canvas, Portraits.All[i], SKRect.Create(i % 4 * 180, 10 + (i / 4 * 315), 180, 300));
    }
}

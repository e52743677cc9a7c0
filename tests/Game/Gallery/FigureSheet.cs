/*
 * Draws figures straight on the gallery's canvas, without starting a game. Pages pairs names with
 * three drawing methods; GalleryTests creates the class by reflection and calls them with a canvas
 * of 720 by 1280. Positions are plain pixels for that size, so a further row or column has to be
 * fitted in by hand.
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
        new("figures-parts", Parts),
    ];

    private static void Portrait(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        for (int i = 0; i < Portraits.All.Count; i++)
        {
            var figure = Portraits.All[i];
            var ground = Grounds[i % 3];
            // Columns are 174 apart and rows 238. Figure 5 stands in column 1 of row 1, so x is 16
            // + 174 = 190 and y is 16 + 238 = 254.
            float x = 16 + (i % 4 * 174), y = 16 + (i / 4 * 238);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x, y, 166, 166), ground, 16);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x, y + 174, 62, 62), ground);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x + 70, y + 174, 40, 40), ground, 8);
            FigurePictures.DrawPlate(canvas, figure, SKRect.Create(x + 118, y + 174, 40, 46), ground, 8);
        }
        // A null figure gives the empty seat. Sixteen figures fill four rows, the last from 730 to
        // 966, so 990 is clear below them.
        FigurePictures.DrawPlate(canvas, null, SKRect.Create(16, 990, 166, 166), Palette.WashiDeep, 16);
        FigurePictures.DrawPlate(canvas, null, SKRect.Create(190, 990, 40, 40), Palette.WashiDeep, 8);
        FigurePictures.DrawWhole(canvas, null, SKRect.Create(260, 980, 160, 187));
    }

    private static void Whole(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        for (int i = 0; i < Portraits.All.Count; i++)
            FigurePictures.DrawWhole(canvas, Portraits.All[i], SKRect.Create(i % 4 * 180, 10 + (i / 4 * 315), 180, 300));
    }

    /// <summary>Every family of every layer, with its variants running along.</summary>
    private static void Parts(SKCanvas canvas)
    {
        canvas.Clear(Palette.Washi);
        // The figures below are copies of this one that change only the layers they name, so a
        // difference between neighbours comes from the layer on show.
        var plain = Portraits.All[0] with { Face = new Face(Eyes.Open, Mouth.Smile), Head = new Head(HeadShape.Round, SkinTone.Light) };
        var figures = new List<Figure>();
        foreach (var back in Enum.GetValues<HairBack>())
            foreach (int variant in new[] { 0, 4, 9 })
                figures.Add(plain with { Hair = new Hair(back, (HairFront)((int)back % 10), (HairTone)((int)back % 8), variant) });
        // A cut of value 2 with i = 1 gets cloth 6, trim 1, pattern 5 and variant 3. The
        // remainders let tones and patterns start over.
        foreach (var cut in Enum.GetValues<GarmentCut>())
            for (int i = 0; i < 3; i++)
                figures.Add(plain with { Garment = new Garment(cut, (ClothTone)(((int)cut + (i * 4)) % 10), (TrimTone)i, (ClothPattern)(((int)cut + (i * 3)) % 8), i * 3) });
        foreach (var eyes in Enum.GetValues<Eyes>())
            figures.Add(plain with { Face = new Face(eyes, (Mouth)eyes, (Brows)((int)eyes % 6), (Age)((int)eyes % 5)), Accessory = (Accessory)eyes, Beard = (Beard)((int)eyes % 7) });
        foreach (var ornament in Enum.GetValues<Ornament>())
            figures.Add(plain with { Hair = new Hair(HairBack.Bob, HairFront.Side, HairTone.Black, 0, ornament), Cushion = new Cushion((ClothTone)ornament, (ClothPattern)ornament) });
        // Nine figures of 80 fill the width. Ten rows of 124 fit the height, which is room for
        // ninety figures.
        for (int i = 0; i < figures.Count; i++)
            FigurePictures.DrawWhole(canvas, figures[i], SKRect.Create(i % 9 * 80, 4 + (i / 9 * 124), 80, 120));
    }
}

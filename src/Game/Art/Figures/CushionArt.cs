/*
 * Draws a cushion from the bottom layer up: body, printed pattern, lighter top face, and a tassel
 * at each side.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

internal static class CushionArt
{
    public const string Outline = "M34 240C60 230 180 230 206 240C222 246 222 268 204 272C170 279 70 279 36 272C18 268 18 246 34 240Z";
    private const string TopFace = "M40 243C70 236 170 236 200 243C208 250 196 258 180 260C150 263 90 263 60 260C44 258 32 250 40 243Z";

    public static void Draw(PaperCuts paper, Cushion cushion)
    {
        // Red cushions are a deeper red than red clothes.
        var cloth = cushion.Cloth == ClothTone.Brick ? Palette.Rgb(0xA23B2A) : cushion.Cloth.Colour();
        var trim = cushion.Trim.Colour();
        paper.Lay(Outline, cloth);
        // The rectangle encloses the outline, which then trims the print to shape.
        paper.Within(Outline, () => PatternArt.Print(paper.Canvas, cushion.Pattern, new SKRect(18, 228, 222, 280), trim.Fade(.55)));
        // Covers the print in the middle, so the pattern shows only around the rim.
        paper.Fill(TopFace, cloth.Lighter(.16));
        paper.Mirrored(() =>
        {
            paper.Oval(24, 262, 4, 4, trim);
            paper.Line("M24 265l-3 11M24 265l0 12M24 265l3 11", 2, trim);
        });
    }
}

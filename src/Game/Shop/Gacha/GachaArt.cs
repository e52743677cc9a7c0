/*
 * Paints the gacha's box, lid, pieces and card rims as extensions of SKCanvas, from paths in small
 * coordinate systems of their own. Callers choose the place and scale, and each method that moves
 * or clips the canvas puts it back before it returns. ColoursOf gives pieces and card rims the
 * same look for a class, and DrawLid serves both the closed box and the loose lid, so the two stay
 * alike.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The lacquer box and the pieces of silver, gold and rainbow. Costly: draw them into something that keeps its picture.</summary>
internal static class GachaArt
{
    private const uint Gilt = 0xE9C46A, Lacquer = 0x7C2A1E, Deep = 0x4A130B, Cord = 0xF1E3C8;
    /// <summary>
    /// Piece is 100 high around its middle, which is why MetalPiece divides the wanted height by
    /// 100. Mouth is in the coordinates of the box.
    /// </summary>
    private const string Piece = "M0-50L36-34L46 50H-46L-36-34Z", Mouth = "M-132-144L-92-175H150L110-144Z";

    public static IReadOnlyList<uint> Rainbow { get; } = [0xF4A9A0, 0xF8DE8C, 0xA9DDB0, 0x9CC4F0, 0xC9A8E8];

    public static Picture BoxOnDisc() => new(0, 0, 264, 264, static (canvas, box) =>
    {
        canvas.GoldDisc(box.MidX, box.MidY, 130);
        canvas.BoxWithPieces(box.MidX - 4, box.MidY + 78, .74f);
    })
    { KeepPicture = true };

    /// <summary>The closed box standing on a point, with a piece of each class over it.</summary>
    public static void BoxWithPieces(this SKCanvas canvas, float x, float y, float scale)
    {
        using var place = canvas.At(x, y, scale);
        canvas.MetalPiece(GachaClass.Silver, -94, -168, 54, -20);
        canvas.MetalPiece(GachaClass.Rainbow, 2, -202, 62, 4);
        canvas.MetalPiece(GachaClass.Gold, 104, -174, 54, 20);
        using (canvas.At(0, 0, .7f)) canvas.GachaBox(open: false);
    }

    /// <param name="promoted">The other side of a silver or a gold piece, which is rainbow.</param>
    public static void MetalPiece(this SKCanvas canvas, GachaClass metal, float x, float y, float height, float turn, bool promoted = false)
    {
        var (colours, rim) = ColoursOf(promoted ? GachaClass.Rainbow : metal);
        using var place = canvas.At(x, y, height / 100, turn);
        // The same outline in the rim colour, 5 lower, shows below the face as the thickness of
        // the piece.
        using (canvas.At(0, 5)) canvas.Cut(Piece, rim, 5);
        using var corners = SKPathEffect.CreateCorner(5);
        // Disposal runs backwards: the paints go before the shader and the effect they use, and
        // the canvas is restored last.
        using var shine = Draw.Gradient(-36, -44, 40, 50, colours);
        using SKPaint face = Draw.Fill(Palette.White), light = Draw.Stroke(Palette.White.Fade(.85), 1.8f), edge = Draw.Stroke(Palette.Rgb(rim), 1.6f);
        (face.Shader, face.PathEffect, light.PathEffect, edge.PathEffect) = (shine, corners, corners, corners);
        canvas.DrawPath(Draw.Svg(Piece), face);
        using (canvas.At(0, 0, .92f)) canvas.DrawPath(Draw.Svg(Piece), light);
        canvas.DrawPath(Draw.Svg(Piece), edge);
        // Indexed by the enum value, so both strings must follow the order of GachaClass and have
        // a letter for each member. A Gold piece, for example, turns from 金 to と.
        char letter = (promoted ? "全と王" : "銀金王")[(int)metal];
        Letters.DrawFitted(canvas, Hand.BoldBrush, letter, 0, 7, letter == 'と' ? 44 : 58, 58, 2.8f, Palette.Rgb(promoted ? 0xA91F12u : 0x1C140D));
    }

    /// <summary>A card with a rim of its class; of plain wood where that isn't known.</summary>
    public static void MetalRim(this SKCanvas canvas, GachaClass? metal, SKRect card, SKColor inside)
    {
        var (colours, rim) = ColoursOf(metal);
        using var shine = Draw.Gradient(card.Left, card.Top, card.Right, card.Bottom, colours);
        using var paint = Draw.Fill(Palette.White);
        paint.Shader = shine;
        canvas.DrawRoundRect(card, 18, 18, paint);
        // Leaves 9 of the shining ground visible as the rim. The thin line that follows lies just
        // outside this edge.
        canvas.FillRound(SKRect.Inflate(card, -9, -9), 11, inside);
        canvas.StrokeRound(SKRect.Inflate(card, -8, -8), 12, Palette.Rgb(rim, .7), 1.3f);
    }

    /// <summary>The origin is the middle of its foot.</summary>
    public static void GachaBox(this SKCanvas canvas, bool open)
    {
        // Painted from back to front: shadow, mouth, side, front, and then what lies on the front.
        // The order matters because the shapes overlap.
        canvas.Foot(10, 2, 176, 14, .4);
        if (open) DrawMouth(canvas);
        canvas.Shape("M114-140L168-180V-40L114 0Z", Deep);
        canvas.Panel(SKRect.Create(-150, -140, 264, 140), 0, Lacquer, 0x5F1C12);
        // The waves run over the edges of the front panel and are cut off here.
        using (canvas.Within(SKRect.Create(-150, -140, 264, 140), 0))
        {
            // Every second row is shifted by 20, half a wave. Each row lies 10 lower and covers
            // the one before, so only the upper arcs of the circles remain, like scales.
            for (int row = 0; row < 5; row++)
                for (float x = -150 - row % 2 * 20, y = -24 + row * 10; x < 134; x += 40)
                {
                    canvas.FillCircle(x, y, 20, Palette.Rgb(0x5F1C12));
                    // The radii are about 5.9, 12.5 and 19.2. Taking off .8 keeps the outermost
                    // stroke, 1.5 wide, inside the filled circle of 20.
                    for (int ring = 1; ring <= 3; ring++) canvas.StrokeCircle(x, y, ring * 20 / 3f - .8f, Palette.Rgb(Gilt), 1.5f);
                }
        }
        canvas.Ink("M-150 0V-140H114V0ZM114-140L168-180V-40L114 0", Gilt, 3);
        canvas.Mist(-136, -112, 50, 0xB58438, 9);
        canvas.Mist(38, -96, 50, 0xB58438, 9);
        // The open box shows a plate where the cord would hang, and ends here; lid, cord and
        // tassels belong to the closed one.
        if (open)
        {
            canvas.FillCircle(-18, -86, 36, Palette.Rgb(Gilt));
            canvas.FillCircle(-18, -86, 31, Palette.Rgb(Deep));
            using (canvas.At(-18, -87, .42f)) canvas.Shape(Piece, Gilt, 8);
            return;
        }
        // GachaStage starts its loose lid at this same height of 118, so change both together.
        using (canvas.At(0, -118)) DrawLid(canvas);
        canvas.Ink("M-18-118C-26-100-44-92-46-70M-18-118C-10-100 8-92 10-70", Cord, 7);
        canvas.FillCircle(-18, -116, 9, Palette.Rgb(Gilt));
        canvas.Tassel(-46, -70, 4);
        canvas.Tassel(10, -70, -4);
    }

    /// <summary>Taken off, with its cord undone.</summary>
    public static void GachaLid(this SKCanvas canvas)
    {
        // The origin is the lower edge of the lid's front, as in the closed box.
        DrawLid(canvas);
        canvas.Tassel(-24, 2, 50);
        canvas.Tassel(-12, 2, -20);
    }

    public static void Tassel(this SKCanvas canvas, float x, float y, float turn)
    {
        // The origin is the knot, so a turn swings the tassel around the point it hangs from.
        using var place = canvas.At(x, y, 1, turn);
        canvas.Cut("M-6 6H6L13 46Q0 51-13 46Z", Gilt);
        canvas.Ink("M-3 14L-6 45M3 14L6 45", 0xB58C36, 1.4f);
        canvas.FillCircle(0, 2, 8, Palette.Rgb(0xF4D683));
        canvas.Ink("M-6 11H6", 0xB1331F, 3.5f);
    }

    /// <summary>
    /// The default arm takes null and gives the colours of wood. The rim stays a plain number
    /// because callers pass it on as it is or fade it.
    /// </summary>
    private static (SKColor[] Colours, uint Rim) ColoursOf(GachaClass? metal)
    {
        (IReadOnlyList<uint> Colours, uint Rim) look = metal switch
        {
            GachaClass.Silver => ([0xFAFBFC, 0xD5DAE0, 0xAEB6C0], 0x6C7683),
            GachaClass.Gold => ([0xFDF0BC, 0xEFC95F, 0xCF9A30], 0x8A6118),
            GachaClass.Rainbow => (Rainbow, 0x6B4A8C),
            _ => ([0xF3DAA6, 0xD9AE6C], 0xA97A3C),
        };
        return ([.. look.Colours.Select(static colour => Palette.Rgb(colour))], look.Rim);
    }

    private static void DrawMouth(SKCanvas canvas)
    {
        canvas.Shape("M-150-140L-96-180H168L114-140Z", Gilt);
        canvas.Shape(Mouth, Deep);
        // Undoes the clip when the method ends; without it the side and front of the box would be
        // cut to the mouth as well.
        using var inside = new SKAutoCanvasRestore(canvas);
        canvas.ClipPath(Draw.Svg(Mouth), SKClipOperation.Intersect, true);
        canvas.Shape("M-92-175H150V-140H-92Z", Lacquer);
        canvas.Oval(6, -138, 124, 30, 0xF4D683);
        canvas.Oval(6, -138, 96, 22, 0xFFF8E0);
    }

    private static void DrawLid(SKCanvas canvas)
    {
        canvas.Shape("M-156-44L-100-86H176L120-44Z", 0x9A3A2A, 3);
        canvas.Shape("M120-44L176-86V-42L120 0Z", 0x5A1A10);
        canvas.Shape("M-156-44H120V0H-156Z", Lacquer);
        canvas.Ink("M-156-44H120L176-86M120-44V0M-155-2H120L175-43", Gilt, 3);
        // The plums leave a gap around -18, the middle of the front, where the cord comes down.
        foreach (int x in (int[])[-120, -76, 40, 84]) canvas.Plum(x, -22, 11, Gilt, Lacquer);
        canvas.Ink("M-18 0V-44L38-86", Cord, 9);
        canvas.Ink("M10-66C-50-124-84-70 10-66C70-128 116-76 10-66", Cord, 8);
        // The knot goes last, to cover the point where the loops and the cord meet.
        canvas.FillCircle(10, -67, 10, Palette.Rgb(Gilt));
    }
}

/*
 * Paints an owl, and the shop's groups of owls, from paths in fixed units round the origin. Owl
 * scales those units to the size asked for and lays the parts from back to front, so later ones
 * cover earlier ones; OwlPack calls it for each owl and adds what stands behind and before them.
 * At places the parts and can be nested: a feather within an owl, an owl within a pack.
 */
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art;

/// <summary>Zevovu, the assistant: an owl shaped like a piece. Its soft shadows are costly; draw it into something that keeps its picture.</summary>
public static class OwlArt
{
    private const float Height = 205;
    /// <summary>
    /// Fan has its pivot at (0,0), the centre DrawFan uses for its ribs and circles. Piece is 100
    /// units high, so a scale of .3 makes it 30.
    /// </summary>
    private const string Belly = "M-52 90C-60 40-40 8 0 8C40 8 60 40 52 90Z", Fan = "M0 0L-54-62A82 82 0 0 1 54-62Z", Piece = "M0-50L36-34L46 50H-46L-36-34Z";

    private static readonly SKColor Wing = Rgb(0x523770), Horn = Rgb(0xD9A441), Amber = Rgb(0xE9C46A), Wood = Rgb(0xD9AE6C), Grain = Rgb(0xA97A3C), Face = Rgb(0xFFF8E8);

    /// <summary>The owl around a point: with its fan as a figure, without as a sign.</summary>
    public static void Owl(this SKCanvas canvas, float x, float y, float size, bool fan = false, bool blinks = false, float turn = 0) =>
        canvas.At(x, y + size * .04f, size / Height, turn, () =>
        {
            canvas.Flat("M-68-52L-78-110L-18-84ZM68-52L78-110L18-84Z", Wing, 8);
            foreach (int toe in (int[])[-44, -31, -18, 18, 31, 44]) canvas.Oval(toe, 94, 8, 10, Horn);
            canvas.Cut("M0-100L70-70L90 90H-90L-70-70Z", Fuji, 26);
            canvas.Flat(Belly, FujiTint);
            // Rows of 3, 4 and 3 feathers. The odd row starts 12 further left, half the step of
            // 24, so the rows interlock and stay centred: -34 to 34, then -46 to 46.
            for (int row = 0; row < 3; row++)
                for (int i = 0; i < 3 + row % 2; i++)
                    canvas.At(-34 - row % 2 * 12 + i * 24, 36 + row * 16, 1, 0, () => canvas.StrokePath(Draw.Svg("M0 0q10 12 20 0"), Rgb(0xA68CC2), 3.4f));
            canvas.Cut("M-72-6C-98 14-104 56-92 82C-66 74-52 36-72-6Z", Wing);
            // With the fan this wing is left out, because the raised one drawn last takes its
            // place and has to cover the fan's pivot.
            if (!fan) canvas.Cut("M72-6C98 14 104 56 92 82C66 74 52 36 72-6Z", Wing);
            canvas.Cut("M0-52C-14-76-70-74-70-30C-70 6-24 16 0 0C24 16 70 6 70-30C70-74 14-76 0-52Z", Face);
            for (int side = -1; side <= 1; side += 2) DrawEye(canvas, side, blinks, cheek: fan);
            canvas.Cut("M0-22L12-9L0 15L-12-9Z", Horn, 4);
            if (!fan) return;
            canvas.At(98, 22, 1, 22, () => DrawFan(canvas));
            canvas.Cut("M70 0C84 10 100 8 110 14C114 44 92 66 72 62C62 44 62 18 70 0Z", Wing);
        });

    /// <summary>One of the six packs of the shop, from a single owl to a lacquer chest full of them; about 160 by 110.</summary>
    public static void OwlPack(this SKCanvas canvas, int pack, float x, float y) => canvas.At(x, y, 1, 0, () =>
    {
        canvas.ShadowRound(SKRect.Create(-36 - pack * 8, 40, 72 + pack * 16, 12), 6, 0, 3, .22);
        if (pack == 5) canvas.Flat("M-66 0L-58-48H58L66 0Z", UrushiEdge, 6);
        (float X, float Y, float Size, float Turn)[] owls = pack switch
        {
            0 => [(0, 3, 82, 0)],
            1 => [(24, 7, 70, 6), (-20, 5, 78, -5)],
            2 => [(-42, 12, 61, -8), (42, 12, 61, 8), (0, 5, 80, 0)],
            3 => [(-22, -24, 51, -6), (22, -24, 51, 6), (-44, 10, 53, 0), (0, 10, 53, 0), (44, 10, 53, 0)],
            4 => [(0, -32, 51, 0), (-44, -10, 53, -10), (44, -10, 53, 10), (0, -6, 57, 0)],
            _ => [(-26, -36, 49, -8), (26, -36, 49, 8), (-44, -10, 53, -10), (44, -10, 53, 10), (0, -6, 57, 0)],
        };
        // The order in the array is the depth: owls at the back come first, and a tray or chest
        // drawn afterwards hides the feet of the front ones.
        foreach (var owl in owls) canvas.Owl(owl.X, owl.Y, owl.Size, turn: owl.Turn);
        if (pack == 3) canvas.Cut("M-76 34H76L68 48H-68Z", Rgb(0xA8443A), 4);
        if (pack > 3) DrawChest(canvas, lacquer: pack == 5);
    });

    private static void DrawEye(SKCanvas canvas, int side, bool shut, bool cheek)
    {
        if (cheek) canvas.Oval(side * 54, -6, 8, 5, Rgb(0xE4785E, .38));
        if (shut)
        {
            canvas.At(side * 33, -32, 1, 0, () => canvas.StrokePath(Draw.Svg("M-18 0q18 18 36 0"), Ink, 5));
            return;
        }
        canvas.FillCircle(side * 33, -30, 23, Amber);
        canvas.FillCircle(side * 31, -30, 16, Rgb(0x2B1D16));
        // The glint moves by +6 in both eyes instead of being mirrored, so the light seems to come
        // from one side.
        canvas.FillCircle(side * 31 + 6, -37, 5.5f, White);
    }

    private static void DrawFan(SKCanvas canvas)
    {
        canvas.Cut(Fan, Paper);
        // The clip lasts until the At round this call restores the canvas, so DrawFan has to run
        // inside one. It trims the gold ring, which covers radii 74 to 86, at the fan's edge of
        // 82.
        canvas.ClipPath(Draw.Svg(Fan), SKClipOperation.Intersect, true);
        canvas.StrokeCircle(0, 0, 80, Gold, 12);
        canvas.FillCircle(0, 0, 30, Wood);
        for (int rib = -3; rib <= 3; rib++) canvas.At(0, 0, 1, rib * 11.7f, () => canvas.Line(0, 0, 0, -82, Grain.Fade(.55), 1.3f));
        canvas.At(0, -53, .3f, 0, () => canvas.Flat(Piece, Fuji, 8));
    }

    private static void DrawChest(SKCanvas canvas, bool lacquer)
    {
        const string spark = "M0-10Q1.5-1.5 10 0Q1.5 1.5 0 10Q-1.5 1.5-10 0Q-1.5-1.5 0-10Z";
        canvas.Cut("M-72 8H72V50H-72Z", lacquer ? Urushi : Wood, 4);
        canvas.At(0, 29, .22f, 0, () => canvas.Flat(Piece, lacquer ? Amber : Rgb(0x8A6230), 8));
        if (!lacquer)
        {
            // Joints 0 to 2 go down the left edge and 3 to 5 down the right: joint 4 lies at x 60,
            // y 25.
            for (int joint = 0; joint < 6; joint++) canvas.FillRound(SKRect.Create(joint < 3 ? -72 : 60, 12 + joint % 3 * 13, 12, 7), 1, Grain);
            return;
        }
        canvas.StrokePath(Draw.Svg("M-70 12H70M-70 46H70"), Amber, 3);
        canvas.At(-74, -36, 1, 0, () => canvas.Flat(spark, Gold));
        canvas.At(76, -44, .8f, 0, () => canvas.Flat(spark, Gold));
    }

    /// <summary>
    /// The translation comes first, so the turn and the scale work about (x, y), and draw sees that
    /// point as its (0,0).
    /// </summary>
    private static void At(this SKCanvas canvas, float x, float y, float scale, float turn, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }

    /// <summary>
    /// The width and height are radii: 8 and 10 give an oval 16 wide and 20 high.
    /// </summary>
    private static void Oval(this SKCanvas canvas, float x, float y, float width, float height, SKColor colour)
    {
        using var paint = Draw.Fill(colour);
        canvas.DrawOval(x, y, width, height, paint);
    }

    private static void Flat(this SKCanvas canvas, string path, SKColor colour, float corners = 0, SKMaskFilter? blur = null)
    {
        using var rounding = corners > 0 ? SKPathEffect.CreateCorner(corners) : null;
        using var paint = Draw.Fill(colour);
        (paint.PathEffect, paint.MaskFilter) = (rounding, blur);
        canvas.DrawPath(Draw.Svg(path), paint);
    }

    /// <summary>As if cut from paper and laid on.</summary>
    private static void Cut(this SKCanvas canvas, string path, SKColor colour, float corners = 0)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.8f);
        // The shadow has to come before the shape that covers it. Its shift is in the current
        // units, so it shrinks and turns with the owl.
        canvas.At(0, 2.2f, 1, 0, () => canvas.Flat(path, Shadow.Fade(.24), corners, blur));
        canvas.Flat(path, colour, corners);
    }
}

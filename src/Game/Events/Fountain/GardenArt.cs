/*
 * Draws the garden from fixed coordinates, split where something has to move. Behind comes first,
 * then Tube, Before, Stream and Sparrow; Still runs through them in that order at rest, and Banner
 * shows Still small in a disc. GardenView calls the same layers but turns the tube and moves the
 * bird itself. The class keeps no state: flow and beat come from the caller.
 */
using Shogi.Game.Art;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The garden of the bamboo fountain, 608 x 380, in the layers between which its parts move.</summary>
internal static class GardenArt
{
    /// <summary>Degrees at which the tube rests on its stone.</summary>
    public const float Resting = -17.5f;

    /// <summary>
    /// Tube is drawn around Axle and Sparrow stands on Perch, which lies just inside the upper edge
    /// of the resting tube. A change to Resting or Axle needs a new Perch, or the bird floats or
    /// sinks.
    /// </summary>
    public static readonly SKPoint Axle = new(238, 230), Perch = new(304, 190);

    public static void Banner(SKCanvas canvas)
    {
        using var disc = canvas.Within(SKRect.Create(-166, -30, 190, 190), 95);
        // At scale .4 the middle of the disc falls on garden point (402.5, 192.5), close to the
        // tube's mouth.
        using var place = canvas.At(-232, -12, .4f);
        Still(canvas);
    }

    public static void Still(SKCanvas canvas)
    {
        Behind(canvas);
        // The tube goes between Behind and Before, so that one post stands at its back and the
        // other, with the axle, in front.
        using (canvas.At(Axle.X, Axle.Y, 1, Resting)) Tube(canvas);
        Before(canvas);
        Stream(canvas, 0);
        using (canvas.At(Perch.X, Perch.Y, 1, Resting)) Sparrow(canvas, 0);
    }

    public static void Behind(SKCanvas canvas)
    {
        canvas.Panel(SKRect.Create(608, 380), 0, 0xFBF1D6, 0xF0E2B8);
        canvas.GoldDisc(318, 150, 128);
        canvas.Mist(110, 30, 110, 0xFFFBF3, 16);
        Fence(canvas);
        canvas.Cut("M0 296C90 270 190 292 300 288C420 282 520 268 608 290V380H0Z", 0x7FA265);
        canvas.Shape("M0 340C120 316 260 350 380 344C480 338 550 326 608 336V380H0Z", 0x5F8A54);
        // Cane draws to the right, so a turn of -90 stands it up: 270 long from y 330, it ends at
        // y 60, where the two ovals close it.
        using (canvas.At(548, 330, 1, -90)) Cane(canvas, 270, 36, 74);
        canvas.Oval(548, 60, 18, 6, 0xEFE9C0);
        canvas.Oval(548, 60, 12, 3.4f, 0x55682F);
        using (canvas.At(580, 88))
        {
            // Mirrored instead of turned half round, which keeps the light side of the cane on
            // top. Its end comes to about (403, 104), just above the start of Stream.
            canvas.Scale(-1, 1);
            canvas.RotateDegrees(5);
            Cane(canvas, 178, 22, 70, mouth: true);
        }
        canvas.Ink("M534 78l28 28m0-28l-28 28", 0x3A2B20, 4.5f);
        Basin(canvas);
        // The stone lies under the tube's closed end, whose lower corner is near (111, 293) at the
        // Resting angle.
        canvas.Cut("M62 330C56 300 84 282 116 286C148 290 164 312 156 334C130 344 88 344 62 330Z", 0x857F74);
        canvas.Shape("M76 300C90 286 122 284 140 298C120 294 96 296 76 300Z", 0xA8A296);
        using (canvas.At(256, 326, 1, -90)) Cane(canvas, 140, 22, 64, light: 0x8FB26A, dark: 0x4C7848);
        Plants(canvas);
    }

    /// <summary>Level, around its axle.</summary>
    public static void Tube(SKCanvas canvas)
    {
        // Runs from -140 to 212 around the axle, with the mouth on the long side. GardenView's box
        // for the tube must hold this length.
        using (canvas.At(-140, 0)) Cane(canvas, 352, 44, 96, mouth: true);
    }

    public static void Before(SKCanvas canvas)
    {
        using (canvas.At(238, 342, 1, -90)) Cane(canvas, 146, 24, 64);
        canvas.Oval(238, 196, 12, 4, 0xEFE9C0);
        canvas.FillCircle(Axle.X, Axle.Y, 8, Palette.Rgb(0x4A2612));
        canvas.FillCircle(Axle.X, Axle.Y, 3.5f, Palette.Rgb(0xD9AE6C));
    }

    /// <summary>From the spout into the tube; <paramref name="flow"/> runs from 0 to 1 and begins again.</summary>
    public static void Stream(SKCanvas canvas, float flow)
    {
        canvas.Ink("M404 113C399 126 402 146 406 164", 0x7FA9D2, 8);
        // A dash and its gap make 27, so a flow from 0 to 1 shifts the pattern by one whole period
        // and the jump back to 0 can't be seen.
        using var dashes = SKPathEffect.CreateDash([18, 9], -27 * flow);
        using var light = Draw.Stroke(Palette.Rgb(0xE6F1FA), 2.4f);
        light.PathEffect = dashes;
        canvas.DrawPath(Draw.Svg("M403 115C399 128 402 144 405 162"), light);
        foreach (var (reach, lag) in ((float, float)[])[(-22, 0), (20, .35f), (30, .7f)])
        {
            // The lags spread the three droplets: at flow .5 they are at .5, .85 and .2 of their
            // way. Each rises 21 at the middle and shrinks to nothing at the end, which hides its
            // return to the start.
            float way = (flow + lag) % 1;
            canvas.FillCircle(406 + reach * way, 162 - 84 * way * (1 - way), 3.6f * (1 - way * way), Palette.Rgb(0x7FA9D2));
        }
    }

    /// <param name="beat">How far its wing is raised, 0 to 1.</param>
    public static void Sparrow(SKCanvas canvas, float beat)
    {
        // The feet are at the origin, so a caller places the bird by the point it stands on.
        canvas.Ink("M-3-8v10M5-8v10", 0x765513, 2);
        canvas.Cut("M-30-30L-14-26C-8-44 18-50 22-30C26-16 14-4 0-5C-10-6-16-12-30-30Z", 0xFFF1DC);
        canvas.Shape("M-32-32L-12-27C-8-44 16-52 22-34C12-34 10-28 8-22C2-12-14-12-32-32Z", 0x9A6238);
        canvas.FillCircle(14, -32, 2.2f, Palette.Ink);
        canvas.Shape("M22-34L30-30L22-27Z", 0x51473B);
        // The wing points left from the shoulder, so a clockwise turn raises it: beat .5 gives 40
        // degrees. At 0 the spread wing is left out.
        using var shoulder = canvas.At(4, -26, 1, 80 * beat);
        if (beat > 0) canvas.Shape("M2-3C-10-10-26-6-34 4C-20 12-6 10 2 3Z", 0x7A4A28);
        canvas.Ink("M-16 4l12-3M-13 9l10-3", 0x4A2612, 1.6f);
    }

    public static void Drop(SKCanvas canvas, float x, float y, float size)
    {
        // Size 20 draws the path as it is, about 16 wide and 22 high.
        using var place = canvas.At(x, y, size / 20);
        canvas.Shape("M0-11C4-4 8 0 8 4A8 7.5 0 0 1-8 4C-8 0-4-4 0-11Z", 0x5B8CC0);
        canvas.Ink("M-4 3Q-4 7 0 8", 0xE6F1FA, 1.6f);
    }

    /// <summary>Bamboo from the origin to the right.</summary>
    private static void Cane(SKCanvas canvas, float length, float width, float joints, bool mouth = false, uint light = 0xA9C77A, uint dark = 0x5F8F4E)
    {
        // A mouth is cut aslant by shortening the upper edge. For the tube, 352 long and 44 wide,
        // it ends at 294.8 and the lower one at 352.
        float half = width / 2, upper = mouth ? length - width * 1.3f : length;
        // SVG needs a point in its decimals; a culture that writes a comma would break the path.
        string outline = FormattableString.Invariant($"M0 {-half}H{upper}L{length} {half}H0Z");
        canvas.Cut(outline, dark, 3);
        // The block confines the clip to the shading, since the joints below stick out past the
        // outline.
        using (canvas.At(0, 0))
        {
            canvas.ClipPath(Draw.Svg(outline), SKClipOperation.Intersect, true);
            canvas.Panel(SKRect.Create(0, -half, length, width), 3, light, light, dark);
            canvas.Line(0, -width * .24f, length, -width * .24f, Palette.White.Fade(.35), width * .12f);
        }
        // Joints stop short of a slanted mouth: on the tube they fall at 52.8, 148.8 and 244.8,
        // below the limit of 290.4.
        for (float x = joints * .55f; x < length - width * 1.4f; x += joints)
        {
            canvas.FillRound(SKRect.Create(x - 2, -half - 1.5f, 5, width + 3), 2.5f, Palette.Matsu);
            canvas.Line(x + 4.5f, -half, x + 4.5f, half, Palette.Rgb(0xE4EEC4), 2);
        }
        if (!mouth) return;
        // The cut rises by width over 1.3 * width, which is 37.6 degrees at any width, and its
        // middle lies .65 * width before the end.
        using var cut = canvas.At(length - width * .65f, 0, 1, 37.6f);
        canvas.Oval(0, 0, width * .84f, width * .3f, 0xEFE9C0);
        canvas.Oval(0, 0, width * .68f, width * .19f, 0x55682F);
    }

    private static void Fence(SKCanvas canvas)
    {
        for (int slat = 0; slat < 31; slat++)
        {
            // The remainder scatters the joints without chance, so each repaint gives the same
            // fence: slats 0, 1 and 2 have them at 226, 263 and 250.
            float x = slat * 20, joint = 226 + slat * 37 % 50;
            canvas.Panel(SKRect.Create(x, 196 + slat % 2 * 6, 19, 120), 5, slat % 3 == 0 ? 0xDDC48Cu : 0xD3B77C, 0xBFA064);
            canvas.Line(x + 1, joint, x + 18, joint, Palette.Rgb(0xA5864E), 1.5f);
        }
        canvas.Panel(SKRect.Create(0, 236, 608, 11), 0, 0xA5864E);
        for (int knot = 0; knot < 6; knot++)
            using (canvas.At(42 + knot * 104, 233)) canvas.Ink("M0 0l12 17m0-17l-12 17", 0x51473B, 3);
    }

    private static void Basin(SKCanvas canvas)
    {
        canvas.Foot(440, 352, 100, 10);
        canvas.Cut("M356 282C342 318 364 356 400 358H480C516 356 538 318 524 282Z", 0x857F74);
        canvas.Shape("M484 290C500 320 494 344 478 358C516 356 538 318 524 282Z", 0x6F6A61);
        canvas.Oval(440, 282, 85, 25, 0xA8A296);
        canvas.Oval(440, 283, 67, 17, 0x3F5B86);
        // The rings and splashes of GardenView are placed by this water, around (440, 285); move
        // them together.
        canvas.Oval(440, 285, 64, 14, 0x7FA9D2);
        canvas.Shape("M356 322C368 314 384 324 388 336C402 336 410 348 406 358C380 358 362 344 356 322Z", 0x7FA265);
        Maple(canvas, 484, 283, .5f, 50, 0xD9593F);
    }

    private static void Plants(SKCanvas canvas)
    {
        foreach (var (x, y) in ((int, int)[])[(26, 350), (196, 352), (572, 352)])
            for (int leaf = -2; leaf <= 2; leaf++)
                using (canvas.At(x, y, 1 - Math.Abs(leaf) * .12f, leaf * 26)) canvas.Shape("M0 0Q-9-26 0-54Q7-26 0 0Z", leaf % 2 == 0 ? 0x3D6548u : 0x4C7848);
        foreach (var (x, y, radius) in ((int, int, int)[])[(290, 352, 17), (320, 362, 12), (268, 366, 10)]) canvas.Oval(x, y, radius, radius * .58f, 0xD8D0BE);
        canvas.Ink("M-4 112C30 104 70 110 116 134M40 108C56 90 78 84 100 86M62 114C62 130 54 144 44 152", 0x4A2612, 3.4f);
        Maple(canvas, 118, 140, 1, 130, 0xB1331F);
        Maple(canvas, 104, 86, .9f, 80, 0xD9593F);
        Maple(canvas, 42, 158, .95f, 200, 0xD9593F);
        Maple(canvas, 80, 122, .8f, 150, 0xD9A441);
        Maple(canvas, 20, 98, .8f, 10, 0xB1331F);
        Maple(canvas, 156, 182, .55f, 40, 0xD9A441);
    }

    private static void Maple(SKCanvas canvas, float x, float y, float scale, float turn, uint colour)
    {
        // The leaf is drawn around its origin, so turn spins it in place.
        using (canvas.At(x, y, scale, turn)) canvas.Cut("M0-22L5-9L17-15L12-3L23 2L10 6L12 14L2 10L0 18L-2 10L-12 14L-10 6L-23 2L-12-3L-17-15L-5-9Z", colour, 1.5f);
    }
}

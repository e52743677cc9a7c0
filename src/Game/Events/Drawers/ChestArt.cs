/*
 * Paints the drawers event's chest from vector shapes, back to front: Carcass lays down the body
 * with all its openings, Front covers an opening, and Corners puts the metal fittings over the
 * edges. Small runs all three for a miniature, while Room paints only the surroundings and the
 * empty chest and leaves fronts and corners to its caller. PlaceOf ties openings and fronts to the
 * same grid. No state is kept between paints.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The chest of drawers, 520 x 500 from its top left corner.</summary>
internal static class ChestArt
{
    public const float DrawerWidth = 92, DrawerHeight = 80;

    private const string Handle = "M-17-2C-29 6-22 21-10 18Q0 15 10 18C22 21 29 6 17-2";

    /// <summary>
    /// Five to a row, with steps of 98 and 86 that leave gaps of 6 between drawers. Drawer 7 is
    /// column 2, row 1, so it lies at 18 + 196 = 214 and 32 + 86 = 118.
    /// </summary>
    public static SKPoint PlaceOf(int drawer) => new(18 + drawer % 5 * 98, 32 + drawer / 5 * 86);

    public static void Banner(SKCanvas canvas)
    {
        canvas.GoldDisc(-76, 66, 94);
        // The drawn chest fills in whenever OwnPicture returns false, having painted nothing. At
        // scale .2 it is 104 wide, and all of it lies left of the origin.
        if (!OwnPicture(canvas, DrawerBox.Picture, SKRect.Create(-144, 8, 136, 112))) Small(canvas, -132, 16, .2f);
    }

    /// <summary>The picture that the operator has given the event, as large as fits. False without one, and until it has come.</summary>
    public static bool OwnPicture(SKCanvas canvas, string sprite, SKRect area)
    {
        if (SpriteStore.FindToDraw(sprite) is null) return false;
        FigurePictures.DrawFitted(canvas, new Figure { WholeBody = sprite }, area, 0);
        return true;
    }

    /// <summary>A chest with a few drawers gone, for banner and reminder.</summary>
    public static void Small(SKCanvas canvas, float x, float y, float scale)
    {
        using var place = canvas.At(x, y, scale, -3);
        Carcass(canvas);
        // The four numbers left out show the dark openings that Carcass has painted beneath.
        foreach (int drawer in Enumerable.Range(0, DrawerBox.Drawers).Except([2, 10, 17, 21]))
            Front(canvas, SKRect.Create(PlaceOf(drawer), new SKSize(DrawerWidth, DrawerHeight)), drawer, brass: false);
        Corners(canvas);
    }

    /// <summary>Wall, mat and the empty chest, whose top lies at <paramref name="top"/>. With room above it there are things on it.</summary>
    public static void Room(SKCanvas canvas, SKRect box, float top)
    {
        // The highest blossom in Things is centred 100 above the chest's top, so a smaller top
        // would push it out of the box.
        bool adorned = top > 100;
        using (canvas.Within(box, 16))
        {
            canvas.Panel(box, 0, 0xFAEFD2, 0xF0DDAE);
            if (adorned) canvas.GoldDisc(box.MidX, top + 110, 228);
            canvas.Panel(SKRect.Create(0, top + 466, box.Width, 70), 0, 0xC9C48E);
            for (float y = top + 482; y < box.Height; y += 6) canvas.Line(0, y, box.Width, y, Palette.Rgb(0xA9A56C, .5), 1);
            canvas.FillRound(SKRect.Create(0, top + 462, box.Width, 12), 0, Palette.Ai);
            // Declared after the wall and mat, which use the box's coordinates; from here to the
            // end of the block the chest's own apply.
            using var place = canvas.At(44, top);
            Carcass(canvas);
            if (adorned) Things(canvas);
        }
        canvas.StrokeRound(box, 16, Palette.Line, 1.5f);
    }

    public static void Corners(SKCanvas canvas)
    {
        // One shape drawn for the top left corner is turned in quarter circles. 21 and 464 are
        // where the top board ends and the base board begins.
        foreach (var (x, y, turn) in ((int, int, int)[])[(0, 21, 0), (520, 21, 90), (520, 464, 180), (0, 464, 270)])
        {
            using var place = canvas.At(x, y, 1, turn);
            canvas.Shape("M0 0H44Q40 9 28 8Q18 8 16 16Q8 18 8 28Q9 40 0 44Z", 0x2A231C);
            canvas.FillCircle(7, 7, 2.4f, Palette.Gold);
        }
    }

    /// <param name="drawer">Each has a grain of its own.</param>
    /// <param name="brass">The handle of one that may be pulled.</param>
    public static void Front(SKCanvas canvas, SKRect box, int drawer, bool brass)
    {
        // The shade goes by drawer % 3: 0 has a lighter top, 1 a darker foot, 2 neither.
        canvas.Panel(box, 4, drawer % 3 == 0 ? 0xE2B877u : 0xD9AE6C, drawer % 3 == 1 ? 0xBC8845u : 0xC6944F);
        using (canvas.Within(box, 4))
        {
            for (int line = 0; line < 6; line++)
            {
                int knot = (drawer * 7 + line * 13) % 5;
                // The line runs 110 to the right, beyond a drawer's 92, and relies on the clip
                // around it.
                using (canvas.At(box.Left, box.Top + 7 + line * 14 + knot)) canvas.Ink($"M0 0q{30 + knot * 7} {knot * 4 - 9} 110 {3 - knot * 2}", 0x8A5A26, 1.2f, .28);
            }
        }
        canvas.StrokeRound(box, 4, Palette.Rgb(0xF6E2B8, .55), 1.5f);
        uint metal = brass ? 0x765513u : 0x2A231C;
        // Scaled by width, so the handle grows with an enlarged front; the grain keeps its size.
        using var place = canvas.At(box.MidX, box.MidY - 6, box.Width / DrawerWidth);
        canvas.Plum(-17, -3, 8, metal, 0xC39A3F);
        canvas.Plum(17, -3, 8, metal, 0xC39A3F);
        using (canvas.At(0, 3)) canvas.Ink(Handle, 0x3A2812, 4.5f, .22);
        canvas.Ink(Handle, metal, 4.5f);
        if (brass) canvas.Ink(Handle, 0xF4D683, 2);
    }

    private static void Carcass(SKCanvas canvas)
    {
        canvas.Foot(260, 498, 280, 12, .35);
        canvas.Shape("M14 470H96L84 500H22ZM424 470H506L498 500H436Z", 0x3A2314, 4);
        canvas.Panel(SKRect.Create(0, 8, 520, 470), 8, 0x7A4526, 0x5E3118);
        canvas.Panel(SKRect.Create(-12, 0, 544, 20), 6, 0x8E5530);
        canvas.Panel(SKRect.Create(-12, 15, 544, 6), 3, 0x4A2612);
        canvas.Panel(SKRect.Create(-8, 464, 536, 16), 5, 0x4A2612);
        // Every opening is painted whatever has been pulled, so a missing front needs no drawing
        // of its own.
        for (int drawer = 0; drawer < DrawerBox.Drawers; drawer++)
        {
            using var place = canvas.At(PlaceOf(drawer).X, PlaceOf(drawer).Y);
            canvas.Panel(SKRect.Create(DrawerWidth, DrawerHeight), 4, 0x2E1A0E);
            canvas.Shape("M0 80l14-22h64l14 22Z", 0x8A6238);
            canvas.Shape("M0 0l14 10v48l-14 22Z", 0x4E301A);
            canvas.Shape("M92 0l-14 10v48l14 22Z", 0x5E3B22);
        }
    }

    /// <summary>A daruma, and a plum branch in a vase.</summary>
    private static void Things(SKCanvas canvas)
    {
        // The chest's top is y 0, so things stand at negative heights. The daruma reaches 44 * .8
        // = 35 below its centre at -35, and so rests on the wood.
        using (canvas.At(96, -35, .8f))
        {
            canvas.Cut("M0-44C26-44 34-20 37 4C42 34 26 44 0 44C-26 44-42 34-37 4C-34-20-26-44 0-44Z", 0xB1331F);
            canvas.Shape("M0-29C20-34 26-18 24-6C22 8-22 8-24-6C-26-18-20-34 0-29Z", 0xFFF1DC);
            canvas.FillCircle(-10, -13, 4.4f, Palette.Ink);
            canvas.FillCircle(10, -13, 4.4f, Palette.Ink);
            canvas.Ink("M-4-21q-7-6-14 0M4-21q7-6 14 0M-5-2q5 3 10 0", 0x2A231C, 2.4f);
            canvas.Ink("M0 15V35M-14 14q-4 10 0 20M-25 11q-4 9 0 18M14 14q4 10 0 20M25 11q4 9 0 18", 0xE9C46A, 3.5f);
        }
        // Painted before the vase, which then hides the foot of the branch.
        canvas.Ink("M424-40C420-70 396-80 362-84M416-64C428-80 452-84 476-78M392-80L384-98", 0x4A2612, 4.5f);
        foreach (var (x, y, radius) in ((int, int, int)[])[(360, -84, 13), (384, -100, 9), (404, -72, 10), (448, -83, 13), (478, -77, 8)]) canvas.Plum(x, y, radius);
        canvas.Cut("M414-48H434C430-36 448-30 446-14C445-4 440 0 436 0H412C408 0 403-4 402-14C400-30 418-36 414-48Z", 0x2C4A78);
        canvas.Ink("M406-18q9-8 18 0t18 0", 0xE1E5EA, 2.4f);
    }
}

/*
 * Draws one accessory over a face whose eyes are centred at x = 98 and x = 142, on either side of
 * the middle line x = 120. Draw picks the shapes by kind, and None matches no case. Paired parts
 * are written for the left side and given to Mirrored, while a bridge crosses the middle and
 * single things belong to one side, so those are drawn once. Moving the eyes in FaceArt means
 * moving the glasses here too.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

internal static class AccessoryArt
{
    private static readonly SKColor Frame = Palette.Rgb(0x3A2B20);

    public static void Draw(PaperCuts paper, Accessory accessory)
    {
        switch (accessory)
        {
            case Accessory.RoundGlasses:
                paper.Mirrored(() =>
                {
                    // The ring has the eye's own centre. Its inner edge is 98 + 16 = 114 and that
                    // of its mirror image 126, which is where the bridge starts and ends.
                    paper.Ring(98, 97, 16, 3.4f, Frame);
                    paper.Line("M82 93L68 90", 3.4f, Frame);
                });
                paper.Line("M114 95Q120 91 126 95", 3.4f, Frame);
                break;
            case Accessory.SquareGlasses:
                paper.Mirrored(() =>
                {
                    const string lens = "M84 86H110C113 86 114 88 114 91L112 104C111 107 109 108 106 108H90C86 108 84 106 83 103L81 91C81 88 82 86 84 86Z";
                    paper.Line(lens, 3.6f, Frame);
                    paper.Line("M81 91L68 89", 3.4f, Frame);
                });
                paper.Line("M114 92Q120 89 126 92", 3.4f, Frame);
                break;
            case Accessory.HalfGlasses:
                paper.Mirrored(() =>
                {
                    // The upper edge at y = 101 lies below the eye centres at 97, so the eyes look
                    // over it.
                    const string lens = "M84 101H111C112 108 106 112 98 112C90 112 83 108 84 101Z";
                    paper.Line(lens, 2.8f, Palette.GoldDeep);
                    paper.Line("M84 101L68 94", 2.6f, Palette.GoldDeep);
                });
                paper.Line("M111 102Q120 98 129 102", 2.8f, Palette.GoldDeep);
                break;
            case Accessory.Freckles:
                paper.Mirrored(() =>
                {
                    foreach (var (x, y) in new[] { (79, 107), (86, 106), (82, 112), (90, 111) })
                        paper.Oval(x, y, 1.6f, 1.6f, Palette.Rgb(0x9C5A36, .8));
                });
                break;
            case Accessory.Mole:
                paper.Oval(134, 118, 2, 2, Tones.Line);
                break;
            case Accessory.Plaster:
                paper.Lay("M109 98C108 98 107 99 107 100V106C107 107 108 108 109 108H131C132 108 133 107 133 106V100C133 99 132 98 131 98Z", Palette.Rgb(0xF3E0B8));
                paper.Line("M117 100L123 106M123 100L117 106", 1.5f, Palette.Rgb(0xB98F5A));
                break;
            case Accessory.Monocle:
                paper.Ring(142, 97, 16, 3, Palette.Gold);
                // The cord starts on the ring: (156, 105) is 14 right of and 8 below its centre,
                // about 16 away.
                paper.Line("M156 105C164 122 162 138 154 150", 1.8f, Palette.Gold);
                break;
        }
    }
}

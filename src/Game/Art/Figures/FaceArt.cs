/*
 * Draws a face in two passes, because a beard goes between them: DrawSkin lays cheeks, wrinkles
 * and nose line, and Draw sets brows, eyes and mouth on top. The caller keeps that order and
 * passes the mouth shift that suits the beard. Parts given to Mirrored are written for the left
 * half and repeated across x = 120; parts that cross the middle or differ between the sides are
 * drawn directly.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

internal static class FaceArt
{
    private static readonly SKColor InsideMouth = Palette.Rgb(0x8E3327);
    private static readonly SKColor Tongue = Palette.Rgb(0xE58A78);

    /// <summary>What belongs to the skin, and so lies under a beard.</summary>
    public static void DrawSkin(PaperCuts paper, Age age, SkinTone skin)
    {
        // Mixed from the skin itself, so that creases suit each tone instead of having one fixed
        // colour.
        var crease = Palette.Mix(skin.Colour(), Palette.Rgb(0x8A4A2C), .42);
        Cheeks(paper, age, skin);
        Wrinkles(paper, age, crease);
        // Ages are compared by their order in the enum, so a new age must be inserted at its place
        // in life. Child and Young get no nose line.
        if (age >= Age.Grown) paper.Line("M117 105Q120 108 123 105", 2.4f, crease);
    }

    public static void Draw(PaperCuts paper, Face face, SKColor hair, float mouthShift)
    {
        DrawBrows(paper, face.Brows, hair);
        DrawEyes(paper, face.Eyes);
        // Only the mouth moves. With a shift of 9, a smile that starts at y = 114 lands at 123.
        // Without Restore, whatever is drawn next on this canvas would sit lower too.
        paper.Canvas.Save();
        paper.Canvas.Translate(0, mouthShift);
        DrawMouth(paper, face.Mouth);
        paper.Canvas.Restore();
    }

    private static void Cheeks(PaperCuts paper, Age age, SkinTone skin)
    {
        var colour = skin == SkinTone.Deep ? Palette.Rgb(0xC4553A) : Palette.Rgb(0xE4785E);
        // Old and VeryOld share the last case. The blush is about two thirds as high as it is
        // wide: for a child 10.5 by 10.5 × .67 = 7.0.
        var (radius, opacity) = age switch { Age.Child => (10.5f, .46), Age.Young => (9f, .38), Age.Grown => (8.5f, .24), _ => (8.5f, .28) };
        paper.Mirrored(() => paper.Oval(83, 110, radius, radius * .67f, colour.Fade(opacity)));
    }

    /// <summary>
    /// The steps add up: Old has creases beside the eyes and the mouth, and VeryOld has those and
    /// two lines across the forehead.
    /// </summary>
    private static void Wrinkles(PaperCuts paper, Age age, SKColor crease)
    {
        if (age >= Age.Old)
        {
            paper.Mirrored(() => paper.Line("M79 92l-6-3M79 97l-7 0", 2, crease));
            paper.Mirrored(() => paper.Line("M106 111Q102 114 101.5 119", 2f, crease));
        }
        if (age == Age.VeryOld) paper.Line("M103 62Q120 57 137 62M106 70Q120 66 134 70", 2.2f, crease);
    }

    private static void DrawBrows(PaperCuts paper, Brows brows, SKColor hair)
    {
        // Pale hair would vanish on the skin.
        var colour = hair.Red > 0xC0 ? hair : Palette.Mix(hair, Tones.Line, .35);
        switch (brows)
        {
            case Brows.Soft: paper.Mirrored(() => paper.Line("M90 85Q98 80 106 84", 3.2f, colour)); break;
            case Brows.Thick: paper.Mirrored(() => paper.Line("M88 85Q98 79 107 84", 5.4f, colour)); break;
            case Brows.Stern: paper.Mirrored(() => paper.Line("M86 81Q98 82 108 89", 5f, colour)); break;
            case Brows.Raised: paper.Mirrored(() => paper.Line("M89 82Q97 74 106 80", 3.4f, colour)); break;
            case Brows.Bushy:
                paper.Mirrored(() => paper.Lay("M82 90C80 80 92 75 108 82C112 84 111 90 106 90C98 86 90 88 82 90Z", colour));
                break;
        }
    }

    private static void DrawEyes(PaperCuts paper, Eyes eyes)
    {
        var ink = Tones.Line;
        switch (eyes)
        {
            case Eyes.Open: Open(paper, 5.4f, 7.4f); break;
            case Eyes.Bright:
                Open(paper, 6.8f, 8.8f);
                // A second, lower glint on the same side of both eyes. The eye centres are 142 −
                // 98 = 44 apart, and so are the glints: 95.5 + 44 = 139.5.
                paper.Oval(95.5f, 101, 1.4f, 1.6f, SKColors.White);
                paper.Oval(139.5f, 101, 1.4f, 1.6f, SKColors.White);
                break;
            case Eyes.Lashes:
                Open(paper, 5.4f, 7.4f);
                paper.Mirrored(() => paper.Line("M93 92L87 88M92 96L85.5 94", 2.4f, ink));
                break;
            case Eyes.Smiling: paper.Mirrored(() => paper.Line("M90 98Q98 90 106 98", 3.6f, ink)); break;
            case Eyes.Calm: paper.Mirrored(() => paper.Line("M90 96Q98 102 106 96", 3.4f, ink)); break;
            case Eyes.Small: paper.Mirrored(() => paper.Oval(98, 98, 4.6f, 5.4f, ink)); break;
            case Eyes.Narrow:
                paper.Mirrored(() =>
                {
                    paper.Oval(99, 98.5f, 4.4f, 4.2f, ink);
                    // The lid runs along the top of the oval, at 98.5 − 4.2 = 94.3, and flattens
                    // it.
                    paper.Line("M89 95.5Q98 93 107 96.5", 3.2f, ink);
                });
                break;
            case Eyes.Wink:
                // The sides differ, so nothing is mirrored. The open eye repeats by hand what Open
                // makes for Eyes.Open, glint included: 5.4 × .35 is about 1.9 and 7.4 × .31 about
                // 2.3. Change them together.
                paper.Oval(98, 97, 5.4f, 7.4f, ink);
                paper.Oval(100, 94, 1.9f, 2.3f, SKColors.White);
                paper.Line("M134 98Q142 91 150 98", 3.6f, ink);
                break;
        }
    }

    /// <summary>The light falls from one side, so the glints are not mirrored.</summary>
    private static void Open(PaperCuts paper, float radiusX, float radiusY)
    {
        paper.Mirrored(() => paper.Oval(98, 97, radiusX, radiusY, Tones.Line));
        // Both glints lie 2 to the right of their eye's centre, 98 or 142.
        foreach (int x in new[] { 100, 144 }) paper.Oval(x, 94, radiusX * .35f, radiusY * .31f, SKColors.White);
    }

    private static void DrawMouth(PaperCuts paper, Mouth mouth)
    {
        var ink = Tones.Line;
        switch (mouth)
        {
            case Mouth.Smile: paper.Line("M113 114Q120 120 127 114", 3.2f, ink); break;
            case Mouth.Wide: paper.Line("M110 113Q120 122 130 113", 3.2f, ink); break;
            case Mouth.Flat: paper.Line("M113 116h14", 3.2f, ink); break;
            case Mouth.Small: paper.Line("M117 115Q120 117 123 115", 3.2f, ink); break;
            case Mouth.Frown: paper.Line("M112 118Q120 113 128 118", 3.2f, ink); break;
            case Mouth.Smirk: paper.Line("M113 116Q122 119 128 112", 3.2f, ink); break;
            case Mouth.Laugh:
                const string open = "M108 111Q120 114 132 111C131 122 126 128 120 128C114 128 109 122 108 111Z";
                paper.Fill(open, InsideMouth);
                // The tongue reaches down to 127 + 5 = 132 but the mouth ends at 128, so it is
                // clipped to the mouth.
                paper.Within(open, () => paper.Oval(120, 127, 8, 5, Tongue));
                break;
            case Mouth.Grin:
                const string teeth = "M108 111Q120 115 132 111C130 121 126 124 120 124C114 124 110 121 108 111Z";
                paper.Fill(teeth, SKColors.White);
                // The outline follows the fill, or the white would cover its inner half.
                paper.Line(teeth, 2.4f, ink);
                break;
        }
    }
}

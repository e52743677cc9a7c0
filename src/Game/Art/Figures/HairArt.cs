/*
 * Draws a figure's hair as layers of cut paper. DrawBack lays what shows behind the head and
 * DrawFront what falls over the forehead, so the head belongs between the two calls. Both read the
 * same Hair value: the back darkens its tone, the front uses it plain and adds a streak of light.
 * Each style of back reads the variant in its own way or not at all, while the front only looks at
 * whether it is odd. The outlines are built around x 120, and paired parts are drawn once on the
 * left and mirrored.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

internal static class HairArt
{
    /// <summary>
    /// Shared by four styles besides Cap itself; changing it moves the base that their buns, knots
    /// and tails are fitted to.
    /// </summary>
    private const string Cap = "M60 86C54 36 90 22 120 22C150 22 186 36 180 86C180 106 174 114 166 118L74 118C66 114 60 106 60 86Z";

    /// <summary>Valley and tip in turn, from the left ear over the top to the right one.</summary>
    private static readonly (int X, int Y)[] SpikePoints =
    [
        (58, 92), (46, 78), (58, 70), (48, 52), (64, 50), (62, 30), (82, 36), (90, 16), (106, 28), (122, 10),
        (134, 28), (154, 16), (158, 36), (178, 30), (176, 50), (192, 54), (182, 70), (194, 80), (182, 92),
    ];

    /// <summary>
    /// Centre and radius of each curl. Neighbours overlap, and the variant shrinks them by half a
    /// unit a step, so a radius of 17 is 12.5 at variant 9.
    /// </summary>
    private static readonly (int X, int Y, int Radius)[] CurlPoints =
    [
        (66, 100, 20), (58, 76, 22), (66, 50, 24), (90, 30, 24), (120, 24, 25), (150, 30, 24), (174, 50, 24),
        (182, 76, 22), (174, 100, 20), (64, 122, 17), (176, 122, 17),
    ];

    public static void DrawBack(PaperCuts paper, Hair hair)
    {
        var colour = hair.Tone.Colour().Darker(.22);
        var tie = hair.OrnamentTone.Colour().Lighter(.08);
        int v = hair.Variant;
        // Bald has no case and so draws nothing. Cap, TopKnot, SideTail and Tufts ignore the
        // variant.
        switch (hair.Back)
        {
            case HairBack.Cap:
                paper.Lay(Cap, colour);
                break;
            case HairBack.Bob:
                // Runs from 148 at variant 0 up to 130 at variant 9. It is an int on purpose of
                // the path below: a fraction would be written with a decimal comma in some
                // cultures and spoil the outline.
                int hem = 148 - (v * 2);
                paper.Lay($"M56 84C50 32 90 18 120 18C150 18 190 32 184 84C188 116 184 {hem - 8} 172 {hem}C150 {hem + 6} 90 {hem + 6} 68 {hem}C56 {hem - 8} 52 116 56 84Z", colour);
                break;
            case HairBack.Long:
                // Each step adds 6, from 158 to 212. The control points hang on the end, so the
                // sides stretch with it instead of kinking.
                int end = 158 + (v * 6);
                paper.Lay($"M56 84C50 32 90 18 120 18C150 18 190 32 184 84C188 {end - 74} 192 {end - 28} 186 {end}C160 {end + 10} 80 {end + 10} 54 {end}C48 {end - 28} 52 {end - 74} 56 84Z", colour);
                break;
            case HairBack.Bun:
                // The centre sinks by as much as the radius shrinks, so the lower edge stays at 16
                // + 22 = 38 for every variant. The cap, whose top is at 22, is laid afterwards and
                // hides that edge.
                paper.Oval(120, 16 + v, 25 - v, 22 - v, colour);
                paper.Lay(Cap, colour);
                paper.Line("M98 27C110 33 130 33 142 27", 6, tie);
                break;
            case HairBack.TwinBuns:
                // Higher variants sit lower, down to the ears.
                paper.Mirrored(() => paper.Oval(66 - (v * 1.6f), 30 + (v * 8), 24 - (v * .6f), 23 - (v * .6f), colour));
                paper.Lay(Cap, colour);
                // The tie stands still at y 38 to 48 while the buns sink by 8 a step. It is drawn
                // for centres at 30, 38 and 46; from variant 3 (54) on, the bun has slid below it.
                if (v < 3) paper.Mirrored(() => paper.Line("M76 48l10-10", 6, tie));
                break;
            case HairBack.Spikes:
                paper.Lay(Spikes(v), colour);
                break;
            case HairBack.TopKnot:
                paper.Lay(Cap, colour);
                paper.Lay("M108 30C104 14 108 2 120 0C136-2 146 4 144 12C136 10 132 16 132 30Z", colour);
                paper.Line("M107 25h26", 5, Palette.Rgb(0xE9E2D2));
                break;
            case HairBack.Curls:
                foreach (var (x, y, radius) in CurlPoints) paper.Oval(x, y, radius - (v * .5f), radius - (v * .5f), colour);
                break;
            case HairBack.SideTail:
                paper.Lay(Cap, colour);
                paper.Lay("M166 30C206 26 226 62 216 108C212 134 198 152 190 160C194 130 190 92 160 62Z", colour);
                paper.Line("M163 40l12 12", 8, tie);
                break;
            case HairBack.Braids:
                paper.Lay("M58 86C52 34 90 20 120 20C150 20 188 34 182 86C182 106 176 114 168 120L72 120C64 114 58 106 58 86Z", colour);
                // Variants 0, 1, 2 and 3 give 4, 3, 2 and 1 knots, then the count starts again, so
                // at least one knot is left.
                paper.Mirrored(() => Braid(paper, 4 - (v % 4), colour, tie));
                break;
            case HairBack.Tufts:
                paper.Mirrored(() =>
                {
                    paper.Oval(64, 104, 12, 11, colour);
                    paper.Oval(57, 90, 13, 13, colour);
                    paper.Oval(62, 74, 11, 12, colour);
                });
                break;
        }
    }

    public static void DrawFront(PaperCuts paper, Hair hair)
    {
        // None has no outline, so the streak of light is skipped as well.
        if (Front(hair.Front) is not { } outline) return;
        var colour = hair.Tone.Colour();
        void Lay()
        {
            paper.Lay(outline, colour);
            paper.Line("M84 50C96 40 112 37 128 38", 4.5f, colour.Lighter(.34));
        }
        // Odd variants put the parting on the other side. The streak lies inside Lay and turns
        // with the outline, so on a symmetrical front such as Straight it is all that changes.
        if (hair.Variant % 2 == 1) paper.Flipped(Lay);
        else Lay();
    }

    private static string? Front(HairFront front) => front switch
    {
        HairFront.Straight => "M62 92C56 46 88 28 120 28C152 28 184 46 178 92C176 98 170 98 169 90C169 82 167 77 163 74C150 78 90 78 77 74C73 77 71 82 71 90C70 98 64 98 62 92Z",
        HairFront.Side => "M62 94C56 46 88 28 120 28C152 28 184 46 178 94C174 84 170 76 160 70C146 64 138 56 134 48C124 66 98 76 76 75C70 80 66 88 62 94Z",
        HairFront.Parted => "M62 96C56 46 88 28 120 28C152 28 184 46 178 96C173 80 142 74 120 44C98 74 67 80 62 96Z",
        HairFront.Spikes => "M62 88C56 46 88 28 120 28C152 28 184 46 178 88L168 72 158 80 148 62 134 78 122 60 108 78 96 62 84 79 73 70Z",
        HairFront.Swept => "M63 86C58 46 90 30 120 30C150 30 182 46 177 86C172 64 150 50 120 50C90 50 68 64 63 86Z",
        HairFront.Scallop => "M62 92C54 52 78 28 120 28C162 28 186 52 178 92C172 90 168 84 168 78C160 82 152 78 150 70C142 78 130 78 126 68C118 78 106 78 102 69C96 78 84 80 78 74C74 84 68 92 62 92Z",
        HairFront.LongSide => "M62 96C56 46 88 28 120 28C152 28 184 46 178 100C172 92 170 84 168 78C140 84 104 72 92 50C90 62 78 72 70 78C67 84 66 90 62 96Z",
        HairFront.Receding => "M62 90C58 46 90 28 120 28C150 28 182 46 178 90C175 80 173 71 168 63C160 56 150 57 143 48C137 56 128 60 120 60C112 60 103 56 97 48C90 57 80 56 72 63C67 71 65 80 62 90Z",
        HairFront.Crop => "M64 82C59 46 92 29 120 29C148 29 181 46 176 82C174 72 170 66 163 62C150 57 90 57 77 62C70 66 66 72 64 82Z",
        HairFront.Quiff => "M63 90C56 54 74 32 104 29C124 23 158 24 172 42C182 54 181 74 177 90C174 79 172 71 167 62C160 71 151 74 141 73C146 68 149 63 149 57C137 69 117 74 99 69C104 64 107 59 107 53C96 66 82 71 71 74C67 79 65 84 63 90Z",
        _ => null,
    };

    /// <summary>The longer the variant, the further the tips stand out from the head.</summary>
    private static SKPath Spikes(int variant)
    {
        // Variant 0 keeps the listed points; variant 9 gives 1.108, which lifts the top tip from y
        // 10 to about 2.
        float stretch = 1 + (variant * .012f);
        using var builder = new SKPathBuilder();
        for (int i = 0; i < SpikePoints.Length; i++)
        {
            var (x, y) = SpikePoints[i];
            // Even places are valleys and stay put, odd ones are tips pushed away from (120, 84).
            // Points must therefore be added in pairs, or valleys and tips swap roles.
            var point = i % 2 == 0 ? new SKPoint(x, y) : new SKPoint(120 + ((x - 120) * stretch), 84 + ((y - 84) * stretch));
            if (i == 0) builder.MoveTo(point);
            else builder.LineTo(point);
        }
        // Closes the shape below the ears. The curves start from the last listed point and end on
        // the first, (58, 92), which is repeated here by hand and must follow any change to the
        // list.
        builder.CubicTo(178, 112, 172, 118, 166, 122);
        builder.LineTo(74, 122);
        builder.CubicTo(66, 118, 62, 110, 58, 92);
        builder.Close();
        return builder.Detach();
    }

    private static void Braid(PaperCuts paper, int knots, SKColor colour, SKColor tie)
    {
        // Knots stand 19 apart but are 24 high, so each covers the end of the one before; the
        // lighter tone on every second one keeps them apart.
        for (int i = 0; i < knots; i++)
            paper.Oval(62 - (i * 1.5f), 124 + (i * 19), 12 - (i * 1.1f), 12, colour.Lighter(i % 2 * .07));
        // With 4 knots the last is centred at 181 and the tie at 196, just under it; the loose end
        // follows 10 lower.
        int end = 120 + (knots * 19);
        paper.Oval(56, end, 6, 4, tie);
        paper.Oval(56, end + 10, 7, 9, colour);
    }
}

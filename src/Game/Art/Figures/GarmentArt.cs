/*
 * Dresses a figure by laying flat shapes on each other, later ones on top. Draw lays the shared
 * silhouette with its pattern and shade, then passes on to Hood, SchoolJacket or Knit, or to
 * Wrapped for the other cuts. The first three finish with Trousers and then NarrowSleeves; Wrapped
 * adds wide sleeves, hands and crossed collars. The garment's variant picks the trousers for the
 * former and the undergarment's collar for the latter.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>All garments are cut for the same kneeling silhouette.</summary>
internal static class GarmentArt
{
    /// <summary>
    /// Symmetrical about x = 120 and reaching from y = 134 to 252. Larger shapes, such as the
    /// trousers, are clipped to it.
    /// </summary>
    public const string Silhouette = "M120 134C96 134 82 144 76 164C70 186 58 198 44 214C32 230 38 250 62 252L178 252C202 250 208 230 196 214C182 198 170 186 164 164C158 144 144 134 120 134Z";

    private const string WideSleeve = "M82 156C60 172 50 200 54 220C72 232 100 230 116 218L114 200C100 200 94 186 93 170Z";
    private const string NarrowSleeve = "M84 154C66 170 56 196 60 212C70 224 94 222 108 216L106 200C94 200 92 184 94 168Z";
    private const string Neck = "M106 124h28v14l-14 24-14-24Z";
    private const string OpenFront = "M104 136 136 136 142 252 98 252Z";

    /// <summary>
    /// A little larger than the silhouette on the sides and below, so that the pattern leaves no
    /// bare edge.
    /// </summary>
    private static readonly SKRect Area = new(34, 134, 206, 254);
    /// <summary>Collar of the undergarment, or the trousers: what the variant of a garment chooses.</summary>
    private static readonly SKColor[] Collars =
        [SKColors.White, .. new uint[] { 0xF1D9B0, 0xE8B7A6, 0xBFD0DE, 0xC9D8BE, 0xD9C6E2, 0xE9C46A, 0xC4574A, 0x4A6490, 0x3A332D }.Select(hex => Palette.Rgb(hex))];

    /// <summary>
    /// Ten entries, like Collars, because Draw takes the variant modulo 10 for both; a shorter list
    /// would be indexed out of range.
    /// </summary>
    private static readonly SKColor[] TrouserCloth =
        [.. new uint[] { 0x5A6472, 0x8A8577, 0x6B5F52, 0x3F4A5E, 0x4D5B45, 0x7A4A42, 0x45423F, 0xB39C74, 0x5C4A6E, 0x2F3B4C }.Select(hex => Palette.Rgb(hex))];

    private static readonly SKColor Undercloth = Palette.Rgb(0xE9E2D2);

    public static void Draw(PaperCuts paper, Garment garment, SKColor skin)
    {
        var cloth = garment.Cloth.Colour();
        var trim = garment.Trim.Colour();
        paper.Lay(Silhouette, cloth);
        paper.Within(Silhouette, () =>
        {
            // Garment.PatternShows mixes trim into cloth with the same .55 to judge whether the
            // print can be seen. Change both together.
            PatternArt.Print(paper.Canvas, garment.Pattern, Area, trim.Fade(.55));
            ShadeLap(paper);
        });
        // Variant 13 gives entry 3. Variants must not be negative, since the remainder, and so the
        // index, would be negative too.
        var trousers = TrouserCloth[garment.Variant % 10];
        switch (garment.Cut)
        {
            case GarmentCut.Hood: Hood(paper, cloth, trim, trousers, skin); break;
            case GarmentCut.SchoolJacket: SchoolJacket(paper, cloth, trim, trousers, skin); break;
            case GarmentCut.Knit: Knit(paper, cloth, trim, trousers, skin); break;
            default: Wrapped(paper, garment.Cut, cloth, trim, Collars[garment.Variant % 10], skin); break;
        }
    }

    /// <summary>Everything with wide sleeves and a collar that is folded over.</summary>
    private static void Wrapped(PaperCuts paper, GarmentCut cut, SKColor cloth, SKColor trim, SKColor under, SKColor skin)
    {
        // The front panel starts at x = 98 and the cuffs reach 116, so the panel goes first and
        // the sleeves lie over it.
        if (cut is GarmentCut.OpenJacket or GarmentCut.FormalCrest) OpenJacket(paper, cut == GarmentCut.FormalCrest, trim);
        paper.Mirrored(() => paper.Lay(WideSleeve, cloth.Darker(.10)));
        // The sash crosses from one shoulder to the opposite knee, above the sleeves but below the
        // hands, which follow.
        if (cut == GarmentCut.Robe)
            paper.Within(Silhouette, () => paper.Lay("M146 132L170 150C156 196 116 228 60 246L44 226C92 208 128 176 146 132Z", trim));
        Hands(paper, 112, 212, skin);
        switch (cut)
        {
            case GarmentCut.Kimono:
                // The belt begins at y = 182 and the collar reaches 192, so the collar, laid
                // later, overlaps its upper edge.
                paper.Fill("M92 182L148 182 150 200 90 200Z", trim);
                paper.Line("M90 191H150", 2, trim.Darker(.25));
                break;
            case GarmentCut.FestivalCoat:
                paper.Mirrored(() =>
                {
                    paper.Fill("M94 138L112 138 112 206 96 206Z", trim);
                    paper.Line("M104 142V204", 2, cloth.Darker(.22));
                });
                break;
        }
        var collar = cloth.Darker(cut == GarmentCut.FestivalCoat ? .22 : .16);
        paper.Fill(Neck, skin);
        // The strips cross in the middle, so they are not mirrored and their order counts: the
        // inner pair before the outer, and in each pair the strip from the viewer's right last.
        // That puts the wearer's left side on top, as a kimono is worn.
        paper.Lay("M98 132L106 130 128 166 118 176Z", under);
        paper.Lay("M142 132L134 130 112 166 122 178Z", under);
        paper.Lay("M88 137L98 132 124 176 116 188Z", collar);
        paper.Lay("M152 137L142 132 108 184 122 192Z", collar);
        if (cut == GarmentCut.FormalCrest)
            paper.Mirrored(() =>
            {
                paper.Ring(72, 180, 6.5f, 2, SKColors.White);
                paper.Oval(72, 180, 3, 3, SKColors.White);
            });
    }

    /// <summary>
    /// The formal cut has a fixed undercloth in place of the trim, so its trim colour shows only in
    /// the printed pattern.
    /// </summary>
    private static void OpenJacket(PaperCuts paper, bool formal, SKColor trim)
    {
        paper.Lay(OpenFront, formal ? Undercloth : trim);
        // Seven pleats, at x = 100, 106 and so on to 136; 142 is the panel's corner and is left
        // out. Canvas.Line has butt ends, so they stop exactly at the hem, y = 252.
        if (formal)
            for (int x = 100; x < 142; x += 6)
                paper.Canvas.Line(x, 196, x, 252, Palette.Rgb(0x7A756C), 2);
        var cord = Palette.Rgb(0xF3E6C8);
        paper.Line("M106 192C112 200 128 200 134 192", 4, cord);
        // The knot sits at the lowest point of the cord, whose middle is at (192 + 3 × 200 + 3 ×
        // 200 + 192) / 8 = 198.
        paper.Oval(120, 199, 4.5f, 4.5f, cord);
    }

    private static void Hood(PaperCuts paper, SKColor cloth, SKColor trim, SKColor trousers, SKColor skin)
    {
        paper.Lay("M84 142C90 128 150 128 156 142C160 158 140 166 120 166C100 166 80 158 84 142Z", cloth.Darker(.22));
        // The skin goes over the hood, so that the hood frames the neck.
        paper.Fill("M96 138C104 150 136 150 144 138L140 130 100 130Z", skin);
        paper.Line("M108 160v20M132 160v20", 3, trim);
        Trousers(paper, trousers);
        NarrowSleeves(paper, cloth.Darker(.10), skin);
    }

    private static void SchoolJacket(PaperCuts paper, SKColor cloth, SKColor trim, SKColor trousers, SKColor skin)
    {
        paper.Fill("M100 134L120 172 140 134Z", SKColors.White);
        paper.Fill("M115 146L125 146 128 176 120 184 112 176Z", trim);
        paper.Lay("M98 132L120 190 106 190 84 146Z", cloth.Darker(.22));
        paper.Lay("M142 132L120 190 134 190 156 146Z", cloth.Darker(.22));
        // The neck follows shirt, tie and lapels: it reaches y = 148 and covers the top of the tie
        // at 146.
        paper.Fill("M108 126h24v12l-12 10-12-10Z", skin);
        paper.Oval(120, 198, 3, 3, Tones.Cord);
        Trousers(paper, trousers);
        NarrowSleeves(paper, cloth.Darker(.14), skin);
    }

    private static void Knit(PaperCuts paper, SKColor cloth, SKColor trim, SKColor trousers, SKColor skin)
    {
        paper.Fill("M104 122h32v18h-32Z", skin);
        paper.Lay("M94 138C102 131 138 131 146 138C150 150 142 158 120 158C98 158 90 150 94 138Z", cloth.Lighter(.10));
        paper.Line("M104 139v15M112 140v16M120 141v16M128 140v16M136 139v15", 1.6f, cloth.Darker(.14));
        // The ends of the band, at x = 84 and 156, disappear under the sleeves that are laid
        // later.
        paper.Line("M84 176C100 184 140 184 156 176", 5, trim);
        Trousers(paper, trousers);
        NarrowSleeves(paper, cloth.Darker(.10), skin);
    }

    /// <summary>
    /// Cut wider and lower than the body, to y = 256, and trimmed by the silhouette, so that no
    /// cloth shows at the hem.
    /// </summary>
    private static void Trousers(PaperCuts paper, SKColor colour) => paper.Within(Silhouette, () =>
    {
        paper.Lay("M36 222C70 206 170 206 204 222L210 256 30 256Z", colour);
        paper.Line("M120 216v40", 2, colour.Darker(.25));
    });

    /// <summary>
    /// Must follow Trousers, because sleeves and hands rest on the lap.
    /// </summary>
    private static void NarrowSleeves(PaperCuts paper, SKColor colour, SKColor skin)
    {
        paper.Mirrored(() => paper.Lay(NarrowSleeve, colour));
        Hands(paper, 111, 209, skin);
    }

    /// <summary>
    /// With x = 112 the hands just touch in the middle, 112 + 8 = 120; with 111 a gap of 2 stays
    /// between them.
    /// </summary>
    private static void Hands(PaperCuts paper, float x, float y, SKColor skin) => paper.Mirrored(() => paper.Oval(x, y, 8, 7, skin));

    private static void ShadeLap(PaperCuts paper)
    {
        // Darkens the cloth from nothing at y = 200 to .28 at the hem. Draw alone would mean this
        // class's own method here, hence Art.Draw. The caller clips the rectangle to the
        // silhouette.
        using var shader = Art.Draw.Gradient(0, 200, 0, 252, Palette.Rgb(0x1A0E06, 0), Palette.Rgb(0x1A0E06, .28));
        using var paint = new SKPaint { Shader = shader };
        paper.Canvas.DrawRect(30, 200, 180, 54, paint);
    }
}

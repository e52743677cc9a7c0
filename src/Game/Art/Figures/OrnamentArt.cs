/*
 * Draws the one ornament a Hair value names, over whatever is already on the paper. Only the
 * ornament and its tone are read, not the variant, so a front that is flipped for an odd variant
 * leaves the ornament where it was. Pieces that sit on one side are on the right; None matches no
 * case and draws nothing.
 */
using SkiaSharp;

namespace Shogi.Game.Art.Figures;

/// <summary>What is worn in the hair.</summary>
internal static class OrnamentArt
{
    /// <summary>
    /// Runs across the forehead, evenly around x 120; both kinds of band stroke it.
    /// </summary>
    private const string Band = "M65 70C90 58 150 58 175 70";

    public static void Draw(PaperCuts paper, Hair hair)
    {
        var colour = hair.OrnamentTone.Colour();
        switch (hair.Ornament)
        {
            case Ornament.Flower:
                // Brick, the default tone, gets a brighter red of its own; other tones are merely
                // lightened.
                var petal = hair.OrnamentTone == ClothTone.Brick ? Palette.Rgb(0xE2604C) : colour.Lighter(.20);
                for (int i = 0; i < 5; i++)
                {
                    // Five petals 72 degrees apart. Starting at minus a quarter turn puts the
                    // first straight up, at (170, 45), as y grows downwards.
                    float angle = (i * .4f * MathF.PI) - (MathF.PI / 2);
                    paper.Oval(170 + (MathF.Cos(angle) * 9), 54 + (MathF.Sin(angle) * 9), 7.4f, 7.4f, petal);
                }
                paper.Oval(170, 54, 5, 5, Palette.Rgb(0xF4D27A));
                paper.Line("M174 66l3 14M180 64l6 12", 3, Palette.Rgb(0xF4D27A));
                break;
            case Ornament.Headband:
                paper.Line(Band, 10, Palette.Rgb(0xF4EFE4));
                paper.Line(Band, 2, Palette.Shu);
                break;
            case Ornament.TwistedBand:
                paper.Line(Band, 13, colour);
                paper.Line("M76 61l9 10M94 57l9 10M112 55l9 10M130 55l9 10M148 58l9 10M164 63l7 8", 4, Palette.Rgb(0xF4EFE4));
                paper.Lay("M154 62L143 44C150 41 156 44 160 52C163 43 170 39 177 41L168 63Z", colour.Lighter(.08));
                // The knot goes on last to cover the spot where the two loops meet the band.
                paper.Lay("M152 57C156 53 166 53 170 57C172 62 170 67 161 67C152 67 150 62 152 57Z", colour);
                break;
            case Ornament.FoxMask:
                paper.Lay("M150 30L156 12 166 22 180 18 184 34C188 52 176 64 166 64C154 62 146 48 150 30Z", Palette.Rgb(0xFBF6EA));
                paper.Line("M157 40l6 3M178 38l-6 4", 2.6f, Palette.Shu);
                paper.Oval(167, 54, 2.4f, 2, Tones.Line);
                break;
            case Ornament.Ribbon:
                paper.Lay("M160 44C146 30 138 38 142 52C146 62 154 58 160 50C170 60 180 60 182 48C182 34 172 32 160 44Z", colour);
                paper.Oval(160, 47, 5, 6, colour.Darker(.20));
                break;
            case Ornament.Hairpin:
                paper.Line("M134 30L178 10", 4, Palette.Gold);
                paper.Oval(180, 9, 6, 6, colour);
                paper.Line("M180 15v12M175 14l-2 9", 2, Palette.Gold);
                break;
            case Ornament.Headphones:
                // The arch ends at y 86 on both sides, and the cups drawn next cover those ends.
                paper.Line("M60 86C50 0 190 0 180 86", 8, colour);
                paper.Mirrored(() => paper.Lay("M58 76C66 72 72 78 72 94C72 108 66 114 58 110C50 106 50 80 58 76Z", colour.Darker(.15)));
                break;
        }
    }
}

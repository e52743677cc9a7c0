/*
 * Draws the toss's pawns and the cloth, in the Japanese style throughout and without keeping any
 * state. Pawn wraps one side of the piece as a motif, while the other methods paint straight onto
 * the canvas they are given.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The pawns of the toss and their cloth.</summary>
public static class TossArt
{
    /// <summary>
    /// A pawn's back is its promoted side, whose code lies 8 above the plain one.
    /// </summary>
    private const int PromotedPawn = PieceCode.Pawn + 8;

    /// <summary>
    /// The key holds the side as well, so that the two faces count as different motifs.
    /// </summary>
    public static Motif Pawn(bool up) =>
        new(("pawn", up), SKRect.Create(-60, -62, 120, 136), canvas => PieceArt.Draw(canvas, PieceStyle.Japanese, up ? PieceCode.Pawn : PromotedPawn, 0, 0, 124));

    public static void SmallPawn(SKCanvas canvas, float x, float y, float cell) => PieceArt.Draw(canvas, PieceStyle.Japanese, PieceCode.Pawn, x, y, cell);

    /// <summary>Two pawns, one on its back.</summary>
    public static void TossSign(this SKCanvas canvas, float x, float y, float size)
    {
        using (canvas.At(x - size * .3f, y + size * .04f, 1, -18)) SmallPawn(canvas, 0, 0, size);
        using (canvas.At(x + size * .3f, y - size * .04f, 1, 16)) PieceArt.Draw(canvas, PieceStyle.Japanese, PromotedPawn, 0, 0, size);
    }

    internal static void TossCloth(this SKCanvas canvas, float x, float y)
    {
        const string cloth = "M-226-196Q0-214 226-196Q212 0 226 196Q0 214-226 196Q-212 0-226-196Z";
        // Stays in force to the end of the method, so the shadow, cross and tassels all turn with
        // the cloth.
        using var place = canvas.At(x, y, 1, -7);
        canvas.ShadowRound(SKRect.Create(-222, -196, 444, 396), 10, 10, 10, .35);
        canvas.Shape(cloth, 0x243A5E, 6);
        // The same outline is used at three sizes: dark at full, a gold line at .93 and the light
        // ground at .88, which leaves the dark as a border.
        using (canvas.At(0, 0, .93f)) canvas.Ink(cloth, 0xE9C46A, 2.5f);
        using (canvas.At(0, 0, .88f)) canvas.Shape(cloth, 0xFBF6EA, 4);
        canvas.Ink("M0-176V176M-190 0H190", 0xE9DFCB, 2);
        foreach (var (cornerX, cornerY, turn) in ((int, int, int)[])[(-226, -196, 110), (226, -196, -110), (226, 196, -30), (-226, 196, 30)]) canvas.Tassel(cornerX, cornerY, turn);
    }
}

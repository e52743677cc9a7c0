/*
 * Paints the banner with the gacha's name and period. DrawGround lays a plain colour and then the
 * named picture over it; it is static, so the same ground can be drawn without a banner.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>A gacha's name and period on its own picture. Until that has come from the server the ground is the night's.</summary>
internal sealed class GachaTitle(float x, float y, GachaOffer gacha) : Node(x, y, 656, 264)
{
    protected override float KeptMargin => 24;

    /// <summary>
    /// The picture may arrive after the first drawing, so the look follows the sprite store's
    /// version.
    /// </summary>
    protected override int Look => SpriteStore.Version;

    public static void DrawGround(SKCanvas canvas, GachaOffer gacha)
    {
        canvas.DrawColor(Palette.Ai, SKBlendMode.SrcOver);
        FigurePictures.DrawSized(canvas, gacha.Row.title_image_name, SKRect.Create(656, 264));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.ShadowRound(Box, 20, 4, 7, .25);
        // The clip keeps the ground, disc and box inside the rounded corners. The shadow comes
        // before it and the frame after Restore, so that neither is cut.
        canvas.Save();
        canvas.ClipRound(Box, 20);
        DrawGround(canvas, gacha);
        canvas.GoldDisc(520, 132, 160);
        canvas.BoxWithPieces(512, 246, 1);
        canvas.Restore();
        canvas.StrokeRound(Box, 20, Palette.Gold, 2);
        canvas.Write(Localization.GetText("gacha.limited"), 30, 56, 26, Palette.GoldOnDark, font: Font.SerifBold, max: 220);
        // The name ends at 28 + 304 = 332 at the latest, short of the disc, which starts at 520 -
        // 160 = 360.
        canvas.Write(gacha.Name, 28, 112, 46, Palette.White, font: Font.SerifBold, max: 304, fit: TextFit.OneLine);
        canvas.Write(gacha.Period, 30, 172, 22, Palette.Rgb(0xF5EEDF), font: Font.SansBold, max: 250);
    }
}

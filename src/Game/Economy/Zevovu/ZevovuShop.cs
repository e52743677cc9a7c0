/*
 * Paints a pack of Zevovu on a button: its picture, the count, and the price on a golden strip,
 * with a badge if there is a bonus. ZevovuShopManager sets what a click does.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>The button of one pack.</summary>
public sealed class ZevovuShop : UiButton
{
    private readonly ZevovuPack _pack;

    public ZevovuShop(float x, float y, ZevovuPack pack) : base(x, y, 188, 278, TextSource.Empty)
    {
        (_pack, Name) = (pack, $"zevovu.pack.{pack.Index}");
        if (pack.Bonus > 0) Add(new UiBadge(Width - 30, 4, $"+{pack.Bonus}%"));
    }

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        // Heights count from face.Top, so the contents follow the face wherever the base class
        // puts it.
        canvas.OwlPack(_pack.Index, face.MidX, face.Top + 90);
        canvas.Write($"x{_pack.Count}", face.MidX, face.Top + 174, 36, Palette.Fuji, TextAlign.Centre, Font.SerifBold);
        canvas.FillRound(SKRect.Create(10, face.Top + 208, 168, 56), 10, Palette.GoldTint);
        canvas.Price(ItemType.Diamond, _pack.Price, face.MidX, face.Top + 236, 26, Palette.Ink);
    }
}

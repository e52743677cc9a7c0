/*
 * Draws one column for each price and asks Balances for cover and holdings while drawing, so a
 * changed balance shows only after a redraw.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>What something costs over what the player has, 126 high. A price that isn't covered is vermilion.</summary>
internal static class Bill
{
    public const float Height = 126, TotalLine = 40;

    public static void Draw(SKCanvas canvas, float width, params (ItemType Item, int Price)[] prices)
    {
        const float held = 106;
        canvas.FillRound(SKRect.Create(width, 2 * TotalLine), 12, Palette.GoldTint);
        canvas.Write(Localization.GetText("shop.total"), 28, TotalLine, 24, Palette.GoldDeep, font: Font.SerifBold);
        canvas.Write(Localization.GetText("shop.held"), 28, held, 20, Palette.InkSoft);
        foreach (var (i, (item, price)) in prices.Index())
        {
            // Columns are set from the right, 160 apart, so the last keeps its place: with a width
            // of 576, two prices stand at 320 and 480, a single one at 480.
            float x = width - 96 - 160 * (prices.Length - 1 - i);
            canvas.Price(item, price, x, TotalLine, 32, Balances.Covers(item, price) ? Palette.Ink : Palette.Shu);
            canvas.Price(item, Balances.Of(item), x, held, 20, Palette.InkSoft);
        }
    }
}

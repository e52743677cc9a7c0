/*
 * Draws the sign of a balance, alone or with an amount beside it. Price measures the number first
 * and then has Item draw the sign.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>The signs of the balances.</summary>
public static class ItemArt
{
    public static void Item(this SKCanvas canvas, ItemType item, float x, float y, float size)
    {
        switch (item)
        {
            case ItemType.Diamond: canvas.Koban(x, y, size); break;
            case ItemType.Sakin: canvas.Sakin(x, y, size * 1.05f); break;
            case ItemType.Zevovu: canvas.Owl(x, y, size); break;
            case ItemType.AvatarTicket or ItemType.GachaTicket: canvas.Ticket(x, y, size, gacha: item == ItemType.GachaTicket); break;
            // Both avatar kinds end here, so a caller such as Prize.Draw has to branch off parts
            // first.
            default: throw new ArgumentException($"{item} has no sign");
        }
    }

    /// <summary>Sign and amount, together around a point.</summary>
    public static void Price(this SKCanvas canvas, ItemType item, int amount, float x, float middle, float size, SKColor colour)
    {
        var number = TextLayout.Of(amount.ToString("#,0", CultureInfo.InvariantCulture), new TextFormat(size, Font.SansBold));
        // Sign, gap of 8 and number are centred on x as one block. At size 26 a koban takes 32.5 *
        // .7 = 22.75, so with a number 40 wide the block starts at x - 35.375.
        float sign = size * 1.25f, signWidth = item == ItemType.Diamond ? sign * .7f : sign * 1.14f, left = x - (signWidth + 8 + number.Width) / 2;
        canvas.Item(item, left + signWidth / 2, middle, sign);
        number.Draw(canvas, left + signWidth + 8, middle, colour);
    }
}

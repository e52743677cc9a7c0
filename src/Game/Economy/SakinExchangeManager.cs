/*
 * Offers koban for gold dust, five dust to one koban. The constructor lays out the offer, the rate
 * and the buttons; the primary button closes the dialog, calls Exchange and shows the koban in a
 * PrizeDialog. GetNum reads the balance anew at each use, while the picture keeps the offer from
 * when the dialog was made.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>Turns all the gold dust that makes whole koban into them; the rest stays.</summary>
public sealed class SakinExchangeManager : ColumnDialog
{
    public const int ExchangeRate = 5;

    /// <summary>
    /// With 13 dust the offer is 2 koban for 10 dust. Below 5 dust it is 0 koban beside the dust
    /// the player has, and DrawOffer greys both out.
    /// </summary>
    private readonly (int Koban, int Dust) _offer = (GetNum, GetNum > 0 ? GetNum * ExchangeRate : Balances.Of(ItemType.Sakin));

    public SakinExchangeManager() : base(Localization.Label("dust.title"), 640)
    {
        Body.Put(new Picture(0, 0, 0, 184, DrawOffer));
        Body.Line(Localization.GetText("dust.rate", ExchangeRate));
        Body.Put(new UiButton(Localization.Label(GetNum > 0 ? "dust.exchange" : "dust.short"), ButtonKind.Primary, size: 28, height: 92)
        {
            Enabled = GetNum > 0,
            Clicked = () =>
            {
                Close();
                // Exchange counts the dust again, so it can answer 0 if the balance has dropped
                // since the button was enabled; then no prize is shown.
                if (Exchange() is > 0 and var koban) new PrizeDialog(Localization.Label("dust.got"), [new Prize(ItemType.Diamond, koban)]).OpenOnce();
            },
        }, 24);
        Body.Put(new UiAcross(
            CloseButton(ButtonKind.Normal),
            new UiButton(Localization.Label("zevovu.shop")) { Clicked = CloseAnd(() => new ZevovuShopDialog().OpenOnce()) }));
    }

    /// <summary>
    /// Integer division drops the dust that makes no whole koban, and a negative balance counts as
    /// 0.
    /// </summary>
    private static int GetNum => Math.Max(0, Balances.Of(ItemType.Sakin)) / ExchangeRate;

    /// <summary>Tells how many koban it has made.</summary>
    public static int Exchange()
    {
        // Read once, before the dust is spent: asked again after Spend, GetNum would no longer
        // match what was paid.
        int koban = GetNum;
        if (koban == 0) return 0;
        Balances.Spend(ItemType.Sakin, koban * ExchangeRate, new Reason((int)GameHistory.SakinUseType.SakinExchange), static () => true);
        Balances.Grant(ItemType.Diamond, koban, new Reason((int)GameHistory.DiamondGetType.SakinExchange));
        return koban;
    }

    private void DrawOffer(SKCanvas canvas, SKRect box)
    {
        foreach (var (item, amount, x) in ((ItemType, int, float)[])[(ItemType.Sakin, _offer.Dust, box.MidX - 150), (ItemType.Diamond, _offer.Koban, box.MidX + 150)])
        {
            canvas.FillRound(SKRect.Create(x - 100, 0, 200, box.Height), 16, _offer.Koban > 0 ? Palette.GoldTint : Palette.Sunk);
            canvas.Item(item, x, 66, 84);
            canvas.Write($"x{amount}", x, 146, 36, _offer.Koban > 0 ? Palette.Ink : Palette.OffText, TextAlign.Centre, Font.SerifBold, 180);
        }
        Icons.Draw(canvas, Icon.Fast, box.MidX, box.MidY, 44, Palette.Ai, 2.2f);
    }
}

/*
 * Sells further record slots for diamonds. Open compares the balance with the price, sets the
 * button and the warning to match, and gives the numbers to the inner Offer node, which draws
 * them. Buy closes the dialog and leaves the purchase to Extend; only if that succeeds do the
 * toast and the Bought callback follow.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Records.KifuLocalUserDataManager;

namespace Shogi.Game.Records;

/// <summary>Offers ten more record slots for diamonds.</summary>
internal sealed class ExtensionDialog : ColumnDialog
{
    private readonly Offer _offer;
    private readonly UiButton _buy;
    private readonly UiText _short;

    public ExtensionDialog() : base(Localization.Label("records.extend.title"))
    {
        _offer = Body.Put(new Offer());
        _short = Body.Line(Localization.Label("refused.short"), 22, Palette.Shu, Font.SansBold);
        _buy = new UiButton(Localization.Label("records.extend.yes"), ButtonKind.Primary, Icon.Plus) { Clicked = Buy };
        Body.Buttons(new UiButton(Localization.Label("common.cancel")) { Clicked = Close }, _buy);
    }

    public required Action Bought { get; init; }

    public override void Open()
    {
        // Looked up at each opening, since the balance may have changed in between. The warning is
        // the exact opposite of the button.
        _buy.Enabled = Balances.Covers(ItemType.Diamond, ExtensionPrice);
        _short.Active = !_buy.Enabled;
        _offer.Show(SaveData.UserKifuMax, Balances.Of(ItemType.Diamond));
        base.Open();
    }

    private void Buy()
    {
        Close();
        // Extend can still refuse, and then nobody is told of new slots. The toast reads
        // UserKifuMax only afterwards, so it names the new total.
        if (!Extend()) return;
        UiToast.Show(Localization.GetText("records.extend.done", SaveData.UserKifuMax));
        Bought();
    }

    /// <summary>Keeps the numbers it was opened with, so that it doesn't make the next offer while it fades.</summary>
    private sealed class Offer() : Node(0, 0, 592, 192)
    {
        private int _slots, _diamonds;

        public void Show(int slots, int diamonds) => (_slots, _diamonds) = (slots, diamonds);

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(Box, 14, Palette.Sunk);
            Number(_slots, 210, Palette.InkSoft);
            Icons.Draw(canvas, Icon.Right, 296, 60, 30, Palette.InkSoft);
            Number(_slots + SaveData.KifuExtentionPlus, 382, Palette.Ink);
            canvas.Line(24, 112, Width - 24, 112, Palette.Line, 1.5f);
            // Centred on 318, right of the node's middle at 296, to leave room for the coin. The
            // coin's place follows from the written width: a text 200 wide puts it at 318 - 100 -
            // 26 = 192.
            float width = canvas.Write(Localization.GetText("price.diamond", ExtensionPrice, _diamonds), 318, 152, 24, Palette.Ink, TextAlign.Centre, max: 480);
            canvas.Koban(318 - width / 2 - 26, 152, 36);

            void Number(int slots, float x, SKColor colour) => canvas.Write(slots.ToString(CultureInfo.InvariantCulture), x, 56, 46, colour, TextAlign.Centre, Font.SerifBold);
        }
    }
}

/*
 * Sells drawers in up to three offers and shows what they held. A press on an offer goes to Ask,
 * and a yes there to Exchange, which has DrawerBox make the exchange and then runs Show for the
 * animation and the prizes. While Show runs, isExchanging holds back the offers, the close button,
 * Back and the routine that closes at the end of the period. SetUI has to be called whenever that
 * flag or the number of drawers left has changed.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>Opens drawers for koban. It closes when the event ends, but never in the middle of an exchange.</summary>
public sealed class EventBoxExchangeDialog : UiDialog
{
    private const int MostOffers = 3;

    private readonly Action _exchanged;
    private readonly EventBox _box;
    private readonly UiText _rest;
    private readonly OfferButton[] _offers;
    private readonly UiButton _close;

    public EventBoxExchangeDialog(UserEventMaster row, Action exchanged) : base(24, 130, 672, 1020, Localization.Label("drawers.exchange.title"))
    {
        _exchanged = exchanged;
        var period = EventPeriod.Of(row);
        Sheet.Add(new UiCountdown(32, 102, 608, () => period.Rest));
        // Without a callback the drawers can't be pulled here; which of them open is told by the
        // DrawerFind that comes back.
        _box = Sheet.Add(new EventBox(32, 132, top: 30));
        _rest = Sheet.Add(new UiText(36, 726, "", 26, Tone.Text, font: Font.SerifBold, max: 380));
        Sheet.Add(new BalancePill(450, 700, 190, ItemType.Diamond));
        // The rate is the price of one drawer: an offer of 3 at a rate of 50 costs 150.
        _offers = [.. DrawerBox.userEventExchangeDtoList.Take(MostOffers).Select(offer => new OfferButton(offer.exchange_num, offer.rate * offer.exchange_num))];
        foreach (var offer in _offers) offer.Clicked = () => Ask(offer.Count, offer.Price);
        Sheet.Add(new UiAcross(_offers)).SetBox(32, 762, 608, 124);
        _close = Sheet.Add(new UiButton(32, 904, 608, 84, Localization.Label("common.close")) { Clicked = Close });
        Back = () =>
        {
            if (!isExchanging) Close();
        };
        SetUI();
        Run(CloseAtTheEnd(period));
    }

    public bool isExchanging { get; private set; }

    private static bool IsOver => !EventTimers.UserEventNow || DrawerBox.NowUserEventMaster is null || EventTimers.UserEventRestTimer <= 0;

    public void Exchange(int count, int price)
    {
        // A question can outlast the moment it was asked in, so the state is tested again here:
        // first for an exchange under way, then for the end of the event, and only then is
        // anything exchanged.
        if (isExchanging) return;
        if (IsOver) Close();
        else if (DrawerBox.Exchange(count, price) is { } find) Run(Show(find));
        else if (!Balances.Covers(ItemType.Diamond, price)) UiToast.Fail("refused.short");
        SetUI();
    }

    private void SetUI()
    {
        _rest.Text = Localization.Label("1503", DrawerBox.RestNum);
        _close.Enabled = !isExchanging;
        // With 2 drawers left an offer of 3 is disabled, while an offer of 1 can still be pressed.
        foreach (var offer in _offers) offer.Enabled = !isExchanging && DrawerBox.RestNum >= offer.Count;
    }

    private void Ask(int count, int price)
    {
        // Read once as the question opens, so the colour of the price, the line on what is short
        // and the yes button agree with each other.
        bool covered = Balances.Covers(ItemType.Diamond, price);
        var question = new ColumnDialog(Localization.Label("drawers.exchange"));
        question.Body.Paragraph(Localization.Label("1505", count));
        question.Body.Put(new Picture(0, 0, 0, 80, (canvas, box) =>
        {
            canvas.FillRound(box, 14, Palette.Sunk);
            canvas.Price(ItemType.Diamond, price, box.MidX, box.MidY, 34, covered ? Palette.Ink : Palette.Shu);
        }));
        if (!covered) question.Body.Line(Localization.Label("price.short", price, SaveData.Diamond), 22, Palette.Shu, Font.SansBold);
        var yes = new UiButton(Localization.Label("drawers.open"), ButtonKind.Primary) { Enabled = covered };
        yes.Clicked = question.CloseAnd(() => Exchange(count, price));
        question.Body.Buttons(new UiButton(Localization.Label("common.cancel")) { Clicked = question.Close }, yes);
        question.OpenOnce();
    }

    private IEnumerator Show(DrawerFind find)
    {
        isExchanging = true;
        _box.PlayOpenAnimation(find);
        // Tells the opener at once, so its count is already right if this dialog closes later.
        _exchanged();
        yield return Wait.Seconds(EventBox.OpeningTime);
        // Not before the opening time is over: Refresh turns a drawer that is stored as found to
        // Empty, which draws nothing, and would cut its animation short.
        _box.Refresh();
        yield return new PrizeDialog(Localization.Label("drawers.got"), find.Prizes).Shown();
        if (find.Complete is { } complete) yield return new PrizeDialog(Localization.Label("drawers.complete"), [complete]).Shown();
        // Cleared only after the last prize dialog has closed; until then CloseAtTheEnd keeps
        // waiting, even if the period has run out.
        isExchanging = false;
        SetUI();
        if (DrawerBox.RestNum == 0) Close();
    }

    private IEnumerator CloseAtTheEnd(EventPeriod period)
    {
        // One step passes before the first test, so a period that is already over can't close the
        // dialog from within its constructor.
        yield return null;
        yield return Wait.Until(() => !isExchanging && period.Rest <= TimeSpan.Zero);
        Close();
    }

    private sealed class OfferButton(int count, int price) : UiButton(Localization.Label("1504", count), ButtonKind.Reward, height: 124)
    {
        public int Count => count;
        public int Price => price;

        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            canvas.Write(Text.ToString(), face.MidX, face.Top + 36, Size, colour, TextAlign.Centre, Font.SansBold, TextRoom);
            canvas.Price(ItemType.Diamond, price, face.MidX, face.Top + 82, 27, colour);
        }
    }
}

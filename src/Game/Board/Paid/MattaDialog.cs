/*
 * Sells one take-back through a PaidMatta, with a button for each way to pay, built by Way. Open
 * sets which ways are active from the limits and the player's holdings, so it has to run before
 * each showing. A click runs the purchase, and its result closes the dialog or shows a refusal.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Offers a take-back: for an item held, for diamonds or for a clip. Each way names its price and what there is.</summary>
public sealed class MattaDialog : ColumnDialog
{
    private readonly PaidMatta _matta;
    private readonly UiText _limit;
    private readonly PriceButton _item, _diamonds, _video;

    public MattaDialog(PaidMatta matta) : base(Localization.Label("1329"))
    {
        _matta = matta;
        Body.Line(Localization.Label("1382"), 23);
        _limit = Body.Line(new TextSource(Limit), 21, Tone.Soft, gap: 4);
        _item = Way("matta.item", new TextSource(static () => Localization.GetText("matta.item.note", SaveData.HitHaveKey)), Icon.Undo, matta.UseHaveMattaButton);
        _diamonds = Way("matta.diamond", PriceButton.Price(static () => PaidMatta.mattaPrice), Icon.None, matta.UseDiamondButtonOnMatta);
        _video = Way("matta.video", Localization.Label("price.video"), Icon.Video, matta.VideoShow);
        Body.Put(CloseButton(ButtonKind.Quiet, height: 76));
    }

    private static bool HasAny => MattaLimits.RemainingMattaNum > 0;

    public override void Open()
    {
        if (!_matta.CanTakeBack) return;
        // Without a take-back left all three ways go inactive; too few diamonds only disable their
        // button.
        _item.Active = HasAny && SaveData.HitHaveKey > 0;
        _diamonds.Active = _video.Active = HasAny;
        _diamonds.Enabled = PriceButton.CanPay(PaidMatta.mattaPrice);
        // The first way that costs no diamonds is the one to take.
        (_item.Kind, _video.Kind) = (ButtonKind.Primary, _item.Active ? ButtonKind.Normal : ButtonKind.Primary);
        _limit.Refresh();
        base.Open();
    }

    private string Limit()
    {
        // The first number is already capped by the day when the game starts: 3 a game with 2 left
        // today gives 2.
        if (HasAny) return Localization.GetText("matta.left", MattaLimits.RemainingMattaNum, Math.Max(0, MattaLimits.LeftToday(_matta.Spot)));
        // With 0 left in the game but 7 today, the text names the game's limit; the day's is named
        // only when that is used up too.
        return Localization.GetText(MattaLimits.LeftToday(_matta.Spot) <= 0 ? "1414" : "matta.limit.game");
    }

    private PriceButton Way(string text, TextSource note, Icon icon, Func<PaidResult> buy)
    {
        var button = Body.Put(new PriceButton(Localization.Label(text), note, icon));
        button.Clicked = () =>
        {
            var result = buy();
            // A refused purchase leaves the dialog open, so another way can still be chosen.
            if (result == PaidResult.Done) Close();
            else Refusal.Show(result);
        };
        return button;
    }
}

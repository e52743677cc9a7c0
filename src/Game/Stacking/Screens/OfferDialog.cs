using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Ui;

namespace Shogi.Game.Stacking;

/// <summary>Diamonds or a clip: for going on with a game that is over, or for not waiting for the next.</summary>
internal sealed class OfferDialog : ColumnDialog
{
    /// <param name="stillRuns">Asked before anything is paid; it says so itself when the event is over.</param>
    public OfferDialog(string title, UiText text, StackShogiTitleManager.Offer offer, Func<bool> stillRuns) : base(Localization.Label(title))
    {
        Body.Put(text);
        Body.Put(new PriceButton(Localization.Label("stack.diamond"), PriceButton.Price(() => offer.Price), Icon.None)
        {
            Enabled = PriceButton.CanPay(offer.Price),
            Clicked = () =>
            {
                if (stillRuns() && Balances.Spend(ItemType.Diamond, offer.Price, new Reason((int)offer.Use), offer.Deliver)) Close();
            },
        }, 24);
        Body.Put(new PriceButton(Localization.Label("stack.video"), Localization.Label("price.video"), Icon.Video, ButtonKind.Primary)
        {
            Clicked = () =>
            {
                if (stillRuns()) AdReward.Instance.RewardStart(Watched);
            },
        });
        Body.Put(CloseButton(ButtonKind.Quiet, height: 76));

        void Watched()
        {
            if (offer.Deliver()) GameHistory.InsertVideo(offer.Video);
            if (Alive) Close();
        }
    }
}

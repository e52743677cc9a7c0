/*
 * Adds buying to the dressing room. Leaving in unpaid parts raises Asked, which opens the purchase
 * dialog with that offer; refusing goes back without them, while agreeing runs TryBuy. Bought
 * comes only after a successful purchase and opens the result, where the player can stay or leave.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>The dressing room's screen with the question on the way out.</summary>
internal sealed class FittingScreen : DressingScreen
{
    public FittingScreen(AvatarTryManager manager) : base(manager, new UiHeader(Localization.Label("fitting.title")))
    {
        var leave = Add(new PurchaseDialog("fitting.buy", "fitting.leave") { Refused = AvatarTryManager.TryLeaveNo });
        manager.Asked += offer => leave.Open(Localization.GetText("fitting.question"), offer, new Outfit(manager.Avatar), () => manager.TryBuy(offer.Parts));

        var result = Add(new RewardDialog(Localization.Label("shop.bought")));
        var figure = result.Body.Put(new FigureOnDisc(0, 0, 150, 1.05f));
        result.Body.Paragraph(Localization.Label("fitting.bought"), gap: 28);
        result.Body.Buttons(
            result.CloseButton(ButtonKind.Normal),
            new UiButton(Localization.Label("fitting.done"), ButtonKind.Primary) { Clicked = SceneChanger.SceneBack });
        manager.Bought += () =>
        {
            // Read only now, because TryBuy may have put back the player's own whole body or
            // effect.
            figure.Avatar.Initialize(manager.Avatar);
            result.Open();
        };
    }
}

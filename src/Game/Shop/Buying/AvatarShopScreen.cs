using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>The balances over the shop's page: sets, catalogue and the way to the fitting room.</summary>
internal sealed class AvatarShopScreen : Node
{
    public AvatarShopScreen(AvatarShopManager manager) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        var header = Add(new UiHeader(Localization.Label("404"), Icon.Avatar) { Back = SceneChanger.SceneBack, Action = AvatarShopManager.AvatarChangeSceneButton });
        (header.BackButton.Name, header.ActionButton.Name) = ("back", "to.dressing");
        Attach(new Returner());
        Add(new BalancePill(32, 130, 190, ItemType.Diamond));
        Add(new BalancePill(234, 130, 190, ItemType.AvatarTicket));

        var avatarUis = Add(new Node(0, 0, Width, Height));
        var sets = avatarUis.Attach(new AvatarSetDialog(AvatarManager.AvatarShopSetMasterList));
        avatarUis.Add(new SetCard(32, 212, sets));
        avatarUis.Add(new CatalogView(manager, 592, 1140, 142));
        avatarUis.Add(new UiButton(32, 1154, 656, 88, Localization.Label("fitting.title"), ButtonKind.Normal, Icon.Kimono) { Clicked = AvatarShopManager.TrySceneButton });
        if (Developer.DebugMode) AddDebugPanel();

        var question = Add(new PurchaseDialog("shop.buy", "common.cancel"));
        var buyChangeDialog = Add(new AvatarChangeDialog());
        manager.PartOffered += part => question.Open(part.GetNameInOneLine(), Offer.Of(part), Outfit.Of(part), () => manager.OneBuyButton(part));
        sets.Offered += set => question.Open(set.GetName(), Offer.Of(set), Outfit.Of(set), () => manager.SetBuyButton(set));
        manager.PartBought += part => buyChangeDialog.Initialize(part).Open();
        manager.SetBought += set => buyChangeDialog.Initialize(set).Open();
        manager.Changed += sets.SetUI;
        manager.AvatarCatalogRefresh();
    }

    private void AddDebugPanel()
    {
        var panel = Add(new MessageDialog("Developer", "Tickets",
            new("Avatar +100", Chosen: static () => AvatarShopManager.GetAvatarTicketButton(100)),
            new("Gacha +10", Chosen: static () => AvatarShopManager.GetGachaTicketButton(10))));
        Add(new UiButton(436, 128, 56, 56, Icon.List) { Clicked = panel.Open });
    }
}

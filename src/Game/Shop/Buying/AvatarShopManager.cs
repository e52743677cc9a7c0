using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using AvatarSet = Shogi.Game.Avatars.AvatarManager.AvatarShopSetMaster;

namespace Shogi.Game.Shop;

/// <summary>The shop: every part that is for sale and not owned, for any body type, and the sets.</summary>
public sealed class AvatarShopManager : CatalogManager
{
    /// <summary>Avatar tickets that are worth one koban.</summary>
    public const int TicketValuePerDiamond = 10;

    private const int OnePart = 0, OneSet = 1;

    public event Action<AvatarMaster>? PartOffered;
    public event Action<AvatarMaster>? PartBought;
    public event Action<AvatarSet>? SetBought;

    public override bool isShop => true;

    public static void TrySceneButton() => SceneChanger.SceneChangeStart(Scene.AvatarTry);

    public static void AvatarChangeSceneButton() => SceneChanger.SceneChangeStart(Scene.AvatarChange);

    public static void GetAvatarTicketButton(int count) => Balances.Grant(ItemType.AvatarTicket, count, default);

    public static void GetGachaTicketButton(int count) => Balances.Grant(ItemType.GachaTicket, count, default);

    public override void Choose(AvatarMaster part, bool shop) => AvatarBuyOneDialogOpen(part);

    public void AvatarBuyOneDialogOpen(AvatarMaster part) => PartOffered?.Invoke(part);

    public void OneBuyButton(AvatarMaster part)
    {
        if (!Offer.Of(part).Buy(GameHistory.DiamondUseType.Avatar, OnePart, part.id, part.name, "")) return;
        AvatarCatalogRefresh();
        PartBought?.Invoke(part);
    }

    public void SetBuyButton(AvatarSet set)
    {
        var offer = Offer.Of(set);
        if (!offer.Buy(GameHistory.DiamondUseType.SetAvatar, OneSet, set.id, set.setName, offer.Ids)) return;
        AvatarCatalogRefresh();
        SetBought?.Invoke(set);
    }

    protected override bool Lists(AvatarMaster part) => part.CanBeBought;

    /// <summary>Whole bodies and effects are prizes, unless a server puts a price on one.</summary>
    protected override IEnumerable<CatalogTab> FindTabs() => PersonTabs.Concat(new[] { CatalogTab.WholeBody, CatalogTab.Effect }.Where(Offers));
}

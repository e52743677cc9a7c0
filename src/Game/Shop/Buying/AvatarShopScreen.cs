/*
 * Builds the shop's screen and ties its parts together by events. A choice in the catalogue or the
 * set card raises an offer, the purchase dialog asks, and its answer goes back to
 * AvatarShopManager, which buys and raises PartBought or SetBought; these open the dialog that
 * follows. Show switches between the two pages, which share the header and the balances. Without a
 * held gacha its page is never built.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The balances over two pages: the shop's sets and catalogue, and the gacha, which comes first while one is held.</summary>
internal sealed class AvatarShopScreen : Node
{
    private readonly UiHeader _header;
    private readonly Node _avatarUis, _furikoma, _avatarTickets, _gachaTickets;
    private readonly GachaPage? _gachaUis;
    /// <summary>
    /// Read once, when the screen is made; the page, the button to it and the first page shown all
    /// depend on this one value.
    /// </summary>
    private readonly GachaOffer? _gacha = GachaEventManager.Held;

    public AvatarShopScreen(AvatarShopManager manager) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        _header = Add(new UiHeader(TextSource.Empty, Icon.Avatar) { Back = SceneChanger.SceneBack, Action = AvatarShopManager.AvatarChangeSceneButton });
        (_header.BackButton.Name, _header.ActionButton.Name) = ("back", "to.dressing");
        Attach(new Returner());
        Add(new BalancePill(32, 130, 180, ItemType.Diamond));
        _avatarTickets = Add(new BalancePill(222, 130, 180, ItemType.AvatarTicket));
        // Takes the same place as the avatar tickets, so Show must never leave both active.
        _gachaTickets = Add(new BalancePill(222, 130, 180, ItemType.GachaTicket));
        Add(new UiButton(416, 120, 76, 76, Icon.None) { Name = "to.zevovu", Clicked = static () => new ZevovuShopDialog().OpenOnce() })
            .Add(new Picture(8, 6, 60, 60, static (canvas, box) => canvas.Item(ItemType.Zevovu, box.MidX, box.MidY, 46)) { KeepPicture = true });
        _furikoma = Add(new TossButton(504, 120) { Clicked = Attach<FurikomaManager>().TapFurikomaButton });

        _avatarUis = Add(new Node(0, 0, Width, Height));
        var sets = _avatarUis.Attach(new AvatarSetDialog(AvatarManager.AvatarShopSetMasterList));
        _avatarUis.Add(new SetCard(32, 212, sets));
        _avatarUis.Add(new CatalogView(manager, 592, 1140, 142));
        _avatarUis.Add(new UiAcross(
            new UiButton(Localization.Label("fitting.title"), ButtonKind.Normal, Icon.Kimono, height: 88) { Clicked = AvatarShopManager.TrySceneButton },
            new UiButton(Localization.Label("gacha.toGacha"), ButtonKind.Reward, Icon.Gift, height: 88) { Active = _gacha is not null, Clicked = () => Show(gacha: true) }))
            .SetBox(32, 1154, 656, 88);
        if (_gacha is not null)
        {
            // On leaving the gacha the catalogue is refreshed before it is seen again, since it
            // lists only parts that are not owned.
            _gachaUis = Add(new GachaPage(new GachaShopViewManager(_gacha, this), () =>
            {
                manager.AvatarCatalogRefresh();
                Show(gacha: false);
            }));
        }
        if (Developer.DebugMode) AddDebugPanel();

        var question = Add(new PurchaseDialog("shop.buy", "common.cancel"));
        var buyChangeDialog = Add(new AvatarChangeDialog());
        // This offer is for showing the price. OneBuyButton makes a new one when the player
        // agrees, so the charge follows the balances of that moment.
        manager.PartOffered += part => question.Open(part.GetNameInOneLine(), Offer.Of(part), Outfit.Of(part), () => manager.OneBuyButton(part));
        sets.Offered += set => question.Open(set.GetName(), Offer.Of(set), Outfit.Of(set), () => manager.SetBuyButton(set));
        manager.PartBought += part =>
        {
            // A part for any body, bought while a whole body that would hide it is worn, is only
            // shown as a prize, because wearing it would change the body type.
            if (AvatarChangeDialog.CanPutOn(part)) buyChangeDialog.Initialize(part).Open();
            else new PrizeDialog(Localization.Label("shop.bought"), [new Prize(part)]).OpenOnce();
        };
        manager.SetBought += set => buyChangeDialog.Initialize(set).Open();
        manager.Changed += sets.SetUI;
        // The first refresh comes after the listeners are attached.
        manager.AvatarCatalogRefresh();
        Show(gacha: _gacha is not null);
    }

    /// <summary>
    /// Show(true) needs a held gacha, as the draw type is read from it. Gacha tickets are shown
    /// only if the draw costs them; otherwise the avatar tickets and the toss button stay, even on
    /// the gacha page.
    /// </summary>
    private void Show(bool gacha)
    {
        (_avatarUis.Active, _header.TitleText.Text) = (!gacha, Localization.Label(gacha ? "1217" : "404"));
        _gachaUis?.Active = gacha;
        _gachaTickets.Active = gacha && _gacha!.Row.draw_type == GachaCost.ByGachaTickets;
        _avatarTickets.Active = _furikoma.Active = !_gachaTickets.Active;
    }

    /// <summary>
    /// The free draw looks up the gacha page when it is chosen and does nothing if there is none.
    /// </summary>
    private void AddDebugPanel()
    {
        var panel = Add(new MessageDialog("Developer", "Tickets",
            new("Avatar +100", Chosen: static () => AvatarShopManager.GetAvatarTicketButton(100)),
            new("Gacha +10", Chosen: static () => AvatarShopManager.GetGachaTicketButton(10)),
            new("Free draw", Chosen: () => _gachaUis?.Manager.DebugFreeGacha())));
        Add(new UiButton(96, 18, 56, 56, Icon.List) { Clicked = panel.Open });
    }
}

using Shogi.Game.Avatars;

namespace Shogi.Game.Shop;

/// <summary>What dressing room, shop and fitting room share: tabs, and the parts that the chosen one lists.</summary>
public abstract class CatalogManager : IAvatarScreen
{
    protected static readonly CatalogTab[] PersonTabs = [CatalogTab.Hair, CatalogTab.Face, CatalogTab.Head, CatalogTab.Body, CatalogTab.Accessory, CatalogTab.Decoration];

    /// <summary>Something that the screen shows is different.</summary>
    public event Action? Changed;

    public AvatarData Avatar { get; protected set; } = AvatarManager.AvatarLoad();
    public CatalogTab Tab { get; protected set; }
    public IReadOnlyList<CatalogTab> Tabs { get; private set; } = [];
    public IReadOnlyList<AvatarMaster> Listed { get; private set; } = [];

    /// <summary>The part that was tapped last, or else the worn one of this tab.</summary>
    public AvatarMaster? Named { get; private set; }

    /// <summary>The tiles sell their parts.</summary>
    public virtual bool isShop => false;

    public virtual bool IsTriedNotBought(AvatarMaster part) => false;

    public bool Wears(AvatarMaster part) => Avatar.GetAvatarCategoryID(part.Category) == part.categoryID;

    public virtual void CatalogTabChangeButton(CatalogTab tab)
    {
        Tab = tab;
        AvatarCatalogRefresh();
    }

    public void AvatarCatalogRefresh()
    {
        Tabs = [.. FindTabs()];
        if (!Tabs.Contains(Tab)) Tab = Tabs[0];
        // The row that takes the effect off stands first, wherever the server has put it.
        Listed = [.. AvatarManager.AvatarMasterList.Where(part => part.Category.Tab() == Tab && Lists(part))
            .OrderBy(static part => part is not { IsRemove: true, Category: AvatarCategory.Effect })];
        Named = Listed.LastOrDefault(part => Wears(part) && !part.IsRemove);
        Changed?.Invoke();
    }

    public abstract void Choose(AvatarMaster part, bool shop);

    public void ShowName(AvatarMaster part)
    {
        Named = part;
        Changed?.Invoke();
    }

    protected abstract IEnumerable<CatalogTab> FindTabs();

    protected abstract bool Lists(AvatarMaster part);

    /// <summary>There is something to wear in the tab.</summary>
    protected bool Offers(CatalogTab tab) => AvatarManager.AvatarMasterList.Any(part => part.Category.Tab() == tab && !part.IsRemove && Lists(part));
}

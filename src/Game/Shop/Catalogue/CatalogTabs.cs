/*
 * Maps each avatar category to the tab that lists it, several to one where they share a tab. A
 * category without an arm of its own, such as HairSub, falls to Hair.
 */
using Shogi.Game.Avatars;

namespace Shogi.Game.Shop;

public static class CatalogTabs
{
    public static CatalogTab Tab(this AvatarCategory category) => category switch
    {
        AvatarCategory.Face => CatalogTab.Face,
        AvatarCategory.Head => CatalogTab.Head,
        AvatarCategory.Body => CatalogTab.Body,
        AvatarCategory.Accessory1 or AvatarCategory.Accessory2 => CatalogTab.Accessory,
        AvatarCategory.Decoration or AvatarCategory.Food or AvatarCategory.Cushion => CatalogTab.Decoration,
        AvatarCategory.WholeBody => CatalogTab.WholeBody,
        AvatarCategory.Effect => CatalogTab.Effect,
        _ => CatalogTab.Hair,
    };
}

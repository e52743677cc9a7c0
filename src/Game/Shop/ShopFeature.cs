/*
 * Ties each of the three scenes to its screen; every call of a factory makes a new manager, so
 * none is carried over from an earlier visit.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Shop;

/// <summary>Dressing room, shop and fitting room.</summary>
public sealed class ShopFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.AvatarChange, static root => root.Add(new DressingScreen(new AvatarChangeManager()))),
        new(Scene.AvatarShop, static root => root.Add(new AvatarShopScreen(new AvatarShopManager()))),
        new(Scene.AvatarTry, static root => root.Add(new FittingScreen(new AvatarTryManager()))),
    ];
}

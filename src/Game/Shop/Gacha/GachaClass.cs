/*
 * Ranks prizes from lowest to best; other code compares, casts and indexes by this order.
 */
namespace Shogi.Game.Shop;

public enum GachaClass
{
    Silver,
    Gold,
    Rainbow,
}

using Shogi.Game.Backend;
using Shogi.Game.Ui;

namespace Shogi.Game.Economy;

/// <summary>So many Zevovu for so many koban.</summary>
/// <param name="Bonus">Per cent more than when bought one by one; only shown.</param>
public sealed record ZevovuPack(int Index, int Price, int Count, int Bonus)
{
    public static IReadOnlyList<ZevovuPack> All { get; } =
        [new(0, 5, 1, 0), new(1, 40, 9, 13), new(2, 50, 12, 20), new(3, 125, 32, 28), new(4, 250, 68, 36), new(5, 425, 120, 41)];

    /// <summary>False when the koban don't suffice.</summary>
    public bool Buy() => Balances.Spend(ItemType.Diamond, Price, new Reason((int)GameHistory.DiamondUseType.Zevovu, Level: Count), () =>
    {
        Balances.Grant(ItemType.Zevovu, Count, new Reason((int)GameHistory.ZevovuGetType.BuyNormal));
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
        return true;
    });
}

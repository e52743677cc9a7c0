using Shogi.Game.Store;

namespace Shogi.Game.Economy;

/// <summary>
/// The five balances; no feature changes them another way. The profile is written at the end of the frame, all at once, so the goods that were paid
/// for and the mark that a reward was given reach the disk together with the balance when they are set in the same frame.
/// </summary>
public static class Balances
{
    /// <summary>Told after every change.</summary>
    public static event Action<BalanceChange>? Changed;

    public static int Of(ItemType item) => item switch
    {
        ItemType.Diamond => SaveData.Diamond,
        ItemType.Sakin => SaveData.Sakin,
        ItemType.Zevovu => SaveData.Zevovu,
        ItemType.AvatarTicket => SaveData.AvatarTicket,
        ItemType.GachaTicket => SaveData.GachaTicket,
        _ => throw new ArgumentException("No ItemType"),
    };

    public static bool Covers(ItemType item, int price) => price >= 0 && Of(item) >= price;

    public static void Grant(ItemType item, int amount, Reason reason)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        Change(item, (int)Math.Min(amount, (long)int.MaxValue - Math.Max(0, Of(item))), reason);
    }

    /// <summary>Tests that the price can be paid, delivers, and only then charges. False when nothing was bought.</summary>
    /// <param name="deliver">Hands over the goods, or answers false when that can't be done now.</param>
    public static bool Spend(ItemType item, int price, Reason reason, Func<bool> deliver)
    {
        if (!Covers(item, price) || !deliver()) return false;
        Change(item, -price, reason);
        return true;
    }

    private static void Change(ItemType item, int amount, Reason reason)
    {
        int balance = Of(item) + amount;
        switch (item)
        {
            case ItemType.Diamond: SaveData.Diamond = balance; break;
            case ItemType.Sakin: SaveData.Sakin = balance; break;
            case ItemType.Zevovu: SaveData.Zevovu = balance; break;
            case ItemType.AvatarTicket: SaveData.AvatarTicket = balance; break;
            case ItemType.GachaTicket: SaveData.GachaTicket = balance; break;
        }
        SaveData.Store.FlushSoon();
        if (amount == 0) return;
        var change = new BalanceChange(item, amount, balance, reason);
        BalanceReports.Send(change);
        Changed?.Invoke(change);
    }
}

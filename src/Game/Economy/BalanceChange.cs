namespace Shogi.Game.Economy;

/// <param name="Amount">Below 0 for what was spent.</param>
/// <param name="Balance">What there is afterwards.</param>
public readonly record struct BalanceChange(ItemType Item, int Amount, int Balance, Reason Reason);

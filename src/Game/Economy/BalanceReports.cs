/*
 * Turns one balance change into the GameHistory call for its item and direction. Balances calls
 * Send once the new balance is set and before it raises Changed. Amounts go out without their
 * sign.
 */
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Economy;

/// <summary>Tells the play history of a change. Tickets that are spent are part of the report about what they bought.</summary>
internal static class BalanceReports
{
    public static void Send(BalanceChange change)
    {
        var (why, type, amount, rest) = (change.Reason, change.Reason.TypeId, Math.Abs(change.Amount), change.Balance);
        if (type == 0) return;
        // Not gained means spent, as Balances returns before this call when the amount is 0.
        switch (change.Item, Gained: change.Amount > 0)
        {
            case (ItemType.Diamond, true): InsertDiamondGet(type, amount, rest, ""); break;
            case (ItemType.Sakin, true): InsertSakinGet(type, amount, rest); break;
            case (ItemType.Zevovu, true): InsertZevovuGet(type, amount, rest); break;
            case (ItemType.AvatarTicket, true): InsertAvatarTicketGetHistory(type, amount, rest); break;
            case (ItemType.GachaTicket, true): InsertGachaTicketGetHistory(type, amount, rest); break;
            case (ItemType.Sakin, false): InsertSakinUse(type, amount, rest); break;
            case (ItemType.Zevovu, false): InsertZevovuUse(type, amount, rest); break;
            case (ItemType.Diamond, false):
                InsertDiamondUse(type, amount, rest);
                // A type id outside the title array gives an empty title instead of an exception.
                // The second call adds this title and the details of the reason.
                string title = DiamondUseTitleArray.ElementAtOrDefault(type) ?? "";
                InsertDiamondUse(title, type, amount, rest, why.Level, why.Moves, why.Difficulty, why.Stage, why.SlotsUsed, why.Slots, 0, "");
                break;
        }
    }
}

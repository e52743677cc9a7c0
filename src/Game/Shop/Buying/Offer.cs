using System.Globalization;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using AvatarSet = Shogi.Game.Avatars.AvatarManager.AvatarShopSetMaster;

namespace Shogi.Game.Shop;

/// <summary>Parts, and what those of them cost that the player hasn't yet. It holds for the moment it is made: make it again before buying.</summary>
/// <param name="Tickets">Null where tickets aren't taken.</param>
/// <param name="Discount">In percent.</param>
public sealed record Offer(IReadOnlyList<AvatarMaster> Parts, int Diamonds, int? Tickets, int Discount = 0)
{
    public bool IsCovered => Balances.Covers(ItemType.Diamond, Diamonds);

    /// <summary>As the play history lists parts.</summary>
    public string Ids => string.Concat(Parts.Select(static part => part.id.ToString(CultureInfo.InvariantCulture) + "_"));

    /// <summary>Tickets pay first, in whole tens.</summary>
    public static Offer Of(params IReadOnlyList<AvatarMaster> parts)
    {
        int price = Unpaid(parts), byTickets = Math.Clamp(Balances.Of(ItemType.AvatarTicket) / AvatarShopManager.TicketValuePerDiamond, 0, price);
        return new Offer(parts, price - byTickets, byTickets * AvatarShopManager.TicketValuePerDiamond);
    }

    public static Offer Of(AvatarSet set)
    {
        AvatarMaster[] parts = [.. set.avatarMasterList.OfType<AvatarMaster>()];
        float sum = Unpaid(parts), off = set.offParcent / -100f * sum;
        return new Offer(parts, (int)(sum + off), null, set.offParcent);
    }

    /// <summary>Hands the parts over, charges and tells the play history. False when nothing is left to buy or the koban don't suffice.</summary>
    public bool Buy(GameHistory.DiamondUseType use, int type, int id, string name, string setInfo)
    {
        if (!Parts.Any(static part => part.CanBeBought)) return false;
        var (diamondsBefore, ticketsBefore, reason) = (Balances.Of(ItemType.Diamond), Balances.Of(ItemType.AvatarTicket), new Reason((int)use));
        bool PayTickets() => Tickets is > 0 ? Balances.Spend(ItemType.AvatarTicket, Tickets.Value, default, Deliver) : Deliver();
        if (!Balances.Spend(ItemType.Diamond, Diamonds, reason, PayTickets)) return false;
        // The history counts purchases, so it hears also of one that tickets have paid.
        if (Diamonds == 0) BalanceReports.Send(new BalanceChange(ItemType.Diamond, 0, diamondsBefore, reason));
        GameHistory.InsertAvatarBuy(type, id, name, setInfo, Diamonds, diamondsBefore, 0, "", Tickets ?? 0, ticketsBefore);
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
        return true;
    }

    private static int Unpaid(IEnumerable<AvatarMaster> parts) => parts.Distinct().Where(static part => part.CanBeBought).Sum(static part => part.price);

    private bool Deliver()
    {
        foreach (var part in Parts) part.Own();
        return true;
    }
}

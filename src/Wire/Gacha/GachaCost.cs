namespace Shogi.Wire;

/// <summary>What a draw costs. The game pays it and the server tests it, by the same sum.</summary>
public readonly record struct GachaCost(int Diamonds, int AvatarTickets, int GachaTickets)
{
    public const int ByDiamonds = 0, ByGachaTickets = 1;

    /// <param name="possessTickets">Avatar tickets held. They pay first, for whole diamonds.</param>
    public static GachaCost Of(MstGachaEventDto gacha, int possessTickets, int count)
    {
        int price = count switch { 1 => gacha.one_draw_price, 10 => gacha.ten_draw_price, _ => throw new ArgumentException("ガチャを引いた回数が不正です") };
        int rate = gacha.avatar_ticket_rate, byTickets = rate <= 0 ? 0 : Math.Max(0, Math.Min(possessTickets / rate, price));
        return gacha.draw_type switch
        {
            ByDiamonds => new(price - byTickets, byTickets * rate, 0),
            ByGachaTickets => new(0, 0, price),
            _ => throw new ArgumentException("ガチャのアイテムが設定されていません"),
        };
    }

    public bool IsCoveredBy(int diamonds, int gachaTickets) => (Diamonds == 0 || diamonds >= Diamonds) && (GachaTickets == 0 || gachaTickets >= GachaTickets);
}

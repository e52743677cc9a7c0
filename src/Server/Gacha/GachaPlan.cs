/*
 * Reads the gacha terms from gacha.json, finds the gacha whose turn it is, and rolls its prizes.
 * Read checks the whole plan once, and the later code relies on those checks instead of repeating
 * them. At pairs the current period with its gacha in a Held, which works out dates, prices, odds
 * and draws from the shared terms and that gacha's lists. Tell and Draw both go through ClassOf
 * and PrizesOf, so the odds shown follow the same shares and prizes as the roll.
 */
using Shogi.Server.Events;

namespace Shogi.Server.Gacha;

/// <summary>The gachas that take turns, with the terms that they share.</summary>
/// <param name="Days">Of one turn, the last <paramref name="ExchangeDays"/> of them for the exchange alone.</param>
/// <param name="Classes">Silver, gold and rainbow.</param>
internal sealed record GachaPlan(
    int Days, int ExchangeDays, int OneDraw, int TenDraws, int AvatarTicketRate, int ExchangePoints, int VideoDraws, int PromotePercent,
    List<GachaPlan.Class> Classes, Wording Help, List<GachaPlan.Turn> Gachas)
{
    private const string File = "gacha.json";
    /// <summary>
    /// These numbers are sent to games as rarities and are also places in Classes, counted from 1.
    /// Rainbow, being the last, doubles as the number of classes.
    /// </summary>
    private const int Silver = 1, Gold = 2, Rainbow = 3;

    /// <summary>
    /// Throws a ContentException at the first mistake. An empty list of gachas passes, and At then
    /// returns null.
    /// </summary>
    public static GachaPlan Read(Content content, List<MasterAvatarMpo> parts)
    {
        var plan = content.Read<GachaPlan>(File);
        static void Check(bool holds, string entry, string mistake) => Content.Check(holds, File, entry, mistake);
        // Days must exceed ExchangeDays so that some time is left for drawing: 28 and 7 leave 21
        // days.
        Check(plan.ExchangeDays >= 0 && plan.Days > plan.ExchangeDays && plan.Days <= 366, "days", "it must be more than exchangeDays, and at most 366");
        Check(plan is { OneDraw: > 0, TenDraws: > 0, ExchangePoints: > 0, AvatarTicketRate: >= 0, VideoDraws: >= 0 },
            "the terms", "prices and points must be above 0, nothing below");
        // Draw rolls below 100 and walks through the shares, so with a smaller sum a high roll
        // would run past the last class. The count is tested first, and a null class fails the
        // pattern before Sum reads it.
        Check(plan.Classes.Count == Rainbow && plan.Classes.TrueForAll(static kind => kind is { Percent: > 0, Zevovu: > 0 }) && plan.Classes.Sum(static kind => kind.Percent) == 100,
            "classes", "there must be three, each with a share and Zevovu, whose shares make 100");
        foreach (var (place, gacha) in plan.Gachas.Index())
        {
            string entry = $"gacha {place + 1}";
            // Draw picks from the class it rolled, and Tell divides by its number of prizes, so
            // neither can do with an empty list.
            Check(gacha is { Silver.Count: > 0, Gold.Count: > 0, Rainbow.Count: > 0 }, entry, "each class needs a prize");
            List<int> prizes = [.. gacha.Silver, .. gacha.Gold, .. gacha.Rainbow];
            foreach (int id in prizes) Check(parts.Exists(part => part.id == id && part.price != 0), entry, $"part {id} doesn't exist or is everybody's");
            // The lists are joined first, so a part can't stand in two classes either. Each prize
            // thus has one rarity and one percentage.
            Check(prizes.Distinct().Count() == prizes.Count, entry, "a prize stands twice");
            Check(gacha.PickUp.Count > 0 && gacha.PickUp.Count % 4 == 0 && gacha.PickUp.TrueForAll(prizes.Contains), entry, "pickUp needs prizes in fours");
        }
        return plan;
    }

    /// <summary>Null when the content has no gacha.</summary>
    public Held? At(DateTime now) => Gachas.Count > 0 && Period.OfDays(now, Days) is var period ? new Held(this, period.Turn(Gachas), period) : null;

    /// <param name="Zevovu">For a part that the player has already.</param>
    public sealed record Class(int Percent, int Zevovu);

    /// <param name="Picture">The name of a sprite in a pack.</param>
    /// <param name="ByTickets">It is paid in gacha tickets, one a draw.</param>
    public sealed record Turn(Wording Name, string Picture, List<int> PickUp, List<int> Rainbow, List<int> Gold, List<int> Silver, bool ByTickets = false);

    /// <summary>A gacha in its days. What games are told and what is drawn come from the same two lists.</summary>
    public sealed record Held(GachaPlan Plan, Turn Gacha, Period Period)
    {
        /// <summary>
        /// With ExchangeDays 7 drawing ends seven days before the period does; with 0 both end
        /// together.
        /// </summary>
        public DateTime DrawEnd => Period.End.AddDays(-Plan.ExchangeDays);

        /// <summary>
        /// Only language and gacha_description differ between languages. A gacha paid in tickets
        /// costs 1 or 10 of them and ignores OneDraw and TenDraws; draw_type tells the game which
        /// currency is meant.
        /// </summary>
        public MstGachaEventDto Row(int language) => new()
        {
            id = Period.Number,
            pick_up = string.Join('_', Gacha.PickUp),
            language = language,
            title_image_name = Gacha.Picture,
            one_draw_price = Gacha.ByTickets ? 1 : Plan.OneDraw,
            ten_draw_price = Gacha.ByTickets ? 10 : Plan.TenDraws,
            exchange_revolution = Plan.ExchangePoints,
            avatar_ticket_rate = Plan.AvatarTicketRate,
            max_rarity = Rainbow,
            silver_rarity = Silver,
            gold_rarity = Gold,
            rainbow_rarity = Rainbow,
            redundant_silver_zevovu = ClassOf(Silver).Zevovu,
            redundant_gold_zevovu = ClassOf(Gold).Zevovu,
            redundant_raibow_zevovu = ClassOf(Rainbow).Zevovu,
            gacha_description = $"{Gacha.Name.In(language)}\n{Plan.Help.In(language)}",
            promote_effect_percent = Plan.PromotePercent,
            start_datetime = ServerClock.Date(Period.Start),
            gacha_end_datetime = ServerClock.Date(DrawEnd),
            exchange_end_datetime = ServerClock.Date(Period.End),
            offer_revolution = 1,
            draw_type = Gacha.ByTickets ? GachaCost.ByGachaTickets : GachaCost.ByDiamonds,
            video_gacha_count = Plan.VideoDraws,
        };

        public GachaEventJson Tell(int points)
        {
            int[] rarities = [Rainbow, Gold, Silver];
            // A class's share is split evenly among its prizes: 70 percent over 20 prizes is 3.5
            // each. The cast to float comes before the division, which would otherwise drop the
            // fraction.
            return new()
            {
                mstGachaEvents = [.. Wording.Languages.Select(Row)],
                rarityList = [.. rarities.Select(rarity => new MstGachaRarityDto { rarity = rarity, percent = ClassOf(rarity).Percent })],
                gachaProvisionPercentDtoList =
                [
                    .. from rarity in rarities
                       from id in PrizesOf(rarity)
                       select new GachaProvisionPercentDto { rarity = rarity, item_id = id, percent = (float)ClassOf(rarity).Percent / PrizesOf(rarity).Count },
                ],
                revolution_bonus = points,
            };
        }

        public GachaResultDto Draw(Random dice)
        {
            int rarity = Silver;
            // Each step takes off the share of the class just passed. With shares of 70, 25 and 5,
            // a roll of 69 stays silver, 70 becomes 0 in gold, and 96 becomes 26, then 1, in
            // rainbow.
            for (int lot = dice.Next(100); lot >= ClassOf(rarity).Percent; rarity++) lot -= ClassOf(rarity).Percent;
            var prizes = PrizesOf(rarity);
            return new() { rarity = rarity, item_id = prizes[dice.Next(prizes.Count)] };
        }

        private Class ClassOf(int rarity) => Plan.Classes[rarity - 1];

        /// <summary>
        /// The last arm takes every rarity other than silver and gold, which for the values used
        /// here means rainbow.
        /// </summary>
        private List<int> PrizesOf(int rarity) => rarity switch { Silver => Gacha.Silver, Gold => Gacha.Gold, _ => Gacha.Rainbow };
    }
}

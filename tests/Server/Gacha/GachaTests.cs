/*
 * Checks the gacha through the server's routes, except for the rates, which are counted on the
 * plan itself. Visitor sets the clock to First, registers a player and fetches the gacha; the
 * tests then draw with Form, move Server.Now and read the points back with Fetch. Gachas change
 * every 28 days, and draws and exchanges go by the one the player was last shown, so a test that
 * moves into the next gacha has to fetch before it can draw.
 */
using Shogi.Server.Avatars;
using Shogi.Server.Gacha;
using Shogi.Server.Settings;

namespace Shogi.Server.Tests;

public class GachaTests : ServerTest
{
    private const string DrawPath = "/Gacha/DrawGacha", Exchange = "/Gacha/ExchangeRevolution";

    /// <summary>The first day of a gacha, at noon.</summary>
    private static readonly DateTime First = new DateTime(1970, 1, 5, 12, 0, 0).AddDays(28 * 999);

    [Fact]
    public void EveryGachaDrawsByTheRatesItTells()
    {
        const int draws = 100_000;
        // The fixed seed makes the counts below the same in every run, so a failure is never mere
        // bad luck.
        var (plan, dice) = (GachaPlan.Read(Server.Get<Content>(), Server.Get<MasterData>().Avatars.Rows), new Random(1));
        var turns = Enumerable.Range(0, plan.Gachas.Count).Select(turn => plan.At(First.AddDays(28 * turn))!).ToList();
        Assert.InRange(turns.DistinctBy(static held => held.Row(1).title_image_name).Count(), 4, 99);
        foreach (var held in turns)
        {
            var (told, drawn) = (held.Tell(0), Enumerable.Range(0, draws).Select(_ => held.Draw(dice)).CountBy(static item => (item.item_id, item.rarity)).ToDictionary());
            Assert.Contains(Server.Get<Packs>().Manifest, pack => pack.addresses!.Contains(held.Gacha.Picture));
            // Equal counts mean that each prize told was drawn at least once; a prize drawn but
            // not told would make them differ.
            Assert.Equal(told.gachaProvisionPercentDtoList!.Count, drawn.Count);
            Assert.All(told.rarityList!, share =>
                Assert.Equal(share.percent, told.gachaProvisionPercentDtoList.Where(prize => prize.rarity == share.rarity).Sum(static prize => prize.percent), .001));
            // The square root of the expected count is slightly more than the standard deviation,
            // so 4.5 of them leave room for chance. A prize of 1 percent is expected 1000 times
            // and may come 142 times more or less.
            Assert.All(told.gachaProvisionPercentDtoList, prize =>
                Assert.Equal(draws * prize.percent / 100, drawn[(prize.item_id, prize.rarity)], 4.5 * Math.Sqrt(draws * prize.percent / 100)));
        }
    }

    /// <summary>
    /// The rows fit a price of 10 gold for one draw and 90 for ten, with ten tickets worth one gold
    /// and fractions dropped: 78 + 12 covers 90, 77 + 12 doesn't. In the last row 900 tickets pay
    /// everything, and the negative gold takes nothing away.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 0, true)]
    [InlineData(1, 9, 9, false)]
    [InlineData(10, 78, 123, true)]
    [InlineData(10, 77, 129, false)]
    [InlineData(10, -3, 900, true)]
    public async Task APaidDrawNeedsItsPrice(int count, int gold, int tickets, bool covered)
    {
        var player = await Visitor();
        var reply = await player.Post(DrawPath, Form(count, DrawGachaType.UseCurrency, gold, tickets));
        // A paid draw earns one point each, so the points also show that a refused draw left
        // nothing behind.
        Assert.Equal((covered, covered ? count : 0), (reply.Error == "", (await Fetch(player)).revolution_bonus));
    }

    [Fact]
    public async Task OneDrawIsFreeForEverAndThreeEachDay()
    {
        var player = await Visitor();
        async Task<int> Granted(DrawGachaType type) => (await EightAtOnce(() => player.Post(DrawPath, Form(1, type)))).Count(static reply => reply.Error == "");
        // Ten at once are not free, and the refusal must not use up the free draw that is counted
        // next.
        await player.Refused(DrawPath, Form(10, DrawGachaType.FirstFree));
        Assert.Equal((1, 3), (await Granted(DrawGachaType.FirstFree), await Granted(DrawGachaType.FreeVideo)));
        Server.Now = First.AddDays(28);
        // Shows the player the new gacha. The first free draw stays spent there, while the daily
        // ones are back.
        await Fetch(player);
        Assert.Equal((0, 3), (await Granted(DrawGachaType.FirstFree), await Granted(DrawGachaType.FreeVideo)));
    }

    [Fact]
    public async Task PointsAreExchangedForThreeMoreDaysAndThenLapse()
    {
        var player = await Visitor();
        Task<GachaResultJson> Ten() => player.Call<GachaResultJson>(DrawPath, Form(10, DrawGachaType.UseCurrency, 90));
        // Seven times ten draws make 70 points; the eighth, in the last second before day 25,
        // makes 80.
        for (int i = 0; i < 7; i++) await Ten();
        Server.Now = First.Date.AddDays(25).AddSeconds(-1);
        Assert.Equal(80, (await Ten()).revolutionBonus);
        await LookByWrongClocks(80);
        Server.Now = First.Date.AddDays(25);
        // From day 25 on a draw is answered without error but brings no prizes, while points can
        // still be exchanged: 80 - 40 leaves 40. One point alone is refused.
        Assert.Empty((await Ten()).gachaResults!);
        await player.Refused(Exchange, ("use_revolution_bonus", 1));
        Assert.Equal(40, (await player.Call<GachaResultJson>(Exchange, ("use_revolution_bonus", 40))).revolutionBonus);
        await LookByWrongClocks(40);

        // A game that still shows the old gacha gets nothing from the new one.
        Server.Now = First.Date.AddDays(28);
        await player.Refused(Exchange, ("use_revolution_bonus", 40));
        Assert.Empty((await Ten()).gachaResults!);
        Assert.Equal(0, (await Fetch(player)).revolution_bonus);
        // Fifty points for eight exchanges of 40 at once: one succeeds and leaves 10. Giving back
        // 3 then leaves 7, and the repeated call with the same key has to answer 7 again, not 4.
        for (int i = 0; i < 5; i++) await Ten();
        Assert.Single(await EightAtOnce(() => player.Post(Exchange, ("use_revolution_bonus", 40))), static reply => reply.Error == "");
        // Whoever asks again because the answer was lost gives the points back once.
        var (again, gacha) = (player with { Key = Tokens.New() }, (await Fetch(player)).mstGachaEvents![0].id);
        for (int i = 0; i < 2; i++)
            Assert.Equal(7, (await again.Call<GachaResultJson>("/Gacha/ReturnPoints", ("event_id", gacha), ("count", 3))).revolutionBonus);

        // They show other gachas, which have no points yet.
        async Task LookByWrongClocks(int left)
        {
            // The steps add up to zero years, so the clock ends where it began and the points must
            // be there again.
            foreach (var (years, points) in ((int, int)[])[(1, 0), (73, 0), (-74, left)])
            {
                Server.Now = Server.Now.AddYears(years);
                Assert.Equal(points, (await Fetch(player)).revolution_bonus);
            }
        }
    }

    private static (string, object)[] Form(int count, DrawGachaType type, int gold = 0, int tickets = 0) =>
        [("count", count), ("gold", gold), ("ticket", tickets), ("isFree", (int)type), ("gachaticket", 0)];

    private static async Task<GachaEventJson> Fetch(Client player) =>
        (await player.Call<UserEventMasterJson>("/UserEvent/GetUserEventMaster", ("active_type", -1), ("app_ver", "5.9.0"))).gachaEventJson!;

    private async Task<Client> Visitor()
    {
        Server.Now = First;
        var player = await NewPlayer();
        // Without this the player has been shown no gacha to draw from.
        await Fetch(player);
        return player;
    }
}

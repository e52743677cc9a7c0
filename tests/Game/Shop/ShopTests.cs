/*
 * Checks the avatar shop from price to wardrobe: what an offer costs in koban and tickets, that a
 * purchase is charged once, and which body a bought part is put on. Most tests set Purse, go to
 * the shop, tap tiles and buttons, and then read SaveData and the server's InsertAvatarBuy rows.
 * Some call the shop's managers or dialog directly, to get past a disabled button or to leave the
 * screen out. AvatarManager holds the parts and sets statically, so Replace must come before
 * whatever reads them.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using static Shogi.Game.Tests.Shop.Shopping;
using AvatarSet = Shogi.Game.Avatars.AvatarManager.AvatarShopSetMaster;

namespace Shogi.Game.Tests.Shop;

public class ShopTests : GameTest
{
    /// <summary>
    /// The columns that make up an expected InsertAvatarBuy line, in this order. A single part has
    /// an empty set_info, which is why "0 2  0 0" has two spaces in a row.
    /// </summary>
    private static readonly string[] Report = ["type", "avatar_id", "set_info", "price", "gold_have", "ticket", "ticket_have"];

    [Fact]
    public void PricesFollowTicketsAndDiscounts()
    {
        using var game = Start(KnownPlayer());
        // Ten tickets stand for one koban, and they are spent in whole tens. At a price of 30, 125
        // tickets pay 120 for 12 koban and leave 18 to pay; 9 tickets pay nothing. A price of 5
        // takes no more than 50 of the 60, and a negative count is treated as none.
        foreach (var (price, held, koban, tickets) in ((int, int, int, int)[])[(30, 125, 18, 120), (5, 60, 0, 50), (30, 9, 30, 0), (5, -30, 5, 0)])
        {
            SaveData.AvatarTicket = held;
            var offer = Offer.Of(Part(12) with { price = price });
            Assert.Equal((koban, tickets), (offer.Diamonds, offer.Tickets));
        }
        Part(13).Own();
        // Plenty of tickets, to show that a set does not take them: its Tickets stay null.
        SaveData.AvatarTicket = 1000;
        // Part 13 is owned, so the sum is the price of part 12 alone. The discount is in percent
        // and the result is rounded down: 250 less 35 is 162.5 and costs 162, 95 less 15 is 80.75
        // and costs 80.
        foreach (var (sum, discount, koban) in ((int, int, int)[])[(250, 35, 162), (95, 15, 80), (20, 0, 20), (100, 30, 70)])
        {
            AvatarManager.Replace([Part(12) with { price = sum }, Part(13)], []);
            // Id 9999 has no part after Replace and drops out of Ids, whereas the owned part 13
            // stays in it.
            var offer = Offer.Of(new AvatarSet(1, 12, 13, 9999, 0, 0, 0, "", "", "", 1, discount));
            Assert.Equal((koban, null, "12_13_"), (offer.Diamonds, offer.Tickets, offer.Ids));
        }
    }

    [Fact]
    public void ADoubleClickOnATileOnlyAsks()
    {
        using var game = Start(KnownPlayer());
        Purse = (50, 0);
        game.Go("title.shop", Scene.AvatarShop);
        // The pause follows the tap. The second tap comes .15 seconds after the first and must not
        // buy; the third comes after a further .6 and does.
        foreach (var (pause, spent) in ((double, bool)[])[(.15, false), (.6, false), (0, true)])
        {
            // A tile of the second row, and then the button that buys.
            game.Tap(280, 870);
            game.Wait(pause);
            Assert.Equal(spent, Purse.Koban < 50);
        }
    }

    [Fact]
    public void TicketsBuyAPartOnceAndPuttingItOnChangesTheBodyType()
    {
        // Not a using, because Restart takes this game over.
        var game = Start(KnownPlayer());
        int tickets = Part(2).price * 10;
        // Enough for two purchases and 7 over, so that a second charge would go through and be
        // noticed.
        Purse = (0, 2 * tickets + 7);
        game.Go("title.shop", Scene.AvatarShop);
        game.Taps("part2");
        var buy = game.Find<UiButton>("shop.buy");
        game.Tap(buy);
        // A second press with no wait after the first. One InsertAvatarBuy row and one price gone
        // show that it did nothing.
        buy.Click();
        game.Wait(.6);
        game.Taps("shop.wear.yes");
        Assert.False(game.Shows("part2"));
        Assert.Equal([$"0 2  0 0 {tickets} {2 * tickets + 7}"], Server.History("InsertAvatarBuy", Report));
        // A purchase paid wholly in tickets still logs its koban use, with 0 used.
        Assert.Equal(["6 0 0"], Server.History("InsertDiamondUseSimple", "type_id", "use_num", "rest_num"));

        using var again = Restart(game);
        Assert.Equal(((0, tickets + 7), true, 2, "2_1_1_1_0_0_1_1_1_-1_0_", ""), (Purse, Part(2).IsOwned, SaveData.OnlineIconSexType, SaveData.OnlineIconFemale, SaveData.OnlineIconMale));
    }

    [Fact]
    public void TooFewKobanBuyNothingAndKeepTheTickets()
    {
        using var game = Start(KnownPlayer());
        // The 10 tickets are worth one koban, which leaves the purse one short of the price.
        var purse = Purse = (Part(2).price - 2, 10);
        game.Go("title.shop", Scene.AvatarShop);
        game.Taps("part2");
        Assert.False(game.Find<UiButton>("refused.short").Enabled);
        // Goes past the disabled button, since the purchase itself has to refuse as well.
        new AvatarShopManager().OneBuyButton(Part(2));
        Assert.Equal((purse, false), (Purse, Part(2).IsOwned));
        Assert.Empty(Server.History("InsertAvatarBuy"));
    }

    [Fact]
    public void ASetChargesOnlyForWhatIsMissing()
    {
        using var game = Start(KnownPlayer());
        var set = AvatarManager.AvatarShopSetMasterList[0];
        Part(473).Own();
        Purse = (500, 500);
        SaveData.OnlineIconSexType = AvatarSex.Female;
        // Part 473 is the first of the set and already owned, hence Skip(1). The rest is charged
        // at 35 percent off, rounded down by the integer division.
        int price = set.avatarMasterList.Skip(1).Sum(static part => part!.price) * 65 / 100;
        game.Go("title.shop", Scene.AvatarShop);
        game.Taps("shop.set.buy", "shop.buy");
        Assert.False(game.Find<UiButton>("shop.set.owned").Enabled);
        game.Taps("shop.wear.yes");
        // Buying the finished set again must change nothing: the purse is short by one price and
        // the history keeps its single row.
        new AvatarShopManager().SetBuyButton(set);
        Assert.Equal(((500 - price, 500), 1, "210_36_6_80_0_0_30_35_24_-1_0_"), (Purse, SaveData.OnlineIconSexType, SaveData.OnlineIconMale));
        Assert.Equal([$"1 22 473_489_496_501_502_386_ {price} 500 0 500"], Server.History("InsertAvatarBuy", Report));
    }

    [Fact]
    public void SetsTakeTurnsUnlessThereIsOnlyOne()
    {
        using var game = Start(KnownPlayer());
        var sets = AvatarManager.AvatarShopSetMasterList;
        game.App.Scenes.Load(Scene.AvatarShop);
        game.PassGacha();
        game.Wait(2.9);
        Assert.True(game.Shows(sets[0].setName));
        game.Wait(1.2);
        Assert.True(game.Shows(sets[1].setName));
        // The set on show is the second. The taps are .3 seconds apart and count as one step back,
        // to the first set; the next tap then wraps round to the last.
        game.Taps("sets.previous", "sets.previous");
        game.Wait(.5);
        Assert.True(game.Shows(sets[0].setName));
        game.Taps("sets.previous");
        game.Wait(.8);
        Assert.True(game.Shows(sets[^1].setName));

        // The sets are replaced before the scene is loaded again, so the shop is built with a
        // single one.
        AvatarManager.Replace([], [sets[2]]);
        game.App.Scenes.Load(Scene.AvatarShop);
        game.PassGacha();
        game.Wait(3.5);
        Assert.True(game.Shows(sets[2].setName));
        Assert.False(game.Shows("sets.next"));
    }

    /// <summary>
    /// The outfit is a row of numbers joined by underscores, and a part changes its own place in
    /// it: part 53 turns the fifth number of the saved woman's outfit from 0 to 2. When the body
    /// worn cannot take the part, another is used: part 12 puts a woman into a man's outfit that
    /// begins with 12.
    /// </summary>
    [Theory]
    [InlineData(AvatarSex.Female, 23, "1_3_1_1_0_0_1_1_1_-1_0_")]
    [InlineData(AvatarSex.WholeBody, 23, "11_3_6_5_0_0_1_1_1_-1_0_")]
    [InlineData(AvatarSex.WholeBody, 53, "1_1_1_1_2_0_1_1_1_-1_0_", "1_1_1_1_0_0_1_1_1_-1_0_")]
    [InlineData(AvatarSex.WholeBody, 75, "11_2_6_5_0_0_1_3_1_1_0_")]
    [InlineData(AvatarSex.Female, 12, "12_2_6_5_0_0_1_1_1_-1_0_")]
    public void APartIsShownAndPutOnABodyThatCanWearIt(int bodyType, int part, string shown, string woman = "")
    {
        using var game = Start(KnownPlayer());
        SaveData.OnlineIconFemale = woman;
        SaveData.OnlineIconSexType = bodyType;
        Assert.Equal(shown, Outfit.Of(Part(part)).Avatar.ToText());
        new AvatarChangeDialog().Initialize(Part(part)).AvatarChangeButton();
        Assert.Equal(shown, SaveData.OnlineIcon);
    }

    /// <summary>Glasses, food, a man's hair.</summary>
    [Theory]
    [InlineData(53, false)]
    [InlineData(75, true)]
    [InlineData(12, true)]
    public void AWholeBodyIsNotTakenOffForWhatAnybodyMayWear(int part, bool offered)
    {
        using var game = Start(KnownPlayer());
        (SaveData.OnlineIconSexType, Purse) = (AvatarSex.WholeBody, (50, 0));
        game.App.Scenes.Load(Scene.AvatarShop);
        game.PassGacha();
        // The tab follows from the part's category, so the tile is on show before it is tapped.
        game.Taps($"shop.tab.{Part(part).Category.Tab()}", $"part{part}", "shop.buy");
        Assert.Equal((true, offered), (game.Shows("shop.bought"), game.Shows("shop.wear")));
    }
}

/*
 * Checks the rooms where an avatar is dressed: which parts they list, when an outfit is saved or
 * sent, and what a purchase books. The tests drive a headless game by taps and keys, then compare
 * SaveData and the server's tables. An outfit is a text of numbers joined by underscores: hair is
 * first, body fourth, whole body tenth (-1 for none) and effect eleventh. Man, woman and whole
 * body have a text of their own, and OnlineIconSexType tells which is in use.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Tests.Shop.Shopping;

namespace Shogi.Game.Tests.Shop;

public class DressingTests : GameTest
{
    [Fact]
    public void EachRoomListsItsOwnParts()
    {
        using var game = Start(KnownPlayer());
        // Hair: 1 is free and female, 11 and 20 are free and male, 12 and 13 are men's for sale, 2 is a woman's; 234 and 612 are prizes.
        Part(12).Own();
        Part(612).Own();
        // Intersect keeps the order of its first sequence, so the comparisons also check the order
        // in which a room lists its parts.
        int[] Listed(CatalogManager room)
        {
            room.AvatarCatalogRefresh();
            return [.. room.Listed.Select(static part => part.id).Intersect([1, 2, 11, 12, 13, 20, 234, 612])];
        }
        // The first room has what a man owns, the second adds 13, which is for sale, and the shop
        // has what can still be bought for either sex. Prize 234 is not owned and is in none of
        // them.
        Assert.Equal([11, 12, 20, 612], Listed(new AvatarChangeManager()));
        Assert.Equal([11, 12, 13, 20, 612], Listed(new AvatarTryManager()));
        Assert.Equal([2, 13], Listed(new AvatarShopManager()));
    }

    [Fact]
    public void ChangesAreSavedAtOnceForEachBodyTypeAndSentOnTheWayOut()
    {
        var game = Start(KnownPlayer());
        game.Go("title.avatar", Scene.AvatarChange);
        game.Taps("part11");
        game.Go("back", Scene.Title);
        // Part 11 is the hair worn by default, so the tap changes nothing: no text is saved and no
        // row is sent.
        Assert.Equal((0, ""), (SaveData.HasChangedAvatar, SaveData.OnlineIconMale));
        Assert.Empty(Server.Query<int>("select hair from avatars"));

        game.Go("title.avatar", Scene.AvatarChange);
        game.Taps("part20", "shop.tab.Accessory", "part52", "dressing.type2");
        Assert.True(game.Shows("part51"));
        game.Taps("worn.Hair", "part9");
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
        // One row for two changed figures: the one in use on leaving is sent, here the woman with
        // hair 9.
        Assert.Equal(["9 1 -1 2"], Server.Query<string>("select hair || ' ' || body || ' ' || special || ' ' || type from avatars"));

        using var again = Restart(game);
        // Both outfits outlive the restart; the man keeps hair 20 and his accessory, the fifth
        // number.
        Assert.Equal(("20_2_6_5_1_0_1_1_1_-1_0_", "9_1_1_1_0_0_1_1_1_-1_0_", 2, 1),
            (SaveData.OnlineIconMale, SaveData.OnlineIconFemale, SaveData.OnlineIconSexType, SaveData.HasChangedAvatar));
    }

    /// <summary>Opponents, records and rankings take an empty text for a man.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverChoosesTheWomanIsOneToEverybody(bool earlier)
    {
        var game = Start(KnownPlayer());
        // The sex alone is set here and no outfit is saved, so the woman's default text has to be
        // supplied by the game.
        if (earlier) SaveData.OnlineIconSexType = AvatarSex.Female;
        else
        {
            game.Go("title.avatar", Scene.AvatarChange);
            game.Taps("dressing.type2");
            game.Go("back", Scene.Title);
        }
        using var again = Restart(game);
        Assert.Equal("1_1_1_1_0_0_1_1_1_-1_0_", OnlineProfile.UserInit().icon);
        again.Quit();
        Assert.Equal(["1_1_1_1_0_0_1_1_1_-1_0_"], Server.Query<string>("select icon from profiles"));
    }

    [Fact]
    public void WholeBodiesAndEffectsNeedOneThatIsOwnedAndAnEffectComesOffAgain()
    {
        using var game = Start(KnownPlayer());
        game.Go("title.avatar", Scene.AvatarChange);
        game.Taps("dressing.type3");
        Assert.True(game.Shows("dressing.noBody.text"));
        Assert.Equal((1, ""), (SaveData.OnlineIconSexType, SaveData.OnlineIconWholeBody));

        Part(705).Own();
        Part(655).Own();
        game.Taps("common.close", "dressing.type3", "shop.tab.Effect");
        // Of the two bodies owned 655 is worn, as number 3; 705 would be 13. The other numbers are
        // those of the default man.
        Assert.Equal("11_2_6_5_0_0_1_1_1_3_0_", SaveData.OnlineIconWholeBody);
        Assert.True(game.Shows("dressing.noEffect.text"));
        game.Taps("common.close");
        // A refused tab does not stay selected: the selection falls back to the first.
        Assert.Equal(0, game.Find<UiTabs>().Selected);

        Part(748).Own();
        game.Taps("shop.tab.Effect", "part748");
        Assert.Equal(1, AvatarManager.AvatarLoad().effect);
        game.Taps("avatar.remove");
        Assert.Equal(0, AvatarManager.AvatarLoad().effect);
        game.Taps("dressing.type1");
        Assert.True(game.Find<AvatarCatalogItem>("part11").Worn);
    }

    [Fact]
    public void TheStripLeadsToTheWornPartAndTheKeyboardKeepsItsPlace()
    {
        using var game = Start(KnownPlayer());
        SaveData.OnlineIconMale = AvatarManager.AvatarLoad().Wearing(Part(388)).ToText();
        game.App.Scenes.Load(Scene.AvatarTry);
        game.Taps("worn.Cushion");
        game.Wait(.2);
        var tile = game.Find<AvatarCatalogItem>("part388");
        Assert.True(tile.Worn);
        // The tap on the strip must bring the worn tile to this height; the wait before gives the
        // list time to move.
        Assert.InRange(tile.CanvasBox.Top, 800, 860);

        game.Tap(tile);
        game.Press(Key.Up);
        game.Press(Key.Enter);
        // The second round starts from where the first left the focus, so wearing a part must not
        // lose it.
        game.Press(Key.Up);
        game.Press(Key.Enter);
        game.Wait(.3);
        Assert.Contains(game.Find<UiList>().Tree().OfType<AvatarCatalogItem>(), static seen => seen is { FocusSeen: true, Worn: true, avatarMaster.id: not 388 });
    }

    [Fact]
    public void NothingTriedIsKeptUnlessItIsBought()
    {
        using var game = Start(KnownPlayer());
        Purse = (100, 25);
        game.Go("title.shop", Scene.AvatarShop);
        game.Go("fitting.title", Scene.AvatarTry);
        game.Taps("part20");
        game.Go("back", Scene.AvatarShop);
        game.Go("fitting.title", Scene.AvatarTry);
        game.Taps("part12", "back");
        game.Go("fitting.leave", Scene.AvatarShop);
        // Part 20 is free, so the way back needs no question. Part 12 is for sale, so back asks
        // first and fitting.leave gives it up.
        Assert.Equal(("", false, (100, 25)), (SaveData.OnlineIconMale, Part(12).IsOwned, Purse));

        game.Go("fitting.title", Scene.AvatarTry);
        game.Taps("part12", "shop.tab.Body", "part47");
        Assert.True(game.Find<AvatarCatalogItem>("part47").TriedNotBought);
        game.Taps("back", "fitting.buy", "common.close");
        // Tickets pay first, ten to a koban: 20 of the 25 pay 2 koban and 5 are left.
        int koban = Part(12).price + Part(47).price - 2;
        Assert.Equal(("12_2_6_7_0_0_1_1_1_-1_0_", true, (100 - koban, 5)), (SaveData.OnlineIconMale, Part(12).IsOwned && Part(47).IsOwned, Purse));
        Assert.False(game.Find<AvatarCatalogItem>("part47").TriedNotBought);
        // This row holds the balances before the purchase, 100 koban and 25 tickets.
        Assert.Equal([$"2 -1 試着室 12_47_ {koban} 100 20 25"], Server.History("InsertAvatarBuy", "type", "avatar_id", "avatar_name", "set_info", "price", "gold_have", "ticket", "ticket_have"));
        Assert.Equal([$"8 試着アバター購入 {koban}"], Server.History("InsertDiamondUse", "type_id", "type_name", "use_num"));
        game.Go("back", Scene.AvatarShop);
    }

    [Fact]
    public void AnEffectForSaleDoesNotComeAlongWithAnotherPurchase()
    {
        Serve(Row(900, AvatarCategory.Effect, 50));
        using var game = Start(KnownPlayer());
        Purse = (100, 0);
        game.App.Scenes.Load(Scene.AvatarTry);
        game.Taps("part12", "shop.tab.Effect", "part900", "back", "fitting.buy");
        // Hair 12 is bought and worn, but the effect, the eleventh number, stays 0.
        Assert.Equal("12_2_6_5_0_0_1_1_1_-1_0_", SaveData.OnlineIconMale);
    }
}

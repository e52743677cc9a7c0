/*
 * Checks how the game takes over the avatar tables and sprite packs its server offers: what is
 * joined, refused or kept on disk. The tests usually change the server's content or manifest
 * before they start the game, because the start fetches from it; later changes are noticed through
 * MasterDataController.Load or AddressableManager.LookAgain. Result runs frames until a download
 * ends, and ColourAt draws the canvas to see whether a picture really shows. The tables and the
 * sprite store are static, so the tests read them directly.
 */
using Shogi.Game.Art.Sprites;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Server.Avatars;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;
using static Shogi.Game.Tests.Shop.Shopping;

namespace Shogi.Game.Tests.Shop;

public class DownloadTests : GameTest
{
    /// <summary>
    /// One sprite that fills a block in 00FF00, the colour SkiaSharp calls Lime, which the tests
    /// look for on the screen. The text is plain ASCII, so its length is also its size in bytes.
    /// </summary>
    private const string Green = "= new_hat\nfill 00FF00 M40 0H200V160H40Z\n";

    /// <summary>
    /// Looked up in the running server's manifest at each use; setting a field of it changes what
    /// the server offers.
    /// </summary>
    private static PackDto Offered => Server.Running.Get<Packs>().Manifest.Single(static pack => pack.name == "Avatar1");

    [Fact]
    public void TheServedTablesAreTheGamesOwnWithARowThatTakesTheEffectOff()
    {
        // Turns the tables into text, so that their content can still be compared after the lists
        // have been replaced.
        static string[] Tables() =>
        [
            .. AvatarManager.AvatarMasterList.Select(static part => part.ToString()),
            .. AvatarManager.AvatarShopSetMasterList.Select(static set =>
                $"{set.id} {set.setName} {set.setNameEN} {set.setNameCN} {set.sex} {set.offParcent} {string.Join(' ', set.avatarMasterList)}"),
            .. BattleCardMaster.CardMasterDataList.Select(static frame => $"{frame.Id} {frame.Index} {frame.SpriteName} {frame.RankJp} {frame.RankEn} {frame.GetType}"),
        ];
        var (builtIn, sets, frames) = (Tables(), AvatarManager.AvatarShopSetMasterList, BattleCardMaster.CardMasterDataList);
        using var game = Start(KnownPlayer());
        // Without these two checks the comparison below would also pass if the game had kept its
        // own tables.
        Assert.NotSame(sets, AvatarManager.AvatarShopSetMasterList);
        Assert.NotSame(frames, BattleCardMaster.CardMasterDataList);
        var remove = AvatarManager.GetAvatarMaster(AvatarCategory.Effect, 0)!;
        // The served tables have one row more, the part that removes an effect. With it left out,
        // the rest must match in content and order.
        Assert.Equal(builtIn, Tables().Where(row => row != remove.ToString()));
    }

    [Theory]
    [InlineData("Avatar1", false)]
    [InlineData("Avatar1", true)]
    [InlineData("Winter", false)]
    public void APartAddedOnTheServerAloneAppearsInTheShop(string pack, bool whilePlaying)
    {
        // Only one of early and late is a game: the start comes either before the server's change
        // or after it.
        using var early = whilePlaying ? Start(KnownPlayer()) : null;
        Serve(Row(900, AvatarCategory.Head, 12, sprite: "new_hat"));
        Server.EditContent($"packs/{pack}.sprites", text => text + Green);
        if (whilePlaying) MasterDataController.Load();
        using var late = whilePlaying ? null : Start(KnownPlayer());
        var game = early ?? late!;
        // Only a start joins Avatar1 at once. Winter, or a change during play, is fetched when the
        // shop needs the picture, which the wait at the end allows for.
        Assert.Equal(pack == "Avatar1" && !whilePlaying, SpriteStore.Find("new_hat") is not null);
        game.Go("title.shop", Scene.AvatarShop);
        game.Taps("shop.tab.Head");
        var box = game.Find<AvatarCatalogItem>("part900").CanvasBox;
        game.WaitFor(() => ColourAt(game, box.MidX, box.Top + 50) == SKColors.Lime, 1, "for the picture");
    }

    [Fact]
    public void APictureThatCouldNotBeHadAppearsWhenTheShopIsOpenedAgain()
    {
        Serve(Row(900, AvatarCategory.Head, 12, sprite: "new_hat"));
        Server.EditContent("packs/Winter.sprites", static text => text + Green);
        using var game = Start(KnownPlayer());
        // The start has already brought the table with part 900, but not the picture from Winter,
        // so the shop lists a part it can't draw.
        Server.Away = true;
        SKColor Hat()
        {
            game.Go("title.shop", Scene.AvatarShop);
            game.Taps("shop.tab.Head");
            game.Settle();
            game.Wait(.5);
            var box = game.Find<AvatarCatalogItem>("part900").CanvasBox;
            return ColourAt(game, box.MidX, box.Top + 50);
        }
        Assert.NotEqual(SKColors.Lime, Hat());
        Server.Away = false;
        // Hat begins at the title's shop button, so the title has to be loaded before the shop can
        // be opened anew.
        game.App.Scenes.Load(Scene.Title);
        game.Settle();
        Assert.Equal(SKColors.Lime, Hat());
    }

    [Theory]
    [InlineData("no sprites")]
    [InlineData("another hash")]
    [InlineData("cut off")]
    [InlineData("longer than promised")]
    [InlineData("oversized")]
    [InlineData("a path")]
    public void AFaultyPackIsRefusedWholeAndTheGameGoesOn(string fault)
    {
        Serve(Row(900, AvatarCategory.Head, 12, sprite: "new_hat"));
        // In the case "no sprites" a good sprite is followed by one with an unusable line, and the
        // good one must be refused with it.
        Server.EditContent("packs/Avatar1.sprites", _ => Green + (fault == "no sprites" ? "= other\nrun 1 2" : ""));
        // The sizes are wrong by a single byte: one too many promised looks like a cut-off pack,
        // one too few like a pack that is too long, and one above MostBytes is oversized.
        switch (fault)
        {
            case "another hash": Offered.sha256 = new string('0', 64); break;
            case "cut off": Offered.size++; break;
            case "longer than promised": Offered.size--; break;
            case "oversized": Offered.size = PackDto.MostBytes + 1; break;
            case "a path": Offered.name = "../packs/Avatar1"; break;
        }
        using var game = Start(KnownPlayer());
        Assert.True(game.App.Clock.RealTime < 1);
        Assert.Null(Result(game, AddressableManager.LoadAssetFromAddress("new_hat")));
        Assert.Null(SpriteStore.Find("new_hat"));
        // The pattern ends in a star so that a partly written file with a further suffix would be
        // found too.
        Assert.Empty(Directory.GetFiles(game.DataFolder, "*.sprites*", SearchOption.AllDirectories));
        // The purse holds just the 12 given in the row: the part can be bought even though its
        // picture was refused.
        Purse = (12, 0);
        game.Go("title.shop", Scene.AvatarShop);
        game.Taps("shop.tab.Head", "part900", "shop.buy");
        Assert.True(Part(900).IsOwned);
    }

    [Fact]
    public void APackIsKeptForWhenTheServerIsAwayUnlessItHasSuffered()
    {
        Server.EditContent("packs/Avatar1.sprites", _ => Green);
        using var game = Start(KnownPlayer());
        // Assert.Single also shows that the start kept one pack only; the size still to be loaded
        // is therefore 0.
        string file = Assert.Single(Directory.GetFiles(CacheManager.Current.Folder));
        Assert.Equal(0, Result(game, AddressableManager.GetDownloadSize("Avatar1")));
        bool LoadWithoutServer()
        {
            // Forgets what is joined in memory, so that the sprite can only come from the kept
            // file.
            SpriteStore.DropJoined();
            AddressableManager.LookAgain();
            // The result is false in both calls, as the server is away; whether the kept file was
            // used shows only in the sprite.
            Assert.False(Result(game, AddressableManager.LoadAllAddressableSprite("Avatar1")));
            return AddressableManager.TryGetSprite("new_hat", out _);
        }
        Server.Away = true;
        Assert.True(LoadWithoutServer());
        // The colour changes but not the length, so a check of the size alone would not notice the
        // damage.
        File.WriteAllText(file, Green.Replace("00FF00", "0000FF", StringComparison.Ordinal));
        Assert.False(LoadWithoutServer());

        Server.Away = false;
        AddressableManager.CacheDeleteButton();
        AddressableManager.LookAgain();
        // With the cache emptied the whole pack is due again, and it can be asked for by the name
        // of a sprite in it.
        Assert.Equal(Green.Length, Result(game, AddressableManager.GetDownloadSize("new_hat")));
        List<float> progress = [];
        Assert.True(Result(game, AddressableManager.PreDownload("Avatar1", progress.Add)));
        Assert.Equal([0, 1], progress);
        // A download ahead of time only puts the file on disk; the sprite is not joined yet.
        Assert.Equal((Green, null), (File.ReadAllText(file), SpriteStore.Find("new_hat")));
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(16, false)]
    public void OfAListOnlyTheFirst64MegabytesAreTaken(int large, bool taken)
    {
        Server.EditContent("packs/Winter.sprites", static text => text + Green);
        var packs = Server.Running.Get<Packs>().Manifest;
        // The large packs go in front because the list is counted in order: fifteen leave room for
        // Winter, sixteen use the limit up.
        packs.InsertRange(0, Enumerable.Range(0, large).Select(static at => new PackDto { name = $"a{at}", size = PackDto.MostBytes, sha256 = new string('0', 64) }));
        // Too large by one byte and first in the list: it must be passed over without using up any
        // of the limit, or Winter would be lost even with fifteen.
        packs.Insert(0, new PackDto { name = "refused", size = PackDto.MostBytes + 1, sha256 = new string('0', 64) });
        using var game = Start(KnownPlayer());
        Assert.Equal(taken, Result(game, AddressableManager.LoadAssetFromAddress("new_hat")) is not null);
    }

    [Fact]
    public void WhatIsKeptOfPacksThatAreNoLongerListedGoesForEveryServer()
    {
        Server.EditContent("packs/Winter.sprites", static text => text + Green);
        Server.EditContent("packs/Avatar1.sprites", static _ => "= old\n");
        using var game = Start(KnownPlayer());
        Assert.True(Result(game, AddressableManager.PreDownload("Winter")));
        // A folder beside the current one plays the cache of another server. Its copies get a
        // further suffix, so that clearing up has to recognise those names as well.
        string folder = CacheManager.Current.Folder, elsewhere = Path.Combine(Path.GetDirectoryName(folder)!, "elsewhere");
        Directory.CreateDirectory(elsewhere);
        foreach (string file in Directory.GetFiles(folder)) File.Copy(file, Path.Combine(elsewhere, Path.GetFileName(file) + ".new"));
        string[] Kept()
        {
            AddressableManager.LookAgain();
            // Asking for the size makes the manager read the list and clear up; the number itself
            // isn't needed.
            Result(game, AddressableManager.GetDownloadSize());
            // The pack's name is the second piece of a file name between dots, so each pack is
            // counted once per folder.
            return [.. Directory.GetFiles(Path.GetDirectoryName(folder)!, "*", SearchOption.AllDirectories).Select(static file => Path.GetFileName(file).Split('.')[1]).Order()];
        }

        string[] all = ["Avatar1", "Avatar1", "Winter", "Winter"];
        Assert.Equal(all, Kept());
        // Without a list nothing can be called outdated, so everything stays.
        Server.Away = true;
        Assert.Equal(all, Kept());
        Server.Away = false;
        Server.Running.Get<Packs>().Manifest.RemoveAll(static pack => pack.name == "Winter");
        // What waits for its new state may not grow beyond it.
        Offered.sha256 = new string('0', 64);
        Assert.Equal(["Avatar1", "Avatar1"], Kept());
        // The old file is now one byte longer than the size offered, so it goes from both folders;
        // while only the hash differed it could stay.
        Offered.size--;
        Assert.Empty(Kept());
    }

    [Fact]
    public void WithoutAServerTheStartDoesNotWaitAndTheShopIsComplete()
    {
        Server.Away = true;
        using var game = Start(KnownPlayer());
        Assert.True(game.App.Clock.RealTime < 1);
        game.Go("title.shop", Scene.AvatarShop);
        // The shop has to be filled from the game's own tables here, since no others could be
        // fetched.
        Assert.True(game.Shows("part2"));
    }

    private static T Result<T>(Headless game, Task<T> task)
    {
        // The task may need the game's frames to get on, so they are run until it is done; reading
        // Result first could block for good. A failed task throws here.
        game.WaitFor(() => task.IsCompleted);
        return task.Result;
    }

    private static SKColor ColourAt(Headless game, float x, float y)
    {
        // Drawn at the size of the canvas, so that a node's CanvasBox gives pixel positions
        // without scaling.
        using var bitmap = new SKBitmap(App.CanvasWidth, App.CanvasHeight);
        using var canvas = new SKCanvas(bitmap);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        return bitmap.GetPixel((int)x, (int)y);
    }
}

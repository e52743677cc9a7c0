/*
 * Follows an avatar from its saved text to the screen. The first test checks which sprites a
 * figure is made of; the others run a game without a window, put avatar items and catalogue tiles
 * into it or load scenes, and look at the result. To see whether a certain sprite is really drawn,
 * they join a pure green one to SpriteStore under its name and count green pixels with Greens.
 * Tiles report to Screen, which writes down the calls in order.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Avatars;

public class RendererTests : GameTest
{
    /// <summary>
    /// Compared exactly, so it must be a colour that the scenes do not show by themselves; the
    /// tests make sure of that by counting 0 first.
    /// </summary>
    private static readonly SKColor Green = new(0, 255, 0);

    /// <summary>
    /// A whole body replaces hair, face, head, body and accessories, so even an unknown hair 999
    /// does no harm beneath it, and number 21 brings an effect of its own. Without a whole body,
    /// hair 999 turns the entire avatar into the default, effect and decoration included. Food is
    /// shown beside a whole body too, so food 999 has the same result there.
    /// </summary>
    [Theory]
    [InlineData("1_1_1_1_1_0_1_1_1_-1_0_", "hair_1_1_f hair_2_1_f face_1 head_1_f body_1_f acc_1_1 decoration_1 food_1 cushion_1")]
    [InlineData("197_1_1_1_0_27_1_1_1_653_1_", "hair_1_197_f face_1 head_1_f body_1_f acc_2_28 decoration_1 food_1 cushion_1 effect_1_front effect_1_back")]
    [InlineData("999_1_1_1_1_1_2_2_2_1_0_", "wholebody_1 decoration_2 food_2 cushion_2")]
    [InlineData("1_1_1_1_0_0_1_1_1_21_0_", "wholebody_21 decoration_1 food_1 cushion_1 effect_1_front effect_1_back")]
    [InlineData("999_1_1_1_0_0_2_2_2_-1_1_", "hair_1_11_m face_2 head_6_m body_5_m decoration_1 food_1 cushion_1")]
    [InlineData("1_1_1_1_7_0_1_1_1_-1_0_", "hair_1_11_m face_2 head_6_m body_5_m decoration_1 food_1 cushion_1")]
    [InlineData("1_1_1_1_0_0_1_999_1_2_0_", "hair_1_11_m face_2 head_6_m body_5_m decoration_1 food_1 cushion_1")]
    public void AnAvatarIsMadeOfTheseSprites(string text, string sprites)
    {
        var f = AvatarManager.AvatarLoad(text, 1).ToFigure();
        // The order here is the order of the expected text; empty names are left out.
        string[] all = [f.Hair, f.BackHair, f.Face, f.Head, f.Body, f.Accessory1, f.Accessory2, f.WholeBody, f.Decoration, f.Food, f.Cushion, f.FrontEffect, f.BackEffect];
        Assert.Equal(sprites, string.Join(' ', all.Where(static name => name.Length > 0).Select(static name => name["avt_".Length..])));
    }

    [Fact]
    public void AnEffectRunsOnWhileItIsWornAndCostsNothingAfterwards()
    {
        using var game = new Headless(new SceneRegistry());
        var avatar = AvatarManager.AvatarLoad("1_1_1_1_0_0_1_1_1_-1_1_", 2);
        var item = game.App.Persistent.Add(new AvatarItem(0, 0, 240, 280)).Initialize(avatar);
        game.Wait(1);
        // Changing the hair must not restart the effect: its clock still stands at about one
        // second. Only the decoration is switched off, the food stays.
        item.Initialize(avatar with { hair = 2 }, decorationOff: true);
        Assert.InRange(item.Seconds, .9, 1.1);
        Assert.Equal(("", "avt_food_1"), (item.Figure!.Decoration, item.Figure.Food));
        // Without an effect the clock goes back to 0, and a further second must not move it.
        item.Initialize(avatar with { effect = 0 });
        game.Wait(1);
        Assert.Equal(0, item.Seconds);
    }

    [Fact]
    public void ASpriteThatComesLateIsShownOnlyWhereItIsStillWanted()
    {
        using var game = new Headless(new SceneRegistry());
        var known = AvatarManager.GetAvatarMaster(AvatarCategory.Cushion, 1)!;
        var waiting = game.App.Persistent.Add(new AvatarCatalogItem(0, 0, 152, 190)).Initialize(known with { spriteName1 = "late" });
        // Both tiles start with the part whose sprite is missing; this one is given another part
        // before the sprite arrives.
        var reused = game.App.Persistent.Add(new AvatarCatalogItem(200, 0, 152, 190)).Initialize(waiting.avatarMaster!);
        var missed = new HashSet<string>();
        void Note(string name) => missed.Add(name);
        // The event is static, so the handler is taken off again below, or it would outlive this
        // test.
        SpriteStore.Missed += Note;
        // Counting captures the screen, and that drawing is what reports the missing name.
        Assert.Equal(0, Greens(game));
        SpriteStore.Missed -= Note;
        Assert.Equal(["late"], missed);

        // Must come before the join: the late sprite may then appear in the waiting tile but not
        // in this one.
        reused.Initialize(known);
        SpriteStore.Join(SpritePack.Parse("= late; fill 00FF00 box 0 0 100 100"));
        Assert.True(Greens(game, waiting.CanvasBox) > 1000);
        Assert.Equal(0, Greens(game, reused.CanvasBox));
    }

    [Fact]
    public void ATileTellsItsScreenAndFollowsEveryChange()
    {
        using var game = new Headless(new SceneRegistry());
        var screen = new Screen();
        var (worn, other) = (AvatarManager.GetAvatarMaster(AvatarCategory.Hair, 11)!, AvatarManager.GetAvatarMaster(AvatarCategory.Hair, 12)!);
        var tile = game.App.Persistent.Add(new AvatarCatalogItem(0, 0, 152, 190, screen));
        // Hair 11 belongs to the default avatar that Screen holds, so the tile counts as worn. As
        // a sample it tells the screen nothing.
        Assert.True(tile.Initialize(worn, sample: true).Worn);
        Assert.Empty(screen.Told);
        tile.Initialize(worn, isTryNotBought: true);
        Assert.True(game.Shows("avatar.notBought"));
        tile.Initialize(worn);
        // The mark from the call before must go away again, since a tile is reused for other
        // parts.
        Assert.Equal((false, true), (game.Shows("avatar.notBought"), game.Shows("髪型1")));
        tile.Initialize(other, shop: true, soldFlg: true);
        Assert.Equal((false, true, true), (tile.Worn, game.Shows("5"), game.Shows("avatar.owned")));
        game.Tap(tile);
        // The two calls for the worn hair that were not samples gave its name. The shop tile was
        // silent until the tap, which first chooses and then names the part.
        Assert.Equal(["name 11", "name 11", "buy 12", "name 12"], screen.Told);
        Assert.Equal("はずす", tile.Initialize(AvatarManager.GetAvatarMaster(AvatarCategory.Accessory2, 0)!).Caption);
    }

    [Fact]
    public void ThePlayerIsSeenAsSavedOnTheTitleTheOwnPageAndAtTheBoard()
    {
        using var first = Start(KnownPlayer());
        // Comes before the save because it decides which of the two texts is written; the male one
        // stays empty.
        SaveData.OnlineIconSexType = AvatarSex.Female;
        AvatarManager.AvatarDataSave(AvatarManager.AvatarLoad() with { face = 3 });
        // The new game knows only what was saved, so the face below can't come from memory held by
        // the first one.
        using var game = Restart(first);
        Assert.Equal(("", "1_3_1_1_0_0_1_1_1_-1_0_"), (SaveData.OnlineIconMale, SaveData.OnlineIconFemale));
        Assert.Equal(0, Greens(game));
        // Joined after the count of 0, so the green seen in the scenes must come from face 3.
        SpriteStore.Join(SpritePack.Parse("= avt_face_3; fill 00FF00 box 80 80 80 40"));
        foreach (string scene in new[] { Scene.Title, Scene.MyPage, Scene.NormalGame })
        {
            game.App.Scenes.Load(scene);
            game.Wait(scene == Scene.NormalGame ? 5 : 1);
            Assert.True(Greens(game) > 200, scene);
        }
    }

    [Fact]
    public void APlateFollowsTheFaceOfAWholeBody()
    {
        var cat = AvatarManager.AvatarLoad("1_1_1_1_0_0_1_1_1_2_0_", 1).ToFigure();
        // Puts a small green spot at (120, 142) in place of the body's picture. The plate must
        // move its cut-out so that this spot lies near its middle.
        SpriteStore.Join(SpritePack.Parse($"= {cat.WholeBody}; fill 00FF00 oval 120 142 10"));
        using var bitmap = new SKBitmap(100, 100);
        using var canvas = new SKCanvas(bitmap);
        FigurePictures.DrawPlate(canvas, cat, SKRect.Create(100, 100), SKColors.White);
        Assert.Equal(Green, bitmap.GetPixel(50, 54));
    }

    /// <summary>
    /// Counts pixels of exactly this green, so blended edges are left out. Without an area the
    /// comparison with false lets each pixel pass. An index becomes a place by the width: in an
    /// image 720 wide, 725 is (5, 1). The area is taken in pixels of the captured image.
    /// </summary>
    private static int Greens(Headless game, SKRect? area = null)
    {
        using var image = game.App.Capture();
        using var bitmap = SKBitmap.FromImage(image);
        return bitmap.Pixels.Index().Count(pixel => pixel.Item == Green && area?.Contains(pixel.Index % bitmap.Width, pixel.Index / bitmap.Width) != false);
    }

    /// <summary>
    /// Choosing a part is noted but leaves Avatar unchanged, so a tile's Worn depends on its part
    /// alone.
    /// </summary>
    private sealed class Screen : IAvatarScreen
    {
        public List<string> Told { get; } = [];

        public AvatarData Avatar { get; } = AvatarManager.AvatarLoad("", AvatarSex.Male);

        public void Choose(AvatarMaster part, bool shop) => Told.Add($"{(shop ? "buy" : "wear")} {part.id}");

        public void ShowName(AvatarMaster part) => Told.Add($"name {part.id}");
    }
}

/*
 * Describes pictures of the shop, dressing room and card frames, with the language fixed for each
 * row. Page writes language and background into a fresh profile, starts a game on it and gives the
 * player cards, a purse and some parts. It then loads the scene, plays the row's taps in order and
 * draws the canvas. The name of a page is more than a label, as its ending picks the background.
 */
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tests.Shop;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Dressing room, shop, fitting room and card frames.</summary>
public class ShopSheet : IGallerySheet
{
    /// <summary>
    /// The numbers are stored as they stand under LanguageKeySave, so they must match the game's
    /// own numbering.
    /// </summary>
    private const int Japanese = 0, English = 1, Chinese = 2;

    public IEnumerable<GalleryPage> Pages =>
    [
        Page("shop", Japanese, Scene.AvatarShop, "shop.tab.Body"),
        Page("shop-en-night", English, Scene.AvatarShop, "shop.tab.Decoration", "sets.next"),
        Page("shop-part-zh", Chinese, Scene.AvatarShop, "part3"),
        Page("shop-set-en", English, Scene.AvatarShop, "shop.set.buy"),
        Page("shop-bought", Japanese, Scene.AvatarShop, "part3", "shop.buy"),
        Page("shop-fitting", Japanese, Scene.AvatarTry, "dressing.type2", "shop.tab.Body", "part43"),
        Page("shop-fitting-leave", Japanese, Scene.AvatarTry, "part12", "shop.tab.Accessory", "part53", "shop.tab.Body", "part47", "back"),
        Page("shop-dressing-en-night", English, Scene.AvatarChange, "dressing.type3", "part717"),
        Page("shop-frames", Japanese, Scene.MyPage, "frames.open", "frame4"),
        Page("shop-frame-mypage-en", English, Scene.MyPage),
        Page("shop-frame-got-en", English, Scene.Title),
        Page("shop-frame-plate", Japanese, Scene.NormalTikyokuSetup, "setup.start"),
    ];

    private static GalleryPage Page(string name, int language, string scene, params string[] taps) => new(name, canvas =>
    {
        var profile = new Profile();
        profile.SetInt("LanguageKeySave", language);
        // Only a name that ends in night gets background 0: shop-en-night does, shop-set-en gets
        // 1.
        profile.SetInt("BGConfSave", name.EndsWith("night", StringComparison.Ordinal) ? 0 : 1);
        using var game = GameTest.Start(profile);
        (SaveData.UserName, SaveData.HaveBattleCards, SaveData.SetteingBattleCardID, Shopping.Purse) = ("あおい", "1_2_3_4", 3, (24, 46));
        // Owned before the scene loads, so that the rooms and the shop are built with these parts.
        foreach (int id in (int[])[489, 653, 655, 705, 717, 748]) Shopping.Part(id).Own();
        // The title page has no taps; this reward is what gives it something to show.
        if (scene == Scene.Title) BattleCardFrameGetDialog.BattleCardRewardID = "2_3_4";
        game.App.Scenes.Load(scene);
        // Done before the taps, which could otherwise land on the gacha instead of the named
        // controls.
        game.PassGacha();
        game.Wait(.3);
        game.Taps(taps);
        game.Wait(scene == Scene.NormalTikyokuSetup ? 5 : 1.2);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}

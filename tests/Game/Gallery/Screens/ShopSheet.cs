/*
 * Describes pictures of the shop, dressing room and card frames as a name, a scene and the
 * controls to tap there. Page turns such a row into a deferred job: it starts a game on the
 * camera's player, stocks the save, loads the scene, plays the taps in the order given and takes
 * the picture. The stock has to be in place before the taps, because some of them buy or try on
 * parts.
 */
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tests.Shop;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Dressing room, shop, fitting room and card frames.</summary>
public class ShopSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("shop", Scene.AvatarShop, "shop.tab.Body"),
        Page("shop-sets", Scene.AvatarShop, "shop.tab.Decoration", "sets.next"),
        Page("shop-part", Scene.AvatarShop, "part3"),
        Page("shop-set", Scene.AvatarShop, "shop.set.buy"),
        Page("shop-bought", Scene.AvatarShop, "part3", "shop.buy"),
        Page("shop-fitting", Scene.AvatarTry, "dressing.type2", "shop.tab.Body", "part43"),
        Page("shop-fitting-leave", Scene.AvatarTry, "part12", "shop.tab.Accessory", "part53", "shop.tab.Body", "part47", "back"),
        Page("shop-dressing", Scene.AvatarChange, "dressing.type3", "part717"),
        Page("shop-frames", Scene.MyPage, "frames.open", "frame4"),
        Page("shop-frame-mypage", Scene.MyPage),
        Page("shop-frame-got", Scene.Title),
        Page("shop-frame-plate", Scene.NormalTikyokuSetup, "setup.start"),
    ];

    private static ScreenPage Page(string name, string scene, params string[] taps) => new(name, camera =>
    {
        // The game is disposed when the lambda ends, so the picture must be taken inside it.
        using var game = GameTest.Start(camera.Player());
        (SaveData.UserName, SaveData.HaveBattleCards, SaveData.SetteingBattleCardID, Shopping.Purse) = (camera.Dress.PlayerName, "1_2_3_4", 3, (24, 46));
        foreach (int id in (int[])[489, 653, 655, 705, 717, 748]) Shopping.Part(id).Own();
        // Set only for the title page, and before the scene loads.
        if (scene == Scene.Title) BattleCardFrameGetDialog.BattleCardRewardID = "2_3_4";
        game.App.Scenes.Load(scene);
        game.PassGacha();
        game.Wait(.3);
        game.Taps(taps);
        // The setup page taps setup.start, which leads on to a game, so it waits 5 instead of 1.2
        // before its picture.
        game.Wait(scene == Scene.NormalTikyokuSetup ? 5 : 1.2);
        camera.Take(game);
    });
}

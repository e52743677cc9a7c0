/*
 * Shortcuts for driving the shop that the tests import statically. Go and PassGacha lead from a
 * button to a scene with the gacha out of the way, and Taps works through the dialogs there. Serve
 * adds what Row builds to the server's avatar list and puts a 1 in front of its version, so 5
 * becomes 15.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shop;

internal static class Shopping
{
    /// <summary>
    /// Looks the part up anew at each call. The id must exist: the ! checks nothing.
    /// </summary>
    public static AvatarMaster Part(int id) => AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(id)!;

    public static (int Koban, int Tickets) Purse { get => (SaveData.Diamond, SaveData.AvatarTicket); set => (SaveData.Diamond, SaveData.AvatarTicket) = value; }

    public static void Go(this Headless game, string button, string scene)
    {
        game.Tap(button);
        game.WaitForScene(scene);
        game.PassGacha();
    }

    /// <summary>On most days the shop opens on its gacha.</summary>
    public static void PassGacha(this Headless game)
    {
        game.Step();
        // Does nothing on a day without the gacha.
        if (game.Shows("gacha.toShop")) game.Tap("gacha.toShop");
    }

    /// <summary>With the time that a dialog needs to come or go after each.</summary>
    public static void Taps(this Headless game, params string[] things)
    {
        foreach (string what in things)
        {
            game.Tap(what);
            game.Wait(.3);
        }
    }

    /// <summary>The server has these rows beside its own.</summary>
    public static void Serve(string rows) => GameTest.Server.EditContent("master/avatars.json", text =>
        text.Replace("\"rows\": [", "\"rows\": [" + rows + ",", StringComparison.Ordinal).Replace("\"version\": ", "\"version\": 1", StringComparison.Ordinal));

    /// <summary>
    /// The id doubles as category_id.
    /// </summary>
    public static string Row(int id, AvatarCategory category, int price, int sex = 0, string sprite = "avt_food_1") =>
        $$"""{ "id": {{id}}, "category": {{(int)category}}, "category_id": {{id}}, "sex": {{sex}}, "price": {{price}}, "name": "新作", "name_en": "New", "name_cn": "新品", "sprite_name_1": "{{sprite}}" }""";
}

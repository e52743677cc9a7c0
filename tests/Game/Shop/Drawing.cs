using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Tests.Events;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shop;

/// <summary>Words for the checks of the gacha.</summary>
internal static class Drawing
{
    /// <summary>Sets both clocks to noon of a day counted from the start of the first gacha of the content. Its exchange days are 25 to 27.</summary>
    public static void OnDay(int day) => Occasion.At(new DateTime(1970, 1, 5, 12, 0, 0).AddDays(28 * 999 + day));

    public static Headless AtGacha(int koban = 0, int tickets = 0, bool freeDrawUsed = true, IPreferences? profile = null, int day = 0)
    {
        OnDay(day);
        var game = GameTest.Start(profile ?? GameTest.KnownPlayer());
        (Shopping.Purse, SaveData.HasPlayedFreeGacha) = ((koban, tickets), freeDrawUsed ? 1 : 0);
        game.Enter(Scene.AvatarShop);
        return game;
    }

    public static void Enter(this Headless game, string scene)
    {
        game.App.Scenes.Load(scene);
        game.Wait(.1);
        game.Settle();
    }

    /// <summary>Skips the performance and closes it.</summary>
    public static void SeeDraw(this Headless game) => game.Taps("common.skip", "gacha.screen");

    public static void Content(string from, string to) => GameTest.Server.EditContent("gacha.json", text => text.Replace(from, to, StringComparison.Ordinal));

    /// <summary>Nearly all that is drawn is rainbow.</summary>
    public static void Lucky(int promotePercent)
    {
        Content("\"percent\": 72", "\"percent\": 1");
        Content("\"percent\": 24", "\"percent\": 1");
        Content("\"percent\": 4,", "\"percent\": 98,");
        Content("\"promotePercent\": 40", $"\"promotePercent\": {promotePercent}");
    }

    public static void GivePoints(int points) => GameTest.Server.Execute("update gacha_players set points = @points", new { points });

    public static int Owned() => GachaEventManager.Held!.Prizes.Count(static prize => prize.Part.IsOwned);
}

/*
 * Draws the pages for gacha, presents, the coin toss and the exchange. A page names a language, a
 * gacha number and a list of steps; Page starts a game at that gacha, runs the steps in order and
 * draws what is then on the screen. The shared steps are spread into the lists of many pages, and
 * those that change the player's state are followed by entering a scene again, so that the scene
 * opens with the new state.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Shop;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Gacha, presents, the toss and the exchange. A step is something to tap, seconds to wait or a deed.</summary>
public class CoinSheet : IGallerySheet
{
    private const int Japanese = 0, English = 1, Chinese = 2;

    /// <summary>
    /// Opens the question for ten draws and agrees to it. Pages spread this with [.. Ten, …], since
    /// a nested array would be taken for a deed and fail the cast.
    /// </summary>
    private static readonly object[] Ten = ["gacha.ten", "gacha.draw"];

    private static readonly Action<Headless> Title = static game => game.Enter(Scene.Title), Shop = static game => game.Enter(Scene.AvatarShop);

    private static readonly Action<Headless> Points = static _ => Drawing.GivePoints(43), Newcomer = static _ => (SaveData.HasPlayedFreeGacha, SaveData.TotalLogin) = (0, 9);

    private static readonly Action<Headless> Presents = static _ =>
    {
        // Split at spaces, each text gives three arguments after "present all": a kind, a number
        // and a message. The message itself must therefore hold no plain space.
        foreach (string present in (string[])["dust 15 いつもありがとう", "frame 4 昇段のお祝い", "part 405 冬の装いの贈りもの", "zevovu 2 メンテナンスのおわび", "avatar-ticket 30 年末のごあいさつ"])
            GameTest.Server.Command(["present", "all", .. present.Split(' ')]);
    };

    public IEnumerable<GalleryPage> Pages =>
    [
        Page("gacha", Japanese, 0),
        Page("gacha-free-en-night", English, 1, Newcomer, Shop),
        Page("gacha-bonus-zh", Chinese, 2, Points, Title, Shop),
        Page("gacha-lords-en", English, 3),
        Page("gacha-blossom", Japanese, 4),
        Page("gacha-question-en", English, 0, "gacha.ten"),
        Page("gacha-waiting", Japanese, 0, [.. Ten, .6]),
        Page("gacha-draw", Japanese, 0, [.. Ten, "gacha.screen", 1.3]),
        Page("gacha-turning", Japanese, 1, [.. Ten, "gacha.screen", 2.9]),
        Page("gacha-result", Japanese, 0, [.. Ten, "common.skip", 1.0]),
        Page("gacha-result-one-en", English, 2, "gacha.one", "gacha.draw", "common.skip", 1.0),
        Page("gacha-result-kept", Japanese, 0, [.. Ten, Title, 2.0]),
        Page("gacha-history-en", English, 1, [.. Ten, "common.skip", "gacha.screen", "gacha.history"]),
        Page("gacha-rates", Japanese, 3, "gacha.rates"),
        Page("gacha-help-en", English, 0, "gacha.rates", "gacha.help"),
        Page("gacha-exchange-en", English, 0, Points, Title, Shop, "gacha.bonus"),
        Page("gacha-exchange-question", Japanese, 0, Points, Title, Shop, "gacha.bonus", "choose658"),
        Page("gacha-invitation-zh", Chinese, 0, Newcomer, Title, .5),
        Page("gacha-shop-en", English, 0, "gacha.toShop"),
        Page("gacha-title", Japanese, 0, Title),
        Page("presents", Japanese, 0, Presents, Title, "present.title"),
        Page("presents-history-en", English, 0, Presents, Title, "present.title", "present1", "present1003", "present1002", "present.history"),
        Page("toss", Japanese, 0, Title, "toss.title"),
        Page("toss-flying", Japanese, 0, "toss.title", "toss.play", .85),
        Page("toss-result", Japanese, 0, Title, "toss.title", "toss.play", 3.5),
        Page("toss-video-en", English, 0, "toss.title", "toss.play", 3.5, "common.close", "toss.title"),
        Page("purse-en", English, 0, Title, "purse"),
    ];

    private static GalleryPage Page(string name, int language, int gacha, params object[] steps) => new("coins-" + name, canvas =>
    {
        var profile = new Profile();
        profile.SetInt("LanguageKeySave", language);
        profile.SetInt("BGConfSave", name.EndsWith("night", StringComparison.Ordinal) ? 0 : 1);
        // The percentages are changed before the game starts, and only for pages that draw. One
        // falls by 26 (72 to 46) and the other rises by 26 (4 to 30). The comma in the second
        // pattern keeps it from matching the 46 just written.
        if (steps.Contains("gacha.draw"))
        {
            Drawing.Content("\"percent\": 72", "\"percent\": 46");
            Drawing.Content("\"percent\": 4,", "\"percent\": 30,");
        }
        // The gacha number becomes a day, 28 days apart: 0 gives day 0 and 3 gives day 84.
        using var game = Drawing.AtGacha(120, 46, profile: profile, day: 28 * gacha);
        SaveData.Sakin = 14;
        foreach (object step in steps)
        {
            // Seconds must be written as doubles, such as 1.0. A whole number would be boxed as an
            // int, reach the last branch and throw on the cast.
            if (step is string what) game.Taps(what);
            else if (step is double seconds) game.Wait(seconds);
            else ((Action<Headless>)step)(game);
        }
        // The first picture sends for the gacha's own.
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        game.Wait(.1);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}

/*
 * Plays the coin shop, the presents and the toss up to a given moment and has it photographed.
 * Each page is a list of steps that Page runs in order on one game, which starts at the gacha on a
 * day chosen by the page's number. Steps that change the save or the server stand before the step
 * that enters a scene, so that the scene is built from the new values. The shared steps at the top
 * are reused among the pages.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Shop;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Gacha, presents, the toss and the exchange. A step is something to tap, seconds to wait or a deed.</summary>
public class CoinSheet : IScreenSheet
{
    /// <summary>
    /// Spread into longer lists of steps; "gacha.draw" in it also makes Page change the odds.
    /// </summary>
    private static readonly object[] Ten = ["gacha.ten", "gacha.draw"];

    /// <summary>
    /// The game already starts in the shop, so Shop is used to enter it anew after a change to the
    /// save.
    /// </summary>
    private static readonly Action<Headless> Title = static game => game.Enter(Scene.Title), Shop = static game => game.Enter(Scene.AvatarShop);

    /// <summary>
    /// Lasts for the steps that follow. In "gacha-away-free" it comes after Shop, so the shop still
    /// loads and only the free draw meets a missing server.
    /// </summary>
    private static readonly Action<Headless> Away = static _ => GameTest.Server.Away = true;

    private static readonly Action<Headless> Points = static _ => Drawing.GivePoints(43), Newcomer = static _ => (SaveData.HasPlayedFreeGacha, SaveData.TotalLogin) = (0, 9);

    /// <summary>
    /// "dust 15" is split into two arguments, while the message is passed as one, so its spaces
    /// survive. The language is picked when the step runs, not when the list is made.
    /// </summary>
    private static readonly Action<Headless> Presents = static _ =>
    {
        foreach (string present in (string[])["dust 15", "frame 4", "part 405", "zevovu 2", "avatar-ticket 30"])
            GameTest.Server.Command(["present", "all", .. present.Split(' '), Language.Pick("いつもありがとう", "Thank you for playing", "感谢您的支持")]);
    };

    public IEnumerable<ScreenPage> Pages =>
    [
        Page("gacha", 0),
        Page("gacha-free", 1, Newcomer, Shop),
        Page("gacha-bonus", 2, Points, Title, Shop),
        Page("gacha-lords", 3),
        Page("gacha-blossom", 4),
        Page("gacha-question", 0, "gacha.ten"),
        Page("gacha-waiting", 0, [.. Ten, .6]),
        Page("gacha-away", 0, [Away, .. Ten]),
        Page("gacha-away-free", 1, Newcomer, Shop, Away, "gacha.free"),
        Page("gacha-draw", 0, [.. Ten, "gacha.screen", 1.3]),
        Page("gacha-turning", 1, [.. Ten, "gacha.screen", 2.9]),
        Page("gacha-result", 0, [.. Ten, "common.skip", 1.0]),
        Page("gacha-result-one", 2, "gacha.one", "gacha.draw", "common.skip", 1.0),
        Page("gacha-result-kept", 0, [.. Ten, Title, 2.0]),
        Page("gacha-history", 1, [.. Ten, "common.skip", "gacha.screen", "gacha.history"]),
        Page("gacha-rates", 3, "gacha.rates"),
        Page("gacha-help", 0, "gacha.rates", "gacha.help"),
        Page("gacha-exchange", 0, Points, Title, Shop, "gacha.bonus"),
        Page("gacha-exchange-question", 0, Points, Title, Shop, "gacha.bonus", "choose658"),
        Page("gacha-invitation", 0, Newcomer, Title, .5),
        Page("gacha-shop", 0, "gacha.toShop"),
        Page("gacha-title", 0, Title),
        Page("presents", 0, Presents, Title, "present.title"),
        Page("presents-history", 0, Presents, Title, "present.title", "present1", "present1003", "present1002", "present.history"),
        Page("toss", 0, Title, "toss.title"),
        Page("toss-flying", 0, "toss.title", "toss.play", .85),
        Page("toss-result", 0, Title, "toss.title", "toss.play", 3.5),
        Page("toss-video", 0, "toss.title", "toss.play", 3.5, "common.close", "toss.title"),
        Page("purse", 0, Title, "purse"),
    ];

    /// <summary>
    /// A step's type decides what happens: a string is tapped, a double is waited for, and the rest
    /// is cast to an action. Seconds must be written as 1.0, since an int 1 would fail the cast.
    /// </summary>
    private static ScreenPage Page(string name, int gacha, params object[] steps) => new("coins-" + name, camera =>
    {
        if (steps.Contains("gacha.draw"))
        {
            // Done before the game starts, and only for pages that draw, so the page of rates
            // keeps the usual numbers. The comma in the second search text keeps it from matching
            // the 46 that the first one has just written.
            Drawing.Content("\"percent\": 72", "\"percent\": 46");
            Drawing.Content("\"percent\": 4,", "\"percent\": 30,");
        }
        // Gachas are 28 days apart: number 3 starts on day 84.
        using var game = Drawing.AtGacha(120, 46, profile: camera.Player(), day: 28 * gacha);
        SaveData.Sakin = 14;
        foreach (object step in steps)
        {
            if (step is string what) game.Taps(what);
            else if (step is double seconds) game.Wait(seconds);
            else ((Action<Headless>)step)(game);
        }
        // Nothing is waited for here, so the last steps alone fix the moment. "gacha-turning" is
        // taken 2.9 seconds after its last tap.
        camera.Take(game);
    });
}

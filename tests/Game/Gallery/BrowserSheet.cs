/*
 * Draws the pages for lists of online games, the player search and the games of an opening. Each
 * page starts its own game on a new profile, fills the server with a few records, opens the
 * player's own games and then runs the page's steps before the picture is drawn. The records must
 * be in place before the list opens, so a step that changes the server or the records afterwards
 * has to load the list again or move to another page of it.
 */
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Openings;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Tests.Records.OnlineGames;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The lists of online games and the search.</summary>
public class BrowserSheet : IGallerySheet
{
    /// <summary>
    /// These numbers go into the profile as the saved language, so they must agree with what the
    /// game reads there.
    /// </summary>
    private const int Japanese = 0, English = 1, Chinese = 2;

    public IEnumerable<GalleryPage> Pages =>
    [
        Page("online-records", Japanese),
        Page("online-records-en-night", English),
        Page("online-records-other-zh", Chinese, static game =>
        {
            game.Tap(FirstRow(game).Children[3]);
            game.Arrive(Scene.KifuplaySetUp);
        }),
        Page("online-records-end-en", English, static game =>
        {
            var (me, rival) = (Me(), Other("Haru"));
            // With the four games from Fill this makes 60 for the player, added after the list was
            // opened. The step then moves to the next page and scrolls to the end of its range.
            for (int i = 0; i < 56; i++) Keep(me, rival, kifu: "");
            game.Find<PlayerGames>().Pages.NextProblem();
            game.Settle();
            game.Find<UiList>().Offset = game.Find<UiList>().Range;
        }),
        Page("online-records-none-en", English, static game =>
        {
            GameTest.Server.Execute("delete from online_records");
            game.Find<PlayerGames>().Pages.Load();
        }),
        Page("online-records-failed", Japanese, static game =>
        {
            // The list has already loaded by now, so it is the second load that meets the absent
            // server.
            GameTest.Server.Away = true;
            game.Find<PlayerGames>().Pages.Load();
        }),
        Page("online-records-detail-en", English, static game => game.Tap(FirstRow(game).Children[1])),
        Page("online-search", Japanese, "browser.search", "美濃囲い"),
        Page("online-search-none-en", English, static game =>
        {
            Search(game, "Nobody");
            game.Tap("browser.search.opening.field");
            game.Type("Mino");
            game.Press(Key.Enter);
        }),
        Page("online-search-found-zh", Chinese, static game => Search(game, "h")),
        Page("opening-games", Japanese, static game => Opening(game, 46)),
        Page("opening-games-none-en-night", English, static game => Opening(game, 264)),
    ];

    private static OnlineRecordItem FirstRow(Headless game) => game.Find<PlayerGames>().Tree().OfType<OnlineRecordItem>().First();

    private static void Search(Headless game, string name)
    {
        // Tap waits and settles, so the search is open before the name is typed; Enter then sends
        // it.
        Tap(game, ["browser.search"]);
        game.Type(name);
        game.Press(Key.Enter);
        game.Settle();
    }

    private static void Opening(Headless game, int id)
    {
        RecordHistory.Open(OnlineRecordData.OfOpening(id));
        game.Arrive(Scene.OnlineSenkeiKifu);
    }

    private static void Tap(Headless game, string[] taps)
    {
        foreach (string what in taps)
        {
            game.Tap(what);
            game.Wait(.6);
            game.Settle();
        }
    }

    private static GalleryPage Page(string name, int language, params string[] taps) => Page(name, language, game => Tap(game, taps));

    private static GalleryPage Page(string name, int language, Action<Headless> then) => new(name, canvas =>
    {
        var profile = new Profile();
        profile.SetInt("LanguageKeySave", language);
        // The ending of the page's name picks the background: "opening-games-none-en-night" saves
        // 0, the other endings save 1.
        profile.SetInt("BGConfSave", name.EndsWith("night", StringComparison.Ordinal) ? 0 : 1);
        using var game = GameTest.Start(profile);
        SaveData.UserName = "あおい";
        Fill();
        game.OpenOwnGames();
        then(game);
        game.Settle();
        game.Wait(1.5);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });

    private static void Fill()
    {
        var (me, gone) = (Me(), Other("-"));
        // This game is stored while the opponent's account still exists. The account is deleted
        // next, which leaves a row whose opponent is gone.
        Keep(me, gone, loser: 0);
        GameTest.Server.Execute("delete from accounts where id = @Account", new { gone.Account });
        Keep(me, Other("Hちょうど十文字の人", 3, "265_1_1_118_0_48_1_1_1_-1_0_"), loser: null, "5948OU3334FU", teai: 14);
        Keep(Other("銀冠の翁", 27, "89_1_6_41_0_0_1_1_1_-1_0_"), me);
        Keep(me, Other("Haru", 24, "228_2_6_87_0_0_1_1_2_-1_0_"));
        SenkeiRankingTests.Store((264, 3, 1), (201, 2, 1), (32, 2, 1), (6, 1, 0), (1, 1, 0), (2, 1, 1));
    }
}

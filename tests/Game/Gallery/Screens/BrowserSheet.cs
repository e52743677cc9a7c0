/*
 * Plays the game to the list of the player's online games, the search and the games of an opening,
 * and has each state photographed. Every page goes through Page, which starts a game, fills the
 * server with Fill and opens the player's own list before the page's own action runs. That action
 * therefore begins on a loaded list, and has to load it again if it changes what the server holds.
 * The server is reached through the static GameTest.Server.
 */
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Openings;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Tests.Records.OnlineGames;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The lists of online games and the search.</summary>
public class BrowserSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("online-records"),
        Page("online-records-other", static game =>
        {
            // Goes by position: the fourth child of a row has to be the one that leads to the
            // set-up scene, so reordering a row's children affects this page.
            game.Tap(FirstRow(game).Children[3]);
            game.Arrive(Scene.KifuplaySetUp);
        }),
        Page("online-records-end", static game =>
        {
            var (me, rival) = (Me(), Other("Haru"));
            // These 56 games join the four from Fill, so that there is a further page to turn to.
            // They need no moves, as none is opened.
            for (int i = 0; i < 56; i++) Keep(me, rival, kifu: "");
            game.Find<PlayerGames>().Pages.NextProblem();
            // Lets the turned page load before its list is found and scrolled to the end.
            game.Settle();
            game.Find<UiList>().Offset = game.Find<UiList>().Range;
        }),
        Page("online-records-none", static game =>
        {
            // The list was already loaded with games, so it shows up empty only after the Load
            // that follows.
            GameTest.Server.Execute("delete from online_records");
            game.Find<PlayerGames>().Pages.Load();
        }),
        Page("online-records-failed", static game =>
        {
            GameTest.Server.Away = true;
            game.Find<PlayerGames>().Pages.Load();
        }),
        Page("online-records-detail", static game => game.Tap(FirstRow(game).Children[1])),
        Page("online-search", static game => Tap(game, ["browser.search", SenkeiData.All.Single(static row => row.Id == 264).Name((int)Language.NowLanguage)])),
        Page("online-search-none", static game =>
        {
            // Searches by name first, then adds an opening in the same search, to end with no
            // match.
            Search(game, "Nobody");
            game.Tap("browser.search.opening.field");
            game.Type("Mino");
            game.Press(Key.Enter);
        }),
        Page("online-search-found", static game => Search(game, "h")),
        Page("opening-games", static game => Opening(game, 46)),
        Page("opening-games-none", static game => Opening(game, 264)),
        Page("online-records-debug", static game =>
        {
            Developer.DebugMode = true;
            game.App.Scenes.Load(Scene.KifuplaySetUp);
            game.Tap("browser.tools");
        }),
    ];

    /// <summary>
    /// Throws if the list has no row, so its callers depend on the games from Fill.
    /// </summary>
    private static OnlineRecordItem FirstRow(Headless game) => game.Find<PlayerGames>().Tree().OfType<OnlineRecordItem>().First();

    /// <summary>
    /// Types without tapping a field first, so the name field must have the focus once the search
    /// is open.
    /// </summary>
    private static void Search(Headless game, string name)
    {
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
            // Gives what the tap opened time to come up before the next name is looked for.
            game.Wait(.6);
            game.Settle();
        }
    }

    /// <summary>
    /// The order matters: Fill must come before OpenOwnGames, or the list would be read without
    /// these games. The last wait lets movement end before the picture.
    /// </summary>
    private static ScreenPage Page(string name, Action<Headless>? then = null) => new(name, camera =>
    {
        using var game = GameTest.Start(camera.Player());
        SaveData.UserName = "あおい";
        Fill();
        game.OpenOwnGames();
        then?.Invoke(game);
        game.Settle();
        game.Wait(1.5);
        camera.Take(game);
    });

    private static void Fill()
    {
        var (me, gone) = (Me(), Other("-"));
        Keep(me, gone, loser: 0);
        // Deleted only after the game is kept, which leaves a game whose opponent has no account
        // any more.
        GameTest.Server.Execute("delete from accounts where id = @Account", new { gone.Account });
        // A null loser gives the list a game that nobody lost, here with a long name beside it.
        Keep(me, Other("Hちょうど十文字の人", 3, "265_1_1_118_0_48_1_1_1_-1_0_"), loser: null, "5948OU3334FU", teai: 14);
        Keep(Other("銀冠の翁", 27, "89_1_6_41_0_0_1_1_1_-1_0_"), me);
        Keep(me, Other("Haru", 24, "228_2_6_87_0_0_1_1_2_-1_0_"));
        SenkeiRankingTests.Store((264, 3, 1), (201, 2, 1), (32, 2, 1), (6, 1, 0), (1, 1, 0), (2, 1, 1));
    }
}

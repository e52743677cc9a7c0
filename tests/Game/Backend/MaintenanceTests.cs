/*
 * Checks how the game behaves when its server announces maintenance, closes a feature, demands an
 * update or reports an error. Server.Command and Server.Setting change the state on the server,
 * and the game learns of it at its start or from the answer to a request. The tests then look at
 * the active scene, the texts shown and the rows reported. Reach brings a game to a named place,
 * to see who may be called away from there.
 */
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Tests.Online;
using Shogi.Game.Tests.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Backend;

public sealed class MaintenanceTests : GameTest
{
    [Fact]
    public void MaintenanceLeadsAKnownPlayerToTheTitleUntilTheServerIsBack()
    {
        using var game = Start(KnownPlayer());
        game.App.Scenes.Load(Scene.Setting);
        int changes = 0;
        // Counts scene changes from here on, so that a title loaded twice is noticed even though
        // the active scene looks the same.
        game.App.Scenes.Loaded += _ => changes++;
        Server.Command("maintenance", "on", "15:00");
        // Any request will do: its answer is what tells the game of the maintenance.
        GameHistory.InsertCheckSenkeiHistory(1);
        game.Wait(1.5);
        Assert.Equal((Scene.Title, true, false), (game.App.Scenes.Active, game.Shows("15:00"), game.Shows("title.computer")));

        Server.Command("maintenance", "on", "16:00");
        game.Press(Key.Escape);
        game.Tap("maintenance.reload");
        Server.Command("maintenance", "off");
        game.Wait(59);
        // Finding the button by type with Single also proves that the dialog offers no second one.
        game.Tap(game.Find<FullMaintenanceDialog>().Tree().OfType<UiButton>().Single());
        game.Wait(.5);
        // Still one change and the old time: Escape doesn't close the dialog, and a tap 59 seconds
        // after the last reload has no effect although the server is back.
        Assert.Equal((1, true), (changes, game.Shows("15:00")));

        game.Tap("maintenance.reload");
        game.Wait(1.5);
        Assert.Equal((2, true), (changes, game.Shows("title.computer")));
    }

    /// <summary>Each place is reached, and is left by the player alone if somebody plays there.</summary>
    [Theory]
    [InlineData("lobby", false)]
    [InlineData("search", false)]
    [InlineData("game", true)]
    [InlineData("result", true)]
    [InlineData("review", true)]
    [InlineData("problem", true)]
    [InlineData("tower's title", false)]
    [InlineData("tower", true)]
    public void NobodyIsCalledAwayFromAGameAProblemOrATower(string place, bool plays)
    {
        using var game = Start(Searching.Member());
        Reach(game, place);
        // The screen itself is kept, because the scene's name alone would not show that the same
        // scene had been loaded afresh.
        var (scene, screen) = (game.App.Scenes.Active, game.App.Scenes.Root);
        Hear("on");
        Assert.Equal((plays ? scene : Scene.Title, plays), (game.App.Scenes.Active, screen!.Alive));
        if (!plays) return;
        // Over before it was seen.
        Hear("off");
        Assert.True(screen.Alive);

        Hear("on");
        int changes = 0;
        game.App.Scenes.Loaded += _ => changes++;
        // A player left in peace meets the maintenance on going to the title by choice. One change
        // means that the title isn't loaded a second time for it.
        TitleReturner.Title();
        game.Wait(2);
        Assert.Equal((Scene.Title, true, 1), (game.App.Scenes.Active, game.Shows("15:00"), changes));

        void Hear(string state)
        {
            // Only "on" takes a time as its third word.
            Server.Command([.. (string[])["maintenance", state], .. state == "on" ? (string[])["15:00"] : []]);
            GameHistory.InsertCheckSenkeiHistory(1);
            game.Wait(1.5);
        }
    }

    [Fact]
    public void ANewPlayerWaitsOnAScreenOfItsOwnAndIsRegisteredAfterwards()
    {
        Server.Command("maintenance", "on", "15:00");
        using var game = Start(KnownPlayer());
        game.Wait(11);
        // Without an account the player is kept on a separate scene, not on the title, and no
        // identifier exists yet.
        Assert.Equal((Scene.Maintenance, ""), (game.App.Scenes.Active, SaveData.GenerateId));
        Server.Command("maintenance", "off");
        game.Tap("maintenance.reload");
        game.WaitForScene(Scene.Title);
        Assert.Equal([SaveData.GenerateId], Server.Query<string>("select generate_id from accounts"));
    }

    [Fact]
    public void AStartDuringMaintenanceShowsItAndAFailedConnectionEndsIt()
    {
        // The first start registers the player while the server is open, so the restart is that of
        // a known player and leads to the title.
        var first = Start(KnownPlayer());
        Server.Command("maintenance", "on", "15:00");
        using var game = Restart(first);
        game.Wait(1.5);
        Assert.Equal((Scene.Title, true), (game.App.Scenes.Active, game.Shows("15:00")));
        Server.Away = true;
        game.Tap("maintenance.reload");
        game.Wait(1.5);
        // A server that can't be reached says nothing of maintenance, so the dialog goes and
        // playing against the computer is possible again.
        Assert.True(game.Shows("title.computer"));
    }

    /// <summary>
    /// The game runs as 5.9.0, and a limit includes its own version. Versions are compared number
    /// by number, so "5.10" is above 5.9.0 although it sorts below it as text; "soon" is no version
    /// and demands nothing.
    /// </summary>
    [Theory]
    // Versions up to which an update is demanded and asked for, whether the records are closed, the page; what is shown, with which buttons.
    [InlineData("5.9.0", "", 1, "https://example.org", "931", "maintenance.update")]
    [InlineData("5.9.0", "", 0, "file:///bin/sh", "931", "common.close")]
    [InlineData("5.8.9", "5.10", 1, "https://example.org", "931", "common.close maintenance.update")]
    [InlineData("soon", "5.8", 1, "", "maintenance.title", "common.close")]
    [InlineData("", "", 0, "", null, "")]
    public void TheSettingsCanCloseTheRecords(string forced, string asked, int closed, string page, string? shown, string buttons)
    {
        Server.Setting(32, "string3", forced);
        Server.Setting(32, "string1", asked);
        Server.Setting(32, "int1", closed);
        Server.Setting(1, "string4", page);
        using var game = Start(KnownPlayer());
        game.Tap("title.replay");
        game.Wait(1);
        Assert.Equal(shown is null ? Scene.KifuplaySetUp : Scene.Title, game.App.Scenes.Active);
        // Closing the records must leave the ranking open in every case.
        Assert.True(MaintenanceChecker.CanOpen(MaintenanceChecker.CheckType.Ranking));
        if (shown is null) return;
        Assert.True(game.Shows(shown));
        Assert.Equal(buttons.Split(' '), ((string[])["common.close", "maintenance.update"]).Where(game.Shows));
        // The last button is the update where there is one, and otherwise closes the dialog.
        game.Tap(buttons.Split(' ')[^1]);
        // Only an https page is opened; for the file address the update button isn't even offered.
        Assert.Equal(page.StartsWith("https", StringComparison.Ordinal) ? [new Uri(page)] : [], game.Opened);
        Developer.DebugMode = true;
        // Debug mode opens the records even though the settings above keep them closed.
        Assert.True(MaintenanceChecker.CanOpen(MaintenanceChecker.CheckType.Kifu));
    }

    [Fact]
    public void TheServersOwnWordsAboutOnlinePlayComeInThePlayersLanguage()
    {
        Server.Setting(8, "string2", "Back at three");
        var profile = KnownPlayer();
        profile.SetInt("LanguageKeySave", 1);
        using var game = Start(profile);
        new MaintenanceManager().OpenOnce();
        game.Wait(.5);
        // The server's text takes the place of the game's own wording and is not shown beside it.
        Assert.Equal((true, false), (game.Shows("Back at three"), game.Shows("title.maintenance.text")));
    }

    [Fact]
    public void ErrorsAreReportedAndTheLastLiesOnTop()
    {
        using var game = Start(KnownPlayer());
        game.App.Scenes.Load(Scene.Setting);
        ErrorCodeManager.OpenDialog(ErrorCode.E15, SaveData.GenerateId, null, 0, "cancelled");
        // The same sign-in error twice gives two reports but only one dialog.
        ErrorCodeManager.OpenDialog(ErrorCode.E15, SaveData.GenerateId, null, 0, "cancelled");
        ErrorCodeManager.OpenDialog(ErrorCode.E2, SaveData.GenerateId);
        ErrorCodeManager.OpenDialog(ErrorCode.E7, SaveData.GenerateId);
        game.Wait(.5);
        Assert.Single(game.All<SignInErrorDialog>());
        Assert.Equal((true, false), (game.Shows("Error Code : 7"), game.Shows("Error Code : 2")));
        // Arguments left out are reported as -1 and an empty text. The rows are sorted, so the
        // order of arrival doesn't matter.
        Assert.Equal(["15 0 cancelled", "15 0 cancelled", "2 -1 ", "7 -1 "], Server.History("InsertErrorCode", "code", "int1", "string1").Order(StringComparer.Ordinal));
        game.Press(Key.Tab);
        game.Press(Key.Enter);
        game.WaitForScene(Scene.Title);
    }

    [Fact]
    public void TheTermsAreFetchedOnceAndFollowTheLanguage()
    {
        using var game = Start(KnownPlayer());
        game.App.Scenes.Load(Scene.Setting);
        // Opens the terms, looks for the text and closes them again, so that each call starts from
        // the settings.
        bool Opens(string text)
        {
            game.Tap("terms.title");
            game.Wait(.5);
            bool shown = game.Shows(text);
            game.Press(Key.Escape);
            game.Wait(.6);
            return shown;
        }
        Server.Away = true;
        Assert.True(Opens("terms.failed"));
        Server.Away = false;
        // A failure isn't remembered: the next opening asks the server again.
        Assert.True(Opens("ひとりで遊ぶとき"));
        Server.Away = true;
        SettingManager.LocalizeToggleChange(Language.LANGUAGE.English);
        // The server is away and the English text still appears, so the one fetch must have
        // brought it along with the Japanese.
        Assert.True(Opens("At home"));
    }

    private static void Reach(Headless game, string place)
    {
        switch (place)
        {
            case "lobby" or "search":
                game.ToLobby();
                if (place == "lobby") break;
                game.Tap("setup.start");
                game.UntilWaiting();
                break;
            case "problem":
                (SaveData.StageSelectTutorial, SaveData.IsFirstFavoritesHelp) = (1, false);
                game.Tap("title.tsume");
                game.WaitForScene(Scene.StageSelect);
                game.NextBoard(() => game.Tap("stage.1"));
                break;
            case "tower" or "tower's title":
                var tower = new StackShogiGameController(new Random(3));
                game.App.Scenes.Load(Scene.StackShogi);
                // The scene's own screen is replaced by one around this controller, so that the
                // test can begin the tower itself or leave it at its title.
                game.App.Scenes.Root!.DestroyChildren();
                game.App.Scenes.Root.Add(new StackShogiScreen(tower));
                if (place == "tower") tower.InitializeState();
                break;
            // "game", "result" and "review" share this path: the first stops at the board, the
            // others resign, and only the review opens a record afterwards.
            default:
                game.App.Scenes.Load(Scene.NormalGame);
                game.Wait(3);
                if (place == "game") break;
                game.Tap("board.resign");
                game.Tap("play.resign.yes");
                game.Wait(3);
                if (place == "review") KansouGameController.Open(new KifuData { kifu = [] });
                game.Wait(1);
                break;
        }
    }
}

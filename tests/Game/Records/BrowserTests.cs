/*
 * Walks through the browser of recorded games: lists by player and by opening, searches, paging,
 * details, export, replay and the developer's tools. Tests put games on the server with Keep, open
 * a list, and move on with Do, Search and Back, reading the result mostly through FirstRow. Lists
 * are entered from one another, and much of what is checked is that Escape retraces that way.
 * Replies come only as the game settles, so a test settles before it looks, or holds back on
 * purpose to make a reply late.
 */
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Openings;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Tests.Records.OnlineGames;

namespace Shogi.Game.Tests.Records;

public class BrowserTests : GameTest
{
    private static Headless Begin()
    {
        var game = Start(KnownPlayer());
        SaveData.UserName = "あおい";
        return game;
    }

    /// <summary>
    /// Settling brings in whatever the tap asked of the server; the .6 seconds then let dialogs
    /// finish opening or closing, so that the next tap meets its target.
    /// </summary>
    private static void Do(Headless game, string what)
    {
        game.Tap(what);
        game.Settle();
        game.Wait(.6);
    }

    private static void Back(Headless game, string scene)
    {
        game.Press(Key.Escape);
        game.Arrive(scene);
    }

    /// <summary>
    /// The search starts above the scenes, at the parent of the persistent node, so it works in
    /// whichever scene is showing. The first name is the side the row is told from, the second the
    /// opponent. Without a row it gives "", so a comparison fails instead of throwing.
    /// </summary>
    private static string FirstRow(Headless game) =>
        game.App.Persistent.Parent!.Tree().OfType<OnlineRecordItem>().FirstOrDefault()?.data is { } row ? $"{row.name}-{row.name_enemy}" : "";

    private static void Search(Headless game, string kind, string text)
    {
        game.Tap($"browser.search.{kind}.field");
        // Selecting what is there makes the typed text replace an earlier search rather than
        // extend it.
        game.Find<UiTextField>($"browser.search.{kind}.field").SelectAll();
        game.Type(text);
        game.Press(Key.Enter);
        game.Settle();
        game.Step();
    }

    [Fact]
    public void AGameThatTheHubHasNotSeenIsNotKept()
    {
        using var game = Begin();
        bool refused = false;
        // The hub knows no game "mine_1", so the failure callback runs and no row is written.
        OnlineRecord.SendOnlineRecord(new() { play_id = "mine_1", kifu = "7776FU" }, failure: () => refused = true);
        game.Settle();
        Assert.Equal((true, 0), (refused, Server.Query<int>("select count(*) from online_records").Single()));
    }

    [Fact]
    public void AThirdFindsAGameByNameAndByOpeningAndGoesBackTheSameWay()
    {
        using var game = Begin();
        var (taro, hanako) = (Other("Taro"), Other("Hanako"));
        Keep(taro, hanako);
        // The same account plays again under a new name. Its single move 2726FU is no fourth file
        // rook, so the search by opening further down finds just the first game.
        Keep(taro, hanako with { Profile = hanako.Profile with { Name = "Hana" } }, kifu: "2726FU");
        game.OpenOwnGames();
        Assert.True(game.Shows("browser.none") && game.Shows("event.home"));

        Do(game, "browser.search");
        Search(game, "name", "nobody");
        Assert.True(game.Shows("browser.search.name.none"));
        Search(game, "name", "han");
        // "han" matches without regard to case, and the account is offered once, under its latest
        // name.
        Assert.Equal((true, false), (game.Shows("Hana"), game.Shows("Hanako")));
        game.Tap("Hana");
        game.Arrive(Scene.KifuplaySetUp);
        Assert.Equal(("Hana-Taro", false), (FirstRow(game), game.Shows("browser.tab.cpu")));

        Do(game, "browser.search");
        Search(game, "opening", "四間");
        // A part of a name only offers candidates, which are then chosen and confirmed. A full
        // name, as in the next search, leads straight to the list, here even in another language
        // than the screen's.
        Assert.True(game.Shows("browser.search.opening.none"));
        game.Tap("四間飛車");
        game.Tap("browser.search.opening.go");
        game.Arrive(Scene.OnlineSenkeiKifu);
        Assert.Equal("Taro-Hanako", FirstRow(game));
        game.Tap("browser.opponent");
        game.Arrive(Scene.KifuplaySetUp);
        Do(game, "browser.search");
        Search(game, "opening", Rules.SenkeiData.Name(264, 1));
        game.Arrive(Scene.OnlineSenkeiKifu);
        Assert.True(game.Shows("美濃囲い") && game.Shows("browser.none.other"));

        // Five lists were opened: the own games, Hana's, opening 46, the opponent's, opening 264.
        // Each Escape takes off the last one, so four of them reach the own list and the fifth the
        // title.
        Back(game, Scene.KifuplaySetUp);
        Back(game, Scene.OnlineSenkeiKifu);
        Assert.True(game.Shows("四間飛車"));
        Back(game, Scene.KifuplaySetUp);
        Assert.Equal("Hana-Taro", FirstRow(game));
        Back(game, Scene.KifuplaySetUp);
        Assert.True(game.Shows("browser.none") && game.Shows("browser.tab.cpu"));
        Back(game, Scene.Title);
    }

    [Fact]
    public void AReviewReturnsToItsListAndAWayLeftByHomeIsForgotten()
    {
        using var game = Begin();
        Keep(Me(), Other("Taro"));
        game.OpenOwnGames();
        game.Tap("browser.opponent");
        game.Arrive(Scene.KifuplaySetUp);
        Review(Scene.KifuplaySetUp, "Taro-あおい");
        // Leaving by home drops the way walked so far. That shows below, where Escape from the
        // opening's list leads to the ranking and then to the title, not to the opponent's games.
        game.Tap("Icon.Home");
        game.Arrive(Scene.Title);

        SenkeiRankingTests.Visit(game);
        game.Tap("四間飛車");
        game.Arrive(Scene.OnlineSenkeiKifu);
        Review(Scene.OnlineSenkeiKifu, "あおい-Taro");
        Back(game, Scene.SenkeiRanking);
        Back(game, Scene.Title);

        // With the remembered state emptied, the scene has to open on its defaults and still come
        // back from a review to the same row.
        SaveData.KifuSetUpActivitiesData = "";
        SceneChanger.SceneChangeStart(Scene.KifuplaySetUp);
        game.Arrive(Scene.KifuplaySetUp);
        Review(Scene.KifuplaySetUp, "あおい-Taro");
        Assert.EndsWith("@0,1,2,1_1,1,1,1", SaveData.KifuSetUpActivitiesData);
        Back(game, Scene.Title);

        // Takes the scene of the list and the row expected at its top, both before the replay in
        // effect and after the way back.
        void Review(string list, string row)
        {
            game.Tap("browser.replay");
            game.Arrive(Scene.OnlineKansouGame);
            Back(game, list);
            Assert.Equal(row, FirstRow(game));
        }
    }

    [Fact]
    public void FromTheSetUpOfANewGameTheWayBackLeadsToTheOpeningThatWasSearchedFor()
    {
        using var game = Begin();
        Keep(Me(), Other("Taro"));
        game.OpenOwnGames();
        Do(game, "browser.search");
        Search(game, "opening", "四間飛車");
        game.Arrive(Scene.OnlineSenkeiKifu);
        game.Tap("browser.replay");
        game.Arrive(Scene.OnlineKansouGame);
        // Starts a new game from the replayed position between two persons and resigns it at once.
        // The way to the opening's list has to outlast the replay, the set-up and this game.
        foreach (string what in (string[])["replay.restart", "setup.persons", "setup.start", "board.resign", "play.resign.yes"]) Do(game, what);
        game.WaitFor(() => game.Shows("play.setup"));
        game.Tap("play.setup");
        game.Arrive(Scene.NormalTikyokuSetup);
        Back(game, Scene.OnlineSenkeiKifu);
        Assert.Equal((true, "あおい-Taro"), (game.Shows("四間飛車"), FirstRow(game)));
    }

    /// <summary>
    /// The loser is a side, not a person: 1 is whoever plays second and null a draw. With side 1
    /// Taro moves first, so loser 1 means the own player has lost.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "あおい（先手）の勝ち", "勝ち 負け")]
    [InlineData(1, 1, "Taro（先手）の勝ち", "負け 勝ち")]
    [InlineData(1, null, "引き分け", "引き分け 引き分け")]
    public void AGameIsToldAndExportedFromTheOwnSide(int side, int? loser, string result, string marks)
    {
        using var game = Begin();
        var (me, taro) = (Me(), Other("Taro", 33));
        // The clock is set before the game is kept, as the details show the time of storing.
        Server.Now = new DateTime(2026, 12, 24, 21, 3, 44);
        Keep(side == 0 ? me : taro, side == 0 ? taro : me, loser);
        game.OpenOwnGames();
        Assert.Equal(marks, string.Join(' ', game.Texts().Where(static text => text is "勝ち" or "負け" or "引き分け")));
        Do(game, "records.detail");
        // Superset takes the expected part first and the whole screen second; other texts may
        // stand beside these.
        Assert.Superset(new HashSet<string> { "2026/12/24 21:03:44", "Taro　九段", result, "8手", "01:02:05" }, game.Texts().ToHashSet());
        // The fourth file rook is the first player's, and the details name openings of the own
        // side only.
        Assert.Equal(side == 0, game.Shows("四間飛車"));
        Do(game, "common.close");
        Do(game, "records.export");
        Do(game, "export.csa.copy");
        // In CSA, N+ names the first player, so the own name moves to N- when Taro begins.
        Assert.Contains(side == 0 ? "N+あおい\nN-Taro" : "N+Taro\nN-あおい", game.Clipboard.ReplaceLineEndings("\n"));
        Assert.Contains("-7162GI", game.Clipboard);
    }

    [Fact]
    public void PagesAreTurnedAlsoByKeysAndAFailureCanBeTriedAgain()
    {
        using var game = Begin();
        var me = Me();
        // Thirty games fill exactly one page, so the next can be turned to and is found empty. P30
        // then makes thirty-one; with the newest on top, P0 alone falls to the second page.
        for (int i = 0; i < 30; i++) Keep(me, Other($"P{i}"), kifu: "");
        game.OpenOwnGames();
        Turn("browser.next");
        Assert.True(game.Shows("browser.none.more"));
        Keep(me, Other("P30"), kifu: "");
        Do(game, "browser.previous");
        // Turning back fetches the page anew, or P30 would be missing from it.
        Assert.Equal("あおい-P30", FirstRow(game));

        Server.Away = true;
        Do(game, "records.export");
        Assert.True(game.Shows("browser.failed.game"));
        game.Wait(3);
        Turn("browser.next");
        Assert.True(game.Shows("browser.failed"));
        Server.Away = false;
        // Enter alone repeats the failed request; no further Tab is needed to reach a button.
        game.Press(Key.Enter);
        game.Settle();
        Assert.Equal(("あおい-P0", true, false), (FirstRow(game), game.Shows("browser.previous"), game.Shows("browser.next")));
        Do(game, "records.export");
        // These games were kept with an empty record, so there is nothing to export.
        Assert.True(game.Shows("browser.no.moves"));

        void Turn(string button)
        {
            // Tab is pressed until the focused button bears the wanted text. The limit of 200
            // turns a button that cannot be reached into a failure instead of an endless loop.
            for (int presses = 0; (game.App.Input.Focus as UiButton)?.Text.ToString() != Localization.GetText(button); presses++)
            {
                Assert.True(presses < 200);
                game.Press(Key.Tab);
            }
            game.Press(Key.Enter);
            game.Settle();
        }
    }

    [Fact]
    public void ALateReplyFillsNeitherAnotherTabNorAnotherPage()
    {
        using var game = Begin();
        Keep(Me(), Other("Taro"));
        SceneChanger.SceneChangeStart(Scene.KifuplaySetUp);
        game.Arrive(Scene.KifuplaySetUp);
        var tabs = game.Find<UiTabs>();
        // Both choices come before any settling, so the reply for tab 1 arrives when tab 0 is
        // already showing and must not be drawn there.
        tabs.Choose(1);
        tabs.Choose(0);
        game.Settle();
        Assert.Equal((true, false), (game.Shows("records.none"), game.Shows("Taro")));
        Assert.EndsWith("@0,0,1,0_2,0,1,0", SaveData.KifuSetUpActivitiesData);

        tabs.Choose(1);
        Action<OnlineRecordJson> late = null!;
        var pages = game.Find<PlayerGames>().Pages;
        // The callback is kept instead of answered. Called with an empty list after a further load
        // has settled, it must not clear the row that is standing.
        pages.Show((success, _) => late = success);
        pages.Load();
        game.Settle();
        late(new OnlineRecordJson());
        Assert.Equal("あおい-Taro", FirstRow(game));
    }

    [Fact]
    public void WhateverARowSaysIsDrawnAsPlainTextInItsBox()
    {
        using var game = Begin();
        game.OpenOwnGames();
        // Markup, a format placeholder, a line break, a character that reverses the writing
        // direction and a thousand wide letters, all in one name. The row's other values lie
        // outside their usual ranges or are no numbers or dates at all.
        string name = "<b>{0}%\n\u202E" + new string('龍', 1000);
        var odd = new OnlineRecordDto { generate_id = "x", name = name, rank = 99, rank_enemy = -1, result = 7, komaoti_type = 99, senkei_id = "3,205,x", insert_datetime = "soon" };
        game.Find<PlayerGames>().Pages.Show((success, _) => success(new OnlineRecordJson { onlineRecordList = [odd] }));
        game.Step();
        var drawn = Sight.All(game.App).Single(static seen => seen.Text.StartsWith("<b>{0}%", StringComparison.Ordinal));
        Assert.InRange(drawn.Box.Width, 100, 201);
        // The name is shrunk to the smallest size and kept to one line, so it cannot push over its
        // neighbours.
        Assert.Equal((TextLayout.SmallestSize, 1), (drawn.Layout!.Size, drawn.Layout.LineCount));
        Assert.True(game.Shows("browser.gone"));
        // The row has no name_enemy, so there is no opponent whose games could be opened.
        Assert.False(game.Find<UiButton>("browser.opponent").Enabled);
        Do(game, "records.detail");
        Assert.True(game.Shows("detail.openings.none"));
    }

    [Fact]
    public void ADeveloperListsAnyRecordAndReplaysAReportedGame()
    {
        using var game = Begin();
        string playId = Keep(Other("Taro"), Other("Jiro"));
        Shogi.Game.Backend.GameHistory.InsertKifu(SampleGames.Bishops, 3, 0, 5, 60, 0, 1, 0, 0, 0, "", 0, "", 0);
        game.OpenOwnGames();
        Assert.False(game.Shows("browser.tools"));
        // The server grants the developer's tools to this id, and the client shows them only after
        // starting again.
        Server.Command("debug", SaveData.GenerateId, "on");
        using var developer = Restart(game);
        developer.OpenOwnGames();

        Use("List by record id", "1");
        // A kept game has a record for each side. Record 1 is told from Taro's, while the list by
        // play id has Jiro's on top.
        Assert.Equal("Taro-Jiro", FirstRow(developer));
        Use("List by play id", playId);
        Assert.Equal("Jiro-Taro", FirstRow(developer));
        Use("Review a sample", "");
        developer.Arrive(Scene.OnlineKansouGame);
        Back(developer, Scene.KifuplaySetUp);
        // The id of the reported game is known only to the server's history, so it is read from
        // there.
        Use("Replay from the play history", Server.Query<string>("select cast(id as text) from history where action = 'InsertKifu2'").Single());
        developer.Arrive(Scene.KifuPlay);
        Assert.Equal(5, KifuPlay.kifuData!.kifu.Count);

        void Use(string tool, string id)
        {
            // The tools' dialog is opened afresh for each use, and the id has to be in its field
            // before the tool is tapped.
            Do(developer, "browser.tools");
            developer.Find<UiTextField>().Text = id;
            Do(developer, tool);
        }
    }

    [Fact]
    public void TheOwnListHasTheGamesOfFormerIdsAndTheTagTabsFollowTheirSwitch()
    {
        using var game = Begin();
        Keep(Server.Do(static server => Shogi.Server.Tests.TestRecords.Player(server, "former", "むかし")), Other("Taro"));
        Keep(Me(), Other("Jiro"));
        // The list is gathered from the present id and the former ones noted here, so Taro's game,
        // kept under "former", stands beside Jiro's.
        SaveData.GenerateIdHistory = "former_0,";
        game.OpenOwnGames();
        Assert.True(game.Shows("Taro") && game.Shows("Jiro") && game.Shows("browser.tab.all"));
        Do(game, "browser.tab.all");
        // The switch is read when the scene loads, hence the reload. The tag tab that was chosen
        // is then gone, two tabs remain, and the first of them is shown.
        ServerSave.OnlineTagEnableVersion = "99";
        game.App.Scenes.Load(Scene.KifuplaySetUp);
        game.Wait(.6);
        Assert.Equal((2, true), (game.Find<UiTabs>().Count, game.Shows("records.none")));
    }
}

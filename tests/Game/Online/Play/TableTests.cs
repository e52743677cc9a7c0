/*
 * Checks a game against a person while it runs: clicks, greetings, study moves, clocks, warnings
 * and lost lines. Two clocks matter here. App.Wait lets the app's time pass, while the hub's time
 * moves only through HubWaits or Server.Pass, so a test can set one against the other. Until waits
 * for the real line with tiny frames. A lost line that is mended replaces the game object, which
 * the tests recognise by table.Game no longer being the one they kept.
 */
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Server.Storage;
using Shogi.Stage;
using Shogi.Stage.Tests;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Tests.OnlinePlay;

/// <summary>What happens while a game against a person runs.</summary>
public class TableTests : GameTest
{
    [Fact]
    public void NoPieceStaysChosenBelowAQuestionWhereADoubleClickWouldMoveIt()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        // The player is on turn, so the tap really chooses the pawn, and opening the question has
        // to let go of it.
        table.App.Tap("3g");
        Assert.NotNull(table.Game.selectNode);
        table.App.Tap("board.resign");
        Assert.Null(table.Game.selectNode);
    }

    /// <summary>Checks in the window click as soon as the board is said to be still, and only once.</summary>
    [Fact]
    public void TheBoardIsStillOnlyWhenItTakesClicks()
    {
        // The steps of AsFriends are written out because that method would run through Begin, and
        // this test has to click before it.
        using var table = new Opposite();
        Matching.FriendPassword = "sakura";
        table.Let(() => table.Enemy.Host("sakura", movesFirst: false));
        OnlineManager.FindInternetMatch();
        table.Until(() => table.App.App.Scenes.Active == Scene.OnlineGame && table.App.Shows("match.waiting"));
        // Nobody is ready yet, so the click must be ignored and the board must report that it is
        // busy.
        table.Click("7g7f");
        Assert.Equal((0, "busy"), (table.Game.Played, ToldOfBoard(table)));

        table.Begin();
        Assert.Equal("still", ToldOfBoard(table));
        table.Click("7g7f");
        Assert.Equal(1, table.Game.Played);
    }

    [Fact]
    public void GreetingsGoBothWaysOnceEach()
    {
        // The table is handed over while the players are still being introduced.
        using var table = new Opposite().AsStrangers(introduced: false);
        var app = table.App;
        table.Let(() => table.Enemy.Greet(0));
        // The hub sends a greeting back to its sender too, so hearing it shows that the hub has
        // passed it on.
        table.Let(() => table.Enemy.Hear(CommandType.Message));
        // A greeting that comes during the introduction is held back and appears once play has
        // begun.
        Assert.False(app.Shows("greeting.0"));
        app.WaitFor(() => table.Game.Phase == MatchPhase.Playing);
        table.Until(() => app.Shows("said.enemy"));
        app.Tap("greeting.0");
        table.Until(() => OwnGreetings().Count == 1);
        Assert.True(app.Shows("said.own"));
        app.Wait(4);
        app.Tap("match.greet");
        // The greeting already sent cannot be chosen again.
        Assert.False(app.Find<UiButton>("greeting.0").Enabled);

        // The opponent repeats a greeting, and the repetition is not shown.
        table.Let(() => table.Enemy.Greet(0));
        table.Play("7g7f", "3c3d");
        Assert.Equal((false, false, false), (app.Shows("said.enemy"), app.Shows("greeting.1"), app.Find<UiButton>("match.greet").Enabled));

        // The end of the game opens another round of greetings: the opponent sends 2, the player
        // 1.
        table.Resign();
        table.Let(() => table.Enemy.Greet(2));
        table.SeeResult();
        table.Until(() => app.Shows("said.enemy"));
        app.Tap("greeting.1");
        table.Until(() => OwnGreetings().Count == 2);
        Assert.Equal([0, 1], OwnGreetings());

        // The opponent hears its own greetings as well, so those from its seat are left out.
        List<int> OwnGreetings() =>
            [.. table.Enemy.Heard.Where(command => command.commandType == CommandType.Message && command.playerIndex != table.Enemy.Seat).Select(static command => command.messageId)];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheServerMayHaveASilentStrangerGreetButNoFriend(bool friends)
    {
        Server.Setting(34, "int1", 100);
        using var table = new Opposite();
        _ = friends ? table.AsFriends(true) : table.AsStrangers();
        List<int> heard = [];
        // The scripted player sends no greeting here, so a stranger's 0 that is heard must come
        // from elsewhere. It is due between 4 and 10 seconds, and with a friend the list stays
        // empty.
        table.Game.Greetings.Heard += heard.Add;
        table.App.Wait(4);
        Assert.Empty(heard);
        table.App.Wait(6);
        Assert.Equal(friends ? [] : [0], heard);
    }

    [Fact]
    public void StudyMovesStayOnThisBoardAndGoWhenTheRealMoveComesWithinTwoFrames()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        var (app, game) = (table.App, table.Game);
        // After this real move the opponent is on turn, and the player's clicks only try moves
        // out.
        table.Play("7g7f");
        table.Click("3c3d");
        app.Tap("match.study.reset");
        // The reset takes back the tried move but keeps the real one.
        Assert.Single(game.log);
        table.Click("3c3d");
        table.Click("8h2b+");
        app.Tap("match.study.flip");
        table.Click("3a2b");
        app.Tap("match.study.lock");
        table.Click("2g2f");
        // Four entries are one real move and three tried ones. The click on 2g2f came after the
        // lock and added nothing, and Played and SideOnTurn follow the real game alone.
        Assert.Equal((4, 1, 1, true), (game.log.Count, game.Played, game.SideOnTurn, game.FlipMode));

        // Server.Do sends the move without letting frames pass in between as Let would, so the
        // frames in which it arrives are those of the next wait.
        Server.Do(_ => table.Enemy.Move("8c8d").ContinueWith(static move => move.Status, TaskScheduler.Default));
        // This ends one frame after the one in which the match took the move from the line.
        table.Until(() => game.Match.Game.Moves.Count == 2);
        Assert.Equal(table.Enemy.Kifu, KifuUtility.KifuToString(game.log));
        // The tried moves had captured bishops, so empty hands show that the captures went with
        // them and the board was turned back.
        Assert.Equal((2, false, 0), (game.log.Count, game.FlipMode, game.handPanels.Sum(static hand => hand.Sum(static slot => slot.Count))));
        app.WaitFor(() => game.IsMyTurn);
        table.Play("2g2f");
        Assert.Equal(3, table.Enemy.MoveCount);
    }

    /// <summary>
    /// The warning comes after 30 seconds of silence on the player's own turn, and 60 seconds later
    /// the app resigns. A sign of life starts the count again.
    /// </summary>
    [Fact]
    public void WhoGivesNoSignIsWarnedAndResignsButNotDuringTheOpponentsTurn()
    {
        Server.Setting(15, "int4", 600);
        using var table = new Opposite().AsStrangers();
        var (app, game) = (table.App, table.Game);
        // Asking for 0 moves plays none if the player is first and one if second, so the player is
        // on turn either way.
        table.PlayUpTo(0);
        table.Play(Opposite.Quiet[game.Played]);
        // 95 seconds are more than 30 + 60, so a count that ran during the opponent's turn would
        // have ended the game.
        app.Wait(95);
        Assert.Equal((MatchPhase.Playing, false), (game.Phase, app.Shows("match.think")));

        table.Play(Opposite.Quiet[game.Played]);
        app.Wait(29);
        Assert.False(app.Shows("match.think"));
        app.Wait(1.3);
        // At 30.3 seconds a little less than 60 remains, and the cast cuts it to 59.
        Assert.Equal(59, (int)game.LongThought.UntilResignation!);
        app.Tap("match.think");
        // The hub keeps the order: when greetings have gone there and back, its answer has come too.
        app.Wait(.1);
        game.Greetings.Say(1);
        table.Let(() => table.Enemy.Hear(CommandType.Message));
        table.Let(() => table.Enemy.Greet(1));
        table.Until(() => app.Shows("said.enemy"));
        Assert.False(app.Shows("match.think"));
        // The countdown gets down to 5 again only after a new silence, which shows that the tap
        // had stopped the first one.
        app.WaitFor(() => game.Countdown == 5, 95);
        app.WaitFor(() => game.Phase != MatchPhase.Playing, 7);
        table.Until(() => game.gameEnd);
        Assert.Equal(new Verdict(EndReason.Resignation, game.PersonSide), game.Verdict);
    }

    [Fact]
    public void WithTheSwitchOffNobodyIsHurried()
    {
        Server.Setting(15, "int4", 600);
        Server.Setting(34, "int3", 0);
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(0);
        // Long enough for both the warning and the resignation, of which neither may come.
        table.App.Wait(95);
        Assert.Equal((MatchPhase.Playing, null), (table.Game.Phase, table.Game.LongThought.UntilResignation));
    }

    /// <summary>
    /// The app's own clock at 0 does not end the game; the hub decides. A mating move made on
    /// screen before the hub's word arrives has to be undone.
    /// </summary>
    [Fact]
    public void AMateThatComesAfterTheClockHasRunOutIsTakenBackAndLost()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        var (app, game) = (table.App, table.Game);
        // One move short of the mate: a gold dropped on 5b would end it.
        table.Play("7g7f", "6a7b", "8h3c+", "4a4b", "3c4b", "5a6a");
        app.WaitFor(() => game.Countdown is not null, 600);
        // The countdown appears when 6 seconds are left.
        Assert.InRange(game.GetRestTime(), 5.9, 6);
        app.Wait(8);
        Assert.Equal((0, MatchPhase.Playing), (game.Countdown, game.Phase));
        app.Tap("hand.G");
        Opposite.HubWaits(700);
        // The click comes before the game has heard of it.
        game.SelectNode(game.panelNodeArray[8][5]);
        // The mate stands on the board as the seventh entry, but it is only claimed and nothing is
        // booked.
        Assert.Equal((MatchPhase.Claiming, 7, null), (game.Phase, game.log.Count, game.Books));
        table.Until(() => game.gameEnd);
        // The record has 6 moves again, and the loser is side 0, the player.
        Assert.Equal((new Verdict(EndReason.TimeUp, 0), 6), (game.Verdict, game.Books!.Record!.count));
    }

    [Fact]
    public void ClocksAndDotsPaintLittleAndLeaveNoStalePixel()
    {
        using var table = new Opposite().AsFriends(movesFirst: false);
        using var glass = new Glass(table.App, new SKSizeI(700, 800));
        glass.Watch(1.5);
        // The lower bound makes the test fail if nothing is painted at all, the upper one if too
        // much is.
        Assert.InRange(glass.Watch(1.5), .001, .1);
    }

    /// <summary>
    /// The opponent joins but never reports ready, so Begin is not called. After 11 seconds the app
    /// still waits, and then it gives up without touching the rating.
    /// </summary>
    [Fact]
    public void AGameThatNeverStartsLeadsToTheTitleAndCostsNothing()
    {
        using var table = new Opposite();
        table.Let(() => table.Enemy.Join());
        OnlineManager.FindInternetMatch();
        table.Until(() => OnlineManager.IsMatching);
        table.App.WaitForScene(Scene.OnlineGame);
        table.App.Wait(11);
        Assert.True(table.App.Shows("match.waiting"));
        table.App.WaitForScene(Scene.Title);
        Assert.Equal((1500, ""), (SaveData.OnlineRate, SaveData.GamePauseOnline));
    }

    [Fact]
    public void ALostLineIsToldAndTheGameGoesOnWhereItWas()
    {
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(4);
        var before = table.Game;
        // The way back puts the earlier moves on a new board. Those must not be added to this
        // count again.
        int counted = SaveData.OnlineTotleKomaUseCount;
        before.Match.ForceReconnect("check");
        // Read with no frame in between: the notice and the busy board follow at once.
        Assert.Equal((ConnectionNotice.Kind.Lost, "busy"), (before.Notice.Shown, ToldOfBoard(table)));
        table.Until(() => table.Game != before && table.Game.Phase == MatchPhase.Playing);
        Assert.True(table.App.Shows("677") && table.App.Shows("678"));
        Assert.Equal(before.log, table.Game.log);
        Assert.Equal(counted, SaveData.OnlineTotleKomaUseCount);
        table.Play(Opposite.Quiet[table.Game.Played]);
        // The next one is only tried out.
        table.Click(Opposite.Quiet[table.Game.Played]);
        // Only the real move is added, not the one tried out on the opponent's turn.
        Assert.Equal(counted + 1, SaveData.OnlineTotleKomaUseCount);
        table.App.Wait(10);
        Assert.False(table.App.Shows("677"));
    }

    [Fact]
    public void AHubThatHasStartedAgainIsWaitedForAndThenTheOpponentOnAStandingClock()
    {
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(4);
        var game = table.Game;
        Server.Away = true;
        table.Until(() => game.Match.State == MatchState.Returning);
        // 100 seconds without the hub and 100 more while the opponent is missing; neither may be
        // taken from a clock.
        table.App.Wait(100);
        Server.Away = false;
        table.App.Wait(100);
        Assert.Equal((ConnectionNotice.Kind.Waiting, "busy", false, null), (game.Notice.Shown, ToldOfBoard(table), game.IsMyTurn, game.ClockSide));
        // About 50 seconds are left, within one second, despite the 200 that have passed in the
        // app.
        Assert.Equal(50, game.GetRestTime(), 1d);
        // The line is lost once more while the opponent is awaited, and the app must come back to
        // the same waiting.
        Server.Away = true;
        table.Until(() => game.Notice.Shown == ConnectionNotice.Kind.Lost);
        Server.Away = false;
        table.Until(() => game.Notice.Shown == ConnectionNotice.Kind.Waiting);
        // Only the opponent's return lets the game go on, in a new game object.
        table.Let(table.Enemy.Comeback);
        table.Until(() => table.Game != game && table.Game.Phase == MatchPhase.Playing);
        table.Play(Opposite.Quiet[table.Game.Played]);
    }

    /// <summary>
    /// A write of the test's own is kept open in the hub's database, so the resignation is known
    /// but cannot be stored yet.
    /// </summary>
    [Fact]
    public void WhileTheEndWaitsForTheDatabaseTheClocksStand()
    {
        using var table = new Opposite().AsFriends(movesFirst: true);
        var (game, database) = (table.Game, Server.Running.Get<Database>());
        // The continuation runs elsewhere, so that setting free does not carry out the rest of the
        // write on the test's thread.
        TaskCompletionSource busy = new(), free = new(TaskCreationOptions.RunContinuationsAsynchronously);
        var blocking = Task.Run(() => database.Write(async sql =>
        {
            // The statement changes no value; it is there to hold the write open.
            await sql.Execute("update hub_games set at = at");
            busy.SetResult();
            await free.Task;
        }), TestContext.Current.CancellationToken);
        try
        {
            // The resignation may start only when the write is under way, or it would be stored
            // before anything blocks it.
            table.Let(() => busy.Task);
            // Only started and not waited for, because the end cannot be stored until the write is
            // released.
            _ = Task.Run(table.Enemy.Resign, TestContext.Current.CancellationToken);
            table.Until(() =>
            {
                Server.Pass(.01);
                return game.Phase == MatchPhase.Claiming;
            });
            double rest = game.GetRestTime();
            // Five seconds of frames pass in the app, and the remaining time must be the same as
            // before.
            for (int frame = 0; frame < 100; frame++) table.App.App.Step(.05);
            Assert.Equal((rest, null, false), (game.GetRestTime(), game.ClockSide, game.gameEnd));
        }
        finally { free.SetResult(); }
        table.Let(() => blocking);
        table.Until(() => game.gameEnd);
        Assert.Equal(new Verdict(EndReason.Resignation, 1), game.Verdict);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyADeveloperHasHintsAndAReloadAgainstAPerson(bool developer)
    {
        using var table = new Opposite(profile: () => Developer.DebugMode = developer).AsFriends(movesFirst: true);
        Assert.Equal(developer, table.App.Shows("Hint"));
        if (!developer) return;
        table.App.Tap("Hint");
        table.App.WaitFor(() => !table.Game.hintThinking, 60);
        // The label names the present state, so this tap turns automatic hints on and the tap on
        // ON below turns them off.
        table.App.Tap("オートヒント OFF");
        foreach (int played in (int[])[1, 3])
        {
            // The test makes only the opponent's move; moves 1 and 3 come from the hints on the
            // player's side.
            table.App.WaitFor(() => table.Game.Played == played && !table.Game.komaMoving, 60);
            table.Until(() => table.Enemy.MoveCount == played);
            if (played == 1) table.Play("1c1d");
        }
        table.App.Tap("オートヒント ON");
        Assert.All((string[])["Hint", "オートヒント OFF", "Lose", "Zevovu off", "Reload"], text => Assert.Equal(1, table.App.Look(text)?.Layout?.LineCount));

        // The second click finds the first one's work under way.
        var before = table.Game;
        table.App.Tap("Reload");
        table.App.Tap("Reload");
        table.Until(() => table.Game != before && table.Game.Phase == MatchPhase.Playing);
        // The reload restores all moves and the opponent does not notice a departure.
        Assert.Equal((before.log.Count, false), (table.Game.log.Count, table.Enemy.OpponentHasLeft));
        table.App.Tap("Lose");
        table.Until(() => table.Game.gameEnd);
    }

    [Fact]
    public void WhoIsNotTakenBackLosesOnce()
    {
        using var table = new Opposite().AsStrangers();
        table.PlayUpTo(2);
        var game = table.Game;
        // The hub's time runs on without a word to the player, until the opponent hears that the
        // player has resigned.
        Opposite.HubWaits(200);
        Server.Do(_ => table.Enemy.Hear(CommandType.Resign));
        // The app returns to a game that the hub has already ended, and is turned away.
        game.Match.ForceReconnect("check");
        table.Until(() => game.Phase == MatchPhase.CutOff);
        table.App.Wait(2);
        table.App.Tap("common.close");
        // Being cut off is logged with 3, unlike an ordinary loss, which has 1.
        Assert.EndsWith("26_3,", SaveData.OnlineBattleLog, StringComparison.Ordinal);
        table.App.Tap("common.title");
        table.App.WaitForScene(Scene.Title);
        table.Restart();
        table.App.Wait(1);
        // The loss costs 12 once, and the new start adds neither a game nor another disconnect.
        Assert.Equal((1488, 31, 1), (SaveData.OnlineRate, SaveData.OnlineCountAll, SaveData.OnlineDisconnectCountAll));
    }

    /// <summary>
    /// Finds the board by its type name in what the app reports about its view, and gives its
    /// state, "still" or "busy" in these tests. It throws if no board is on the screen.
    /// </summary>
    private static string ToldOfBoard(Opposite table) => new SightSearch(table.App.App, static _ => null).Find(nameof(BoardView))[0].State;
}

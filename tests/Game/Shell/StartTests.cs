/*
 * Runs the game's start against a test server and checks what the player ends up with when the
 * server is new, away, slow or has forgotten the account. Most tests go through Start or Restart;
 * those about waiting call HoldAnswers first and Launch after it, then step the app by hand until
 * the moment of interest. Times are those of the app's own clock. The server and SaveData are
 * shared by the tests and the game, so a change made before a start decides what that start meets.
 */
using Shogi.Game.AI;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class StartTests : GameTest
{
    [Fact]
    public void ANewPlayerIsRegisteredAndKnownAtTheNextStart()
    {
        ExpectErrors("not there");
        Server.Now = new DateTime(2030, 1, 2, 3, 4, 5);
        // The preload fails on purpose: the start has to reach the title all the same, with the
        // error only logged.
        MainManager.Preloads.Add(static () => throw new IOException("not there"));
        var game = Start();
        string id = SaveData.GenerateId;
        Assert.Equal((Scene.Title, "2030/01/02 03:04:05"), (game.App.Scenes.Active, SaveData.InstallTime));
        game.Step();
        // Splitting at the quotes puts the second string value at index 7: {"a":"b","c":"d"} gives
        // a, b, c and d at 1, 3, 5 and 7. Screen views are left out, so only the order of the
        // other events counts.
        Assert.Equal(["first_open", "login", "app_open"], File.ReadLines(Game.Backend.EventFile.Location).Select(static line => line.Split('"')[7]).Where(static name => name != "screen_view"));
        Assert.Equal((Server.Now, 1), (LoginTimer.NowDateTime, ServerSave.IsShowJoseki));

        // Both changes are made between the two starts, so true and 77 below show that the second
        // start fetched them.
        Server.Command("debug", id, "on");
        Server.Setting(15, "int4", 77);
        using var next = Restart(game);
        // A single row with the old id means that the second start logged in and did not register
        // again.
        Assert.Equal([id], Server.Query<string>("select generate_id from accounts"));
        Assert.Equal((id, true, 77), (SaveData.GenerateId, Developer.DebugMode, ServerSave.FisherDefaultTime));
    }

    [Fact]
    public void WithoutAServerTheTitleIsThereAtOnceAndNobodyWaits()
    {
        Server.Away = true;
        using var game = Start();
        game.Wait(.1);
        Assert.Equal((Scene.Title, true, false, ""), (game.App.Scenes.Active, GeneralController.IsLoadEnd, LoginBonusManager.LoginFlg, SaveData.GenerateId));
        // Start and the wait of .1 s together may take at most .3 s, so no time-out can have run
        // its course.
        Assert.InRange(game.App.Clock.RealTime, 0, .3);
    }

    [Fact]
    public void OnlyAServerThatHasForgottenThePlayerLeadsToANewAccountAndNoProgressIsLost()
    {
        var game = Start(KnownPlayer());
        Balances.Grant(ItemType.Sakin, 7, default);
        // Taken before the account goes, because the last start replaces the id.
        var (id, installed) = (SaveData.GenerateId, SaveData.InstallTime);
        Server.Execute("delete from accounts");
        // Moves the clock so that an install time written anew would differ from the first one.
        Server.Now += TimeSpan.FromDays(9);
        // A server that can't be reached must not pass for one that doesn't know the player, so
        // this start keeps the id.
        Server.Away = true;
        game = Restart(game);
        Assert.Equal(id, SaveData.GenerateId);

        Server.Away = false;
        // Now the server answers without knowing the id. A new account follows, while the 7 Sakin
        // and the first install time stay.
        using var last = Restart(game);
        Assert.NotEqual(id, SaveData.GenerateId);
        Assert.Equal([SaveData.GenerateId], Server.Query<string>("select generate_id from accounts"));
        Assert.Equal((7, installed), (SaveData.Sakin, SaveData.InstallTime));
    }

    [Theory]
    // The account's status at the server and in the profile, after how many seconds the server answers, and what comes of it.
    [InlineData(0, 1, 1, Scene.Title, 0)]
    [InlineData(3, 1, 1, Scene.Title, 0)]
    [InlineData(7, 1, 1, Scene.Title, 1)]
    [InlineData(1, 0, 9, Scene.DeleteAccount, 1)]
    [InlineData(2, 0, 11, Scene.Title, 2)]
    [InlineData(null, 0, 1, Scene.Title, 0)]
    [InlineData(null, 2, 1, Scene.DeleteAccount, 2)]
    public void AKnownPlayerWaitsForTheServerButNotForEver(int? status, int stored, double after, string scene, int thenStored)
    {
        var profile = KnownPlayer();
        // This first run creates the account whose status is then changed at the server.
        Start(profile);
        SaveData.DeleteAccountStatus = stored;
        // Null stands for a server that is away; then the stored status alone decides, and 2 leads
        // to the deletion screen.
        if (status is null) Server.Away = true;
        else Server.Execute("update accounts set status = @status", new { status });
        Forget();
        // The answers are held before the launch, so that even the first request has to wait.
        var answers = HoldAnswers();
        using var game = Launch(profile);
        // The driver's own steps would wait for the answer.
        while (game.App.Clock.RealTime < after) game.App.Step(.05);
        // The wait ends at about 10 s: after 9 s the start scene still stands, after 11 s the
        // title has come without an answer.
        Assert.Equal(after < 10 ? Scene.Start : Scene.Title, game.App.Scenes.Active);
        // A late answer is still stored but no longer changes the scene: status 2 after 11 s
        // leaves the title standing and stores 2, while 1 after 9 s leads to the deletion screen.
        // Of the others, 0 and 3 clear a stored 1, and 7 leaves it.
        answers.SetResult();
        game.Wait(2);
        Assert.Equal((scene, thenStored), (game.App.Scenes.Active, SaveData.DeleteAccountStatus));
    }

    [Fact]
    public void TheWelcomePresentIsMarkedThoughTheAccountComesAfterTheTitle()
    {
        var answers = HoldAnswers();
        using var game = Launch(KnownPlayer());
        while (game.App.Clock.RealTime < 11) game.App.Step(.05);
        // After 11 s the title is there without an account, the case in which the present's mark
        // has to be added later.
        Assert.Equal((Scene.Title, ""), (game.App.Scenes.Active, SaveData.GenerateId));
        answers.SetResult();
        game.Wait(2);
        Assert.True(game.Find<Errand>("present.title").Dot);
    }

    [Fact]
    public void SettingsWithoutTheServersTimeChangeNothing()
    {
        ExpectErrors("serverDateTime");
        using var game = Start(KnownPlayer());
        // The same row sets 77 when a time comes with it, as the next test shows. Without one the
        // whole answer is dropped and the value stays 30.
        GeneralController.Succeed("", [new GeneralRow(15, [0, 0, 0, 77, 0], [])]);
        Assert.Equal(30, ServerSave.FisherDefaultTime);
    }

    [Theory]
    [InlineData("0001/12/31 23:59:59", false)]
    [InlineData("3000/01/01 0:00:00", false)]
    [InlineData("2999/12/31 23:59:59", true)]
    public void AnAbsurdTimeOfTheServerCountsAsNone(string time, bool counts)
    {
        using var game = Start(KnownPlayer());
        var before = LoginBonusManager.LoginTime;
        GeneralController.Succeed(time, [new GeneralRow(15, [0, 0, 0, 77, 0], [])]);
        // The settings are taken in each case; only the login time is left alone when the time is
        // absurd. The last second of 2999 still counts, the next one doesn't.
        Assert.Equal((counts, 77), (LoginBonusManager.LoginTime != before, ServerSave.FisherDefaultTime));
    }

    [Fact]
    public void LinesOfOtherThreadsAreLoggedInTheNextFrameAndAMarkMakesAnError()
    {
        ExpectErrors("lost");
        using var game = Start(KnownPlayer());
        Parallel.ForEach(["plain", "@lost@"], LogQueue.Enqueue);
        // No frame has run since the lines were queued, so nothing may be reported yet.
        Assert.Empty(game.Errors);
        game.Wait(.1);
        Assert.Equal(["lost"], game.Errors);
    }

    [Theory]
    [InlineData(true, .4)]
    [InlineData(false, 10.4)]
    public void ThePlainStartWaitsForTheAccountButNotForEver(bool connected, double seconds)
    {
        if (!connected) ExpectErrors("TimeOut");
        // The unconnected game skips Start and thus MainManager.Begin, so no account ever arrives
        // and only the time-out can end the wait.
        using var game = connected ? Start(KnownPlayer()) : new Headless(new SceneRegistry());
        if (!connected) game.App.Scenes.Registry.Add(Scene.Title, static _ => { });
        game.App.Scenes.Registry.Add("Plain", static root => root.Attach<Main>());
        game.App.Scenes.Load("Plain");
        // Looks .1 s before and .1 s after the expected moment: at .3 and .5 s with an account, at
        // 10.3 and 10.5 s without.
        game.Wait(seconds - .1);
        Assert.Equal("Plain", game.App.Scenes.Active);
        game.Wait(.2);
        Assert.Equal(Scene.Title, game.App.Scenes.Active);
    }

    [Fact]
    public void TheComputerKnowsItsOpeningBook()
    {
        using var game = Start();
        game.Wait(.5);
        var book = new OpeningBookManager();
        Assert.NotEmpty(book.GetOpeningBook(new GameProgram().kyokumen, 0, 0));
        // A line that can't be played would be missing.
        Assert.All(OpeningBookManager.bookDbDictionary, lines =>
            Assert.Equal(lines.Value.Count, book.GetOpeningBook(SfenUtil.Sfen2Kyokumen(lines.Key, out int side), side, 0).Count));
    }

    /// <summary>The server is silent until the result is set.</summary>
    private static TaskCompletionSource HoldAnswers()
    {
        // The old function is captured before it is replaced; read inside the lambda, OtherHome
        // would be the lambda itself. The option keeps SetResult from running the waiting code
        // within its own call.
        var (answers, home) = (new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously), Connection.OtherHome!);
        Connection.OtherHome = async () =>
        {
            await answers.Task;
            return await home();
        };
        return answers;
    }
}

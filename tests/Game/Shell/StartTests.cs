using Shogi.Game.AI;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class StartTests : GameTest
{
    [Fact]
    public void WithoutAServerTheTitleIsThereAtOnceAndNobodyWaits()
    {
        int known = 0, logins = 0;
        TitleHooks.SettingsKnown += () => known++;
        TitleHooks.LoggedIn += () => logins++;
        using var game = Start();
        Assert.Equal("Title", game.App.Scenes.Active);
        game.Wait(.1);
        Assert.Equal((1, 1), (known, logins));
    }

    [Fact]
    public void ALoginBonusThatFailsCostsNeitherTheServersTimeNorItsSettings()
    {
        ExpectErrors("no bonus");
        using var game = Start(KnownPlayer());
        TitleHooks.BonusLogin = static _ => throw new InvalidOperationException("no bonus");
        GeneralController.Succeed("2031/05/06 07:08:09", [new GeneralRow(15, [0, 0, 0, 77, 0], [])]);
        Assert.Equal((77, new DateTime(2031, 5, 6, 7, 8, 9)), (ServerSave.FisherDefaultTime, LoginTimer.NowDateTime));
    }

    [Fact]
    public void LinesOfOtherThreadsAreLoggedInTheNextFrameAndAMarkMakesAnError()
    {
        ExpectErrors("lost");
        using var game = Start(KnownPlayer());
        Parallel.ForEach(["plain", "@lost@"], LogQueue.Enqueue);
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
        using var game = connected ? Start(KnownPlayer()) : new Headless(new SceneRegistry());
        if (!connected) game.App.Scenes.Registry.Add(Ui.Scene.Title, static _ => { });
        game.App.Scenes.Registry.Add("Plain", static root => root.Attach<Main>());
        game.App.Scenes.Load("Plain");
        game.Wait(seconds - .1);
        Assert.Equal("Plain", game.App.Scenes.Active);
        game.Wait(.2);
        Assert.Equal("Title", game.App.Scenes.Active);
    }

    [Theory]
    // What the server says, after how many seconds, and which scene is there then and at the end.
    [InlineData(StatusCode.none, 1, "Title", "Title", 0)]
    [InlineData(StatusCode.deleterequest, 1, "DeleteAccount", "DeleteAccount", 1)]
    [InlineData(StatusCode.deleted, 11, "Title", "Title", 2)]
    [InlineData(null, 1, "Title", "Title", 0)]
    [InlineData(null, 99, "_Start", "Title", 0)]
    public void AKnownPlayerWaitsForTheServerButNotForEver(StatusCode? answer, double after, string then, string end, int stored)
    {
        var account = new Account();
        MainManager.User = account;
        var profile = KnownPlayer();
        profile.SetText("VK.User.GenerateId.Key", "me");
        using var game = Start(profile, "DeleteAccount");
        Assert.Equal("_Start", game.App.Scenes.Active);
        game.Wait(Math.Min(after, 9));
        if (after > 9) game.Wait(Math.Min(after, 11) - 9);
        if (after < 20)
        {
            if (answer is { } status) account.Success!(new UserRecord("me", false, status, default));
            else account.Failure!();
            game.Wait(.1);
            Assert.Equal(then, game.App.Scenes.Active);
        }
        game.Wait(2);
        Assert.Equal((end, stored), (game.App.Scenes.Active, SaveData.DeleteAccountStatus));
    }

    [Fact]
    public void ANewPlayerGetsAnAccountAndAFailedPreloadStopsNobody()
    {
        var account = new Account();
        MainManager.User = account;
        MainManager.Preloads.Add(static () => throw new IOException("not there"));
        string told = "";
        MainManager.AccountKnown = isNew => told += (SaveData.GenerateId, isNew);
        using var game = Start();
        account.Success!(new UserRecord("new", true, StatusCode.none, new DateTime(2026, 1, 2, 3, 4, 5)));
        game.Wait(.1);
        Assert.Equal("Title", game.App.Scenes.Active);
        Assert.Equal(("2026/01/02 03:04:05", "(new, True)"), (SaveData.InstallTime, told));
        ExpectErrors("not there");
    }

    [Fact]
    public void AServerThatAnswersLateStillSetsTheClockAndTheSettings()
    {
        ExpectErrors("serverDateTime");
        using var game = Start(KnownPlayer());
        DateTime bonus = default;
        TitleHooks.BonusLogin = time => bonus = time;
        GeneralController.Succeed("", [new GeneralRow(15, [0, 0, 0, 77, 0], [])]);
        Assert.Equal((30, default), (ServerSave.FisherDefaultTime, bonus));
        GeneralController.Succeed("2030/01/02 03:04:05", [new GeneralRow(15, [0, 0, 0, 77, 0], [])]);
        Assert.Equal((77, new DateTime(2030, 1, 2, 3, 4, 5)), (ServerSave.FisherDefaultTime, LoginTimer.NowDateTime));
        Assert.Equal((bonus, true), (LoginTimer.BaseDateTime, TitleState.DailyTsumeFlag));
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

    private sealed class Account : IAccount
    {
        public Action<UserRecord>? Success { get; private set; }
        public Action? Failure { get; private set; }

        public void Register(Action<UserRecord> success, Action failure) => (Success, Failure) = (success, failure);

        public void Login(Action<UserRecord> success, Action failure) => (Success, Failure) = (success, failure);
    }
}

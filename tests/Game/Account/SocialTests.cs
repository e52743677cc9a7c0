/*
 * Tests the sign-in that links a player's online standing to a key file, against a test server
 * whose tables are queried directly. NewProfile starts a game with fresh data but the same key
 * file, so the server meets the same user again, and SignIn drives the game until the linking is
 * over. The tests then compare the rate and game count on both sides, after a new profile, a lost
 * connection or a damaged key. One test covers the queue that runs the steps of a sign-in.
 */
using Shogi.Game.Account;
using Shogi.Game.Store;
using Shogi.Game.Tests.Online;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Account;

public sealed class SocialTests : GameTest
{
    /// <summary>
    /// Each test has a directory of its own, and the file in it outlives the profiles of that test.
    /// </summary>
    private readonly string _key = Path.Combine(Directory.CreateTempSubdirectory("shogi-user-").FullName, "user.key");

    [Fact]
    public void ANewProfileOfTheSameUserGetsTheStandingBack()
    {
        var game = NewProfile();
        SaveData.OnlineRate = 300;
        Assert.Equal((false, false, false), (SocialManager.IsActive, SocialManager.IsSignIn, SaveData.SocialRateUnsent));
        Assert.Equal(300, SignIn(game)!.Record.rate);
        string id = SocialManager.UserId;
        (SaveData.SocialOnlineCountAll, SaveData.OnlineRate) = (40, 1600);
        // Lets the new rate reach the server before this profile is given up; the next one can get
        // 1600 only from there.
        game.Settle();

        game = NewProfile();
        game.ToLobby();
        Assert.Contains(OwnRank(), game.Texts());
        Assert.True(SignIn(game)!.GradeChanged);
        Assert.Equal((id, 1600, 40, MyPageData.RateToRankIndex(1600)),
            (SocialManager.UserId, SaveData.OnlineRate, SaveData.SocialOnlineCountAll, SaveData.OnlineRank));
        Assert.Contains(OwnRank(), game.Texts());
        // The id depends on the server's address as well as on the key: the same file gives
        // another id for another address.
        Assert.NotEqual(id, UserKey.IdOf(UserKey.ProofFor("https://example.org:50051", make: false)));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(_key));

        static string OwnRank() => Localization.GetText("online.range.own", MyPageData.NowRankGet.Name);
    }

    [Fact]
    public void TheLongerHistoryIsKeptWhicheverSideHasIt()
    {
        var game = NewProfile();
        SignIn(game);
        // What a received save brings, under its own account.
        game = NewProfile();
        (SaveData.OnlineRate, SaveData.SocialOnlineCountAll) = (1800, 200);
        // The first pass brings the server up to 200 games; the second meets equal standings and
        // must change nothing.
        for (int i = 0; i < 2; i++) Assert.False(SignIn(game)!.GradeChanged);
        Assert.Equal((1800, 200, "1800 200"), Standing());

        game = NewProfile();
        (SaveData.OnlineRate, SaveData.SocialOnlineCountAll) = (300, 5);
        SignIn(game);
        Assert.Equal((1800, 200, "1800 200"), Standing());

        // Single also proves that three profiles with one key left one row at the server.
        static (int Rate, int Games, string AtServer) Standing() =>
            (SaveData.OnlineRate, SaveData.SocialOnlineCountAll, Server.Query<string>("select rate || ' ' || count_all from social_links").Single());
    }

    [Fact]
    public void ARatingThatNeverArrivedIsSentBeforeTheServersIsTaken()
    {
        var game = NewProfile();
        SignIn(game);
        Server.Away = true;
        SaveData.OnlineRate = 500;
        game.Settle();
        Assert.Null(SignIn(game));
        Assert.True(game.Shows("Error Code : 7"));
        Server.Away = false;
        // The server still has the older rate. Taking it first would lose the 500, so the unsent
        // rate goes out before the answer is applied.
        SignIn(game);
        Assert.Equal((500, 500), (SaveData.OnlineRate, Server.Query<int>("select rate from social_links").Single()));
        Server.Execute("update social_links set rate = 600");
        // With nothing left to send, the server's 600 wins. GradeChanged stays false because 500
        // and 600 lie in the same grade.
        Assert.False(SignIn(game)!.GradeChanged);
        Assert.Equal(600, SaveData.OnlineRate);
    }

    [Fact]
    public void ADamagedKeyIsOneErrorAndStaysAsItIs()
    {
        var game = NewProfile();
        SignIn(game);
        File.WriteAllText(_key, "damaged");
        Assert.Null(SignIn(game));
        // The file must not be replaced by a new key, which would make the player another user and
        // cut the tie to the standing.
        Assert.Equal((true, "damaged"), (game.Shows("error.signin"), File.ReadAllText(_key)));
        Assert.Single(game.All<DialogOpenClose>(), static dialog => dialog.IsOpen);
        Assert.Equal(["15 0"], Server.History("InsertErrorCode", "code", "int1"));
    }

    [Fact]
    public void AnActionThatFailsKeepsNoOtherFromRunning()
    {
        ExpectErrors("A step of the sign-in");
        var game = NewProfile();
        List<int> ran = [];
        SocialTask.Instance.Run(static () => throw new InvalidOperationException());
        // The inner action has to queue up behind the one added next, which gives 1, 2. Run on the
        // spot, it would give 2, 1.
        SocialTask.Instance.Run(() => SocialTask.Instance.Run(() => ran.Add(2)));
        SocialTask.Instance.Run(() => ran.Add(1));
        game.Wait(.1);
        Assert.Equal([1, 2], ran);
    }

    public override void Dispose()
    {
        Directory.Delete(Path.GetDirectoryName(_key)!, recursive: true);
        base.Dispose();
    }

    private static SocialLink.Linked? SignIn(Headless game)
    {
        var linking = SocialLink.SocialSignIn();
        game.WaitFor(() => linking.IsCompleted);
        game.Wait(.4);
        Assert.False(LoadingOverlay.Instance.Active);
        // The task is complete by now, so Result does not block the thread that drives the game.
        return linking.Result;
    }

    private Headless NewProfile()
    {
        Forget();
        UserKey.Place = _key;
        return Start(KnownPlayer());
    }
}

/*
 * Works the forms for transfer and deletion in a headless game as a player would, by opening,
 * filling and tapping them, and then looks at the texts shown, the send button and the saved data.
 * One test server stands behind them, which a test can take away, move on in time or change by
 * SQL. Forget comes between two players or devices that meet at this server, because SaveData
 * holds one profile at a time. Change and WithSomebodyElse prepare what several tests need.
 */
using Shogi.Game.Account;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Tests.Account.Transferring;

namespace Shogi.Game.Tests.Account;

public sealed class FormTests : GameTest
{
    /// <summary>
    /// Three letters are too few for an ID and four are enough. The verdict is about the ID or the
    /// empty field, and the button wakes in the last case alone.
    /// </summary>
    [Theory]
    [InlineData("abc", "1234", "transfer.check.short", false)]
    [InlineData("taken", "1234", "transfer.check.taken", false)]
    [InlineData("free", "", "transfer.check.empty", false)]
    [InlineData("free", "123456789", "transfer.check.free", true)]
    public void TheRegistrationWakesWhenBothFieldsAreGood(string name, string password, string verdict, bool wakes)
    {
        using var game = WithSomebodyElse();
        game.OpenInSettings("transfer.open");
        game.Fill(name, password);
        Assert.Equal((true, wakes), (game.Shows(verdict), CanSend(game)));
        // The password of the last case begins with 1234 too, so one search covers every row.
        // Selecting all and copying must not bring it out either.
        Assert.DoesNotContain(game.Texts(), static text => text.Contains("1234", StringComparison.Ordinal));
        game.Press(Key.A, control: true);
        game.Press(Key.C, control: true);
        Assert.Equal("", game.Clipboard);
    }

    [Fact]
    public void ACheckWithoutAServerSaysSoAndCanBeRepeatedAndAnEditedIdIsCheckedAgain()
    {
        using var game = Start(KnownPlayer());
        Server.Away = true;
        game.OpenInSettings("transfer.open");
        game.Fill(Name, Password);
        Assert.Equal((true, false), (game.Shows("transfer.check.offline"), CanSend(game)));
        Server.Away = false;
        // Enter in the form repeats the check that failed, with no need to edit a field.
        game.Press(Key.Enter);
        game.Settle();
        Assert.True(CanSend(game));
        game.Tap("transfer.id.field");
        // There is no Settle after this: the button has to sleep at once, not when the server has
        // answered about the new ID.
        game.Type("x");
        Assert.False(CanSend(game));
    }

    /// <summary>
    /// The form for the ID takes the new ID and the present password, the other one the present and
    /// the next password. In the last row the present password is right, but the next has only
    /// three characters.
    /// </summary>
    [Theory]
    [InlineData("transfer.change.id", "taken", Password, "transfer.change.taken")]
    [InlineData("transfer.change.id", "other", "wrong", "transfer.change.mismatch")]
    [InlineData("transfer.change.password", "wrong", "next", "transfer.change.password.mismatch")]
    [InlineData("transfer.change.password", Password, "abc", "transfer.change.password.mismatch")]
    public void AChangeThatWouldFailIsNotOffered(string form, string first, string second, string fault)
    {
        using var game = WithSomebodyElse();
        game.Register();
        game.Dismiss("transfer.registered");
        Change(game, form, first, second);
        // Enter must not get round the sleeping button.
        game.Press(Key.Enter);
        game.Wait(.2);
        Assert.Equal((true, false), (game.Shows(fault), CanSend(game)));
    }

    [Fact]
    public void IdAndPasswordAreChangedAndALostReplyEndsInANotice()
    {
        using var line = new BadLine();
        var game = Start(KnownPlayer());
        SaveData.Diamond = 777;
        game.Register();
        // Nobody is sent to another computer, which can't reach the server inside.
        Assert.Contains(game.Texts(), static text => text.Contains(Localization.GetText("transfer.home"), StringComparison.Ordinal));
        game.Dismiss("transfer.registered");
        // The first round loses the reply after the server has done the renaming, so the game
        // reports no change. The second sends the same ID again, which now belongs to this very
        // account and must be accepted, not refused as taken.
        foreach (bool lost in (bool[])[true, false])
        {
            Change(game, "transfer.change.id", "renamed", Password);
            // Set after the form is filled, so that the check of the ID is not counted and the
            // change itself is request 1.
            if (lost) line.BreakAt(1, arrives: true);
            game.Send();
            line.Mend();
            game.Dismiss(lost ? "transfer.unchanged" : "transfer.changed");
        }
        Assert.True(game.Shows(Localization.GetText("transfer.current", "renamed")));
        Change(game, "transfer.change.password", Password, "next");
        game.Send();
        game.Dismiss("transfer.changed");

        // A device that knows nothing fetches the save, which proves that the server has both the
        // new ID and the new password.
        Forget();
        Start(KnownPlayer()).Receive("renamed", "next");
        Assert.Equal(777, SaveData.Diamond);
    }

    [Theory]
    [InlineData("", "1234", "transfer.receive.noid")]
    [InlineData("name", "", "transfer.receive.nopassword")]
    [InlineData("name", "1234", "transfer.receive.mismatch")]
    public void AMistakeInTheReceptionIsNamedAndLocksItForFiveSeconds(string name, string password, string message)
    {
        using var game = Start(KnownPlayer());
        game.Receive(name, password);
        Assert.Equal((true, false), (game.Shows(message), game.Shows("transfer.wait")));
        // The lock still holds at the tap, so no request may go out. The second wait leads past
        // its end: transfer.wait, which the tap has brought up, still shows, but the lock is gone.
        game.Wait(3.5);
        game.Tap("transfer.send");
        Assert.Equal(0, WebRequest.Unanswered);
        game.Wait(1.2);
        Assert.Equal((true, false), (game.Shows("transfer.wait"), TakeOverTimeManager.TakeOverLock));
    }

    [Fact]
    public void ADeletionIsRequestedPlayedThroughAndCarriedOut()
    {
        var game = Start(KnownPlayer());
        SaveData.Diamond = 777;
        string id = SaveData.GenerateId;
        game.Register();
        game.Dismiss("transfer.registered");
        // Without a server nothing is noted on the device and the status stays 0; the second try
        // sets it to 1.
        foreach (bool away in (bool[])[true, false])
        {
            Server.Away = away;
            game.OpenInSettings("deletion.ask");
            game.Tap("deletion.ok");
            game.Wait(.6);
            game.Dismiss(away ? "deletion.offline" : "deletion.requested");
            Assert.Equal(away ? 0 : 1, SaveData.DeleteAccountStatus);
        }
        // While the deletion is pending, another save can't be received; the same notice answers.
        game.Receive();
        game.Dismiss("deletion.requested");

        // Progress after the request stays on the device: the server must keep 777 and get no new
        // report, even when the daily one is called for.
        SaveData.Diamond = 778;
        game = Restart(game);
        Assert.Equal(Scene.DeleteAccount, game.App.Scenes.Active);
        game.Tap("deletion.playon");
        game.WaitForScene(Scene.Title);
        int reports = Server.Query<int>("select count(*) from history").Single();
        game.Tap("title.computer");
        game.WaitForScene(Scene.NormalTikyokuSetup);
        GameHistory.InsertOrUpdateUserDataDaily();
        game.Settle();
        Assert.Equal([reports], Server.Query<int>("select count(*) from history"));
        Assert.Contains("\"Diamond\":777,", Server.Query<string>("select data from transfers").Single());

        // Tidy carries the deletion out once the seven days are over.
        Server.Now += TimeSpan.FromDays(7);
        Server.Tidy();
        game = Restart(game);
        game.Tap("deletion.anew");
        game.WaitForScene(Scene.Title);
        // The player keeps the 778 on the device but gets a new account. The row of the old
        // account remains with its ID, while the transferred save is gone.
        Assert.Equal((778, 0, ""), (SaveData.Diamond, SaveData.DeleteAccountStatus, TakeoverCustom.Uid));
        Assert.Equal([id, SaveData.GenerateId], Server.Query<string>("select generate_id from accounts order by id"));
        Assert.Empty(Server.Query<string>("select data from transfers"));
    }

    private static bool CanSend(Headless game) => game.Find<UiButton>("transfer.send").Enabled;

    private static void Change(Headless game, string form, string first, string second)
    {
        game.OpenInSettings("transfer.open");
        game.Tap(form);
        game.Wait(.6);
        game.Fill(first, second);
    }

    /// <summary>
    /// The first player is the only account when the SQL runs, so the name goes to that one. After
    /// Forget a second player starts, for whom it is taken; the caller disposes of that game.
    /// </summary>
    private static Headless WithSomebodyElse()
    {
        Start(KnownPlayer());
        Server.Execute("insert into transfer_names (name, account_id) select 'taken', id from accounts");
        Forget();
        return Start(KnownPlayer());
    }
}

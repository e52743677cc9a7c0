/*
 * Checks how the game's calls behave when replies are odd, lost, refused or missing, and how it
 * picks, pins and names its server. StartOdd supplies a foreign server whose answers a test writes
 * itself; the other tests use the running test server, a second one, or the one the game starts
 * inside itself. Calls that hand something over go through Gift, whose open state lies in the
 * profile and so outlasts a restart. Server.Away and Connection are set in the middle of tests, so
 * the order of these lines matters.
 */
using System.Net;
using MessagePack;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Greetings;
using Shogi.Game.Ui;
using Shogi.Server.Hosting;
using Shogi.Server.Tests;
using Shogi.Stage;
using Shogi.Wire;
using WebRequest = Shogi.Game.Backend.WebRequest;

namespace Shogi.Game.Tests.Backend;

public sealed class TransportTests : GameTest
{
    /// <summary>
    /// The use_num of 5 is the amount that Gift credits.
    /// </summary>
    private static readonly Field[] Spending = [("type_id", 1), ("use_num", 5), ("rest_num", 0), Field.AppVer, ("debug", false)];

    /// <summary>
    /// Each call makes a new object under the same name, "gift". That a new one sees the open call
    /// of an older one is what the tests below rest on. The amount is taken from the form that was
    /// sent and not from the reply.
    /// </summary>
    private static HandOver<MessagePackObjectBase> Gift() =>
        new("gift", static (_, form) => Balances.Grant(ItemType.Sakin, StringHandler.ToInt(form["use_num"]), default));

    /// <summary>
    /// Moves the work to the thread pool, so that blocking the test's thread can't stall it.
    /// </summary>
    private static void Wait(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    /// <summary>A server that isn't ours.</summary>
    private static WebApplication StartOdd(RequestDelegate answer)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        // Port 0 lets the system choose a free one, and Urls tells which after the start. Only
        // HTTP/2 is spoken, without a certificate.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(static kestrel => kestrel.Listen(IPAddress.Loopback, 0, static listen => listen.Protocols = HttpProtocols.Http2));
        var odd = builder.Build();
        odd.Run(answer);
        // Waits for the start, because callers read the address at once.
        Wait(() => odd.StartAsync());
        return odd;
    }

    [Theory]
    // What a server that isn't ours might send: status and body, and what the caller gets.
    [InlineData(200, "92A0A178", "x", "")]
    [InlineData(200, "91C0", "nothing", "")]
    [InlineData(200, "94C0A1780102", "x", "")]
    [InlineData(200, "92A26E6FA178", "failure", "")]
    [InlineData(200, "C0", "failure", "nil")]
    [InlineData(200, "3C68746D6C3E", "failure", "no TimeJson")]
    [InlineData(200, "DD7FFFFFFF", "failure", "no TimeJson")]
    [InlineData(200, "92AE1B5B33316D0A4572726F723A2078A178", "failure", "")]
    [InlineData(500, "92A0A178", "failure", "500")]
    [InlineData(503, "92A0A178", "failure", "")]
    [InlineData(200, "92A0DB00500000", "failure", "", 5 << 20)]
    [InlineData(0, "", "failure", "")]
    public void ExactlyOneActionRunsWhateverComes(int status, string body, string outcome, string error, int more = 0)
    {
        var odd = StartOdd(async http =>
        {
            // Status 0 stands for no answer: the handler waits until the client gives up, which
            // the timeout of .2 below brings about.
            if (status == 0) await Task.Delay(Timeout.Infinite, http.RequestAborted);
            http.Response.StatusCode = status;
            // Sent with each answer, so the check further down shows that this header from such a
            // server doesn't switch the game to maintenance.
            http.Response.Headers[Protocol.MaintenanceHeader] = "yes";
            // The row with 5 << 20 appends 5,242,880 zero bytes, the others nothing.
            await http.Response.Body.WriteAsync((byte[])[.. Convert.FromHexString(body), .. new byte[more]]);
        });
        if (error != "") ExpectErrors(error);
        List<string> log = [];
        void Hear(LogLevel level, string line) => log.Add(line);
        Log.Written += Hear;
        using (var game = Start(KnownPlayer()))
        {
            List<string> told = [];
            // Both callbacks write into one list, so a single entry proves that one of them ran,
            // once, and which.
            WebRequestExtensions.SendWebRequest<TimeJson>(odd.Urls.First(), [],
                reply => told.Add(reply.database_time ?? "nothing"), () => told.Add("failure"), status == 0 ? .2 : 0);
            game.Settle();
            Assert.Equal([outcome], told);
            Assert.False(FullMaintenance.IsServerMaintenance);
        }
        // The event outlives the test, so the handler is taken off again.
        Log.Written -= Hear;
        // Its words must neither steer a terminal nor pass for a line of ours.
        Assert.DoesNotContain(log, line => line.StartsWith(odd.Urls.First(), StringComparison.Ordinal) && line.Any(char.IsControl));
        Wait(async () => await odd.DisposeAsync());
    }

    [Theory]
    [InlineData(200, 200, 1)]
    // The title asks once more, as after any failure.
    [InlineData(201, 0, 2)]
    public void AnAccountsIdMayNotFillTheProfile(int length, int taken, int registrations)
    {
        int asked = 0;
        var odd = StartOdd(async http =>
        {
            // Registration is the only call this server knows, and the game has to live with a 404
            // for the rest.
            if (http.Request.Path != Protocol.Root + "/User/Register")
            {
                http.Response.StatusCode = 404;
                return;
            }
            asked++;
            http.Response.Headers[Protocol.SecretHeader] = "secret";
            await http.Response.Body.WriteAsync(MessagePackSerializer.Serialize(new UserJson { user = new() { generateId = new string('1', length) } }));
        });
        // Makes the odd server the home of the game, so it has to be set before the start.
        Connection.OtherHome = () => Task.FromResult(new Uri(odd.Urls.First()));
        using (var game = Start(KnownPlayer()))
        {
            game.Wait(5);
            // An id of 200 characters is kept after one request. One of 201 leaves the id empty,
            // and the second request brings the same answer.
            Assert.Equal((Scene.Title, taken, registrations), (game.App.Scenes.Active, SaveData.GenerateId.Length, asked));
        }
        Wait(async () => await odd.DisposeAsync());
    }

    [Fact]
    public void ALostReplyIsAskedForAgainAndCreditedOnce()
    {
        string url = Url.Present("GetPresent");
        Field[] present = [("presentId", 1), ("use_num", 5)];
        var game = Start(KnownPlayer());
        // The restart follows without a Settle between, so the reply finds no game to credit it.
        // The call must still be open afterwards, with nothing paid.
        Gift().Send(url, present);
        using var next = Restart(game);
        Assert.Equal((0, true), (SaveData.Sakin, Gift().IsOpen));

        // Two attempts that can't succeed, first with the server away and then with the account
        // blocked. Neither may close the call or credit it.
        Server.Away = true;
        Gift().Resume();
        next.Settle();
        Server.Away = false;
        Server.Command("block", SaveData.GenerateId);
        Gift().Resume();
        next.Settle();
        Server.Command("block", SaveData.GenerateId, "off");
        int shown = 0;
        // The resumed call and the same call sent anew overlap. Together they may credit 5 and
        // show it once.
        Gift().Resume(_ => shown++);
        Gift().Send(url, present, _ => shown++);
        next.Settle();
        Assert.Equal((5, 1, false), (SaveData.Sakin, shown, Gift().IsOpen));
    }

    [Fact]
    public void AnOpenCallIsSettledBeforeTheNextAndARefusedOneIsOver()
    {
        string url = Url.GameHistory("InsertSakinUse");
        using var game = Start(KnownPlayer());
        Server.Away = true;
        Gift().Send(url, Spending);
        game.Settle();
        Server.Away = false;
        // Only the amount differs. The sum of 75 is the 5 of the call left open plus these 70, so
        // the second hasn't displaced the first.
        Gift().Send(url, [.. Spending.Select(static field => field.Name == "use_num" ? field with { Value = "70" } : field)]);
        game.Settle();
        Assert.Equal(75, SaveData.Sakin);

        // The server refuses the foreign id. The call is closed without a payment, since asking
        // again would not change the answer.
        Gift().Send(url, [.. Spending, ("generate_id", "somebody")]);
        game.Settle();
        Assert.Equal((75, false), (SaveData.Sakin, Gift().IsOpen));
    }

    [Fact]
    public void EachServerHasItsOwnAccountAndOnlyThePinnedOneIsTrusted()
    {
        var friend = new TestServer();
        var certificate = Certificates.Own(friend.Options.DataFolder, TimeProvider.System);
        friend.Options = friend.Options with { Certificate = certificate, Zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(-11), null, null) };
        friend.Now = Noon;
        Wait(friend.Start);
        List<string> log = [];
        void Hear(LogLevel level, string line) => log.Add(line);
        Log.Written += Hear;
        try
        {
            var game = Start(KnownPlayer());
            // The two differ in where they belong: the 7 Sakin go along to each server, while the
            // mission's progress stays with the one it was made at.
            Balances.Grant(ItemType.Sakin, 7, new Reason(1));
            SaveData.SetDailyMissionProgress(1, 2);
            var home = (SaveData.GenerateId, SaveData.Secret);
            void Join(string fingerprint)
            {
                // An empty setting means home; otherwise the friend's address is joined under the
                // given fingerprint.
                SaveData.Server = fingerprint == "home" ? "" : ServerAddress.Parse($"{friend.Address}#{fingerprint}")!.ToString();
                game = Restart(game);
                Assert.Equal((Scene.Title, 7, fingerprint == "home"), (game.App.Scenes.Active, SaveData.Sakin, Connection.IsHome));
            }
            foreach (string wrong in (string[])["", new string('0', 64)])
            {
                Join(wrong);
                // Neither an absent nor a wrong fingerprint gets an account, but only the wrong
                // one is reported as a changed server.
                Assert.Equal(("", "", wrong != ""), (SaveData.GenerateId, SaveData.Secret, game.Shows("server.changed")));
            }
            // In capitals here and as it is further down, since both spellings must lead to the
            // same account.
            Join(Certificates.Fingerprint(certificate).ToUpperInvariant());
            var there = (SaveData.GenerateId, SaveData.Secret);
            Assert.Equal((32, 0), (there.GenerateId.Length, SaveData.GetDailyMissionProgress(1)));
            // Midnight at eleven hours behind UTC is 11:00 UTC, to which the offset of this device
            // is added: at +9 hours it would show 20:00.
            Assert.Equal(new DateTime(2030, 1, 1, 11, 0, 0) + TimeZoneInfo.Local.GetUtcOffset(Noon), ServerZone.ToDevice(new DateTime(2030, 1, 1)));
            Join("home");
            Assert.Equal((home, 2), ((SaveData.GenerateId, SaveData.Secret), SaveData.GetDailyMissionProgress(1)));
            Join(Certificates.Fingerprint(certificate));
            Assert.Equal(there, (SaveData.GenerateId, SaveData.Secret));
            // Closed before the logs are read, so that they include what the game writes at its
            // end.
            game.Dispose();

            string[] secrets = [home.GenerateId, home.Secret, there.GenerateId, there.Secret];
            // Shows that the log did hear the logins. Otherwise the absence of secrets below would
            // prove nothing.
            Assert.Contains(log, static line => line.Contains("/User/LoginNew 200", StringComparison.Ordinal));
            Assert.DoesNotContain(log.Concat(friend.Lines.Concat(Server.Running.Lines).Select(static line => line.Text)), line => secrets.Any(line.Contains));
        }
        finally
        {
            Log.Written -= Hear;
            Wait(async () => await friend.DisposeAsync());
        }
    }

    [Fact]
    public void AJoinedServerThatIsOffIsNamedWithTheWayHome()
    {
        var player = KnownPlayer();
        // Written into the profile before the start, as a server joined earlier would be.
        player.SetText("ServerSave", Server.Running.Address.ToString());
        using var game = Start(player);
        string which = ServerAway.Which.ToString(), home = ServerAway.WayOut.ToString();
        Assert.Contains(Server.Running.Address.Authority, which, StringComparison.Ordinal);
        Assert.Contains("--server home", home, StringComparison.Ordinal);
        // While the server answers, neither line may be seen.
        Assert.False(game.Shows(which) || game.Shows(home));
        Server.Away = true;
        game.App.Scenes.Load(Scene.Title);
        game.Settle();
        game.Wait(.5);
        Assert.True(game.Shows(which) && game.Shows(home));
        game.Tap("present.title");
        game.Settle();
        game.Wait(.5);
        Assert.True(game.Shows($"{Localization.GetText("present.failed")}\n\n{which}\n{home}"));
    }

    [Fact]
    public void OnlyAServerOnAnotherMachineNeedsANetwork()
    {
        Connection.HasNetwork = static () => false;
        var game = Start(KnownPlayer());
        // The server on this machine gave an account although no network is reported.
        Assert.NotEqual("", SaveData.GenerateId);
        SaveData.Server = "https://192.0.2.1:50051";
        game.Dispose();
        Forget();
        // Set again after Forget and before the second start, which uses the preferences of the
        // first game.
        Connection.HasNetwork = static () => false;
        using var far = Start(game.App.Preferences);
        string error = "";
        new WebRequest(Url.DatabaseTime("GetDatabaseTime"), []).Send<TimeJson>(answer => error = answer.Error);
        // The error has to be there after a fifth of a second, so it can't come from waiting for
        // the far address.
        far.Wait(.2);
        Assert.Equal("インターネットに接続していません", error);
    }

    [Theory]
    [InlineData("http://example.org:50051")]
    [InlineData("https://example.org:50051#abc")]
    [InlineData("https://example.org/path")]
    [InlineData("file:///etc/passwd")]
    [InlineData("example.org")]
    public void AnUnsafeOrMistypedServerIsRefused(string address) => Assert.Throws<FormatException>(() => ServerAddress.Parse(address));

    [Theory]
    [InlineData("", null)]
    [InlineData("garbage", "home.renewed")]
    [InlineData("torn", "home.renewed")]
    [InlineData("no room", "home.failed")]
    public void TheServerInsideStartsByItselfAndItsTroubleIsToldOnce(string trouble, string? told)
    {
        Connection.OtherHome = null;
        // Built by hand, because the data folder must be spoilt before Features.Begin starts the
        // server in it.
        using var game = new Headless(Features.Scenes(), KnownPlayer());
        string folder = Path.Combine(game.DataFolder, "server"), file = Path.Combine(folder, "server.db");
        // A file where the folder should be keeps the server from making its folder.
        if (trouble == "no room") File.WriteAllText(folder, "");
        else if (trouble != "")
        {
            // One start and stop leaves a real database to damage.
            Wait(async () => await (await ServerHost.Start(new ServerOptions(folder))).DisposeAsync());
            byte[] bytes = File.ReadAllBytes(file);
            // Overwrites 4096 bytes: the first ones for "garbage", and for "torn" those from 8192
            // to 4096 before the end, which leaves the beginning whole.
            bytes.AsSpan(trouble == "torn" ? bytes.Length - 8192 : 0, 4096).Fill(0x55);
            File.WriteAllBytes(file, bytes);
        }
        Features.Begin(game.App);
        game.WaitForScene(Scene.Title);
        // A damaged database is put aside as ".damaged1" and a new account made. Without a folder
        // there is no account.
        Assert.Equal((told != "home.failed", told == "home.renewed"), (SaveData.GenerateId != "", File.Exists(file + ".damaged1")));
        game.Wait(.5);
        // The login bonus opens only when there is no trouble to tell.
        Assert.Equal(told is null, LoginBonusManager.IsOpen);
        if (told is null) return;
        Assert.True(game.Shows(told));
        game.Tap("common.close");
        game.CloseAll();
        game.Tap("title.computer");
        game.WaitForScene(Scene.NormalTikyokuSetup);
        game.Wait(1);
        // Once closed, the message may not come back in another scene.
        Assert.False(game.Shows(told));
    }
}

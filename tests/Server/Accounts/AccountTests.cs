/*
 * Tests accounts against a running server: registration, login by secret, the limit on
 * registrations from one machine, the operator's commands and deletion. Server.Now is the clock
 * the server goes by, so days pass by adding to it, and Server.Tidy then carries out what has come
 * due. Options are changed while the server is stopped, and what must outlast a restart has to
 * come from storage.
 */
using System.Net;
using Shogi.Server.Accounts;

namespace Shogi.Server.Tests.Accounts;

public sealed class AccountTests : ServerTest
{
    private static readonly (string, object)[] Device = [("language", "English"), ("appVer", "5.9.0"), ("model", "test")];

    private static async Task<UserDto> Login(Client player) => (await player.Call<UserJson>("/User/LoginNew", [("generateId", player.Id), .. Device])).user!;

    [Fact]
    public async Task ARegisteredPlayerIsKnownByTheSecretAlsoAfterARestart()
    {
        var registered = Server.Now;
        var player = await NewPlayer();
        await Server.Stop();
        Server.Now += TimeSpan.FromDays(3);
        await Server.Start();

        var user = await Login(player);
        Assert.Equal((player.Id, 0, 0, registered), (user.generateId, user.debug, user.status_code, user.insertDateTime));
        // The table holds hashes, so the secret as the player has it must not be among them.
        Assert.DoesNotContain(player.Secret, await Server.Query<string>("select hash from secrets"));
        // Other players get to see the id, in rankings for instance, so it must not pass for the
        // secret.
        Assert.Equal(HttpStatusCode.Unauthorized, (await (player with { Secret = player.Id }).Post("/User/LoginNew", Device)).Status);
    }

    [Fact]
    public async Task OneMachineRegistersOnlySoOftenInAnHour()
    {
        await Server.Stop();
        // Parse supplies the two proxies, one in IPv6-mapped form and one as a network, and the
        // rest puts back the settings this test server runs on.
        Server.Options = ServeLine.Parse(["--proxy", "::ffff:127.0.0.1", "--proxy", "10.0.0.0/8"]).Options with
        {
            DataFolder = Server.Options.DataFolder,
            Database = Server.Options.Database,
            Port = Server.Options.Port,
            Time = Server.Options.Time,
        };
        await Server.Start();
        // What stands before the nearest foreign address is the caller's own invention. Some proxies add the port.
        var far = Stranger with { ForwardedFor = "127.0.0.1, 203.0.113.5:4711, 10.1.2.3" };
        for (int i = 0; i < RegistrationLimit.MostInAnHour - 3; i++) await far.Call("/User/Register", Device);
        Assert.Equal(3, (await EightAtOnce(() => far.Post("/User/Register", Device))).Count(static reply => reply.Error == ""));

        // Another address has a count of its own, although the first has used up its share.
        await (Stranger with { ForwardedFor = "203.0.113.6" }).Call("/User/Register", Device);
        Server.Now += TimeSpan.FromHours(1);
        await far.Call("/User/Register", Device);
    }

    [Fact]
    public async Task WhoIsNoProxyOfTheOperatorsIsNotBelievedAboutAnother()
    {
        await (Stranger with { ForwardedFor = "203.0.113.5" }).Call("/User/Register", Device);
        // A registration from the test's own machine stores no origin, so a row here could come
        // from nothing but the header.
        Assert.Empty(await Server.Query<string>("select origin from registrations"));
    }

    [Fact]
    public async Task TheOperatorMarksDevelopersAndBlocksPlayers()
    {
        var player = await NewPlayer();
        await Server.Command("debug", player.Id, "on");
        await Server.Command("block", player.Id);
        // A blocked player can still log in and sees the debug mark, while the change that follows
        // is refused.
        Assert.Equal(1, (await Login(player)).debug);
        await player.Refused("/User/UpdateGooglePlayGamesId", ("google_play_games_id", "g"));

        await Server.Command("debug", player.Id, "off");
        await Server.Command("block", player.Id, "off");
        Assert.Equal(0, (await player.Call<UserJson>("/User/UpdateGooglePlayGamesId", ("google_play_games_id", "g"))).user!.debug);
        await Assert.ThrowsAsync<Refusal>(() => Server.Command("block", "nobody"));
        await Assert.ThrowsAsync<Refusal>(() => Server.Command("debug", player.Id, "perhaps"));
    }

    [Fact]
    public async Task ADeletionIsCarriedOutSevenDaysAfterTheFirstRequest()
    {
        var (player, other) = (await NewPlayer(), await NewPlayer());
        // A call with a key leaves a stored reply. Without one, the later check that the table is
        // empty would prove nothing.
        await (player with { Key = Tokens.New() }).Call("/Present/GetPresent", ("presentId", 1));
        await player.Call("/User/SendOfferDeleteAccount");
        // One second before the delay is over, a second request must not start it anew.
        Server.Now += Deletions.Delay - TimeSpan.FromSeconds(1);
        await player.Call("/User/SendOfferDeleteAccount");
        await Server.Tidy();
        Assert.Equal(1, (await Login(player)).status_code);

        Server.Now += TimeSpan.FromSeconds(1);
        await Server.Tidy();
        // Status 1 meant that the deletion was asked for, 2 means that it is done. The player can
        // still log in to learn this, though the device data is blank by then.
        Assert.Equal((2, 0), ((await Login(player)).status_code, (await Login(other)).status_code));
        Assert.Equal([""], await Server.Query<string>("select language || app_ver || model from accounts where id = @Account", new { player.Account }));
        Assert.Empty(await Server.Query<string>("select path from replies"));
        await player.Refused("/User/SendOfferDeleteAccount");
    }
}

/*
 * Tests how a saved game moves from one device to another by name and password. Owner registers a
 * save and gets its uid; Fetch asks for it as another device and is given a secret and a uid of
 * its own, which are only an offer. The old device stays the owner until the new one confirms, by
 * its secret or its uid, and then the old secret and uid are dead. A Device pairs a client with
 * its uid, and Owns asks whether that uid holds the save. Races, refusals, password changes and
 * deletions are checked against this handover.
 */
using System.Net;
using Shogi.Server.Transfer;

namespace Shogi.Server.Tests.Transfer;

public sealed class TransferTests : ServerTest
{
    private const string Name = "aoi1542", Password = "pass'%", Data = """{"Diamond":77,"UserName":"葵"}""";

    [Theory]
    [InlineData("/TakeOverUser/InsertTakeOverUser")]
    [InlineData("/Takeover/LoadFromUid")]
    [InlineData("/Takeover/UpdateData")]
    public async Task TheOldDeviceOwnsTheSaveUntilTheNewOneHasConfirmed(string confirmation)
    {
        // The first receiver never confirms, so the old device can still write. The second
        // receiver then gets the newer data, and not what was there at the first fetch.
        var old = await Owner();
        await Fetch(await NewPlayer());
        Assert.True((await old.Call("/Takeover/UpdateData", ("data", "newer"), ("savedata_ver", 2))).isUid);
        var (fetched, next) = await Fetch(await NewPlayer());
        Assert.Equal(("newer", Name, -1, true), (fetched.takeover!.data, fetched.takeover.name, fetched.savedata_var, await Owns(old)));

        // The same form serves all three confirmations: the login receipt for the first, the uid
        // that Call adds for the second, and the data for the third.
        await next.Call(confirmation, [.. Receipt, ("data", "newest"), ("savedata_ver", 2)]);
        Assert.Equal((false, true), (await Owns(old), await Owns(next)));
        Assert.Equal(HttpStatusCode.Unauthorized, (await old.Client.Post("/User/LoginNew", Receipt)).Status);
        Assert.Equal(old.Client.Id, (await next.Client.Call<UserJson>("/User/LoginNew", Receipt)).user!.generateId);
        // The new secret doesn't help an old uid: the reply says that the uid no longer holds the
        // save, and the data is not stored.
        Assert.False((await (old with { Client = next.Client }).Call("/Takeover/UpdateData", ("data", "stale"), ("savedata_ver", 2))).isUid);
        Assert.DoesNotContain("stale", await Server.Dump());
    }

    [Fact]
    public async Task OfEightReceiversAtOnceOneOwnsTheSave()
    {
        var old = await Owner();
        var receivers = await EightAtOnce(async () => (await Fetch(await NewPlayer())).Device);
        int turn = -1;
        // The counter starts at -1, so the calls get 0 to 7. Even ones confirm by secret and odd
        // ones by uid, which makes the two ways race each other as well.
        bool[] confirmed = await EightAtOnce(async () => Interlocked.Increment(ref turn) is var i && i % 2 == 0
            ? (await receivers[i].Client.Post("/TakeOverUser/InsertTakeOverUser", Receipt)).Error == ""
            : await Owns(receivers[i]));
        Assert.Single(confirmed, true);
        // The old device is asked too, so that a race which leaves two owners, or none, is
        // noticed.
        Assert.Single(await Task.WhenAll(receivers.Append(old).Select(Owns)), true);
        Assert.Single(await Server.Query<string>("select hash from secrets where account_id = @Account", new { old.Client.Account }));
    }

    [Fact]
    public async Task OfEightWhoWantANameOneGetsIt()
    {
        Assert.Single(await EightAtOnce(async () => await Insert(await NewPlayer(), "wanted")), static reply => !reply.exists);
        var owners = await EightAtOnce(() => Owner(Tokens.New(64)));
        var renamed = await Task.WhenAll(owners.Select(static owner => owner.Call("/Takeover/UpdateName", ("password", Password), ("newName", "other"))));
        Assert.Equal(Data, Assert.Single(renamed, static reply => !reply.exists).takeover!.data);
        // One save is named "wanted" and eight belong to the owners, one of them renamed. Nine
        // rows therefore mean that the renaming gave up its old name and that the refused ones
        // left nothing.
        Assert.Equal([9], await Server.Query<int>("select count(*) from transfer_names"));
    }

    [Fact]
    public async Task ARegistrationWhoseReplyWasLostCanBeRepeatedAndRetiresNothing()
    {
        var first = await Owner();
        var (mine, theirs) = (await first.Call("/Takeover/CheckName", ("name", Name)),
            await (await NewPlayer()).Call<TakeoverCustomJson>("/Takeover/CheckName", ("name", Name)));
        Assert.Equal((true, true, true, false), (mine.exists, mine.own, theirs.exists, theirs.own));
        Assert.True(await Owns(first with { Uid = (await Insert(first.Client, Name)).takeover!.uid! }));
        // The uid of the first registration is unknown now, not retired: a retired one would be
        // answered with isUid false instead of a refusal.
        Assert.Equal(TransferRules.UnknownUid, await Stranger.Refused("/Takeover/LoadFromUid", ("uid", first.Uid)));
    }

    [Theory]
    [InlineData("nobody", Password, 2, false, TransferError.NoSuchName, -1)]
    [InlineData(Name, "wrong", 2, true, TransferError.WrongPassword, -1)]
    [InlineData(Name, Password, 1, false, TransferError.Version, 2)]
    [InlineData(Name, Password, 2, true, TransferError.OwnerIsBeingDeleted, -1)]
    public async Task WhoIsTurnedAwayGetsNeitherRecordNorSecret(string name, string password, int version, bool leaving, TransferError code, int held)
    {
        var owner = await Owner();
        if (leaving) await owner.Client.Call("/User/SendOfferDeleteAccount");
        var (reply, device) = await Fetch(await NewPlayer(), password, name, version);
        Assert.Equal((code, held, null, null), (reply.error_code, reply.savedata_var, reply.takeover, device.Client.Secret));
    }

    [Fact]
    public async Task GuessesAreCountedEvenSideBySideAndCloseTheIdForAWhile()
    {
        var owner = await Owner();
        async Task<TransferError> Try(string password) => (await Fetch(await NewPlayer(), password)).Reply.error_code;
        // Each guess comes from a new player, so the count must belong to the save and not to the
        // guesser. Of the sixteen, just MostFailures are told that the password was wrong.
        TransferError[] guesses = [.. await EightAtOnce(() => Try("guess")), .. await EightAtOnce(() => Try("guess"))];
        Assert.Equal(ReceiverActions.MostFailures, guesses.Count(static code => code == TransferError.WrongPassword));
        Assert.Equal(TransferError.CannotServe, await Try(Password));
        // The owner, who calls with the uid, isn't shut out by the guesses of others.
        Assert.True((await owner.Call("/Takeover/CheckPassword", ("password", Password))).isPassword);
        // As after a clock that was a year ahead.
        foreach (var time in (TimeSpan[])[TimeSpan.FromDays(-365), TimeSpan.FromDays(365) + ReceiverActions.Rest])
        {
            Server.Now += time;
            Assert.Equal(TransferError.None, await Try(Password));
        }
    }

    [Fact]
    public async Task ANewPasswordNeedsTheOldOneAndTheOwnerAndEndsOpenOffers()
    {
        var (owner, other) = (await Owner(), await NewPlayer());
        // This fetch leaves an open offer, whose secret and uid must both die with the change of
        // password below.
        var (_, thief) = await Fetch(other);
        await owner.Client.Refused("/Takeover/UpdatePassword", ("uid", owner.Uid), ("password", "wrong"), ("newPassword", "next"));
        await other.Refused("/Takeover/UpdatePassword", ("uid", owner.Uid), ("password", Password), ("newPassword", "next"));
        await other.Refused("/Takeover/UpdateData", ("uid", owner.Uid), ("data", "x"), ("savedata_ver", 2));
        Assert.Equal(Data, (await owner.Call("/Takeover/UpdatePassword", ("Name", Name), ("password", Password), ("newPassword", "next"))).takeover!.data);
        Assert.Equal(HttpStatusCode.Unauthorized, (await thief.Client.Post("/TakeOverUser/InsertTakeOverUser", Receipt)).Status);
        Assert.Equal(TransferRules.UnknownUid, await Stranger.Refused("/Takeover/LoadFromUid", ("uid", thief.Uid)));
        // The old password fails and the new one works, for the same player.
        Assert.Equal((TransferError.WrongPassword, TransferError.None), ((await Fetch(other)).Reply.error_code, (await Fetch(other, "next")).Reply.error_code));
    }

    [Fact]
    public async Task WhoHasOnlyFetchedTheSaveCannotRegisterItAnewToOutliveANewPassword()
    {
        var owner = await Owner();
        var (_, thief) = await Fetch(await NewPlayer());
        // The fetched secret belongs to an offer only. If it could register the save again under a
        // password of its own, the owner's later change would no longer shut it out.
        await thief.Client.Refused("/Takeover/InsertData", ("name", Name), ("password", "mine"), ("data", "x"), ("savedata_ver", 2));
        Assert.Equal(Data, (await owner.Call("/Takeover/UpdatePassword", ("password", Password), ("newPassword", "next"))).takeover!.data);
        Assert.Equal(HttpStatusCode.Unauthorized, (await thief.Client.Post("/User/LoginNew", Receipt)).Status);
    }

    [Theory]
    [InlineData("/Takeover/InsertData")]
    [InlineData("/User/SendOfferDeleteAccount")]
    public async Task AFormHeldBackUntilItsSecretHasDiedChangesNothing(string path)
    {
        var old = await Owner();
        var (_, next) = await Fetch(await NewPlayer());
        using var patient = Client.NewHttp();
        // The form is sent only when the server asks for it, which is after it has looked at the secret.
        patient.DefaultRequestHeaders.ExpectContinue = true;
        string before = "";
        var reply = await (old.Client with { Http = patient }).Post(path, new LateForm($"name={Name}&password=mine&data=x&savedata_ver=2", async () =>
        {
            Assert.True(await Owns(next));
            // Taken after the handover, so a difference later can come only from the late form.
            before = await Server.Dump();
        }));
        Assert.NotEqual("", reply.Error);
        Assert.Equal(before, await Server.Dump());
    }

    [Fact]
    public async Task NoUidOrPasswordIsKeptAndADeletionTakesTheSaveWithoutRetiringItsUid()
    {
        var old = await Owner();
        var (_, next) = await Fetch(await NewPlayer());
        Assert.True(await Owns(next));
        await (next with { Client = next.Client with { Key = Tokens.New() } }).Call("/Takeover/UpdateName", ("password", Password), ("newName", Name));
        string tables = await Server.Dump();
        Assert.DoesNotContain((string[])[old.Uid, next.Uid, next.Client.Secret!, Password], tables.Contains);

        // This stores a backup besides the save, so the deletion has to take both.
        await next.Client.Call("/Takeover/SaveBeforeTakeOver", ("data", Data), ("savedata_ver", 2));
        await next.Client.Call("/User/SendOfferDeleteAccount");
        Server.Now += TimeSpan.FromDays(7);
        await Server.Tidy();
        Assert.DoesNotContain((string[])[Name, "Diamond"], (await Server.Dump()).Contains);
        // The two old uids are answered differently: the one deleted with its save is unknown,
        // while the one replaced by the handover is still known as no longer the owner.
        Assert.Equal((TransferRules.UnknownUid, false), (await Stranger.Refused("/Takeover/LoadFromUid", ("uid", next.Uid)), await Owns(old)));
    }

    [Fact]
    public async Task TheNewestBackupStaysAndAFewOlderOnesForAWhile()
    {
        var player = await NewPlayer();
        for (int i = 1; i <= 7; i++) await player.Call("/Takeover/SaveBeforeTakeOver", ("data", i), ("savedata_ver", 2));
        // Five of the seven backups stay, the newest ones. After 91 days age removes four of them,
        // but not the latest.
        Assert.Equal(["3", "4", "5", "6", "7"], await Server.Query<string>("select data from transfer_backups order by id"));
        Server.Now += TimeSpan.FromDays(91);
        await Server.Tidy();
        Assert.Equal(["7"], await Server.Query<string>("select data from transfer_backups"));
    }

    [Fact]
    public async Task NobodyWaitsForThePasswordOfAnother()
    {
        var (owner, other) = (await Owner(), await NewPlayer());
        // A hash of the usual form that takes some seconds to check.
        byte[] slow = [1, 0, 0, 0, 2, 0, 0x40, 0, 0, 0, 0, 0, 16, .. new byte[48]];
        await Server.Execute("update transfers set password_hash = @hash", new { hash = Convert.ToBase64String(slow) });
        var change = owner.Client.Refused("/Takeover/UpdatePassword", ("uid", owner.Uid), ("password", Password), ("newPassword", "next"));
        // The delay gives the slow check time to begin before the logins start.
        await Task.Delay(200, TestContext.Current.CancellationToken);
        for (int i = 0; i < 20; i++) await other.Call("/User/LoginNew", Receipt);
        // If the logins had waited for the check, it would be finished by now. The change is
        // awaited afterwards so that its refusal is checked too.
        Assert.False(change.IsCompleted);
        await change;
    }

    private static (string, object)[] Receipt => [("language", "Japanese"), ("appVer", "5.9.0"), ("model", "test")];

    private static Task<TakeoverCustomJson> Insert(Client player, string name) =>
        player.Call<TakeoverCustomJson>("/Takeover/InsertData", ("name", name), ("password", Password), ("data", Data), ("savedata_ver", 2));

    private static async Task<(TakeoverCustomJson Reply, Device Device)> Fetch(Client player, string password = Password, string name = Name, int version = 2)
    {
        var answer = await player.Post("/Takeover/LoadFromNameAndPasswordNew", ("name", name), ("password", password), ("savedata_ver", version));
        var reply = answer.Read<TakeoverCustomJson>();
        // The device keeps the player's other settings but takes the secret from the reply. When
        // the fetch is refused, the secret is null and the uid is empty.
        return (reply, new(player with { Secret = answer.Header(Protocol.SecretHeader) }, reply.takeover?.uid ?? ""));
    }

    private async Task<Device> Owner(string name = Name)
    {
        var player = await NewPlayer();
        return new(player, (await Insert(player, name)).takeover!.uid!);
    }

    /// <summary>
    /// Asks by the uid alone, with the device's client replaced by Stranger, who must not be shown
    /// the data. For a uid that was just fetched the question is itself a confirmation, so asking
    /// makes that device the owner.
    /// </summary>
    private async Task<bool> Owns(Device device)
    {
        var reply = await (device with { Client = Stranger }).Call("/Takeover/LoadFromUid");
        Assert.Equal("", reply.takeover?.data ?? "");
        return reply.isUid!.Value;
    }

    private sealed class LateForm(string form, Func<Task> meanwhile) : StringContent(form)
    {
        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancellation)
        {
            // The body is written only after this has ended, so whatever it does happens between
            // the request's headers and its form.
            await meanwhile();
            await SerializeToStreamAsync(stream, context);
        }
    }

    private sealed record Device(Client Client, string Uid)
    {
        public Task<TakeoverCustomJson> Call(string path, params (string, object)[] fields) => Client.Call<TakeoverCustomJson>(path, [("uid", Uid), .. fields]);
    }
}

using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests.Hosting;

public sealed class HostTests : ServerTest
{
    private static readonly (string, object)[] Spending = [("type_id", 1), ("use_num", 2), ("rest_num", 3), ("app_ver", "5.9.0"), ("debug", 0)];

    private async Task<int> Reports() => (await Server.Query<int>("select count(*) from history")).Single();

    [Fact]
    public async Task ACallWithAKeyHappensOnceHoweverOftenItComes()
    {
        const string path = "/GameHistory/InsertSakinUse";
        string key = Tokens.New(128);
        var (player, other) = (await NewPlayer() with { Key = key }, await NewPlayer() with { Key = key });
        // A refusal hands nothing over, and so doesn't use up the key.
        await player.Refused(path);
        Assert.All(await EightAtOnce(() => player.Post(path, Spending)), static reply => Assert.Equal("", reply.Error));
        await Server.Stop();
        await Server.Start();
        await player.Call(path, Spending);
        Assert.Equal(1, await Reports());

        await other.Call(path, Spending);
        await (player with { Key = Tokens.New() }).Call(path, Spending);
        await (player with { Key = "short" }).Refused(path, Spending);
        Assert.Equal(3, await Reports());
    }

    [Fact]
    public async Task ARepeatedReplyIsTheFirstOneThoughThingsHaveChanged()
    {
        var player = await NewPlayer() with { Key = Tokens.New() };
        var first = await player.Post("/User/UpdateGooglePlayGamesId", ("google_play_games_id", "a"));
        await Server.Command("debug", player.Id, "on");
        Assert.Equal(first.Read<UserJson>().user!.debug, (await player.Call<UserJson>("/User/UpdateGooglePlayGamesId", ("google_play_games_id", "a"))).user!.debug);
    }

    [Theory]
    [InlineData(9 * 60, "+09:00", "2026/04/15 12:00:00")]
    [InlineData(-(3 * 60 + 30), "-03:30", "2026/04/14 23:30:00")]
    public async Task TheTimeIsTheWallTimeOfTheServersZoneInAnyCulture(int minutes, string header, string time)
    {
        await Server.Stop();
        // Its years are counted from another beginning.
        CultureInfo.CurrentCulture = new CultureInfo("th-TH");
        Server.Options = Server.Options with { Zone = TimeZoneInfo.CreateCustomTimeZone("other", TimeSpan.FromMinutes(minutes), null, null) };
        await Server.Start();
        var reply = await Stranger.Post("/Time/GetDatabaseTime");
        Assert.Equal(($"[\"\",\"{time}\"]", header), (reply.Json, reply.Header(Protocol.ZoneHeader)));
        Assert.Equal(header, (await Stranger.Post("/User/LoginNew")).Header(Protocol.ZoneHeader));
    }

    [Theory]
    [InlineData("settings.json", "\"int3\": 28800", "\"int3\": \"long\"", "settings.json, line 1", "int3")]
    [InlineData("settings.json", "\"int3\": 28800", "\"int6\": 1", "settings.json, line 1", "int6")]
    [InlineData("settings.json", "\"id\": 42", "\"id\": 41", "settings.json, id 41", "twice")]
    [InlineData("master/cards.json", "\"version\"", "\"edition\"", "master/cards.json, line", "edition")]
    public async Task AMistakeInTheContentStopsTheStartAndIsNamed(string file, string right, string wrong, string where, string what)
    {
        await Server.Stop();
        Server.EditContent(file, text => text.Replace(right, wrong, StringComparison.Ordinal));
        string told = (await Assert.ThrowsAsync<ContentException>(Server.Start)).Message;
        Assert.StartsWith(where, told, StringComparison.Ordinal);
        Assert.Contains(what, told, StringComparison.Ordinal);
    }

    /// <summary>A caller who hangs up, or who can't write a form, is nothing that we could mend.</summary>
    [Theory]
    [InlineData("Content-Length: 5000\r\n\r\nlanguage=Jap")]
    [InlineData("Transfer-Encoding: chunked\r\n\r\nffffffffffffff\r\n")]
    public async Task AFormThatBreaksOffIsNoErrorOfOurs(string broken)
    {
        await Server.Stop();
        Server.Options = Server.Options with { Certificate = Certificates.Own(Server.Options.DataFolder, Server.Time) };
        await Server.Start();
        await Task.WhenAll(Enumerable.Range(0, 20).Select(async _ =>
        {
            using var line = new TcpClient("127.0.0.1", Server.Options.Port) { LingerState = new(true, 0) };
            await using var secured = new SslStream(line.GetStream(), false, static (_, _, _, _) => true);
            await secured.AuthenticateAsClientAsync("localhost");
            await secured.WriteAsync(Encoding.ASCII.GetBytes($"POST {Protocol.Root}/User/Register HTTP/1.1\r\nHost: localhost\r\n{broken}"));
            await Task.Delay(50);
            // With an answer still unread, or with half of the form on its way, this resets the line.
            line.Client.Close();
        }));
        await Server.Stop();
    }

    [Fact]
    public async Task TwoProcessesShareOneDatabaseAndTheOperatorReachesBoth()
    {
        var player = await NewPlayer();
        await using var second = await ServerHost.Start(Server.Options with { Port = 0, Hub = 0 });
        Server.Options = Server.Options with { Port = second.Port };
        await player.Call("/GameHistory/InsertSakinUse", Spending);
        await Server.Command("maintenance", "on", "soon");
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await player.Post("/Time/GetDatabaseTime")).Status);
        Assert.Equal(HttpStatusCode.OK, (await player.Http.GetAsync(new Uri(Server.Address, "/health"), TestContext.Current.CancellationToken)).StatusCode);

        await Server.Execute("drop table maintenance");
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await player.Http.GetAsync(new Uri(Server.Address, "/health"), TestContext.Current.CancellationToken)).StatusCode);
    }

    [Fact]
    public async Task ProcessesThatStartTogetherMakeTheSchemaOnce()
    {
        await using var fresh = new TestDatabase();
        if (TestDatabase.IsPostgres) await fresh.Make();
        var hosts = await EightAtOnce(() => ServerHost.Start(Server.Options with { Port = 0, Hub = 0, DataFolder = fresh.Folder, Database = fresh.Address }));
        foreach (var host in hosts) await host.DisposeAsync();
    }

    [Fact]
    public async Task ADatabaseFromBeforeAStepGetsItAndKeepsItsPlayers()
    {
        var player = await NewPlayer();
        await Server.Execute("drop table replies; drop table maintenance; delete from schemaversions where scriptname like '%-hosting.sql'");
        await Server.Stop();
        await Server.Start();
        await (player with { Key = Tokens.New() }).Call("/GameHistory/InsertSakinUse", Spending);
    }

    [Fact]
    public async Task ReportsAreKeptNinetyDaysAndADayHasOneSummary()
    {
        var player = await NewPlayer();
        Task<Reply> Summary(int games) => player.Post("/GameHistory/InsertOrUpdateUserDataDaily",
            ("cpu", games), ("online", 0), ("tsume", 0), ("active_count", 1), ("active_time", 59), ("login_count", 1), ("app_ver", "5.9.0"));
        Server.Now = new DateTime(2026, 4, 15, 0, 0, 0);
        await EightAtOnce(() => Summary(1));
        Server.Now = new DateTime(2026, 4, 15, 23, 59, 59);
        await Summary(2);
        await Server.Execute("insert into history (at, account_id, action, fields) values (0, @Account, 'old', '{}')", Enumerable.Repeat(new { player.Account }, 2500));
        Server.Now += TimeSpan.FromSeconds(1);
        await Summary(3);
        async Task<string[]> Kept() => [.. (await Server.Query<string>("select fields from history order by at")).Select(static json => json[..8])];
        await Server.Tidy();
        Assert.Equal(["{\"cpu\":2", "{\"cpu\":3"], await Kept());

        Server.Now += TimeSpan.FromDays(90);
        await Server.Tidy();
        Assert.Equal(["{\"cpu\":3"], await Kept());
    }

    [Fact]
    public async Task TheServerDoesItsChoresByItself()
    {
        await (await NewPlayer()).Call("/GameHistory/InsertSakinUse", Spending);
        await Server.Stop();
        Server.Options = Server.Options with { Tidies = true };
        await Server.Start();
        for (int tries = 0; await Reports() > 0; tries++)
        {
            Assert.True(tries < 2000);
            Server.Time.Advance(TimeSpan.FromDays(91));
            await Task.Delay(10, TestContext.Current.CancellationToken);
        }
    }

    [Fact]
    public async Task AClockThatIsWrongForAnEveningDropsNothing()
    {
        await (await NewPlayer()).Call("/GameHistory/InsertSakinUse", Spending);
        await Server.Stop();
        Server.Options = Server.Options with { Tidies = true };
        await Server.Start();
        await Chores();
        foreach (int days in (int[])[365, -365, -9000, 9000])
        {
            Server.Now += TimeSpan.FromDays(days);
            for (int hour = 0; hour < 4; hour++) await Chores();
        }
        Assert.Equal(1, await Reports());

        async Task Chores()
        {
            long before = await Believed();
            for (int tries = 0; await Believed() == before; tries++)
            {
                Assert.True(tries < 2000);
                Server.Time.Advance(TimeSpan.FromHours(1));
                await Task.Delay(10, TestContext.Current.CancellationToken);
            }
        }

        async Task<long> Believed() => (await Server.Query<long>("select at from believed_time")).SingleOrDefault();
    }

    /// <summary>A deletion finds a player's rows only through these.</summary>
    [Fact]
    public async Task WhatBelongsToAnAccountGoesWithItAndCanBeFoundByIt()
    {
        if (TestDatabase.IsPostgres) return;
        Assert.Empty(await Server.Query<string>("""
            select t.name from sqlite_master t join pragma_table_info(t.name) c where t.type = 'table' and c.name = 'account_id'
            and not (exists (select 1 from pragma_foreign_key_list(t.name) k where k."from" = c.name and k.on_delete in ('CASCADE', 'SET NULL'))
                and (c.pk = 1 or exists (select 1 from pragma_index_list(t.name) i join pragma_index_info(i.name) f where f.seqno = 0 and f.name = c.name)))
            """));
    }

    [Theory]
    [InlineData("--port")]
    [InlineData("--port 70000")]
    [InlineData("--zone Nowhere/Land")]
    [InlineData("--address http://example.org")]
    [InlineData("--colour red")]
    public void AWrongOptionIsRefused(string line) => Assert.Throws<FormatException>(() => ServeLine.Parse(line.Split(' ')));

    [Fact]
    public void TheServersOwnCertificateStaysTheSameAndItsKeyIsPrivate()
    {
        string folder = Server.Options.DataFolder;
        Assert.Equal(Certificates.Fingerprint(Certificates.Own(folder, Server.Time)), Certificates.Fingerprint(Certificates.Own(folder, Server.Time)));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, "certificate.pfx")));
        Assert.Throws<FormatException>(static () => new PostgresDatabase("mysql://example.org/shogi"));
    }
}

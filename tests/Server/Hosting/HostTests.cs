/*
 * Checks the server as a whole, around the single game calls: repeated calls, limits on what is
 * stored, time zone, content mistakes, broken connections, shared databases, chores, options and
 * certificate. The tests work on the inherited Server, acting as players over HTTP and looking
 * into the tables with SQL. To change the options a test stops the server, replaces Options and
 * starts it again, while the data stays in the database. Time is the test's own clock, moved
 * through Server.Now and Server.Time, so months pass without waiting.
 */
using System.Globalization;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;
using Npgsql;
using Shogi.Server.Events;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests.Hosting;

public sealed class HostTests : ServerTest
{
    /// <summary>
    /// One complete report for InsertSakinUse. The chore tests post it so that history holds one
    /// row that may be dropped or must stay.
    /// </summary>
    private static readonly (string, object)[] Spending = [("type_id", 1), ("use_num", 2), ("rest_num", 3), ("app_ver", "5.9.0"), ("debug", 0)];

    /// <summary>
    /// A count gives one row even for an empty table, so Single holds at zero too.
    /// </summary>
    private async Task<int> Reports() => (await Server.Query<int>("select count(*) from history")).Single();

    [Fact]
    public async Task ACallWithAKeyHappensOnceHoweverOftenItComes()
    {
        // Both players get the same key on purpose: a key has to count within its account, so the
        // draw of one must not be answered with the reply of the other.
        const string path = "/Gacha/DrawGacha";
        (string, object)[] draw = [("count", 10), ("gold", 900), ("ticket", 0), ("isFree", 0), ("gachaticket", 900)];
        string key = Tokens.New(128);
        var (player, other) = (await NewPlayer() with { Key = key }, await NewPlayer() with { Key = key });
        foreach (var one in (Client[])[player, other]) await one.Call("/UserEvent/GetUserEventMaster", ("active_type", -1));
        async Task<int> Points(Client of) => (await Server.Query<int>("select points from gacha_players where account_id = @Account", new { of.Account })).Single();
        // A refusal hands nothing over, and so doesn't use up the key.
        await player.Refused(path);
        // Eight equal posts race under one key. Distinct leaves a single text only if the seven
        // late ones got the very reply of the one that drew.
        string first = Assert.Single((await EightAtOnce(() => player.Post(path, draw))).Select(static reply => reply.Json).Distinct());
        // After a restart nothing is left in memory, so the same reply can only come from the
        // database. The points still being 10 shows that no second draw was made.
        await Server.Stop();
        await Server.Start();
        Assert.Equal((first, 10), ((await player.Post(path, draw)).Json, await Points(player)));

        // The key was used by the first player already, yet this has to be a draw of its own: it
        // gives the 10 points that are checked below.
        await other.Call(path, draw);
        await (player with { Key = "short" }).Refused(path, draw);
        // Only the latest are kept, and the very last of them in any case.
        for (int i = 0; i < 30; i++)
        {
            // Each round draws once under a new key and at once repeats it, so the newest reply
            // must be there however many older ones were dropped.
            var next = player with { Key = Tokens.New() };
            Assert.Equal((await next.Post(path, draw)).Json, (await next.Post(path, draw)).Json);
        }
        // The player has 10 points from the first draw and 30 times 10 from the loop, 310
        // together. Counting the repeats as well would give 610 or more.
        Assert.Equal((10, 310), (await Points(other), await Points(player)));
        // Sorting by the count makes the order independent of the account ids. The other player
        // has one reply; the player used 31 keys with success and keeps 20 of them.
        Assert.Equal([1, 20], await Server.Query<int>("select count(*) from replies group by account_id order by 1"));
    }

    /// <summary>
    /// A question is the same call under the same key with Asks set. It must not do the call
    /// itself: it either repeats the reply that is there or makes the key void, and then a late
    /// first try has to fail too.
    /// </summary>
    [Fact]
    public async Task AQuestionAboutACallRepeatsItsReplyOrMakesItVoidForEver()
    {
        const string path = "/Present/GetPresent";
        var present = ("presentId", (object)1);
        // Counts over the turns, because the receipts below are counted for the whole table and
        // not for one account.
        int received = 0;
        // Turns 0 and 1 fix the two orders. The other ten send two tries and two questions at
        // once; an even turn begins with a try, an odd one with a question, as turn 3 takes i = 3,
        // 4, 5, 6.
        for (int turn = 0; turn < 12; turn++)
        {
            var player = await NewPlayer() with { Key = Tokens.New(128) };
            var question = player with { Asks = true };
            // The first try arrives, or the question overtakes it, or both come at once, in any order.
            List<Reply> replies = turn switch
            {
                0 => [await player.Post(path, present), await question.Post(path, present)],
                1 => [await question.Post(path, present), await player.Post(path, present)],
                _ => [.. await Task.WhenAll(Enumerable.Range(turn, 4).Select(i => (i % 2 == 0 ? player : question).Post(path, present)))],
            };
            // One more try after the race must agree with what was told before, or the outcome
            // could still change.
            replies.Add(await player.Post(path, present));
            string told = Assert.Single(replies.Select(static reply => reply.Error).Distinct());
            // In a race either outcome is right, but it must be the same for the five replies,
            // which Assert.Single has just shown.
            Assert.Contains(told, turn switch { 0 => [""], 1 => [Protocol.Void], _ => (string[])["", Protocol.Void] });
            if (told == "") received++;
            Assert.Equal(received, (await Server.Query<int>("select count(*) from present_receipts")).Single());
            // What is void is over: a new call does it.
            if (turn == 1) await (player with { Key = null }).Call(path, present);
            // Raised after the count was checked, since the call without a key adds its receipt
            // only now and shows in the count of the next turn.
            if (turn == 1) received++;
        }
    }

    /// <summary>
    /// The limits are tried by one player alone, so a count over a whole table is the count of that
    /// account.
    /// </summary>
    [Fact]
    public async Task WhatOneAccountCanMakeTheServerKeepIsBounded()
    {
        var player = await NewPlayer();
        string[] texts = ["gold_type_name", "avatar_ids", "avatar_names", "avatar_datas", "zevovu_datas", "app_ver"];
        string[] numbers = ["gold_type_id", "gold_use_num", "gold_rest_num", "avatar_get_type", "ticket_use", "ticket_have", "gachaticket_use", "gachaticket_have",
            "zevovu_type_id", "zevovu_get_num", "zevovu_rest_num", "debug"];
        // Each of these letters is kept as six.
        (string, object)[] report = [.. texts.Select(static name => (name, (object)new string('\u0001', 3000))), .. numbers.Select(static name => (name, (object)1))];
        // Six texts of 3000 letters, six characters each, make about 108,000 characters a report.
        // One to two million are thus reached after some ten to nineteen reports; the 50 only ends
        // the loop if no refusal comes.
        int taken = 0;
        while ((await player.Post("/GameHistory/InsertGachaHistories", report)).Error == "") Assert.InRange(++taken, 1, 50);
        Assert.InRange((await Server.Query<long>("select sum(length(fields)) from history")).Single(), 1_000_000, 2_000_000);
        // The bound must not shut the account out for good: a day later the same report is taken
        // again.
        Server.Now = Server.Now.AddDays(1);
        await player.Call("/GameHistory/InsertGachaHistories", report);

        // Sixty rounds are more than the largest limit below, which is 50. Each round uses a new
        // proof, mission and event, so that rows can't be few merely because they replace each
        // other.
        for (int i = 0; i < 60; i++)
        {
            string proof = Tokens.New();
            await player.Post("/Social2/InsertUserSocial", ("type", 1), ("id", Tokens.Hash(proof)), ("rate", 1), ("proof", proof));
            await player.Call("/TakeOverUser/InsertTakeOverUser", ("language", ""), ("appVer", ""), ("model", ""));
            await player.Call("/DailyMission/ClearDailyMissions", ("clear_mission_id", $"{i}"));
            await player.Post("/UserEvent/InsertUserEvent", ("event_id", Fortnight.Of(Server.Now).Id + 10 - i), ("event_sub_count", 0), ("item_id", 0), ("item_num", 0), ("open_type", 0), ("user_name", ""));
        }
        foreach (var (table, most) in ((string, int)[])[("social_links", 20), ("transfer_receipts", 20), ("daily_mission_clears", 50), ("drawer_finds", 8)])
            Assert.InRange((await Server.Query<int>($"select count(*) from {table}")).Single(), 0, most);
    }

    /// <summary>
    /// Both cases are the same moment, 03:00 UTC on 15 April: nine hours more is noon, three and a
    /// half hours less is 23:30 of the day before.
    /// </summary>
    [Theory]
    [InlineData(9 * 60, "+09:00", "2026/04/15 12:00:00")]
    [InlineData(-(3 * 60 + 30), "-03:30", "2026/04/14 23:30:00")]
    public async Task TheTimeIsTheWallTimeOfTheServersZoneInAnyCulture(int minutes, string header, string time)
    {
        // A culture flows into work that is started after it was set, so it changes between the
        // stop and the start. In the Thai calendar the year 2026 would be written as 2569.
        await Server.Stop();
        // Its years are counted from another beginning.
        CultureInfo.CurrentCulture = new CultureInfo("th-TH");
        Server.Options = Server.Options with { Zone = TimeZoneInfo.CreateCustomTimeZone("other", TimeSpan.FromMinutes(minutes), null, null) };
        await Server.Start();
        var reply = await Stranger.Post("/Time/GetDatabaseTime");
        Assert.Equal(($"[\"\",\"{time}\"]", header), (reply.Json, reply.Header(Protocol.ZoneHeader)));
        // The header is expected on a reply of another path as well, whatever that reply says.
        Assert.Equal(header, (await Stranger.Post("/User/LoginNew")).Header(Protocol.ZoneHeader));
    }

    /// <summary>
    /// A failed read tells nothing about what is in the file. PutAside must pass the error on and
    /// leave the file under its name, or a passing disk error would cost the players their data.
    /// </summary>
    [Fact]
    public void AFileThatTheDiskDoesNotGiveIsNotPutAsideAsDamaged()
    {
        string file = Path.Combine(Server.Options.DataFolder, "other.db");
        // Reading this one fails as on a failing disk.
        File.CreateSymbolicLink(file, "/proc/self/mem");
        Assert.ThrowsAny<IOException>(new DamagedDatabaseException(file).PutAside);
        Assert.True(File.Exists(file));
    }

    /// <summary>
    /// The cases are a text where a number belongs, an unknown name, an id that is there already,
    /// and a wrong name in another file. For the third, 42 becomes 41 and meets the entry that has
    /// 41.
    /// </summary>
    [Theory]
    [InlineData("settings.json", "\"int3\": 28800", "\"int3\": \"long\"", "settings.json, line 1", "int3")]
    [InlineData("settings.json", "\"int3\": 28800", "\"int6\": 1", "settings.json, line 1", "int6")]
    [InlineData("settings.json", "\"id\": 42", "\"id\": 41", "settings.json, id 41", "twice")]
    [InlineData("master/cards.json", "\"version\"", "\"edition\"", "master/cards.json, line", "edition")]
    public async Task AMistakeInTheContentStopsTheStartAndIsNamed(string file, string right, string wrong, string where, string what)
    {
        // The content is edited while the server is down, because the mistake has to show at the
        // start and not at a later call.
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
        // The first form announces 5000 bytes and sends 12; the second names a chunk of fourteen
        // hex digits and sends nothing of it.
        await Server.Stop();
        Server.Options = Server.Options with { Certificate = Certificates.Own(Server.Options.DataFolder, Server.Time) };
        await Server.Start();
        await Task.WhenAll(Enumerable.Range(0, 20).Select(async _ =>
        {
            // Lingering for zero seconds makes the close a reset instead of an orderly end.
            using var line = new TcpClient("127.0.0.1", Server.Options.Port) { LingerState = new(true, 0) };
            // The server made its certificate itself, so no authority vouches for it and the
            // callback has to accept it.
            await using var secured = new SslStream(line.GetStream(), false, static (_, _, _, _) => true);
            await secured.AuthenticateAsClientAsync("localhost");
            await secured.WriteAsync(Encoding.ASCII.GetBytes($"POST {Protocol.Root}/User/Register HTTP/1.1\r\nHost: localhost\r\n{broken}"));
            // Leaves the server a moment to begin reading the form, so that the line breaks in the
            // middle of it.
            await Task.Delay(50);
            // With an answer still unread, or with half of the form on its way, this resets the line.
            line.Client.Close();
        }));
        // No assertion is needed here: after every test the log must hold no error, and an
        // exception logged for one of the twenty lines would break that.
        await Server.Stop();
    }

    [Fact]
    public async Task TwoProcessesShareOneDatabaseAndTheOperatorReachesBoth()
    {
        var player = await NewPlayer();
        // Port 0 lets the system choose a free one, which the host then tells in Port.
        await using var second = await ServerHost.Start(Server.Options with { Port = 0, Hub = 0 });
        // Nothing is restarted: only the address that the test uses moves on to the second
        // process, while the player was made on the first.
        Server.Options = Server.Options with { Port = second.Port };
        await player.Call("/GameHistory/InsertSakinUse", Spending);
        await Server.Command("maintenance", "on", "soon");
        // Maintenance closes the game's calls, but health stays OK, so that a watcher doesn't take
        // a planned pause for a broken server.
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await player.Post("/Time/GetDatabaseTime")).Status);
        Assert.Equal(HttpStatusCode.OK, (await player.Http.GetAsync(new Uri(Server.Address, "/health"), TestContext.Current.CancellationToken)).StatusCode);

        // Without the table the state can't be read, and now health has to fail. This shows that
        // it really asks the database.
        await Server.Execute("drop table maintenance");
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await player.Http.GetAsync(new Uri(Server.Address, "/health"), TestContext.Current.CancellationToken)).StatusCode);
    }

    /// <summary>The program says why in one line. As after every test, the log must hold no error.</summary>
    [Fact]
    public async Task AStartOnATakenPortSaysNoMoreThanThatAndLeavesNoHubBehind()
    {
        // The fixture's server holds this port already. The message has to name it, so that the
        // operator sees what to change.
        Assert.Contains($"{Server.Options.Port}", (await Assert.ThrowsAsync<IOException>(() => ServerHost.Start(Server.Options with { Hub = 2 }))).Message);
        // A row may remain, but not with a sign of life: otherwise hub number 2 would look taken
        // by a process that never ran.
        Assert.Empty(await Server.Query<int>("select number from hubs where number = 2 and alive_at > 0"));
    }

    [Fact]
    public async Task ProcessesThatStartTogetherMakeTheSchemaOnce()
    {
        // Must be empty, so that the eight hosts race to make the schema. It is declared before
        // them and given back last, after they are disposed.
        await using var fresh = new TestDatabase();
        if (TestDatabase.IsPostgres) await fresh.Make();
        var hosts = await EightAtOnce(() => ServerHost.Start(Server.Options with { Port = 0, Hub = 0, DataFolder = fresh.Folder, Database = fresh.Address }));
        foreach (var host in hosts) await host.DisposeAsync();
    }

    [Fact]
    public async Task ADatabaseFromBeforeAStepGetsItAndKeepsItsPlayers()
    {
        var player = await NewPlayer();
        // Takes the database back to before the hosting step. The entry in schemaversions has to
        // go with the tables, or the next start would take the step as done and not make them
        // again.
        await Server.Execute("drop table replies; drop table maintenance; delete from schemaversions where scriptname like '%-hosting.sql'");
        await Server.Stop();
        await Server.Start();
        // Works only if the step ran, as a key needs the replies table, and if the account
        // outlived it.
        await (player with { Key = Tokens.New() }).Call("/Present/GetPresent", ("presentId", 1));
    }

    [Fact]
    public async Task ReportsAreKeptNinetyDaysAndADayHasOneSummary()
    {
        var player = await NewPlayer();
        Task<Reply> Summary(int games) => player.Post("/GameHistory/InsertOrUpdateUserDataDaily",
            ("cpu", games), ("online", 0), ("tsume", 0), ("active_count", 1), ("active_time", 59), ("login_count", 1), ("app_ver", "5.9.0"));
        // The first and the last second of one day, then the first of the next. Eight summaries at
        // once and a later one must become one row, with the latest numbers.
        Server.Now = new DateTime(2026, 4, 15, 0, 0, 0);
        await EightAtOnce(() => Summary(1));
        Server.Now = new DateTime(2026, 4, 15, 23, 59, 59);
        await Summary(2);
        // Rows at time 0 are far past the ninety days, and one Tidy has to remove the 2500 of
        // them.
        await Server.Execute("insert into history (at, account_id, action, fields) values (0, @Account, 'old', '{}')", Enumerable.Repeat(new { player.Account }, 2500));
        Server.Now += TimeSpan.FromSeconds(1);
        await Summary(3);
        // Eight characters reach just past the first number, as in {"cpu":2. A leftover '{}' is
        // shorter and would make the cut throw, which fails the test as well.
        async Task<string[]> Kept() => [.. (await Server.Query<string>("select fields from history order by at")).Select(static json => json[..8])];
        await Server.Tidy();
        Assert.Equal(["{\"cpu\":2", "{\"cpu\":3"], await Kept());

        // The summary of the 16th is now exactly ninety days old and stays; that of the 15th is at
        // least one second older and goes.
        Server.Now += TimeSpan.FromDays(90);
        await Server.Tidy();
        Assert.Equal(["{\"cpu\":3"], await Kept());
    }

    [Fact]
    public async Task TheServerDoesItsChoresByItself()
    {
        await (await NewPlayer()).Call("/GameHistory/InsertSakinUse", Spending);
        await Server.Stop();
        // Turns on the chores that run in the background; the test never calls Tidy itself.
        Server.Options = Server.Options with { Tidies = true };
        await Server.Start();
        // The clock moves again in each round, because the server may not be waiting on it yet
        // when it first moves, and one leap alone need not be believed. The real wait of 10 ms
        // lets the background work get its turn.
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
        // The test keeps its own time, since Advance moves the server's clock and Chores has to
        // set it back.
        var time = Server.Now;
        await Chores();
        // The leaps add up to zero: a year ahead, back, 9000 days behind, back. Each wrong time
        // lasts for four passes, and a year ahead would make the report too old if it were
        // believed at once.
        foreach (int days in (int[])[365, -365, -9000, 9000])
        {
            time = time.AddDays(days);
            for (int hour = 0; hour < 4; hour++) await Chores();
        }
        Assert.Equal(1, await Reports());

        // The first start of all was in 1970: after two days more than half of the way is done.
        await Server.Execute("update believed_time set at = 0");
        // A steady share of 1.5 percent a pass would meet both demands: 48 passes close about 52
        // percent of the gap, while four passes after a leap of 365 days move by some 21 days,
        // well short of ninety.
        for (int hour = 0; hour < 48; hour++) await Chores();
        Assert.True(await Believed() > Server.Time.GetUtcNow().ToUnixTimeSeconds() / 2);

        // Waits for one pass of the chores, which shows in a changed believed_time. The clock is
        // set to just after the last time and then moved by an hour, so that the timer fires
        // without hours adding up over the tries.
        async Task Chores()
        {
            long before = await Believed();
            for (int tries = 0; await Believed() == before; tries++)
            {
                Assert.True(tries < 2000);
                // However long a busy machine takes, no more than seconds pass on this clock.
                Server.Now = time = time.AddSeconds(1);
                Server.Time.Advance(TimeSpan.FromHours(1));
                await Task.Delay(10, TestContext.Current.CancellationToken);
            }
        }

        // Before the first pass there is no row, which counts as 0, so the first row is seen as a
        // change.
        async Task<long> Believed() => (await Server.Query<long>("select at from believed_time")).SingleOrDefault();
    }

    [Fact]
    public async Task AnOutageDuringTheChoresIsOneWarning()
    {
        // Each kind of database has its own way of being away: a timeout inside PostgreSQL's
        // exception, a busy file for SQLite.
        Exception away = TestDatabase.IsPostgres ? new NpgsqlException("away", new TimeoutException()) : new SqliteException("away", SQLitePCL.raw.SQLITE_BUSY);
        // Eighteen chores fail alike, yet the log may get one line and not eighteen. It must be a
        // warning without a line break, so without a stack trace.
        List<IChore> chores = [.. Enumerable.Repeat(new Chore(away), 18)];
        await ActivatorUtilities.CreateInstance<Housekeeping>(Server.Get<IServiceProvider>(), chores).Tidy();
        var line = Assert.Single(Server.Lines);
        Assert.Equal((LogLevel.Warning, false), (line.Level, line.Text.Contains('\n')));
    }

    /// <summary>A deletion finds a player's rows only through these.</summary>
    [Fact]
    public async Task WhatBelongsToAnAccountGoesWithItAndCanBeFoundByIt()
    {
        // The query reads SQLite's own catalogue, which PostgreSQL doesn't have.
        if (TestDatabase.IsPostgres) return;
        // Lists the tables that break the rule, so nothing is the right answer. A table with
        // account_id needs a foreign key that cascades or sets null, and account_id must come
        // first in the primary key (pk = 1) or in an index (seqno = 0). In a later place it would
        // not help to find the rows.
        Assert.Empty(await Server.Query<string>("""
            select t.name from sqlite_master t join pragma_table_info(t.name) c where t.type = 'table' and c.name = 'account_id'
            and not (exists (select 1 from pragma_foreign_key_list(t.name) k where k."from" = c.name and k.on_delete in ('CASCADE', 'SET NULL'))
                and (c.pk = 1 or exists (select 1 from pragma_index_list(t.name) i join pragma_index_info(i.name) f where f.seqno = 0 and f.name = c.name)))
            """));
    }

    /// <summary>
    /// Among them are an option without its value, a port above 65535, and a prefix of 99 bits
    /// where an IPv4 address has 32.
    /// </summary>
    [Theory]
    [InlineData("--port")]
    [InlineData("--port 70000")]
    [InlineData("--zone Nowhere/Land")]
    [InlineData("--address http://example.org")]
    [InlineData("--proxy 10.0.0.0/99")]
    [InlineData("--colour red")]
    public void AWrongOptionIsRefused(string line) => Assert.Throws<FormatException>(() => ServeLine.Parse(line.Split(' ')));

    [Fact]
    public void TheServersOwnCertificateStaysTheSameAndItsKeyIsPrivate()
    {
        string folder = Server.Options.DataFolder;
        // The second call finds the folder as the first left it and must give the same
        // certificate, not a new one.
        Assert.Equal(Certificates.Fingerprint(Certificates.Own(folder, Server.Time)), Certificates.Fingerprint(Certificates.Own(folder, Server.Time)));
        // Only the owner may read and write the file, as it holds the key. Windows has no such
        // file modes.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, "certificate.pfx")));
        Assert.Throws<FormatException>(static () => new PostgresDatabase("mysql://example.org/shogi"));
    }

    /// <summary>
    /// Fails with a task that is already faulted, as a chore does whose query broke.
    /// </summary>
    private sealed class Chore(Exception failure) : IChore
    {
        public Task Tidy(Database database) => Task.FromException(failure);
    }
}

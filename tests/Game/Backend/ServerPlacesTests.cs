/*
 * Plays headless games against test servers and checks that the profile finds the right account,
 * rewards and notes again after a server's address, certificate or database has changed. Open
 * starts the server of a database letter, Line builds the address with its certificate's
 * fingerprint, and Come joins it and starts the game on the shared profile. Open has to come
 * first, since Line takes the port from a server already opened. A server is stopped before the
 * next one is opened, because both listen on the same port.
 */
using Shogi.Game.Account;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Tests.Missions;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Server.Hosting;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Game.Tests.Backend;

/// <summary>Evenings at servers whose addresses change. All of them use one port of this machine, one after the other, which has many addresses.</summary>
public sealed class ServerPlacesTests : GameTest
{
    /// <summary>
    /// Kept by database letter through stops and starts, so that 'x' comes back with the accounts
    /// it had.
    /// </summary>
    private readonly Dictionary<char, TestServer> _servers = [];
    /// <summary>
    /// The temporary folder of each certificate letter. Dispose deletes them.
    /// </summary>
    private readonly Dictionary<char, string> _folders = [];
    /// <summary>
    /// Outlives the single game: what one evening leaves here is what the next one starts with.
    /// </summary>
    private readonly Profile _profile = KnownPlayer();

    [Theory]
    // Each evening: the server's database, its certificate, the address on the line, and whose account the game then has. "off" is a server that is off,
    // "-" one without a certificate, and "!" the evening of an earlier version.
    [InlineData("xF1=a xF2=a xF1=a", "It moves, and back")]
    [InlineData("!xF1=a xF2=a", "An earlier version left no notes")]
    [InlineData("!xF1=a !home=h xF2=b xF1=a xF2=b", "Only the present line's certificate is known then")]
    [InlineData("!xF1=a !home=h yG1=b xF1=a", "And an account of which nothing is known may be that of whoever comes back to its address")]
    [InlineData("!xF1=a !offG1=a yG1=b xF1=a", "An earlier version was started with a line at which it never had an answer")]
    [InlineData("xF1=a yG1=b xF1=a yG1=b yG2=b xF2=a", "Two servers take turns at one address")]
    [InlineData("xF1=a xG1=a xG2=a", "It has a new certificate, and then moves")]
    [InlineData("xF1=a offF2=a xF3=a offF2=a yF4=b xF1=a", "It is off at its new address, where another answers later")]
    [InlineData("xF1=a yF2=b xF3=a yF2=b", "A copy of its certificate is used elsewhere")]
    [InlineData("x-1=a x-2=b x-1=a", "Without a certificate only the address counts")]
    [InlineData("xF1=a yF1=b yF1=b xF1=a xF2=a yF2=b xF1=a", "It has the wrong data for an evening or two, and moves")]
    [InlineData("xF1=a yF1=b zG1=c xF1=a yF1=b", "And then another server has its address")]
    [InlineData("x-1=a y-1=b x-1=a", "Without a certificate, too")]
    public void EachServerHasOneAccountWhereverItAnswers(string evenings, string story)
    {
        Assert.NotEmpty(story);
        Dictionary<string, (string Id, string Secret, string Uid)> accounts = [];
        foreach (string evening in evenings.Split(' '))
        {
            // "!xF1=a" gives the visit "xF1" and the owner "a"; the mark itself is read from the
            // unsplit text below.
            var (visit, owner) = (evening.Split('=')[0].TrimStart('!'), evening.Split('=')[1]);
            bool earlier = evening[0] == '!', off = visit.StartsWith("off", StringComparison.Ordinal);
            var server = visit == "home" || off ? null : Open(visit[0], visit[1]);
            // Counted from the end because the front varies: both "xF2" and "offF2" end in
            // certificate F and address 2. An "off" evening needs the port of a server opened
            // before it, so no row may begin with one.
            string line = visit == "home" ? "" : Line(visit[^2], visit[^1]);
            using (var game = Come(line, earlier))
            {
                var mine = (SaveData.GenerateId, SaveData.Secret, TakeoverCustom.Uid);
                // The evening stands on both sides only so that a failure names it.
                if (accounts.TryGetValue(owner, out var known)) Assert.Equal((evening, known), (evening, mine));
                else
                {
                    // An owner met for the first time must get a fresh account: in "xF1=a yF1=b"
                    // the second evening may not show a's id, although line and certificate are
                    // the same.
                    Assert.True(mine.GenerateId != "" && mine.Uid == "" && !accounts.Values.Any(other => other.Id == mine.GenerateId), evening);
                    _ = TakeoverCustom.InsertData($"player-{owner}", "s3cr3t!", UserSaveData.Save().ToJSON());
                    game.Settle();
                    Assert.NotEqual("", TakeoverCustom.Uid);
                    // The id and secret were read before the registration, so only the Uid is
                    // replaced. Later evenings of this owner must show all three.
                    accounts[owner] = mine with { Uid = TakeoverCustom.Uid };
                }
                game.Quit();
                // Takes away the notes this game wrote, so that the next evening finds a profile
                // without them. The keys are copied first because the loop deletes from the
                // collection they come from.
                if (earlier) foreach (string note in _profile.All.Keys.Where(static key => key.StartsWith("GoodLine", StringComparison.Ordinal)).ToArray()) _profile.Delete(note);
            }
            // Requests under way end before the server stops, and the stop frees the port for the
            // next evening.
            GameServer.AwaitRequests();
            if (server is not null) Await(server.Stop);
        }
    }

    /// <summary>Whether its data come back or are gone for good.</summary>
    [Fact]
    public void AnEveningWithoutTheServersDataCostsNoRewardAndNoFavourite()
    {
        SaveData.Open(_profile);
        SaveData.BeginnerMissionActiveType = -1;
        TsumeShogiStage first = new(Difficulty.Easy, 1), second = new(Difficulty.Easy, 2);
        Visit('x', () =>
        {
            TsumeFavorites.Register(first);
            MissionPlay.Reach(0);
            Assert.Equal([-1, 0, 0], MissionPlay.Slots);
        });
        // Read between the visits, as the balance to which the second one must add. Diamond and
        // Sakin are summed, so it doesn't matter in which of them a reward is paid.
        int before = SaveData.Diamond + SaveData.Sakin, after = 0;
        Visit('y', () =>
        {
            Assert.Equal([-2, 0, 0], MissionPlay.Slots);
            // Also stores the new sum, which the last visit must find unchanged: a second payment
            // of the same reward would raise it.
            Assert.True((after = SaveData.Diamond + SaveData.Sakin) > before);
            TsumeFavorites.Register(second);
        });
        // "1_2" holds the stage registered at x and the one registered at y, so neither list has
        // replaced the other.
        Visit('x', () => Assert.Equal((after, "-2 0 0", "1_2"), (SaveData.Diamond + SaveData.Sakin, string.Join(' ', MissionPlay.Slots), SaveData.GetTsumeFavoritesStage(0))));

        // The line is the same in each visit, and only the database behind it differs.
        void Visit(char database, Action plays)
        {
            var server = Open(database, 'F');
            using (var game = Come(Line('F', '1')))
            {
                game.Visit();
                game.ClosePopUps();
                // There the favourites are compared with the server's.
                game.App.Scenes.Load(Scene.StageSelect);
                game.Wait(.5);
                game.Settle();
                plays();
                // Lets the calls made by the plays be answered before the game quits.
                game.Settle();
                game.Quit();
            }
            GameServer.AwaitRequests();
            Await(server.Stop);
        }
    }

    [Fact]
    public void AServerThatGetsTheWrongDataWhileTheGameIsOpenCostsNoRegisteredSave()
    {
        var server = Open('x', 'F');
        using var game = Come(Line('F', '1'));
        _ = TakeoverCustom.InsertData("player-a", "s3cr3t!", UserSaveData.Save().ToJSON());
        game.Settle();
        string uid = TakeoverCustom.Uid;
        // First the wrong data and then the right ones again, under the same line and without a
        // restart of the game.
        foreach (char database in "yx")
        {
            Await(server.Stop);
            server = Open(database, 'F');
            game.Visit();
            // The first half makes sure that the Uid wasn't empty from the start, in which case
            // the comparison would prove nothing.
            Assert.Equal((true, uid), (uid != "", TakeoverCustom.Uid));
        }
        game.Quit();
        GameServer.AwaitRequests();
        Await(server.Stop);
    }

    [Fact]
    public void AServerWithoutItsDataThatMakesNoAccountEitherCostsNotTheOldOne()
    {
        ExpectErrors("User/Register 500");
        string id = "";
        foreach (char database in "xy")
        {
            var server = Open(database, 'F');
            // The trigger aborts each insert into accounts, so y can't register anybody and
            // answers with the expected 500.
            if (database == 'y') Await(() => server.Execute("create trigger full before insert on accounts begin select raise(abort, 'full'); end"));
            using var game = Come(Line('F', '1'));
            if (database == 'x') (id, SaveData.SavedRoomId) = (SaveData.GenerateId, "a room");
            else
            {
                Assert.Equal((id, "a room"), (SaveData.GenerateId, SaveData.RoomIdSave));
                // The right data come back while the game is still open, and the next visit must
                // go on with the old id.
                Await(server.Stop);
                server = Open('x', 'F');
                game.Visit();
                Assert.Equal(id, SaveData.GenerateId);
            }
            GameServer.AwaitRequests();
            Await(server.Stop);
        }
    }

    [Fact]
    public void ANoteIsVoidOnceAnEarlierVersionHasAnotherAccountThere()
    {
        SaveData.Open(_profile);
        (SaveData.Server, SaveData.GenerateId) = ("https://one#F", "first");
        // Only the first pair is proven. The next assignment puts another certificate and account
        // at the same address without that.
        ServerPlaces.Prove();
        (SaveData.Server, SaveData.GenerateId) = ("https://one#G", "second");
        // F was last proven at "one", but "one" now has the account "second", so nothing may be
        // carried over. G is the certificate of the present line, and its account does move.
        ServerPlaces.Join("https://two#F");
        Assert.Equal("", SaveData.GenerateId);
        ServerPlaces.Join("https://two#G");
        Assert.Equal("second", SaveData.GenerateId);
    }

    [Fact]
    public void AllThatIsKeptForAServerMovesAndNothingStaysBehind()
    {
        var server = Open('x', 'F');
        using (var game = Come(Line('F', '1')))
        {
            // Puts the user key into this game's own data folder before the sign-in needs it.
            UserKey.Place = Path.Combine(game.DataFolder, "user.key");
            SocialManager.SignIn(null, null, null);
            game.WaitFor(static () => SocialManager.IsSignIn);
            Answer(game, SocialManager.InsertUserSocial(250));
            SaveData.OpenCallRecord("gift", "a call");
            SaveData.RoomIdSave = "a room";
            SaveData.RecordRoomdIdSave();
            string[] before = Kept('1');
            var beside = Beside();
            // Guards the comparison below, which two nearly empty lists would pass as well.
            Assert.True(before.Length > 8 && beside.Catalogue != "", string.Join('\n', before));

            ServerPlaces.Join(Line('F', '2'));
            // The same lines now stand under address 2 and none under address 1, while the
            // catalogue and the pack folder, which belong to no address, are as before.
            Assert.Equal((string.Join('\n', before), "", beside), (string.Join('\n', Kept('2')), string.Join('\n', Kept('1')), Beside()));
            Assert.Equal(SocialManager.UserId, Answer(game, SocialManager.GetUserSocial())!.userSocial!.google);

            string link = SocialManager.UserId;
            // The user id and the pack folder have to survive the deletion of the save data.
            SaveData.DeleteAll();
            SocialManager.SignIn(null, null, null);
            game.WaitFor(static () => SocialManager.IsSignIn);
            Assert.Equal((link, beside.Packs), (SocialManager.UserId, Beside().Packs));
        }
        Await(server.Stop);

        string[] Kept(char address)
        {
            string place = $"@https://127.0.0.{address}:{Port}=";
            return [.. _profile.Lines.Where(line => line.Contains(place, StringComparison.Ordinal)).Select(line => line.Replace(place, " ", StringComparison.Ordinal))
                .Where(static line => !line.StartsWith("ServerNameSave", StringComparison.Ordinal))];
        }
        (string Catalogue, string Packs) Beside() => (_profile.GetCache(DataConverter.MasterDataMpoKey), CacheManager.Current.Folder);
    }

    public override void Dispose()
    {
        base.Dispose();
        // The servers go before the folders with their certificates.
        foreach (var server in _servers.Values) Await(async () => await server.DisposeAsync());
        foreach (string folder in _folders.Values) Directory.Delete(folder, recursive: true);
    }

    private static T Answer<T>(Headless game, Task<T> call)
    {
        // Result blocks until the task is done, so the game has to settle first.
        game.Settle();
        return call.Result;
    }

    /// <summary>
    /// Runs the work on the thread pool, so that blocking here can't hold up a continuation that
    /// wants this thread. A failure comes out as itself and not inside an AggregateException.
    /// </summary>
    private static void Await(Func<Task> work) => Task.Run(work).GetAwaiter().GetResult();

    /// <summary>
    /// Throws if no server has been opened yet. Any of them will do, since Open gives later ones
    /// the port of the first.
    /// </summary>
    private int Port => _servers.Values.First().Options.Port;

    /// <summary>The game as it is started with a line.</summary>
    private Headless Come(string line, bool earlier = false)
    {
        Forget();
        SaveData.Open(_profile);
        // The earlier version is played by writing the line straight into the save data, past
        // ServerPlaces.
        if (earlier) SaveData.Server = line;
        else ServerPlaces.Join(ServerAddress.Parse(line)?.ToString() ?? "");
        return Start(_profile);
    }

    private string Line(char certificate, char address) => certificate == '-'
        ? $"http://{(address == '1' ? "127.0.0.1" : "localhost")}:{Port}"
        : $"https://127.0.0.{address}:{Port}#{Certificates.Fingerprint(Certificate(certificate))}";

    private System.Security.Cryptography.X509Certificates.X509Certificate2 Certificate(char name)
    {
        // The folder is made once for each letter. The tests rely on a second call for the same
        // folder giving the same fingerprint.
        if (!_folders.TryGetValue(name, out string? folder)) _folders[name] = folder = Directory.CreateTempSubdirectory("shogi-certificate-").FullName;
        return Certificates.Own(folder, TimeProvider.System);
    }

    private TestServer Open(char database, char certificate)
    {
        if (!_servers.TryGetValue(database, out var server))
        {
            int? port = _servers.Count > 0 ? Port : null;
            _servers[database] = server = new TestServer(Noon);
            if (port is { } shared) server.Options = server.Options with { Port = shared };
        }
        // Set at each opening and before the start, so one database can answer with F on one
        // evening and with G on the next.
        server.Options = server.Options with { Certificate = certificate == '-' ? null : Certificate(certificate) };
        Await(server.Start);
        return server;
    }
}

/*
 * Moves a save between devices and looks at both ends after lost connections, kills, damaged
 * server data and rival receivers. Run ends the game that is running and starts one from the
 * folder of the named device, so SaveData speaks for the device that ran last. Each Run also makes
 * a new line, so a break has to be set after it. The server lives on through the whole test, which
 * is how one device learns what the other has done.
 */
using Shogi.Game.Account;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Account;

/// <summary>Two devices with profiles on the disk take turns at one server. The old one has 777 koban and the new one 5.</summary>
public sealed class MoveTests : GameTest
{
    /// <summary>
    /// Own and Backup are equal by chance: one is an amount of koban, the other the number of a
    /// request.
    /// </summary>
    private const int Moving = 777, Own = 5, Backup = 5, Confirmation = 6;

    private readonly string _folder = Directory.CreateTempSubdirectory("shogi-move-").FullName;
    private FilePreferences? _profile;
    /// <summary>
    /// Null until the first Run in spite of its type, which is why End asks before it disposes of
    /// it.
    /// </summary>
    private BadLine _line = null!;

    /// <summary>The requests of a receiver are the check of the ID and the fetch, both again after the question, the backup and the confirmation.</summary>
    public static MatrixTheoryData<int, bool, bool> Breaks => new([1, 2, 3, 4, Backup, Confirmation], [false, true], [false, true]);

    [Fact]
    public void ASaveMovesAndLeavesNothingInALog()
    {
        List<string> log = [];
        void Hear(LogLevel level, string line) => log.Add(line);
        // The event is static and outlives the test, so the handler has to be taken off again in
        // the finally block.
        Log.Written += Hear;
        try
        {
            var game = Run("old", Moving);
            (SaveData.LanguageKey, SaveData.UserName, SaveData.OnlineIconSexType) = (1, "Hanako", 2);
            game.Register();
            List<string> secrets = [SaveData.GenerateId, SaveData.Secret, TakeoverCustom.Uid, Transferring.Name, Transferring.Password, "Hanako"];
            // Written after the registration has sent the save, so it reaches the new device only
            // if the old one sends again.
            SaveData.UserKifuRecord(3, "saved after the registration");
            game.Quit();

            game = Run("new", Own);
            string formerId = SaveData.GenerateId;
            game.Receive();
            game.Tap("common.title");
            game.WaitForScene(Scene.Title);
            game.Settle();
            Assert.Equal((Moving, secrets[0], "saved after the registration"), (SaveData.Diamond, SaveData.GenerateId, SaveData.UserKifuLoad(3)));
            Assert.Equal(($"{secrets[0]}_0,{formerId}_0,", 2, Language.LANGUAGE.English, "1_1_1_1_0_0_1_1_1_-1_0_"),
                (SaveData.GenerateIdHistory, SaveData.DailyLoginCount, Language.NowLanguage, SaveData.OnlineIconFemale));
            // What the new device had before is kept at the server, with its 5 koban.
            Assert.Contains($"\"Diamond\":{Own},", Server.Query<string>("select data from transfer_backups").Single());
            secrets.AddRange([formerId, SaveData.Secret, TakeoverCustom.Uid]);
            // Skip and Take pick the old device's secret and uid, TakeLast those of the new one.
            // The ID of the account is left out, as it belongs to the save.
            Assert.DoesNotContain(secrets.Skip(1).Take(2).Concat(secrets.TakeLast(2)), Server.Query<string>("select data from transfers").Single().Contains);

            game = Run("old");
            Assert.Equal((0, "", TakeoverState.ErasedTwice), (SaveData.Diamond, TakeoverCustom.Uid, UsedTakeover.State));
            // The erased device goes on as a new player: its ID is neither empty nor the one that
            // has moved away.
            Assert.DoesNotContain(SaveData.GenerateId, (string[])["", secrets[0]]);
            Assert.True(game.Shows("transfer.moved"));
            game.Quit();
            // Nobody may have read it.
            game = Run("old");
            // The notice comes back at each start until it is closed; after Escape the next start
            // is without it.
            Assert.Contains(Localization.GetText("transfer.moved.text", game.DataFolder), game.Texts());
            game.Press(Key.Escape);
            Assert.False(Run("old").Shows("transfer.moved"));

            // The dated copy is a save that can be played.
            Directory.CreateDirectory(Path.Combine(_folder, "copy"));
            // The pattern fits a name with a date, such as preferences.20260101-120000.txt, but
            // not preferences.txt. Single also demands that the two later starts have made no
            // further copy.
            File.Copy(Directory.GetFiles(Path.Combine(_folder, "old"), "preferences.2*.txt").Single(), FileOf("copy"));
            Assert.False(Run("copy").Shows("transfer.moved"));
            Assert.Equal(Moving, SaveData.Diamond);
            Assert.DoesNotContain(log.Concat(Server.Running.Lines.Select(static line => line.Text)), line => secrets.Exists(line.Contains));
        }
        finally
        {
            Log.Written -= Hear;
        }
    }

    [Fact]
    public void WhoeverHeedsTheDateOfASaveGetsItAsTheOldDeviceSendsItMeanwhile()
    {
        Run("old", Moving).Register();
        var game = Run("new", Own);
        game.OpenInSettings("transfer.receive");
        game.Fill(Transferring.Name, Transferring.Password);
        game.Send();
        Assert.Contains(game.Texts(), static text => text.Contains("2026/12/26 12:00", StringComparison.Ordinal));
        game.Press(Key.Escape);
        game.Wait(6);
        Assert.Equal(Own, SaveData.Diamond);
        game.Send();
        // The save changes at the server while the question is open. After the OK it must be
        // fetched again, so 778 arrives and not the 777 that was there when the question was
        // asked.
        Server.Execute($"update transfers set data = replace(data, '\"Diamond\":{Moving},', '\"Diamond\":{Moving + 1},')");
        game.Tap("transfer.receive.ok");
        game.Settle();
        game.Wait(.6);
        Assert.Equal((true, Moving + 1), (game.Shows("transfer.received"), SaveData.Diamond));
    }

    [Fact]
    public void APresentWhoseReplyWasLostArrivesOnTheNewDeviceOnce()
    {
        var game = Run("old", Moving);
        game.Register();
        Server.Command("present", "all", "koban", "23", "a present");
        var present = Presents(game).Single(static present => present.count == 23);
        // The server has given the present away, but the old device has not added the 23 koban.
        // The open call is saved and has to travel with the save.
        _line.BreakAt(1, arrives: true);
        Present.GetPresent(present, static () => Assert.Fail("The reply was to be lost"), static () => { });
        game.Settle();
        _line.Mend();
        // A foreign host is put into the address of the saved call. The new device must still end
        // the call at its own server.
        SaveData.OpenCallRecord("present", SaveData.OpenCallLoad("present").Replace("/Shogi/", "https://elsewhere.invalid/Shogi/", StringComparison.Ordinal));
        game.Quit();

        game = Run("new", Own);
        game.Receive();
        Assert.Equal(Moving, SaveData.Diamond);
        // The first visit ends the open call and makes 777 + 23 = 800. The second must find 800
        // again, not 823.
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.DoesNotContain(Presents(game), listed => listed.id == present.id);
            Assert.Equal(Moving + 23, SaveData.Diamond);
        }

        // Turns the two callbacks into a task; a list that fails to load cancels it, so that Await
        // throws instead of returning an empty list.
        static List<PresentDto> Presents(Headless game)
        {
            var list = new TaskCompletionSource<List<PresentDto>>();
            Present.LoadPresentList(list.SetResult, list.SetCanceled);
            return Await(game, list.Task);
        }
    }

    /// <summary>
    /// Six requests, each lost before or after the server has acted, and each followed by a normal
    /// end or a kill, make 24 cases.
    /// </summary>
    [Theory]
    [MemberData(nameof(Breaks))]
    public void WhereverTheMoveBreaksASaveIsWholeAndASecondTryEndsIt(int request, bool arrives, bool killed)
    {
        Run("old", Moving).Register();
        var game = Run("new", Own);
        byte[] onDisk = [];
        // Keeps the file as it is at the moment of the break, which is what a kill would leave on
        // the disk.
        _line.BreakAt(request, arrives, () => onDisk = File.ReadAllBytes(FileOf("new")));
        game.Receive();
        // Before the confirmation the new device still has its own save; at request 6 the moved
        // one is already in place, so the game reports success even though the line breaks.
        bool restored = request == Confirmation;
        Assert.True(_line.Broke && game.Shows(restored ? "transfer.received" : request == Backup ? "transfer.failed" : "transfer.offline"));
        Assert.False(LoadingOverlay.Instance.Active);
        _line.Mend();
        if (!killed) game.Quit();
        End();
        // Only after End, or the closing game could write over the older bytes.
        if (killed) File.WriteAllBytes(FileOf("new"), onDisk);

        // The old device lets go only when the new one has been heard of.
        Run("old");
        // The old device is erased if the confirmation arrived, or if the new one could make up
        // for it at its normal end. After a kill with the confirmation unsent it still has 777,
        // until the new device has started again.
        Assert.Equal(restored && (arrives || !killed) ? 0 : Moving, SaveData.Diamond);
        game = Run("new");
        Assert.Equal(restored ? Moving : Own, SaveData.Diamond);
        if (!restored) game.Receive();
        Assert.Equal((Moving, UidVerdict.Owner), (SaveData.Diamond, Await(game, TakeoverCustom.LoadData())));
        Run("old");
        Assert.Equal(0, SaveData.Diamond);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARegistrationThatBreaksStoresNothingAndWorksTheSecondTime(bool arrives)
    {
        var game = Run("old", Moving);
        // Request 1 is the check of the ID and request 2 the registration. If it arrives, the
        // server has a row of which the device knows nothing, and the second try must get along
        // with that.
        _line.BreakAt(2, arrives);
        game.Register();
        Assert.Equal((true, "", ""), (_line.Broke, TakeoverCustom.Uid, TakeoverCustom.Name));
        Assert.Equal([arrives ? 1 : 0], Server.Query<int>("select count(*) from transfers"));
        game.Dismiss("transfer.unsent");
        _line.Mend();
        game.Register();
        Run("new", Own).Receive();
        Assert.Equal(Moving, SaveData.Diamond);
    }

    /// <summary>
    /// In turn: no JSON, no ID, a count that is no number, and an ID of 202 digits, since hex
    /// writes two for each of the 101 bytes. Then come the states that the server itself refuses or
    /// reports, and at last a disk that can't be written.
    /// </summary>
    [Theory]
    [InlineData("update transfers set data = 'no JSON'", "transfer.failed")]
    [InlineData("update transfers set data = '{\"Diamond\":1}'", "transfer.failed")]
    [InlineData("update transfers set data = '{\"GenerateId\":\"a\",\"Diamond\":1,\"SenkeiCount\":\"x\"}'", "transfer.failed")]
    [InlineData("update transfers set data = '{\"GenerateId\":\"' || hex(zeroblob(101)) || '\"}'", "transfer.failed")]
    [InlineData("update transfers set version = 3", "transfer.version")]
    [InlineData("update transfers set password_hash = ''", "transfer.refused")]
    [InlineData("update accounts set status = 1 where id in (select account_id from transfers)", "transfer.leaving")]
    [InlineData(null, "transfer.failed")]
    public void ASaveThatCannotBeTakenOrWrittenChangesNeitherDevice(string? damage, string notice)
    {
        Run("old", Moving).Register();
        var game = Run("new", Own);
        var before = (Own, SaveData.GenerateId, SaveData.Secret, "");
        // A folder takes the name under which the profile would write its new file, so the writing
        // fails.
        if (damage is null) Directory.CreateDirectory(FileOf("new") + ".new");
        else Server.Execute(damage);
        game.Receive();
        Assert.Contains(Sight.All(game.App), seen => seen.Text == Localization.GetText(notice));
        Assert.Equal(before, (SaveData.Diamond, SaveData.GenerateId, SaveData.Secret, TakeoverCustom.Uid));
        Run("old");
        Assert.Equal(Moving, SaveData.Diamond);
    }

    [Fact]
    public void WhoIsOvertakenByAnotherReceiverGetsTheOwnSaveBack()
    {
        Run("old", Moving).Register();
        var game = Run("new", Own);
        var before = (Own, SaveData.GenerateId, SaveData.Secret, "");
        SaveData.RoomIdSave = SaveData.SavedRoomId = "a room";
        // Another receiver takes the save just before the confirmation: a new uid is offered and
        // claimed at once, so the one of this device no longer counts. Task.Run keeps the work off
        // the caller's context, which Wait blocks.
        _line.Before(Confirmation, () => Task.Run(() => Server.Running.Get<Shogi.Server.Storage.Database>().Write(async sql =>
        {
            long account = await sql.First<long>("select account_id from transfers");
            await Shogi.Server.Transfer.Ownership.Claim(sql, (await Shogi.Server.Transfer.Ownership.Offer(sql, account)).Uid);
        })).Wait());
        game.Receive();
        Assert.Equal((true, "a room"), (game.Shows("transfer.failed"), SaveData.RoomIdSave));
        // Started again to show that the own save is back on the disk too, not just in memory.
        Run("new");
        Assert.Equal(before, (SaveData.Diamond, SaveData.GenerateId, SaveData.Secret, TakeoverCustom.Uid));
    }

    [Fact]
    public void ADeviceThatIsOpenWhenItsSaveLeavesErasesAtTheNextTitleButNotWithoutACopy()
    {
        var game = Run("old", Moving);
        game.Register();
        // The uid is still known but has no account any more, which a device takes as the sign
        // that its save has moved. A row that is missing altogether does not count as that.
        Server.Execute("update transfer_uids set account_id = null");
        // With the clock held at noon the name of the dated copy is known beforehand, and a folder
        // there keeps it from being written.
        string inTheWay = Path.Combine(_folder, "old", "preferences.20260101-120000.txt.new");
        DateTimeConverter.Machine = static () => new DateTime(2026, 1, 1, 12, 0, 0);
        Directory.CreateDirectory(inTheWay);
        string exported = Path.Combine(Directory.CreateDirectory(Path.Combine(game.DataFolder, "KIF")).FullName, "Kifu.kif");
        File.WriteAllText(exported, "a record");
        string link = Path.Combine(Directory.CreateDirectory(Path.Combine(game.DataFolder, "packs", "earlier")).FullName, "link");
        // The link leads from the packs to the exported records. The erasure must remove the packs
        // without following it, or the records would be lost.
        if (!OperatingSystem.IsWindows()) Directory.CreateSymbolicLink(link, Path.GetDirectoryName(exported)!);
        // In the first round the copy fails, so the 777 koban must stay. Then the way is cleared,
        // and the next title makes the copy and erases.
        foreach (int diamonds in (int[])[Moving, 0])
        {
            game.App.Scenes.Load(Scene.Title);
            game.Wait(1);
            Assert.Equal((diamonds, diamonds == 0), (SaveData.Diamond, game.Shows("transfer.moved")));
            if (diamonds > 0) Directory.Delete(inTheWay);
        }
        Assert.NotEqual("", SaveData.GenerateId);
        Assert.Equal((true, false), (File.Exists(exported), Directory.Exists(Path.GetDirectoryName(link))));
    }

    [Fact]
    public void AnErasureDuringTheStartLeavesNoSecondOneWaitingForLaterProgress()
    {
        Run("old", Moving).Register();
        Server.Execute("update transfer_uids set account_id = null");
        End();
        // Holds the game in the start scene, so that the erasure caused by Pause happens before
        // the start has ended.
        var slowStart = new TaskCompletionSource();
        Shogi.Game.Shell.MainManager.Preloads.Add(() => slowStart.Task);
        var game = Launch(_profile = new FilePreferences(Path.Combine(_folder, "old")));
        game.App.Pause();
        game.Settle();
        Assert.Equal((0, Scene.Start), (SaveData.Diamond, game.App.Scenes.Active));
        slowStart.SetResult();
        game.WaitFor(() => game.Shows("transfer.moved"));
        Assert.NotEqual("", SaveData.GenerateId);
        SaveData.Diamond = Own;
        // The start runs once more with new progress. An erasure left waiting would take these 5
        // koban.
        game.App.Scenes.Load(Scene.Start);
        game.Wait(1);
        Assert.Equal(Own, SaveData.Diamond);
    }

    /// <summary>
    /// Without the account or the uid at the server the device forgets its uid and name; if only
    /// the transferred save is missing it keeps both. The koban stay in each case.
    /// </summary>
    [Theory]
    [InlineData("delete from accounts", false)]
    [InlineData("delete from transfer_uids", false)]
    [InlineData("delete from transfers", true)]
    public void AServerThatHasLostItsDataErasesNothing(string loss, bool keepsUid)
    {
        Run("old", Moving).Register();
        Server.Execute(loss);
        Run("old");
        Assert.Equal((Moving, keepsUid, keepsUid), (SaveData.Diamond, TakeoverCustom.Uid != "", TakeoverCustom.Name != ""));
        // Holds even after the accounts were deleted, so the device must have signed up again.
        Assert.Contains(SaveData.GenerateId, Server.Query<string>("select generate_id from accounts"));
    }

    [Fact]
    public void AnUnknownAccountIsNotReplacedWhileItsUidCannotBeChecked()
    {
        Run("old", Moving).Register();
        var before = (Moving, SaveData.GenerateId, TakeoverCustom.Uid);
        // The server can neither recognise the account nor check the uid. As long as that is open,
        // the device must not start a new account in place of the old one.
        Server.Execute("delete from secrets");
        Server.Execute("delete from transfers");
        Run("old");
        Assert.Equal(before, (SaveData.Diamond, SaveData.GenerateId, TakeoverCustom.Uid));
    }

    [Fact]
    public void AnotherServerHasAnotherUidAndErasesNothing()
    {
        Run("old", Moving).Register();
        string uid = TakeoverCustom.Uid;
        // The address written out counts as another server, where the device has no uid. Going
        // back to the empty one must bring the first uid back, so it was put aside and not
        // deleted.
        foreach (string server in (string[])[Server.Running.Address.ToString(), ""])
        {
            SaveData.Server = server;
            Run("old");
            Assert.Equal((Moving, server == "" ? uid : ""), (SaveData.Diamond, TakeoverCustom.Uid));
        }
    }

    /// <summary>One server under three addresses: a game takes them for three servers, the first for the one inside.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void EachDeviceKeepsItsAccountsAtTheServersOverWhichNothingHasMoved(int over)
    {
        string[] servers = ["", $"http://127.0.0.1:{Server.Running.Address.Port}", $"http://localhost:{Server.Running.Address.Port}"], devices = ["old", "new"];
        foreach (string device in devices) Run(device, Moving);
        var before = Accounts();
        Visit("old", over).Register();
        Visit("new", over).Receive();
        Visit("old", over);
        Assert.Equal(0, SaveData.Diamond);
        var after = Accounts();
        Assert.Equal(before.Where(account => account.Server != over), after.Where(account => account.Server != over));
        // The accounts are listed by device, old before new. At the server of the move the first
        // ID before it was the old device's, and the last one after it, the new device's, must be
        // the same.
        Assert.Equal(before.First(account => account.Server == over).Id, after.Last(account => account.Server == over).Id);

        (string Device, int Server, string Id, string Secret)[] Accounts() =>
        [
            .. from device in devices from server in Enumerable.Range(0, servers.Length) let game = Visit(device, server)
               select (device, server, SaveData.GenerateId, server == over ? "" : SaveData.Secret),
        ];
        Headless Visit(string device, int server)
        {
            // The first Run opens the profile in which the server is set, and the second starts a
            // game that uses it.
            Run(device);
            SaveData.Server = servers[server];
            return Run(device);
        }
    }

    [Fact]
    public void AReplyThatStopsShortSaysNothingOfTheUid()
    {
        byte[] threeElements = [0x93, 0xA0, 0xC0, 0xC2];
        // A value that did not arrive has to stay null, so that it can be told from a plain no.
        Assert.Null(MessagePack.MessagePackSerializer.Deserialize<TakeoverCustomJson>(threeElements, Protocol.Packing, TestContext.Current.CancellationToken).isUid);
    }

    public override void Dispose()
    {
        // The game and its profile have to be closed before their folder is deleted.
        End();
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    /// <summary>
    /// Lets the game run on until the task is done, as blocking on Result at once would stop the
    /// game that has to finish the work. A failed task throws here.
    /// </summary>
    private static T Await<T>(Headless game, Task<T> work)
    {
        game.WaitFor(() => work.IsCompleted);
        return work.Result;
    }

    private string FileOf(string device) => Path.Combine(_folder, device, "preferences.txt");

    /// <summary>Ends the game that runs, without a word to the server.</summary>
    private void End()
    {
        GameServer.AwaitRequests();
        Forget();
        _profile?.Dispose();
        _line?.Dispose();
    }

    /// <summary>
    /// With an amount the device is set up for the first time; without one it goes on with what its
    /// folder holds.
    /// </summary>
    private Headless Run(string device, int? diamonds = null)
    {
        End();
        (_profile, _line) = (new FilePreferences(Path.Combine(_folder, device)), new BadLine());
        if (diamonds is not null) _profile.SetInt("BGConfSave", -1);
        var game = Start(_profile);
        game.Wait(.5);
        if (diamonds is { } count) SaveData.Diamond = count;
        // Puts the amount on the disk now, so that a test can end or kill the game at any point
        // after this.
        _profile.Flush();
        return game;
    }
}

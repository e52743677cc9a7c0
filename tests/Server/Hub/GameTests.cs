/*
 * Plays complete games between scripted players on a running server, and checks both what the
 * players are told and what the database then holds. A test gets a started pair from Strangers or
 * Friends, moves with Play, advances the server's clock with Pass and reads the outcome through
 * Records. Where a line is lost on purpose, Cut also waits until the hub has noticed, because the
 * next steps depend on that absence. In Records, result 0 is the winner's and 1 the loser's.
 */
using Shogi.Server.Hub;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests.Hub;

/// <summary>Whole games through the real stream and database.</summary>
public sealed class GameTests : HubTest
{
    [Fact]
    public async Task StrangersPlayResignAndPlayAgain()
    {
        var (first, second) = await Strangers();
        Assert.Equal(["Taro 3 400 30", "Hanako 5 500 30"], first.Game!.Members!.Select(static member => $"{member.Name} {member.Grade} {member.Rate} {member.Count_All}"));
        // Strangers start with 30 seconds and gain 10 with a move. After 4 counted seconds the
        // mover holds 30 - 4 + 10 = 36, and the other still 30.
        Pass(Define.FirstClockDelay + 4);
        await Play(first, second, "7g7f 3c3d 8h2b+ 3a2b B*4e");
        Assert.Equal($"{first.Seat},0,33430#1#1#0#36#30#30#90", second.Heard[0].GetStringFormat());
        Assert.True(first.AliveChecks > 0);
        await second.Resign();
        Assert.Equal(second.Seat, (await first.Hear(CommandType.Resign)).playerIndex);
        Assert.Equal(["1 0 0 5", "1 1 1 5"], await Records());
        Assert.Equal([first.Kifu, first.Kifu], await Server.Query<string>("select kifu from online_records"));
        Assert.Equal(2, (await Server.Query<int>("select count(*) from opening_games")).Single());

        // The rate changes between the games, so 777 in the rematch shows that the profile was
        // read again. The first game's would still say 400.
        await (first.Account with { Rate = 777 }).Info(Server.Address);
        await first.AskRematch();
        await second.AskRematch();
        Assert.Equal(KyokuState.NextKyokuWait, (await first.Ready()).State);
        // Start returns the first mover first, so this also asserts that the same player opens the
        // rematch.
        Assert.Equal((first, second), await ScriptedPlayer.Start(first, second));
        Assert.Equal(("", 777), (second.Game!.ReproductionKyokuData, second.Game.Members![first.Seat].Rate));
        await Play(first, second, "2g2f");
        // Leaving in mid-game is a loss: the other hears a resignation from the leaver's seat, and
        // the game is booked with result 1 for side 0 after one move.
        Assert.True(await first.Leave());
        await second.Until(() => second.OpponentHasLeft);
        Assert.Equal(first.Seat, (await second.Hear(CommandType.Resign)).playerIndex);
        Assert.Equal(["1 0 0 5", "1 1 1 5", "2 0 1 1", "2 1 0 1"], await Records());
    }

    [Fact]
    public async Task APlayerComesBackToSeatRecordAndClocks()
    {
        var (first, second) = await Friends();
        await Play(first, second, "7g7f");
        await Eventually(async () => (await first.Account.Info(Server.Address)).server_no == 1);
        await Cut(first, second);
        await second.Move("3c3d");
        Pass(100);
        // A held game bars a new search, so the player can go on only through Comeback.
        Assert.Equal("playing", (await Assert.ThrowsAsync<HubException>(() => first.Join())).Message);
        await first.Comeback();
        Assert.Equal((second.Kifu, KyokuState.Playing, "open sesame"), (first.Kifu, first.Game!.State, first.Game.Friend));
        // The clock of the side to move runs on during its absence, 600 - 100 = 500. The opponent
        // moved before any time passed and keeps 600.
        Assert.Equal([500f, 600f], first.Game.OnePlayUseHaveTime!);
        Pass(100);
        await Play(first, second, "2g2f");
        // The returning player got the password back in Friend, yet the stored setup must not show
        // it.
        Assert.DoesNotContain(await Server.Query<string>("select setup from hub_games"), static setup => setup.Contains("sesame"));
    }

    [Fact]
    public async Task AGameThatEndedMeanwhileIsToldAsWhatItWasEvenAfterARestart()
    {
        var (first, second) = await Friends();
        await Play(first, second, "7g7f");
        await Cut(first, second);
        await second.Resign();
        await second.Until(() => second.OpponentHasLeft);
        await Server.Stop();
        await Server.Start();
        var info = await first.Account.Info(Server.Address);
        // No game is running any more, but a result still waits for the player who was away.
        Assert.Equal((0, 1), (info.server_no, info.server_no_result));
        await first.Comeback();
        Assert.Equal((KyokuState.Shukyoku, second.Kifu), (first.Game!.State, first.Kifu));
        Assert.Equal(second.Seat, (await first.Hear(CommandType.Resign)).playerIndex);
        Assert.Equal(["1 0 0 1", "1 1 1 1"], await Records());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoLostOnTimeOrByAbsenceIsRefused(bool onTime)
    {
        var (first, second) = onTime ? await Strangers() : await Friends();
        await Cut(first, second);
        // The first player is to move. A stranger runs out of time after 30 seconds and the grace,
        // but a friend has 600, so there the absence ends the game first.
        Pass(onTime ? Define.FirstClockDelay + 30 + Define.Grace : Define.LongestAbsence);
        Assert.Equal(first.Seat, (await second.Hear(CommandType.Resign)).playerIndex);
        var refusal = await first.Comeback();
        // NoGame stays false because this game was played and booked, unlike one that was given up
        // before it began.
        Assert.Equal(("", false), (refusal.RoomMember.RoomId, refusal.NoGame));
        Assert.Equal(["1 0 1 0", "1 1 0 0"], await Records());
    }

    [Fact]
    public async Task WhoLeavesBeforeBothAreReadyLosesNothingAndFreesThePassword()
    {
        var (host, guest) = await Friends();
        await host.Resign();
        await host.Host("open sesame");
        await guest.Visit("open sesame");
        await host.GetReady();
        await guest.Leave();
        // A game that never began has no result to tell, so the hub ends the line of the one who
        // stayed.
        await host.Line.WaitForDisconnect();
        Assert.True(host.OpponentHasLeft);
        // Not the game before, which both have booked.
        Assert.True((await host.Comeback()).NoGame);
        // Both rows belong to the first game, which the host resigned.
        Assert.Equal(2, (await Records()).Count);
        // The abandoned game has freed the password. The guest is then refused only because this
        // new search holds it.
        await host.Host("open sesame");
        Assert.Equal(Define.RoomFull, (await Assert.ThrowsAsync<HubException>(() => guest.Host("open sesame"))).Message);
        Assert.True(await host.Leave());
        await guest.Host("open sesame");
    }

    [Fact]
    public async Task AStoppedHubTakesItsGamesUpAndGivesUpThoseThatNobodyReturnsTo()
    {
        // The friend of lonely never returns, so after the same restart one pair resumes and the
        // other is given up.
        var ((first, second), (lonely, _)) = (await Strangers(), await Friends());
        await Play(first, second, "7g7f 3c3d");
        await Server.Stop();
        await Server.Start();
        await first.Comeback();
        await lonely.Comeback();
        // 170 seconds are still within the wait for the opponent. The 10 that pass later make it
        // 180, and the game of lonely ends.
        Pass(170);
        Assert.Equal(KyokuState.NextKyokuWait, (await first.Ready()).State);
        await second.Comeback();
        await first.Ready();
        // Each side has moved once without using time, which makes 30 + 10 = 40. Waiting for the
        // opponent after the restart cost neither side anything.
        Assert.Equal([40f, 40f], first.Game!.OnePlayUseHaveTime!);
        await Play(first, second, "2g2f");
        Pass(10);
        await lonely.Line.WaitForDisconnect();
        Assert.True((await lonely.Comeback()).NoGame);
        Assert.Equal(0, (await lonely.Account.Info(Server.Address)).server_no);
        Assert.Empty(await Records());
    }

    [Fact]
    public async Task AResultThatCannotBeStoredIsToldToNobody()
    {
        var (first, second) = await Strangers();
        // Storing a result needs this table, so the failure comes only when the game ends.
        await Server.Execute("alter table opening_games rename to elsewhere");
        await second.Resign();
        await first.Line.WaitForDisconnect();
        Assert.Empty(first.Heard);
        Assert.True((await first.Comeback()).NoGame);
        // The players' records are missing too, so a failed end leaves no half-booked game.
        Assert.Empty(await Records());
        Assert.Contains("given up", Assert.Single(Server.Errors));
        Server.Lines.Clear();
    }

    [Fact]
    public async Task TheWinnerKeepsTheRecordWhenTheOtherAccountIsDeletedMeanwhile()
    {
        var (first, second) = await Strangers();
        await Play(first, second, "7g7f");
        // Marks the account as due for deletion, which Tidy carries out while its owner's line is
        // still open and the game still runs.
        await Server.Execute("update accounts set deletion_asked_at = 0 where generate_id = @Id", new { second.Account.Id });
        await Server.Tidy();
        await second.Resign();
        Assert.Equal(second.Seat, (await first.Hear(CommandType.Resign)).playerIndex);
        Assert.Equal(["1 0 0 1"], await Records());
        Assert.Contains(Server.Lines, static line => line.Text.Contains("no longer in the database", StringComparison.Ordinal));
        Assert.DoesNotContain("Hanako", await Server.Dump());
        await first.Comeback();
        Assert.Equal(KyokuState.Shukyoku, first.Game!.State);
    }

    [Fact]
    public async Task AFollowerTellsItsTotalAndHearsOfAGameOnce()
    {
        var fountain = new Fountain();
        var (first, _) = await Strangers();
        var store = new GameStore(Server.Get<Database>(), Server.Get<Shogi.Server.Records.RecordStore>(), [fountain], Server.Options, Server.Get<ServerClock>(), Server.Get<Allowance>(), null!);
        // The setup comes from the real row, but the progress is replaced by one without moves and
        // with 1 on each clock. The test can then end this room itself, beside the hub.
        var room = (await Server.Query<StoredGame>("select setup, '{\"Kifu\":\"\",\"Clocks\":[1,1]}' as progress from hub_games")).Single().Restore(default);
        Assert.Equal(42, (await store.Begin(room.Setup, TestContext.Current.CancellationToken))!.FountainTotal);
        room.Leave(first.Seat, default);
        // Eight simultaneous ends of one game must leave one entry in Games and one pair of
        // records. The first player left, so side 0 has result 1.
        await EightAtOnce(async () =>
        {
            await store.End(new FinishedGame(room.Setup, [], room.Game.Progress), TestContext.Current.CancellationToken);
            return true;
        });
        Assert.Equal([$"{first.Member.RoomId}_1"], fountain.Games);
        Assert.Equal(["1 0 1 0", "1 1 0 0"], await Records());
    }

    private sealed class Fountain : IGameFollower
    {
        /// <summary>
        /// A game that is told twice shows up here as a second entry.
        /// </summary>
        public List<string> Games { get; } = [];

        public Task<int> FountainTotal(Sql sql) => Task.FromResult(42);

        public Task Follow(Sql sql, FinishedGame game)
        {
            Games.Add(game.Setup.PlayId);
            return Task.CompletedTask;
        }
    }
}

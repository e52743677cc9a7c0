/*
 * Sends forged, damaged and excessive calls to a running hub, and checks that they are refused and
 * that other games go on. Where a test has to lie about a room, an account or a seat, it calls the
 * player's Line directly or opens a stream of its own. Records then shows that no game was booked
 * beyond those really played. Garbage, Flood and NeverRead are the three kinds of misbehaviour
 * that one theory runs while an honest pair plays.
 */
using Grpc.Core;
using MessagePack;

namespace Shogi.Server.Tests.Hub;

/// <summary>A client that is no game of ours gains nothing, and others don't notice it.</summary>
public sealed class HostileTests : HubTest
{
    /// <summary>
    /// Times that a client appends to its move. They have no effect, as the hub tells the values of
    /// its own clocks.
    /// </summary>
    private const string NoTimes = "#0f#0f#0f#0f";

    [Fact]
    public async Task OnlyLegalMovesOfTheOwnSideArePlayedAndEachOnce()
    {
        var (first, second) = await Friends();
        // 33430#1#1 is the legal first move. The first two entries change only its turn number, to
        // 2 and to 0, and the last one carries the extremes of int.
        string[] wrong = ["33430#1#2", "33430#1#0", "33530#1#1", "33431#1#1", "33430#7#1", "00550#1#1", "77670#17#1", "99099#-5#1", "33430#2147483647#-2147483648"];
        foreach (string move in wrong) Assert.False(await first.Send($"0,0,{move}#0{NoTimes}"));
        // For the other seat, and out of turn.
        Assert.False(await second.Send("0,0,33430#1#1#0" + NoTimes));
        Assert.False(await second.Send("1,0,77670#17#1#0" + NoTimes));
        Assert.False(await first.Line.Act("another room", first.Account.Id, 0, "0,1,"));
        // No reply is asserted for these. That they reach nobody follows from the exact list of
        // what the second player hears.
        foreach (string nonsense in (string[])["", "0", "0,0,x", "0,9,x", "0,2,1", ",,,,,,,,,,,"]) await first.Send(nonsense);
        Pass(Define.FirstClockDelay + 5);
        // The client claims seat 1 and a time of 9999, but the other hears seat 0 and 600 - 5 =
        // 595. The repeat returns true as well, yet it is neither told nor counted again.
        for (int twice = 0; twice < 2; twice++) Assert.True(await first.Send("1,0,33430#1#1#1#9999#0#0#0"));
        // The call names the other's account and seat, but the line decides who acts, so it is the
        // first player who resigns.
        await first.Line.Act(first.Member.RoomId, second.Account.Id, 0, "1,1,");

        await second.Hear(CommandType.Resign);
        // The two skipped commands are the refusals of the second player's own moves. What was
        // refused to the first player doesn't appear here.
        Assert.Equal(["0,0,33430#1#1#0#595#600#0#90", "0,1,"], second.Heard.Skip(2).Select(static command => command.GetStringFormat()));
        Assert.All(second.Heard.Take(2), static command => Assert.Equal((1, 1), (command.playerIndex, command.error)));
        Assert.All(first.Heard.Take(wrong.Length), static command => Assert.Equal((0, 1), (command.playerIndex, command.error)));
        Assert.Equal(["1 0 1 1", "1 1 0 1"], await Records());
    }

    [Fact]
    public async Task NobodyComesInWithoutTheSecretOrTakesAnothersSeat()
    {
        var (first, second) = await Friends();
        var thief = await Player();
        await thief.Connect();
        // This line belongs to the thief's own account, so naming another account in a call opens
        // nothing.
        Assert.True((await thief.Line.Comeback(first.Account.Id, 0, "")).NoGame);
        Assert.Null(await thief.Line.Ready(first.Member.RoomId, first.Account.Id, 0, true));
        Assert.False(await thief.Line.Act(first.Member.RoomId, first.Account.Id, 0, "0,1,"));
        Assert.False(await thief.Line.Leave(first.Member.RoomId, first.Account.Id, 0));
        Assert.Equal(Define.RoomFull, (await Assert.ThrowsAsync<HubException>(() => thief.Visit("open sesame"))).Message);
        await Server.Command("block", thief.Account.Id);
        await Assert.ThrowsAsync<IOException>(() => thief.Join());
        // The right account id with a wrong secret gets a broken line, not an answer.
        await using var impostor = new ScriptedPlayer(first.Account with { Secret = first.Account.Id }, Server.Address);
        await Assert.ThrowsAsync<IOException>(impostor.Comeback);
        await Play(first, second, "7g7f 3c3d");
    }

    /// <summary>A line that was opened in time doesn't help: each new game asks again who is calling.</summary>
    [Theory]
    [InlineData("update accounts set blocked = true where generate_id = @Id")]
    [InlineData("update accounts set status = 2 where generate_id = @Id")]
    [InlineData("delete from secrets where account_id = (select id from accounts where generate_id = @Id)")]
    [InlineData("""
        insert into allowances (account_id, kind, day, used) select id, 'games', 20260415, 1000 from accounts where generate_id = @Id
        on conflict (account_id, kind) do update set used = excluded.used
        """)]
    public async Task WhoMayNoLongerPlayGetsNoNewGameAndTheOtherIsFree(string loss)
    {
        // Of the players who lose the right to play, one has just finished a game, one waits in a
        // search and one only has an open line. The second player and other keep that right.
        var ((first, second), waiting, connected, other) = (await Friends(), await Player(), await Player(), await Player());
        await waiting.Join();
        await connected.Connect();
        await first.Resign();
        await second.Hear(CommandType.Resign);
        foreach (var player in (ScriptedPlayer[])[first, waiting, connected]) await Server.Execute(loss, new { player.Account.Id });

        // Goes over the line opened before the loss, so the refusal has to come from a check made
        // at this call.
        await Assert.ThrowsAsync<HubException>(() => connected.Line.Join(new("", 0, "", 0, "x", Define.NoFriend, "0_99", 0, 0, 0, 0, 30, 0)));
        await first.AskRematch();
        await second.AskRematch();
        // The second player may still play but has no opponent for the rematch, so both lines end.
        await Task.WhenAll(first.Line.WaitForDisconnect(), second.Line.WaitForDisconnect());
        await other.Join();
        await waiting.Line.WaitForDisconnect();
        // The hub drops the waiting player when the two would be matched, and keeps other in the
        // search, where the second player then meets it.
        Assert.False(other.HasOpponent);
        await second.Join();
        await ScriptedPlayer.Start(other, second);
        Assert.Equal(2, (await Records()).Count);
    }

    [Theory]
    [InlineData("garbage")]
    [InlineData("flood")]
    [InlineData("deaf")]
    public async Task ALineThatMisbehavesEndsWhileOthersPlayOn(string attack)
    {
        var ((first, second), villain, victim) = (await Strangers(), await Player(), await Player());
        // Long replies fill the buffers of a line that isn't read.
        await (villain.Account with { Icon = new string('顔', 200) }).Info(Server.Address);
        await villain.Host("open sesame");
        await victim.Visit("open sesame");
        await ScriptedPlayer.Start(villain, victim);
        // Runs beside the honest game, so the moves below are made while the hub deals with the
        // misbehaving line.
        var attacking = Task.Run(() => attack switch { "garbage" => Garbage(villain), "flood" => Flood(villain), _ => NeverRead(villain) }, TestContext.Current.CancellationToken);
        await Play(first, second, "7g7f 3c3d 2g2f 8c8d");
        await attacking;
        await Eventually(async () => (await victim.Ready()).Members![villain.Seat].gameStatus!.IsDisConnect);
        await Play(first, second, "2f2e 8d8e");
        // However many greetings are sent, no more than this number may reach the opponent.
        Assert.InRange(victim.Heard.Count, 0, Shogi.Server.Hub.Room.MostRemarks);
        Pass(Define.LongestAbsence);
        Assert.Equal(villain.Seat, (await victim.Hear(CommandType.Resign)).playerIndex);
    }

    private static async Task Garbage(ScriptedPlayer villain)
    {
        // The fixed seed gives the same damage in every run.
        var dice = new Random(1);
        byte[] join = HubMessage.Numbered(1, HubMethod.Join, new JoinRequest("", 0, "", 0, "x", "abcd", "0_99", 1, 0, 0, 0, 30, 0));
        // The start of a Join call, followed by 1,900 one-element arrays, each inside the one
        // before.
        byte[] deep = [0x93, 1, .. MessagePackSerializer.Serialize((int)HubMethod.Join), 0xDC, 0, 14, .. Enumerable.Repeat<byte>(0x91, 1900)];
        // About one byte in twelve is replaced, so much of each copy still reads as a proper call.
        var damaged = Enumerable.Range(0, 30).Select(_ => join.Select(part => dice.Next(12) == 0 ? (byte)dice.Next(256) : part).ToArray());
        foreach (byte[] message in (byte[][])[[], [0xC1], [0xDD, 0xFF, 0xFF, 0xFF, 0xFF], [0x92, 1, 1], deep, join[..20], new byte[100_000], .. damaged])
        {
            // Each message gets its own stream, because the hub may end a stream after bad input.
            using var stream = await villain.Account.Stream(villain.Hub);
            try
            {
                await stream.RequestStream.WriteAsync(message);
                // Closing the sending side and then reading to the end waits until the hub is done
                // with this message.
                await stream.RequestStream.CompleteAsync();
                while (await stream.ResponseStream.MoveNext()) continue;
            }
            catch (RpcException)
            {
                // The hub may end the stream before all is written.
            }
        }
    }

    /// <summary>
    /// The calls are started together. If the hub answered all 5,000, nothing would be thrown and
    /// the test would fail.
    /// </summary>
    private static Task Flood(ScriptedPlayer villain) => Assert.ThrowsAsync<IOException>(() => Task.WhenAll(Enumerable.Range(0, 5000).Select(_ => villain.Greet(1))));

    /// <summary>Fewer calls than a flood has. It ends only when the hub breaks the stream off.</summary>
    private static async Task NeverRead(ScriptedPlayer villain)
    {
        using var stream = await villain.Account.Stream(villain.Hub);
        await stream.RequestStream.WriteAsync(HubMessage.Numbered(0, HubMethod.Comeback, ("", 0, "")));
        var broken = await Record.ExceptionAsync(async () =>
        {
            // The first 900 calls go out without a pause. Then 49 follow with 600 milliseconds
            // after each, which gives the hub about 29 seconds to give up on replies that nobody
            // reads.
            for (int call = 1; call < 950; call++)
            {
                await stream.RequestStream.WriteAsync(HubMessage.Numbered(call, HubMethod.Ready, (villain.Member.RoomId, "", 0, true)));
                if (call > 900) await Task.Delay(600);
            }
        });
        // Null, when every write went through, fails here as well.
        Assert.True(broken is RpcException or IOException, $"The stream ended with: {broken}");
    }
}

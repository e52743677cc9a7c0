/*
 * Pins down the formats that clients depend on: the text of commands, the ids of hub methods, the
 * arrays of messages and the reading of replies. Expected values are written out in full, so a
 * changed name, order or default fails here. The last test covers the client side of a broken
 * line, where a waiting caller gets the error and an abandoned call stays silent.
 */
using System.Collections.Concurrent;
using System.Text;
using MessagePack;

namespace Shogi.Server.Tests.Hub;

/// <summary>What games of other versions rely on.</summary>
public sealed class ContractTests
{
    /// <summary>
    /// Code 0 means that the text was read, and it is then written again; a third value stands
    /// where that differs. Surplus parts are dropped, as "#more" is, and some commands don't keep
    /// their value: "0,2,2" becomes "0,2,0". The other codes tell what was wrong, such as 1 for an
    /// empty text or 99 for four digits instead of five.
    /// </summary>
    [Theory]
    [InlineData("0,0,33430#1#1#0#0f#0f#0f#0f", 0)]
    [InlineData("1,0,00551#22#12#1#1.5#2#3#4#more", 0, "1,0,00551#22#12#1#1.5#2#3#4")]
    [InlineData("1,1,", 0)]
    [InlineData("0,2,2", 0, "0,2,0")]
    [InlineData("1,3,2", 0)]
    [InlineData("1,4,0#1#0", 0)]
    [InlineData("0,6", 0, "0,6,0f")]
    [InlineData("0,9,whatever", 0, "0,9,")]
    [InlineData("", 1)]
    [InlineData("0,1,,,,,,,,,", 2)]
    [InlineData("x,0,1", 3)]
    [InlineData("0,y,1", 4)]
    [InlineData("0,2,abc", 7)]
    [InlineData("0,3,1.5", 8)]
    [InlineData("1,4,0#0#0", 9)]
    [InlineData("1,4,1#2", 9)]
    [InlineData("0,0,7767#1#1#0#0f#0f#0f#0f", 99)]
    [InlineData("0,0,77670#1#1#0#0f#0f#0f", 99)]
    public void ACommandIsReadAndWritten(string text, int code, string? written = null)
    {
        var command = new ReproductionAction();
        Assert.Equal(code, command.SetStringFormat(text));
        if (code == 0) Assert.Equal(written ?? text, command.GetStringFormat());
    }

    /// <summary>
    /// The hash is 32-bit FNV-1a over the name in UTF-8, wrapping on overflow and cast to int, so
    /// an id may be negative. Renaming a method changes its id, and clients that know the old one
    /// would no longer reach it.
    /// </summary>
    [Fact]
    public void AMethodsIdIsTheHashOfItsName() => Assert.All(Enum.GetValues<HubMethod>(), static method =>
        Assert.Equal((int)Encoding.UTF8.GetBytes(method.ToString()).Aggregate(2166136261, static (hash, part) => (hash ^ part) * 16777619), (int)method));

    [Fact]
    public void MessagesAreTheseArraysAndWhoAMemberIsStaysBehind()
    {
        var member = RoomMember.Create("r") with { GenerateId = "abc", UserId = 7, PlayerId = 2 };
        member.gameStatus!.paifuIndex = 12;
        foreach (var type in (ConnectType[])[ConnectType.Ready, ConnectType.Disconnect, ConnectType.Disconnect]) member.gameStatus.SetConnectType(type, new(2026, 1, 1, 10, 5, 7));
        // In the log, 12 is the paifuIndex and 5:7 the minutes and seconds of 10:05:07, without
        // leading zeros.
        Assert.Equal(("abc_0", "2|12|5:7"), (member.MemberId, member.gameStatus.log));
        byte[] reply = HubMessage.Numbered(4, HubMethod.Comeback, new ComebackResult(member));
        // The length tells the messages apart: three elements for a reply, four for a failure with
        // its text last, and two for what the hub sends unasked, which has no call number.
        Assert.Equal("""[4,-1641170674,[["r",0,0,2,"名無し",[false,0,0,2],"",0,0,0,0,"",0,1],false]]""", Json(reply));
        var read = HubMessage.Parse(reply).Read<ComebackResult>().RoomMember;
        // GenerateId, UserId and log were not sent and come back as their defaults, so other
        // players never learn them. PlayerId 2 was sent and gives index 1.
        Assert.Equal(("", -1, 1, ""), (read.GenerateId, read.UserId, read.GetPlayerIndex, read.gameStatus!.log));
        Assert.Equal("""[4,805458841,null,"full"]""", Json(HubMessage.Failure(4, HubMethod.Join, Define.RoomFull)));
        Assert.Equal("""[1937311401,["x",2.5,true]]""", Json(HubMessage.FromHub(HubMethod.OnResult, new ResultResponse("x", 2.5f, true))));
        Assert.Equal("""["",null,0,0,0,0,null,null,0,15,0,[[2,"a"]]]""",
            Json(MessagePackSerializer.Serialize(new OnlineInfoJson { hubs = [(2, "a")] }, null, TestContext.Current.CancellationToken)));
    }

    /// <summary>
    /// Each case is the MessagePack bytes of one element, put where presence stands. Nil, the
    /// first, reads as absent; the others read as present, and whatever their shape, the reader has
    /// to skip exactly that element.
    /// </summary>
    [Theory]
    [InlineData("C0", false)]
    [InlineData("90")]
    [InlineData("92A161A162")]
    [InlineData("82A16107A16107")]
    [InlineData("8191C007")]
    [InlineData("9301C093CB3FF8000000000000C3C40101")]
    [InlineData("CFFFFFFFFFFFFFFFFF")]
    [InlineData("92D6FF00000000C70363010203")]
    public void WhateverStandsInTheEventsUnreadElementTheRestArrives(string element, bool present = true)
    {
        byte[] sent = MessagePackSerializer.Serialize(new UserEventMasterJson { presence = true, serverDateTime = "a", userEventExchangeDtoList = [new() { rate = 5 }] },
            Protocol.Packing, TestContext.Current.CancellationToken);
        // Also guards the cut below, which relies on these elements coming first.
        Assert.StartsWith("""["",null,"a",[],null,""", Json(sent));
        // The element is byte 7: the array's head, "" and nil take a byte each, "a" takes two, []
        // and nil one each, which makes 0 to 6. The single byte of true is left out and the rest
        // follows from 8.
        var read = MessagePackSerializer.Deserialize<UserEventMasterJson>((byte[])[.. sent[..7], .. Convert.FromHexString(element), .. sent[8..]],
            Protocol.Packing, TestContext.Current.CancellationToken);
        Assert.Equal((present, "a", 5), (read.presence, read.serverDateTime, read.userEventExchangeDtoList!.Single().rate));
    }

    /// <summary>The game leaves a reply after some seconds; an error in its log for each would hide the real ones.</summary>
    [Fact]
    public async Task ALineThatEndsTellsWhoStillWaitsAndIsNoErrorForWhoHasLeft()
    {
        // The event below is raised for the whole process, so this text tells the test's own error
        // from those of others.
        const string reason = "cut while somebody had left";
        var unseen = new ConcurrentQueue<Exception>();
        void Note(object? sender, UnobservedTaskExceptionEventArgs e) => unseen.Enqueue(e.Exception);
        // Keeps the incoming stream open until the test ends it with an error.
        var cut = new TaskCompletionSource<byte[]>();
        async IAsyncEnumerable<byte[]> Incoming() { yield return await cut.Task; }
        TaskScheduler.UnobservedTaskException += Note;
        try
        {
            var client = new RoomHubClient(null!, Incoming(), static _ => Task.CompletedTask, Stream.Null);
            // Nobody awaits this call, like a game that has given up on its reply.
            _ = client.CheckAlive("left", 0);
            var waiting = client.CheckAlive("waits", 0);
            cut.SetException(new IOException(reason));
            await Assert.ThrowsAsync<IOException>(() => waiting);
            await client.WaitForDisconnect();
            // An unobserved error is reported only when its task is finalized, so the collection
            // has to come before the look into the queue.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Assert.DoesNotContain(unseen, static exception => exception.ToString().Contains(reason, StringComparison.Ordinal));
        }
        finally
        {
            // The event is static and would otherwise keep the handler after the test.
            TaskScheduler.UnobservedTaskException -= Note;
        }
    }

    private static string Json(byte[] bytes) => MessagePackSerializer.ConvertToJson(bytes);
}

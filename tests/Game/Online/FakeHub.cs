/*
 * Plays the server's end of a gRPC line in memory, without a socket. Its message handler answers
 * each request with two pipes: one carries the player's calls to Serve, the other carries replies
 * and whatever Tell pushes. A check sets Init, Refusal, Members or Away beforehand, and the next
 * call that needs them reads them then. Acts are collected in Commands, and Cut breaks the newest
 * line.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net;
using Shogi.Wire;

namespace Shogi.Game.Tests.Online;

/// <summary>A hub that says whatever a check has it say, also what ours never would. The player has seat 0.</summary>
internal sealed class FakeHub
{
    /// <summary>
    /// Belongs to the newest line: each new connection replaces it, so Tell and Cut reach only the
    /// latest one.
    /// </summary>
    private PipeWriter? _toPlayer;

    /// <summary>
    /// The array itself goes into the replies, so a change to a member shows in all that is sent
    /// afterwards.
    /// </summary>
    public RoomMember[] Members { get; } = [Member(1), Member(2) with { Grade = 999 }];
    public KyokuInit? Init { get; set; }
    /// <summary>
    /// Null lets a comeback succeed with the player's own seat.
    /// </summary>
    public ComebackResult? Refusal { get; set; }

    /// <summary>No line can be opened.</summary>
    public bool Away { get; set; }

    public ConcurrentQueue<string> Commands { get; } = [];
    /// <summary>
    /// Counts attempts, also those refused while the hub is away.
    /// </summary>
    public int Lines { get; private set; }

    public HttpMessageHandler NewHandler() => new Handler(this);

    public void Tell(params string?[] commands) => Tell(HubMethod.OnAct, new ActResponse { Members = Members, CommandList = [.. commands] });

    public void Tell<T>(HubMethod method, T argument) => Write(HubMessage.FromHub(method, argument));

    /// <summary>
    /// Ends the stream with an error, so the player reads a broken line and not a proper end.
    /// </summary>
    public void Cut() => _toPlayer!.Complete(new IOException("cut"));

    private static RoomMember Member(int playerId) =>
        RoomMember.Create("room") with { PlayerId = playerId, gameStatus = new GameStatus { connectType = ConnectType.Ready } };

    private void Write(byte[] message)
    {
        // A gRPC frame: one byte 0 for uncompressed, four bytes of length with the highest first,
        // then the message. A message of 300 bytes gets the head 0, 0, 0, 1, 44.
        byte[] frame = [0, 0, 0, 0, 0, .. message];
        BinaryPrimitives.WriteInt32BigEndian(frame.AsSpan(1), message.Length);
        // Serve's replies and the check's Tell come from different threads, and a frame must not
        // be torn by another. The call blocks while the pipe is full, until the player has read.
        lock (Commands) _toPlayer!.WriteAsync(frame).AsTask().GetAwaiter().GetResult();
    }

    private async Task Serve(Stream calls)
    {
        // Answers calls one after another until the stream ends, when ReadExactlyAsync throws and
        // the task is over.
        for (byte[] head = new byte[5]; ;)
        {
            await calls.ReadExactlyAsync(head);
            byte[] body = new byte[BinaryPrimitives.ReadInt32BigEndian(head.AsSpan(1))];
            await calls.ReadExactlyAsync(body);
            var call = HubMessage.Parse(body);
            // The reply carries the number of its call, by which the player's side matches the
            // two.
            void Reply<T>(T result) => Write(HubMessage.Numbered(call.Number!.Value, call.Method, result));
            // Only the fourth item, the command text, is kept. It is queued before the reply goes
            // out, so a player that has its answer finds its command listed.
            if (call.Method == HubMethod.Act) Commands.Enqueue(call.Read<(string, string, int, string)>().Item4);
            if (call.Method == HubMethod.Join) Reply(new JoinResult(Members[0]));
            else if (call.Method == HubMethod.Comeback) Reply(Refusal ?? new ComebackResult(Members[0]));
            else if (call.Method == HubMethod.Ready) Reply(Init);
            else Reply(true);
        }
    }

    private sealed class Handler(FakeHub hub) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            hub.Lines++;
            if (hub.Away) throw new HttpRequestException("away");
            // Without the synchronization context the pipes go on in the thread pool. Otherwise
            // their readers would wait for the check's loop, which stands still while Write
            // blocks.
            var (calls, replies) = (new Pipe(new PipeOptions(useSynchronizationContext: false)), new Pipe(new PipeOptions(useSynchronizationContext: false)));
            hub._toPlayer = replies.Writer;
            // The request's body stays open as long as the line does, so it is copied in the
            // background; awaiting it here would keep the response back for good.
            _ = Task.Run(() => request.Content!.CopyToAsync(calls.Writer.AsStream(), cancellationToken), CancellationToken.None);
            _ = Task.Run(() => hub.Serve(calls.Reader.AsStream()), CancellationToken.None);
            // A gRPC client accepts only this content type and HTTP/2, hence the version below.
            var content = new StreamContent(replies.Reader.AsStream()) { Headers = { ContentType = new("application/grpc") } };
            return Task.FromResult(new HttpResponseMessage { Version = HttpVersion.Version20, Content = content });
        }
    }
}

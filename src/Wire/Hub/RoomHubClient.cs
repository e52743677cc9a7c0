using System.Threading.Channels;

namespace Shogi.Wire;

/// <summary>
/// The calling end of one stream to the hub, for any thread. A call fails with a <see cref="HubException"/> when the hub refuses it,
/// and with an <see cref="IOException"/> when the stream ends first.
/// </summary>
public sealed class RoomHubClient : IRoomHub, IAsyncDisposable
{
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private readonly Dictionary<int, (Action<HubMessage> Answer, Action<Exception> Fail)> _open = [];
    private readonly IRoomHubReceiver _receiver;
    private readonly IDisposable _stream;
    private readonly Task _ended;
    private int _number;

    /// <param name="stream">Disposing it breaks reading and writing off.</param>
    public RoomHubClient(IRoomHubReceiver receiver, IAsyncEnumerable<byte[]> incoming, Func<byte[], Task> write, IDisposable stream)
    {
        (_receiver, _stream) = (receiver, stream);
        _ = Task.Run(() => Write(write));
        _ended = Task.Run(() => Read(incoming));
    }

    /// <summary>What ended the stream; null while it is open and when the hub closed it in order.</summary>
    public Exception? Trouble { get; private set; }

    public Task<JoinResult> Join(JoinRequest request) => Call<JoinRequest, JoinResult>(HubMethod.Join, request);

    public Task<ComebackResult> Comeback(string generateId, int platform, string ver) =>
        Call<(string, int, string), ComebackResult>(HubMethod.Comeback, (generateId, platform, ver));

    public Task<bool> Leave(string? roomId, string generateId, int platform) => Call<(string?, string, int), bool>(HubMethod.Leave, (roomId, generateId, platform));

    public Task<KyokuInit?> Ready(string? roomId, string generateId, int platform, bool requestInit) =>
        Call<(string?, string, int, bool), KyokuInit?>(HubMethod.Ready, (roomId, generateId, platform, requestInit));

    public Task<bool> CheckAlive(string generateId, int platform) => Call<(string, int), bool>(HubMethod.CheckAlive, (generateId, platform));

    public Task<bool> Act(string? roomId, string generateId, int platform, string command) =>
        Call<(string?, string, int, string), bool>(HubMethod.Act, (roomId, generateId, platform, command));

    /// <summary>Completes, and never fails, when the stream has ended for whatever reason.</summary>
    public Task WaitForDisconnect() => _ended;

    public ValueTask DisposeAsync()
    {
        _stream.Dispose();
        return new(_ended);
    }

    private Task<TResult> Call<TArguments, TResult>(HubMethod method, TArguments arguments)
    {
        var reply = new TaskCompletionSource<TResult>(TaskCreationOptions.RunContinuationsAsynchronously);
        lock (_open)
        {
            if (_outgoing.Writer.TryWrite(HubMessage.Numbered(++_number, method, arguments)))
                _open[_number] = (message => reply.SetResult(message.Read<TResult>()), Fail);
            else Fail(Ended());
        }
        return reply.Task;

        // Whoever still waits is told. A caller who has lost patience and left is no error, so the failure counts as seen.
        void Fail(Exception exception)
        {
            reply.SetException(exception);
            _ = reply.Task.Exception;
        }
    }

    private IOException Ended() => new("The connection to the hub has ended", Trouble);

    /// <summary>A stream takes one message at a time.</summary>
    private async Task Write(Func<byte[], Task> write)
    {
        try
        {
            await foreach (byte[] message in _outgoing.Reader.ReadAllAsync()) await write(message);
        }
        catch (Exception)
        {
            // The stream has ended. The reader gets what was still on its way, and the reason.
        }
    }

    private async Task Read(IAsyncEnumerable<byte[]> incoming)
    {
        try
        {
            await foreach (byte[] message in incoming) Take(HubMessage.Parse(message));
        }
        catch (Exception exception)
        {
            Trouble = exception;
        }
        _stream.Dispose();
        lock (_open)
        {
            _outgoing.Writer.Complete();
            foreach (var call in _open.Values) call.Fail(Ended());
            _open.Clear();
        }
    }

    private void Take(HubMessage message)
    {
        (Action<HubMessage> Answer, Action<Exception> Fail) call = (Tell, static _ => { });
        lock (_open)
        {
            if (message.Number is { } number && !_open.Remove(number, out call)) return;
        }
        try
        {
            if (message.Error is { } error) call.Fail(new HubException(error));
            else call.Answer(message);
        }
        catch (MessagePackSerializationException exception)
        {
            call.Fail(exception);
        }
    }

    private void Tell(HubMessage message)
    {
        switch (message.Method)
        {
            case HubMethod.OnJoin when message.Read<JoinResponse?>() is { } join: _receiver.OnJoin(join); break;
            case HubMethod.OnAct when message.Read<ActResponse?>() is { } act: _receiver.OnAct(act); break;
            case HubMethod.OnResult: _receiver.OnResult(message.Read<ResultResponse>()); break;
            case HubMethod.OnCheckAlive: _receiver.OnCheckAlive(); break;
        }
    }
}

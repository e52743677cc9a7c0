using System.Collections.Concurrent;
using System.Globalization;
using Grpc.Core;
using Grpc.Net.Client;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>One connection to the hub, with what has arrived on it. What an old line still brings stays in its own queue and harms nobody.</summary>
internal sealed class HubLine : IRoomHubReceiver, IDisposable
{
    /// <summary>Bytes that may arrive at once, those that each second adds, and what the shortest message counts for. A game needs a few hundred a second.</summary>
    private const double MostCredit = 1 << 20, CreditPerSecond = 100 << 10, LeastCharge = 1 << 10;

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(3);
    private static readonly Marshaller<byte[]> Bytes = new(static bytes => bytes, static bytes => bytes);
    private static readonly Method<byte[], byte[]> Connect = new(MethodType.DuplexStreaming, HubMessage.Service, HubMessage.Connect, Bytes, Bytes);

    private readonly ConcurrentQueue<object> _arrived = new();
    private readonly GrpcChannel _channel;
    private readonly IHubAccess _access;
    private double _credit = MostCredit, _charged, _lastCheckAlive;
    private int _signsOfLife;

    public HubLine(Uri host, IHubAccess access)
    {
        (_access, _lastCheckAlive) = (access, access.MachineTime);
        _channel = GrpcChannel.ForAddress(host, new() { HttpHandler = access.NewHandler(), DisposeHttpClient = true });
        var call = _channel.CreateCallInvoker().AsyncDuplexStreamingCall(Connect, null, new CallOptions([new("authorization", "Bearer " + access.Secret)]));
        Client = new RoomHubClient(this, call.ResponseStream.ReadAllAsync().Select(Charge), call.RequestStream.WriteAsync, call);
    }

    public RoomHubClient Client { get; }

    /// <summary>How often the hub has confirmed that it knows this player.</summary>
    public int SignsOfLife => Volatile.Read(ref _signsOfLife);

    /// <summary>The line has ended and all that it brought has been taken.</summary>
    public bool IsSpent => Client.WaitForDisconnect().IsCompleted && _arrived.IsEmpty;

    public object? Take() => _arrived.TryDequeue(out object? message) ? message : null;

    public void OnJoin(JoinResponse response)
    {
        if (response.Members is not null) Arrive(response);
    }

    public void OnAct(ActResponse response)
    {
        if (response.Members is not null) Arrive(response);
    }

    public void OnResult(ResultResponse response) => Arrive(response);

    /// <summary>Answered from here: a slow frame must not look like a dead line.</summary>
    public async void OnCheckAlive()
    {
        try
        {
            bool known = await Client.CheckAlive(_access.GenerateId, Room.Platform).ConfigureAwait(false);
            if (known) Interlocked.Increment(ref _signsOfLife);
            double now = _access.MachineTime, passed = now - Interlocked.Exchange(ref _lastCheckAlive, now);
            // In whole seconds a line that is well repeats itself, and the log keeps only one of its signs.
            Log.Info(known ? string.Create(CultureInfo.InvariantCulture, $"CheckAlive = true: {passed:0}") : "CheckAlive = false");
        }
        catch (Exception)
        {
            // The watchdog misses the sign.
        }
    }

    /// <summary>Closing a socket may take its time, so no frame waits for it.</summary>
    public void Dispose() => Task.Run(async () =>
    {
        await Client.DisposeAsync();
        _channel.Dispose();
    });

    /// <summary>Ends the line of a hub that floods, before its messages pile up.</summary>
    private async ValueTask<byte[]> Charge(byte[] message, CancellationToken cancellation)
    {
        double now = _access.MachineTime;
        _credit = Math.Min(MostCredit, _credit + Math.Max(0, now - _charged) * CreditPerSecond) - Math.Max(message.Length, LeastCharge);
        _charged = now;
        if (_credit >= 0) return message;
        // The way back may lead into the same flood, and between two of them the player must be able to leave.
        await Task.Delay(Pause, cancellation);
        throw new InvalidDataException("The hub floods the line");
    }

    private void Arrive(object message)
    {
        _arrived.Enqueue(message);
        App.Wake();
    }
}

/*
 * Listens on a free loopback port and carries the bytes of every connection to the hub's port and
 * back, spoiling some on the way. Each accepted socket gets its own connection to the hub and two
 * pumps, one for each direction. The first pump to end takes both sockets with it. The pumps share
 * only the two counters and the token that Dispose cancels.
 */
using System.Net;
using System.Net.Sockets;

namespace Shogi.Game.Tests.Online;

/// <summary>Stands between the players and the hub, on this machine, and cuts, delays and stalls what passes.</summary>
internal sealed class BadProxy : IDisposable
{
    private const double CutChance = .008, StallChance = .002, DelayChance = .1;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _end = new();
    private readonly int _hubPort;
    private int _cuts, _stalls;

    public BadProxy(int hubPort)
    {
        _hubPort = hubPort;
        _listener.Start();
        _ = Task.Run(Accept);
    }

    /// <summary>
    /// Port 0 lets the system choose, so the real port is read back from the listener.
    /// </summary>
    public Uri Address => new($"https://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}");
    public int Cuts => _cuts;
    public int Stalls => _stalls;

    public void Dispose()
    {
        _end.Cancel();
        _listener.Dispose();
    }

    private async Task Accept()
    {
        while (!_end.IsCancellationRequested) _ = Carry(await _listener.AcceptSocketAsync(_end.Token));
    }

    private async Task Carry(Socket player)
    {
        using var hub = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        using (player)
        {
            player.NoDelay = true;
            await hub.ConnectAsync(IPAddress.Loopback, _hubPort, _end.Token);
            // WhenAny and not WhenAll: a cut in one direction must close both sockets, or the
            // other side would wait on half a line.
            await Task.WhenAny(Pump(player, hub), Pump(hub, player));
        }
    }

    /// <summary>A cut swallows what has just been read: a move without its echo, or an echo without its player.</summary>
    private async Task Pump(Socket from, Socket to)
    {
        byte[] buffer = new byte[16 << 10];
        while (await from.ReceiveAsync(buffer, _end.Token) is > 0 and var length)
        {
            // One draw decides for each chunk read: below .008 cuts, from there to .010 stalls,
            // from there to .1 delays by less than 150 ms. The chunk is sent only after the pause,
            // so the order of bytes is kept.
            double luck = Random.Shared.NextDouble();
            if (luck < CutChance)
            {
                Interlocked.Increment(ref _cuts);
                return;
            }
            if (luck < CutChance + StallChance)
            {
                Interlocked.Increment(ref _stalls);
                await Task.Delay(Random.Shared.Next(500, 5000), _end.Token);
            }
            else if (luck < DelayChance) await Task.Delay(Random.Shared.Next(150), _end.Token);
            await to.SendAsync(buffer.AsMemory(0, length), _end.Token);
        }
    }
}

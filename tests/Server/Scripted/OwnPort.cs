using System.Net;
using System.Net.Sockets;

namespace Shogi.Server.Tests;

/// <summary>
/// A port on which a server can stop and start again. It lies below those that the system hands out, so no connection takes it meanwhile,
/// and the checks of every process know it is taken by its twin among the UDP ports.
/// </summary>
internal sealed class OwnPort : IDisposable
{
    private readonly Socket _twin;

    public OwnPort()
    {
        while (true)
        {
            Number = Random.Shared.Next(10000, 20000);
            if (Bound(SocketType.Dgram, ProtocolType.Udp) is not { } twin) continue;
            using var probe = Bound(SocketType.Stream, ProtocolType.Tcp);
            if (probe is not null)
            {
                _twin = twin;
                return;
            }
            twin.Dispose();
        }
    }

    public int Number { get; }

    public void Dispose() => _twin.Dispose();

    private Socket? Bound(SocketType type, ProtocolType protocol)
    {
        var socket = new Socket(AddressFamily.InterNetwork, type, protocol);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, Number));
            return socket;
        }
        catch (SocketException exception) when (exception.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            socket.Dispose();
            return null;
        }
    }
}

/*
 * Passes bytes between a server and its database through a port of its own, so that a test can
 * break the connection. Accept hands each connection to Carry, which opens one to the database and
 * runs a Pump each way. Cut and Mend switch IsCut, which Carry asks for each new connection.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Shogi.Server.Tests.Hub;

/// <summary>Stands between a server and its PostgreSQL. While it is cut, the database is away for that server alone.</summary>
internal sealed class DatabaseLine : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// The servers' ends only: closing one ends its Carry, which closes the database's end.
    /// </summary>
    private readonly ConcurrentBag<Socket> _open = [];
    private readonly Uri _database;

    public DatabaseLine(string address)
    {
        _database = new Uri(address);
        // Has to come before Address, since port 0 becomes a real one only now.
        _listener.Start();
        Address = new UriBuilder(_database) { Port = ((IPEndPoint)_listener.LocalEndpoint).Port }.ToString();
        _ = Task.Run(Accept);
    }

    /// <summary>The database's, by way of this line.</summary>
    public string Address { get; }

    public bool IsCut { get; private set; }

    public void Cut()
    {
        // Set before the sockets close, so that a server that reconnects at once is turned away.
        IsCut = true;
        while (_open.TryTake(out var socket)) socket.Dispose();
    }

    public void Mend() => IsCut = false;

    public void Dispose()
    {
        _listener.Dispose();
        Cut();
    }

    private async Task Accept()
    {
        while (true) _ = Carry(await _listener.AcceptSocketAsync());
    }

    private async Task Carry(Socket server)
    {
        using var database = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        using (server)
        {
            if (IsCut) return;
            server.NoDelay = true;
            _open.Add(server);
            await database.ConnectAsync(_database.Host, _database.Port);
            // When either direction ends, both sockets are closed.
            await Task.WhenAny(Pump(server, database), Pump(database, server));
        }
    }

    private static async Task Pump(Socket from, Socket to)
    {
        byte[] buffer = new byte[16 << 10];
        while (await from.ReceiveAsync(buffer) is > 0 and var length) await to.SendAsync(buffer.AsMemory(0, length));
    }
}

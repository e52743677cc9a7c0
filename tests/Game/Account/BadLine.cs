using System.Net;
using System.Net.Sockets;
using Shogi.Game.Backend;

namespace Shogi.Game.Tests.Account;

/// <summary>A line that breaks at a chosen request and stays broken: before the server has it, or when the server has done it and begins to answer.</summary>
public sealed class BadLine : IDisposable
{
    private readonly TcpListener _relay = new(IPAddress.Loopback, 0);
    private readonly Func<Task<Uri>> _server = Connection.OtherHome!;
    private int _left = int.MaxValue;
    private bool _arrives;
    private Action? _atBreak;

    /// <summary>Make it before the game starts.</summary>
    public BadLine()
    {
        _relay.Start();
        Connection.OtherHome = Address;
    }

    public bool Broke => _left <= 0;

    /// <param name="request">1 for the next.</param>
    public void BreakAt(int request, bool arrives, Action? atBreak = null) => (_left, _arrives, _atBreak) = (request, arrives, atBreak);

    /// <summary>The line stays whole, but something happens just before a request.</summary>
    public void Before(int request, Action happens) => BreakAt(request, arrives: false, () =>
    {
        happens();
        Mend();
    });

    public void Mend() => _left = int.MaxValue;

    public void Dispose() => _relay.Dispose();

    private async Task<Uri> Address()
    {
        int left = Interlocked.Decrement(ref _left);
        if (left == 0) _atBreak?.Invoke();
        if (!Broke) return await _server();
        if (left < 0 || !_arrives) throw new HttpRequestException("The line is broken");
        _ = SwallowReply(await _server());
        return new Uri($"http://{_relay.LocalEndpoint}");
    }

    private async Task SwallowReply(Uri address)
    {
        const byte headersFrame = 1;
        using var game = await _relay.AcceptTcpClientAsync();
        using var server = new TcpClient(address.Host, address.Port);
        _ = game.GetStream().CopyToAsync(server.GetStream());
        for (byte[] head = new byte[9]; ;)
        {
            await server.GetStream().ReadExactlyAsync(head);
            if (head[3] == headersFrame) return;
            byte[] body = new byte[head[0] << 16 | head[1] << 8 | head[2]];
            await server.GetStream().ReadExactlyAsync(body);
            await game.GetStream().WriteAsync((byte[])[.. head, .. body]);
        }
    }
}

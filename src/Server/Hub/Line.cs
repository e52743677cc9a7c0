using System.Threading.Channels;

namespace Shogi.Server.Hub;

/// <summary>One player's stream. Sending never waits: a player who doesn't read loses the line and delays nobody.</summary>
internal sealed class Line(Caller caller)
{
    private const int MostUnsent = 256;

    /// <summary>Calls that may come at once, and those that each second adds. A game needs a few a second.</summary>
    private const double MostCredit = 1000, CreditPerSecond = 20;

    private readonly Channel<byte[]> _unsent = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostUnsent) { SingleReader = true });
    private readonly CancellationTokenSource _closed = new();
    private double _credit = MostCredit;
    private DateTime _charged;

    public Caller Caller => caller;
    public CancellationToken Closed => _closed.Token;

    /// <summary>Completes when the line has left its room.</summary>
    public TaskCompletionSource Gone { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Known once the player has asked for a game.</summary>
    public int? Rate { get; set; }

    /// <summary>While the player waits for an opponent.</summary>
    public Search? Search { get; set; }

    public Table? Table { get; set; }

    /// <summary>Ends after the last message that was sent before <see cref="Close"/>.</summary>
    public IAsyncEnumerable<byte[]> Unsent => _unsent.Reader.ReadAllAsync();

    public void Send(byte[] message)
    {
        if (!_unsent.Writer.TryWrite(message)) Close();
    }

    public void Reply<T>(HubMessage call, T result) => Send(HubMessage.Numbered(call.Number!.Value, call.Method, result));

    public void Close()
    {
        // Not on this thread, which may hold a lock.
        if (_unsent.Writer.TryComplete()) _ = _closed.CancelAsync();
    }

    /// <summary>False for a flood.</summary>
    public bool Charge(int calls, DateTime now)
    {
        _credit = Math.Min(MostCredit, _credit + Math.Max(0, (now - _charged).TotalSeconds) * CreditPerSecond) - calls;
        _charged = now;
        return _credit >= 0;
    }
}

namespace Shogi.Server.Hub;

/// <summary>How long the database has been away. Meanwhile the hub must refuse players, and may not count that time against them.</summary>
internal sealed class Outages(HubClock clock)
{
    private readonly Lock _gate = new();
    private TimeSpan _ended;
    private DateTime? _since;

    public void Note(bool isAway)
    {
        lock (_gate)
        {
            if (isAway == _since is not null) return;
            _ended = Until(clock.Now);
            _since = isAway ? clock.Now : null;
        }
    }

    /// <summary>All of them together.</summary>
    public TimeSpan Until(DateTime now)
    {
        lock (_gate) return _since < now ? _ended + (now - _since.Value) : _ended;
    }
}

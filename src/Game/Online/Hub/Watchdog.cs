using Shogi.Game.Store;

namespace Shogi.Game.Online;

/// <summary>Notices a line that has died without a word: the hub's signs of life stay away, or a move doesn't come back.</summary>
internal sealed class Watchdog(IHubAccess access)
{
    /// <summary>Seconds between two forced reconnections, so that a line that is only slow isn't cut again and again.</summary>
    private const double Interval = 20;

    private double _lastCheckAlive, _lastForced = double.NegativeInfinity;
    private double? _lastSendTime;
    private int _signs;

    public void Sent() => _lastSendTime = access.MachineTime;

    public void Echoed() => _lastSendTime = null;

    public void ResetTimeOut()
    {
        _lastCheckAlive = access.MachineTime;
        if (_lastSendTime is not null) Sent();
    }

    /// <summary>Why the line should be replaced, if it should.</summary>
    public string? Complaint(int signsOfLife)
    {
        double now = access.MachineTime;
        if (signsOfLife != _signs) (_signs, _lastCheckAlive) = (signsOfLife, now);
        if (ServerSave.OnlineForceReconnectUse != 1) return null;
        if (IsOver(_lastCheckAlive, OnlineGameParameter.FRCheckAlive)) return "TimeOut CheckAlive";
        return _lastSendTime is { } sent && IsOver(sent, OnlineGameParameter.FRMoveTe) ? "TimeOut TeMove" : null;

        bool IsOver(double since, float limit) => limit > 0 && now - since > limit;
    }

    /// <summary>True when a reconnection may be forced now; it then counts as done.</summary>
    public bool MayForce()
    {
        if (access.Now - _lastForced <= Interval) return false;
        _lastForced = access.Now;
        return true;
    }
}

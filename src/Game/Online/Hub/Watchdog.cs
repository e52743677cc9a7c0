using Shogi.Game.Store;
using Shogi.Stage;
using static System.FormattableString;

namespace Shogi.Game.Online;

/// <summary>Notices a line that has died without a word: the hub's signs of life stay away, or a move doesn't come back.</summary>
internal sealed class Watchdog(IHubAccess access)
{
    /// <summary>Seconds between two forced reconnections, so that a line that is only slow isn't cut again and again.</summary>
    private const double Interval = 20;

    private double _lastCheckAlive, _lastForced = double.NegativeInfinity;
    private (string Command, double Time)? _lastSent;
    private bool _hasRefused;
    private int _signs;

    public void Sent(string command) => _lastSent = (command, access.MachineTime);

    public void Echoed() => _lastSent = null;

    public void ResetTimeOut()
    {
        _lastCheckAlive = access.MachineTime;
        if (_lastSent is { } sent) Sent(sent.Command);
    }

    /// <summary>Why the line should be replaced, if it should.</summary>
    public string? Complaint(int signsOfLife)
    {
        double now = access.MachineTime;
        if (signsOfLife != _signs) (_signs, _lastCheckAlive) = (signsOfLife, now);
        if (ServerSave.OnlineForceReconnectUse != 1) return null;
        if (IsOver(_lastCheckAlive, OnlineGameParameter.FRCheckAlive)) return Invariant($"TimeOut CheckAlive ca:{now - _lastCheckAlive:0.00}");
        return _lastSent is var (command, time) && IsOver(time, OnlineGameParameter.FRMoveTe) ? Invariant($"TimeOut TeMove ls send:{command} sec:{now - time:0.00}") : null;

        bool IsOver(double since, float limit) => limit > 0 && now - since > limit;
    }

    /// <summary>True when a reconnection may be forced now; it then counts as done.</summary>
    public bool MayForce()
    {
        double passed = access.Now - _lastForced;
        if (passed > Interval)
        {
            (_lastForced, _hasRefused) = (access.Now, false);
            return true;
        }
        // Every frame asks again.
        if (!_hasRefused) Log.Warning(Invariant($"ForceReconnect refused: forceReconnectInterval={passed:0.00}"));
        _hasRefused = true;
        return false;
    }
}

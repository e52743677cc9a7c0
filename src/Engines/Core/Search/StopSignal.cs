namespace Shogi.Engines.Core;

/// <summary>Tells the threads of one search to end. Never reused, so that a late stop cannot hit the next search.</summary>
internal sealed class StopSignal
{
    private volatile bool _stopped;

    public bool Stopped => _stopped;

    public void Stop() => _stopped = true;
}

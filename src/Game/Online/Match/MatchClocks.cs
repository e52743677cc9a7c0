using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>The hub's clocks as last told, in seconds and by side, and how they have run since.</summary>
public sealed class MatchClocks(Func<double> now)
{
    private readonly float[] _rest = [100, 100];
    private int? _running;
    private double _since;

    /// <summary>What each side had when the turn began.</summary>
    public IReadOnlyList<float> RestHaveTime => _rest;

    /// <summary>The rules of long thought hold while this is 120 or more.</summary>
    public float RestStartTime { get; private set; } = 120;

    public float LongThoughtTime { get; internal set; } = Define.LongThoughtTime;

    public bool AreRunning => _running is not null;

    /// <summary>What a side has left now. It goes below 0 until the hub ends the game.</summary>
    public float Rest(int side) => _rest[side] - (side == _running ? (float)Math.Max(0, now() - _since) : 0);

    internal void Take(KyokuInit init)
    {
        if (init.OnePlayUseHaveTime is [var first, var second, ..] && float.IsFinite(first + second)) (_rest[0], _rest[1]) = (first, second);
        (RestStartTime, LongThoughtTime, _running) = (init.RestStartTime, init.LongThoughtTime, null);
    }

    /// <summary>A clock that can't be read keeps its time.</summary>
    internal void Take(ReproductionAction move)
    {
        for (int side = 0; side < _rest.Length; side++) _rest[side] = ReproductionAction.Seconds(move.restTimes[side]) ?? Rest(side);
        RestStartTime = ReproductionAction.Seconds(move.restStartTime) ?? 0;
        LongThoughtTime = ReproductionAction.Seconds(move.longThoughtTime) ?? 0;
        _running = null;
    }

    internal void Set(int side, float rest)
    {
        if (float.IsFinite(rest)) _rest[side] = rest;
    }

    internal void Run(int side, double delay = 0) => (_running, _since) = (side, now() + delay);

    internal void Stop()
    {
        if (_running is { } side) _rest[side] = Rest(side);
        _running = null;
    }
}

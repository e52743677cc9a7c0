namespace Shogi.Engines.Core;

/// <summary>What every assistant engine of the process shares.</summary>
internal sealed class AssistantSettings
{
    private readonly Lock _gate = new();
    private Rng _random;
    private bool _variable;
    private int _basePercent, _minimum, _jitterPercent;

    public int TableMegabytes { get; set; } = 16;

    public int Threads { get; set; } = 1;

    /// <summary>How far from even a score must be to end a search early.</summary>
    public int DecidedScore { get; private set; } = int.MaxValue;

    public void SetVariableTime(bool on, int basePercent, int minimum, int decidedScore, int jitterPercent, int seed)
    {
        lock (_gate)
        {
            (_variable, _basePercent, _minimum, DecidedScore, _jitterPercent) = (on, basePercent, minimum, decidedScore, jitterPercent);
            _random = new Rng((ulong)seed);
        }
    }

    /// <summary>The longest time of the next search, and from when on it may end once its move is settled.</summary>
    public (int Longest, int Settled) TimeFor(int milliseconds)
    {
        lock (_gate)
        {
            if (!_variable) return (milliseconds, int.MaxValue);
            double longest = milliseconds;
            if (_basePercent is > 0 and < 100) longest *= _basePercent / 100.0;
            if (_jitterPercent > 0) longest *= 1 - _random.Fraction() * Math.Min(_jitterPercent, 100) / 100;
            return ((int)Math.Max(longest, Math.Min(_minimum, milliseconds)), _minimum);
        }
    }
}

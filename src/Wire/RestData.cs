namespace Shogi.Wire;

/// <summary>When a reply arrived, for one that tells how long something still lasts.</summary>
public sealed class RestData(TimeProvider time)
{
    private readonly long _arrived = time.GetTimestamp();

    /// <summary>Seconds since then.</summary>
    public double Span => time.GetElapsedTime(_arrived).TotalSeconds;

    /// <summary>What is left now of the seconds that were left then.</summary>
    public double GetRest(double restTime) => Math.Max(0, restTime - Span);
}

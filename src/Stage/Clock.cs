namespace Shogi.Stage;

/// <summary>The one source of time inside the stage. The host advances it once a frame; tests advance it by hand.</summary>
public sealed class Clock
{
    /// <summary>After a hang or a sleep nothing on the stage leaps further than this.</summary>
    private const double LongestFrame = 1 / 3.0;

    /// <summary>Seconds of this frame, scaled and limited; 0 while the scale is 0.</summary>
    public double Delta { get; private set; }

    /// <summary>Seconds of this frame as they passed.</summary>
    public double RealDelta { get; private set; }

    /// <summary>Sum of <see cref="Delta"/>.</summary>
    public double Time { get; private set; }

    /// <summary>Seconds since the start as they passed.</summary>
    public double RealTime { get; private set; }

    public long Frame { get; private set; }
    public double Scale { get; set; } = 1;

    public void Advance(double seconds)
    {
        RealDelta = Math.Max(0, seconds);
        Delta = Math.Min(RealDelta, LongestFrame) * Scale;
        RealTime += RealDelta;
        Time += Delta;
        Frame++;
    }
}

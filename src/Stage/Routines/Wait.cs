namespace Shogi.Stage;

/// <summary>What a routine may yield besides null (one frame), a task, another routine or an enumerator.</summary>
public abstract class Wait
{
    public static Wait Seconds(double seconds) => new ForTime(seconds, real: false);

    /// <summary>Seconds that pass also while the scaled clock stands still.</summary>
    public static Wait RealSeconds(double seconds) => new ForTime(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    public static Wait While(Func<bool> condition) => new ForCondition(() => !condition());

    internal abstract bool IsOver(Clock clock);

    /// <summary>Real seconds until it is over, as far as that is known.</summary>
    internal virtual double Left(Clock clock) => double.PositiveInfinity;

    private sealed class ForTime(double seconds, bool real) : Wait
    {
        private double _end = double.NaN;

        internal override bool IsOver(Clock clock)
        {
            double now = real ? clock.RealTime : clock.Time;
            // Asked for the first time in the frame of the yield, so the whole span lies ahead.
            if (double.IsNaN(_end)) _end = now + seconds;
            return now >= _end - 1e-9;
        }

        internal override double Left(Clock clock) => real ? _end - clock.RealTime : clock.Scale > 0 ? (_end - clock.Time) / clock.Scale : base.Left(clock);
    }

    private sealed class ForCondition(Func<bool> condition) : Wait
    {
        internal override bool IsOver(Clock clock) => condition();
    }
}

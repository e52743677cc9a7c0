using System.Collections;

namespace Shogi.Stage;

/// <summary>Changes something bit by bit over a time.</summary>
public static class Tween
{
    /// <summary>
    /// Calls <paramref name="apply"/> each frame with the share of the way, 0 at first and exactly 1 at the end, then <paramref name="done"/>.
    /// It ends early when the owner is destroyed or the routine is stopped.
    /// </summary>
    public static Routine Run(Node owner, double seconds, Func<float, float> ease, Action<float> apply, Action? done = null) =>
        owner.Run(Steps(seconds, ease, apply, done, static clock => clock.Delta));

    /// <summary>The same on the clock that never stands still: for dialogs and widgets.</summary>
    public static Routine RunReal(Node owner, double seconds, Func<float, float> ease, Action<float> apply, Action? done = null) =>
        owner.Run(Steps(seconds, ease, apply, done, static clock => clock.RealDelta));

    private static IEnumerator Steps(double seconds, Func<float, float> ease, Action<float> apply, Action? done, Func<Clock, double> passed)
    {
        for (double time = 0; time < seconds; time += passed(App.Current.Clock))
        {
            apply(ease((float)(time / seconds)));
            yield return null;
        }
        apply(1);
        done?.Invoke();
    }
}

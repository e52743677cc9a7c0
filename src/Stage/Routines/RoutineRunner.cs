using System.Collections;

namespace Shogi.Stage;

/// <summary>All running routines, stepped once a frame in the order of their start.</summary>
public sealed class RoutineRunner(Clock clock)
{
    private readonly List<Routine> _routines = [];

    public int Count => _routines.Count;

    /// <summary>Starts at once: the first part runs inside this call.</summary>
    public Routine Start(IEnumerator steps, Func<bool> ownerLives)
    {
        var routine = new Routine(steps, ownerLives);
        routine.Step(clock);
        if (!routine.IsDone) _routines.Add(routine);
        return routine;
    }

    public void Step()
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++) _routines[i].Step(clock);
        _routines.RemoveAll(static routine => routine.IsDone);
    }

    /// <summary>Real seconds in which none of them needs a frame.</summary>
    internal double Leisure()
    {
        double least = double.PositiveInfinity;
        foreach (var routine in _routines) least = Math.Min(least, routine.Leisure(clock));
        return least;
    }

    /// <summary>Ends the routines whose owner is gone, so that their finally blocks run without waiting for a frame.</summary>
    internal void Sweep()
    {
        foreach (var routine in _routines.ToArray()) routine.StopIfOrphaned();
    }

    public void StopAll()
    {
        foreach (var routine in _routines.ToArray()) routine.Stop();
        _routines.Clear();
    }
}

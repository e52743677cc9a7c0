using System.Collections;

namespace Shogi.Stage;

/// <summary>Work spread over frames, written as an iterator. It ends with its owner; its <c>finally</c> blocks always run.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _stack = new();
    private readonly Func<bool> _ownerLives;
    private object? _waiting;
    private bool _running;
    private long _frame;

    internal Routine(IEnumerator steps, Func<bool> ownerLives)
    {
        _stack.Push(steps);
        _ownerLives = ownerLives;
    }

    public bool IsDone { get; private set; }

    public void Stop()
    {
        IsDone = true;
        _waiting = null;
        // An iterator cannot be disposed of while it runs; Step does it as soon as it has come back.
        if (_running) return;
        while (_stack.TryPop(out var steps))
        {
            try { (steps as IDisposable)?.Dispose(); }
            catch (Exception exception) { Log.Error("A routine failed while it ended", exception); }
        }
    }

    internal void StopIfOrphaned()
    {
        if (!_ownerLives()) Stop();
    }

    /// <summary>Real seconds in which it needs no frame. What it has just done may be what another one waits for.</summary>
    internal double Leisure(Clock clock) => _frame == clock.Frame ? 0 : _waiting switch
    {
        Wait wait => wait.Left(clock),
        Routine { IsDone: false } => double.PositiveInfinity,
        _ => 0,
    };

    /// <summary>Goes on until the next thing to wait for.</summary>
    internal void Step(Clock clock)
    {
        if (IsDone) return;
        if (!_ownerLives())
        {
            Stop();
            return;
        }
        if (!IsReady(clock)) return;
        _frame = clock.Frame;
        try
        {
            while (_stack.TryPeek(out var steps))
            {
                _running = true;
                bool more = steps.MoveNext();
                _running = false;
                if (IsDone)
                {
                    Stop();
                    return;
                }
                if (!more)
                {
                    _stack.Pop();
                    (steps as IDisposable)?.Dispose();
                    continue;
                }
                if (steps.Current is IEnumerator inner)
                {
                    _stack.Push(inner);
                    continue;
                }
                _waiting = steps.Current;
                // Starts the clock of a timed wait; a wait that is already over still costs one frame.
                if (_waiting is Wait wait) wait.IsOver(clock);
                return;
            }
            IsDone = true;
        }
        catch (Exception exception)
        {
            _running = false;
            Log.Error("A routine failed", exception);
            Stop();
        }
    }

    private bool IsReady(Clock clock)
    {
        try
        {
            return _waiting switch
            {
                null => true,
                Wait wait => wait.IsOver(clock),
                Task task => task.IsCompleted,
                Routine routine => routine.IsDone,
                _ => true,
            };
        }
        catch (Exception exception)
        {
            Log.Error("A routine's condition failed", exception);
            Stop();
            return false;
        }
    }
}

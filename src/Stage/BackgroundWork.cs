using System.Collections.Concurrent;

namespace Shogi.Stage;

/// <summary>Work off the main thread that the game waits for: searches and requests. The headless driver waits until it is idle.</summary>
public sealed class BackgroundWork
{
    private readonly ConcurrentQueue<TaskCompletionSource> _turns = new();
    private int _running;

    public bool Idle => Volatile.Read(ref _running) == 0;

    /// <summary>For a run of the headless driver that must go the same way every time: work begins only between two frames, one piece after the other.</summary>
    public bool TakesTurns { get; set; }

    public Task<T> Run<T>(Func<T> work) => Start(() => Task.FromResult(work()));

    public Task Run(Action work) => Run(() =>
    {
        work();
        return true;
    });

    public Task<T> Start<T>(Func<Task<T>> work)
    {
        if (!TakesTurns) return Track(Task.Run(work));
        var turn = new TaskCompletionSource();
        _turns.Enqueue(turn);
        return Track(turn.Task.ContinueWith(_ => work(), TaskScheduler.Default).Unwrap());
    }

    /// <summary>Lets the next piece begin if the one before has ended.</summary>
    internal void GiveTurn()
    {
        if (Volatile.Read(ref _running) == _turns.Count && _turns.TryDequeue(out var turn)) turn.SetResult();
    }

    /// <summary>Counts a task that runs by itself.</summary>
    public Task<T> Track<T>(Task<T> task)
    {
        Interlocked.Increment(ref _running);
        var told = new TaskCompletionSource<T>();
        _ = Finish();
        return told.Task;

        // Idle only after whoever awaits the result has been queued on the main thread.
        async Task Finish()
        {
            try { told.SetResult(await task.ConfigureAwait(false)); }
            catch (OperationCanceledException) { told.SetCanceled(); }
            catch (Exception exception) { told.SetException(exception); }
            finally { Interlocked.Decrement(ref _running); }
        }
    }
}

namespace Shogi.Stage;

/// <summary>Work off the main thread that the game waits for: searches and requests. The headless driver waits until it is idle.</summary>
public sealed class BackgroundWork
{
    private int _running;

    public bool Idle => Volatile.Read(ref _running) == 0;

    public Task<T> Run<T>(Func<T> work) => Track(Task.Run(work));

    public Task Run(Action work) => Track(Task.Run(() =>
    {
        work();
        return true;
    }));

    /// <summary>Counts a task that runs by itself.</summary>
    public async Task<T> Track<T>(Task<T> task)
    {
        Interlocked.Increment(ref _running);
        try { return await task.ConfigureAwait(false); }
        finally { Interlocked.Decrement(ref _running); }
    }
}

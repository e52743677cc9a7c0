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

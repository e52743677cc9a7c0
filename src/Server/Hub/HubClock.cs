namespace Shogi.Server.Hub;

/// <summary>The time by which games are played. It doesn't jump when somebody sets the machine's clock.</summary>
internal sealed class HubClock(TimeProvider time)
{
    private readonly DateTime _origin = time.GetLocalNow().DateTime;
    private readonly long _stamp = time.GetTimestamp();

    public DateTime Now => _origin + time.GetElapsedTime(_stamp);

    /// <summary>Waits for a task, but only so long. How it has ended is left to whoever awaits it.</summary>
    public async Task<bool> EndsWithin(Task task, TimeSpan patience)
    {
        await task.WaitAsync(patience, time).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        return task.IsCompleted;
    }

    /// <summary>A timer that is not set yet. It doesn't keep the call alive in which it was made.</summary>
    public ITimer NewTimer(Action ring)
    {
        using var detached = ExecutionContext.SuppressFlow();
        return time.CreateTimer(_ => ring(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }
}

using System.Collections.Concurrent;

namespace Shogi.Stage;

/// <summary>Brings callbacks and the rest of awaited methods back to the thread of the frame loop.</summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _queue = new();
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public bool IsCurrent => Environment.CurrentManagedThreadId == _thread;

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsCurrent)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try { d(state); }
            finally { done.Set(); }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what was queued when the call began, so that a yielding task waits for the next frame.</summary>
    public void Drain()
    {
        for (int left = _queue.Count; left > 0 && _queue.TryDequeue(out var work); left--)
        {
            try { work.Call(work.State); }
            catch (Exception exception) { Log.Error("A posted callback failed", exception); }
        }
    }
}

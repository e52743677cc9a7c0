using System.Collections.Concurrent;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>Lets the sign-in, which runs beside the frame loop, have things done on the main thread.</summary>
public sealed class SocialTask : Component
{
    private static SocialTask? instance;

    private readonly ConcurrentQueue<Action> _waiting = [];

    /// <summary>The first use must be on the main thread.</summary>
    public static SocialTask Instance => instance is { Alive: true } ? instance : instance = App.Current.Persistent.Attach<SocialTask>();

    /// <summary>From any thread. The action runs in the next frame; one that fails is logged and keeps no other from running.</summary>
    public void Run(Action? action)
    {
        if (action is not null) _waiting.Enqueue(action);
    }

    protected override void Step()
    {
        for (int left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var action); left--)
            Log.Guard("A step of the sign-in failed", action);
    }
}

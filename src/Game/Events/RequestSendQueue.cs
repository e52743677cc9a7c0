using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>Spreads a burst of reports over time. It outlives every screen, and sends all that is left when the game is paused or quit.</summary>
public static class RequestSendQueue
{
    public const double Interval = .3;

    private static readonly Queue<Action> Waiting = [];
    private static Runner? runner;

    public static int Count => Waiting.Count;

    public static void Enqueue(Action? send)
    {
        if (send is null) return;
        Waiting.Enqueue(send);
        if (runner is not { Alive: true }) runner = App.Current.Persistent.Add(new Node { Name = nameof(RequestSendQueue) }).Attach<Runner>();
    }

    public static void SendNext()
    {
        if (!Waiting.TryDequeue(out var send)) return;
        try { send(); }
        catch (Exception exception) { Log.Error($"{nameof(RequestSendQueue)} : {exception}"); }
    }

    public static void Flush()
    {
        while (Count > 0) SendNext();
    }

    private sealed class Runner : Component
    {
        private double _rest;

        // Quitting begins with a pause, and then waits a while for the requests that run.
        protected override void Awake() => App.Current.Paused += Flush;

        protected override void OnDestroyed() => App.Current.Paused -= Flush;

        protected override void Step()
        {
            _rest -= App.Current.Clock.RealDelta;
            if (Count == 0 || _rest > 0) return;
            SendNext();
            _rest = Interval;
        }
    }
}

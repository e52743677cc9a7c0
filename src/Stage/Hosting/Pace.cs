using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>
/// When the next frame comes: sixty times a second while anything goes on, and more seldom on a stage at rest, where waking up is all that a
/// frame costs. Input and whatever is posted end such a nap at once.
/// </summary>
internal sealed unsafe class Pace
{
    public const double Frame = 1 / 60.0;

    /// <summary>No component and no condition is asked more seldom than this.</summary>
    private const double LongestNap = 1 / 15.0;

    /// <summary>What changes at least this often is a motion, and keeps the beat.</summary>
    private const double Linger = .15;

    private readonly Stopwatch _time = Stopwatch.StartNew();
    private double _due;
    private double _stirred;
    private int _napping;

    private double Now => _time.Elapsed.TotalSeconds;

    /// <summary>Something has been done or shown.</summary>
    public void Stir() => _stirred = Now;

    /// <summary>Ends a nap, from any thread.</summary>
    public void Wake()
    {
        if (Interlocked.Exchange(ref _napping, 0) == 0) return;
        var call = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&call);
    }

    /// <summary>Waits for the next frame; what is lost to a slow one isn't caught up. True after a nap that something has cut short.</summary>
    public bool Rest(App app)
    {
        double now = Now;
        if (now - _stirred > Linger)
        {
            // Said before the stage is asked, so that nothing is posted unnoticed in between.
            Interlocked.Exchange(ref _napping, 1);
            // What is due finds the beat going again.
            double nap = Math.Min(LongestNap, app.Leisure() - Frame);
            bool woken = nap > Frame && SDL_WaitEventTimeout(null, (int)(nap * 1000));
            Volatile.Write(ref _napping, 0);
            if (nap > Frame)
            {
                _due = Now;
                return woken;
            }
        }
        _due = Math.Max(_due + Frame, now - Frame);
        if (_due > now) SDL_DelayNS((ulong)((_due - now) * 1e9));
        return false;
    }
}

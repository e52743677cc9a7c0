using System.Collections;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Nobody has to sit out the long clock of a player who has walked away: who neither moves nor says so is warned, and then resigns.</summary>
public sealed class LongThought(OnlineGameController game)
{
    /// <summary>Seconds of warning, and the clock from which on the rule applies.</summary>
    private const double Warning = 60, LongClock = 120;

    private Routine? _watching;
    private double? _deadline;

    /// <summary>Seconds left while the player is being warned.</summary>
    public double? UntilResignation => _deadline - game.Clock.Time;

    /// <summary>A switch of the server: 1 is on for everybody, 2 for developers.</summary>
    internal static bool IsOn(int setting) => setting == 1 || (setting == 2 && Developer.DebugMode);

    /// <summary>The player's turn has begun.</summary>
    /// <param name="first">It is the first on this screen, where an allowance shorter than the warning shortens the warning.</param>
    public void Watch(bool first)
    {
        Stop();
        if (!game.IsMyTurn || !IsOn(ServerSave.AutoResignation) || game.Match.Clocks.RestStartTime < LongClock) return;
        double allowance = game.Match.Clocks.LongThoughtTime;
        _watching = game.Run(Count(allowance - Warning, first && allowance <= Warning ? allowance : Warning));
    }

    /// <summary>The player is still there; the hub answers with a new allowance.</summary>
    public void Declare()
    {
        if (_deadline is null) return;
        Stop();
        game.Match.SetLongThought();
    }

    public void Stop()
    {
        _watching?.Stop();
        _deadline = null;
        game.Touch();
    }

    private IEnumerator Count(double quiet, double warning)
    {
        if (quiet > 0) yield return Wait.Seconds(quiet);
        if (warning >= game.GetRestTime()) yield break;
        _deadline = game.Clock.Time + warning;
        game.Touch();
        yield return Wait.Seconds(warning);
        game.Resignation();
    }
}

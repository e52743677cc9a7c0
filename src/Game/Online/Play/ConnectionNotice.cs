using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>What the player is told about the line during a game. That it is lost stands there until the match has a new screen or no game any more.</summary>
public sealed class ConnectionNotice(OnlineGameController game)
{
    private const double BackShown = 10;

    private Routine? _passing;

    public enum Kind
    {
        None,
        Lost,

        /// <summary>The player is back, the opponent isn't.</summary>
        Waiting,
        Back,
    }

    public Kind Shown { get; private set; }

    /// <summary>A move made now would never arrive.</summary>
    public bool HoldsTheBoard => Shown is Kind.Lost or Kind.Waiting;

    public void Lost() => Show(Kind.Lost);

    public void Waiting() => Show(Kind.Waiting);

    public void Back()
    {
        Show(Kind.Back);
        _passing = game.Run(Pass());
    }

    public void Clear() => Show(Kind.None);

    private void Show(Kind kind)
    {
        _passing?.Stop();
        Shown = game.gameEnd ? Kind.None : kind;
        game.Touch();
    }

    private IEnumerator Pass()
    {
        yield return Wait.Seconds(BackShown);
        Clear();
    }
}

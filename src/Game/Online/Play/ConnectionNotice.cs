using System.Collections;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>What the player is told about the line during a game.</summary>
public sealed class ConnectionNotice(OnlineGameController game)
{
    private const double BackShown = 10;

    private Routine? _showing;

    public enum Kind
    {
        None,
        Lost,
        Back,
    }

    public Kind Shown { get; private set; }

    public void Lost() => Show(Kind.Lost, Define.LongestAbsence);

    public void Back() => Show(Kind.Back, BackShown);

    public void Clear()
    {
        _showing?.Stop();
        Shown = Kind.None;
        game.Touch();
    }

    private void Show(Kind kind, double seconds)
    {
        Clear();
        if (!game.gameEnd) _showing = game.Run(Steps());

        IEnumerator Steps()
        {
            Shown = kind;
            yield return Wait.Seconds(seconds);
            Clear();
        }
    }
}

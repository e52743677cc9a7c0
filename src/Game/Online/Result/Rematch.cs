using Shogi.Game.Records;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The room after the game: who wants to play again, who has gone, and the player's own ways out.</summary>
public sealed class Rematch(OnlineGameController game)
{
    private bool _suspended;

    public enum Stand
    {
        Open,

        /// <summary>The opponent waits for the player's answer.</summary>
        Offered,

        /// <summary>The player waits for the opponent's.</summary>
        Asked,

        /// <summary>The opponent has left.</summary>
        Gone,
    }

    public Stand State
    {
        get;
        private set
        {
            if (field != Stand.Gone) field = value;
            game.Touch();
        }
    }

    public bool CanReview => game.Books?.Record is not null && game.log.Count is > 0 and <= KansouGameController.kansouMaxTurn;

    public void Ask()
    {
        if (State is Stand.Open or Stand.Offered) OnlineManager.AskRematch(() => State = Stand.Asked);
    }

    public void EnemyAsked()
    {
        if (State == Stand.Open) State = Stand.Offered;
    }

    public void EnemyLeft() => State = Stand.Gone;

    public void Review()
    {
        OnlineManager.Disconnect();
        KansouGameController.Open(game.Books!.Record!, newSession: false);
    }

    /// <summary>To the game as the server keeps it, where tags are written. The room is left only when it has come, so a failure costs no rematch.</summary>
    public void OnlineTagButton(Node screen) => GameFetch.OfSide(screen, game.Books!.PlayId, 0, game.PersonSide, static row =>
    {
        if (OnlineKansouGameController.Open(row, TitleReturner.Title)) OnlineManager.Disconnect();
    });

    /// <summary>The opponent isn't left waiting for a machine that sleeps.</summary>
    public void Suspend()
    {
        if (game.Books is null || State == Stand.Asked || OnlineManager.Match != game.Match) return;
        _suspended = true;
        OnlineManager.Disconnect();
    }

    /// <summary>Who has yet to get what the game has brought, or is sharing it, stays.</summary>
    public void WakeUp()
    {
        if (!_suspended) return;
        if (game.Books is { Record: not null, IsAnnounced: false } || PostSNSController.isActive) EnemyLeft();
        else OnlineManager.ForceTitle();
    }
}

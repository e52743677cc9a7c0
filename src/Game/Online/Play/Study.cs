using Shogi.Game.Store;

namespace Shogi.Game.Online;

/// <summary>While the opponent thinks, the player may try out moves of both sides. None of them leaves this board.</summary>
public sealed class Study(OnlineGameController game)
{
    /// <summary>The number of moves of the game itself; none outside a study.</summary>
    public int? From { get; private set; }

    public bool IsLocked => game.predictUnChange;

    public void Begin()
    {
        if (!LongThought.IsOn(ServerSave.EnemyPredict)) return;
        (From, game.predictMode) = (game.log.Count, true);
        game.Touch();
    }

    /// <summary>Back to the game's position, seen from the player's side.</summary>
    public void Reset()
    {
        if (From is not { } moves) return;
        game.ResetPredictBoard(moves);
        if (game.FlipMode) game.Flip();
    }

    /// <summary>Keeps the board as it is, so that a stray click moves nothing.</summary>
    public void Lock(bool locked)
    {
        game.DropSelection();
        game.predictUnChange = locked && From is not null;
        game.Touch();
    }

    public void End()
    {
        Reset();
        (From, game.predictMode, game.predictUnChange) = (null, false, false);
        game.Touch();
    }
}

using Shogi.Rules;

namespace Shogi.Game.Board;

/// <summary>What the turn loop tells and asks an online game: its screen and its connection. Boards without an opponent elsewhere have none.</summary>
public interface IOnlineGame
{
    /// <summary>The person at this machine plays side 0.</summary>
    bool isSente { get; }

    /// <summary>The opponent is a friend; the game stays out of the weekly report.</summary>
    bool FriendMode { get; }

    /// <summary>The player's rating and the opponent's, once a game that ends so is booked.</summary>
    (int Mine, int Enemy) RatesAfter(Outcome outcome);

    /// <summary>The assistant is in use, so that the gauge stays still.</summary>
    bool zevovuUsing { get; }

    void SetMove(GameProgram.Te te, bool myMove, int turn);
    void SetResign();

    /// <summary>The player's own move is being shown, and the turn is as good as over.</summary>
    void MoveShown();

    /// <summary>A move of the opponent is about to be played: whatever was tried out meanwhile has to go.</summary>
    void EndStudy();

    /// <summary>A move has been played to its end; it is now the player's turn or the opponent's.</summary>
    void TurnChanged(bool mine);

    void ZevovuTurnEndCheck();
}

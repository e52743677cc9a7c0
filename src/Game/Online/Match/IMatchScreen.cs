using Shogi.Rules;

namespace Shogi.Game.Online;

/// <summary>The screen of one game, as its match drives it: on the main thread, in the hub's order, nothing twice.</summary>
public interface IMatchScreen
{
    /// <summary>The assistant is searching, which may starve the line; the watchdog waits.</summary>
    bool ZevovuThinking { get; }

    /// <summary>Both are ready. A resumed game has its moves in <see cref="MatchGame.Moves"/>.</summary>
    void GameStarted();

    /// <summary>A legal move. The clocks have been set.</summary>
    void OpponentMoved(GameProgram.Te te);

    /// <summary>The hub has the player's move. The clocks have been set.</summary>
    void MoveConfirmed();

    /// <summary>The game is over and the clocks stand, but the hub is slow to store the result.</summary>
    void Halted();

    /// <summary>The hub has the end of the game; a move that ends it has been told before. Only now may the result be booked.</summary>
    void Decided(Verdict verdict);

    /// <summary>The way back was refused: the game is lost by disconnection.</summary>
    void Forfeited();

    /// <param name="number">0 to 2.</param>
    void Greeted(int number);

    /// <summary>The answer to the player's long thought is in <see cref="MatchClocks.LongThoughtTime"/>.</summary>
    void LongThoughtGranted();

    void RematchAsked();

    /// <summary>There will be no rematch: the opponent is gone, or the line is.</summary>
    void OpponentLeft();

    /// <summary>The match is finding its way back. Then a new screen takes this one's place; moves made meanwhile don't count.</summary>
    void LineLost();

    /// <summary>The line is back, but the game goes on only when the opponent's is too. This may be told again and again.</summary>
    void OpponentAwaited();
}

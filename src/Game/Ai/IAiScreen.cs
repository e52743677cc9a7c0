using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>What a computer player knows of the board screen it plays on.</summary>
public interface IAiScreen
{
    /// <summary>The number of moves of the game, with those that were replayed before the screen's own.</summary>
    int GetFullGameTurn();

    /// <summary>The moves played on this screen.</summary>
    IReadOnlyList<GameProgram.Te> GetMoveLog();
}

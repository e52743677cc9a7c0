namespace Shogi.Server.Hub;

/// <summary>A feature that lives on online games. It is asked in the transactions that store them.</summary>
internal interface IGameFollower
{
    /// <summary>What it adds to the fountain's total, which both players are told before a game.</summary>
    Task<int> FountainTotal(Sql sql);

    /// <summary>Exactly once for each game, with both accounts locked. An exception undoes the game.</summary>
    Task Follow(Sql sql, FinishedGame game);
}

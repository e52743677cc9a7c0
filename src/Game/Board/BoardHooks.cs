using Shogi.Game.AI;

namespace Shogi.Game.Board;

/// <summary>What boards need of features that stand beside or on top of them. Each starts harmless; its owner sets it once, at start-up.</summary>
public static class BoardHooks
{
    /// <summary>The computer players of every board that isn't given its own; tests put theirs in place.</summary>
    public static IComputerPlayers Players { get; set; } = new AiPlayers();
}

namespace Shogi.Game.AI;

/// <summary>A player on the strong engine, which also gives hints and evaluations.</summary>
public interface IEnginePlayer : IComputerPlayer
{
    /// <summary>The engine is busy, for this player or for another.</summary>
    bool IsThinking();

    /// <summary>The value of the engine's position for the side to move; none until it is known.</summary>
    /// <param name="runableThink">Starts the evaluation when it is missing and the engine is free.</param>
    int? TryGetSituation(bool runableThink);
}

using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>What the turn loop asks of a computer player. Everything is called on the main thread.</summary>
public interface IComputerPlayer
{
    /// <summary>The answer; without a piece there is none yet, without a destination there is no move.</summary>
    GameProgram.Te bestTe { get; }

    void InitializeBestTe();

    /// <summary>Starts to think about a position and returns at once.</summary>
    void Think(Kyokumen kyokumen);

    /// <summary>0 to 100; asked only after a start.</summary>
    int GetProgressRate();
}

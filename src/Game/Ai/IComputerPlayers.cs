using Shogi.Game.Store;

namespace Shogi.Game.AI;

/// <summary>Where a board gets its computer players from.</summary>
public interface IComputerPlayers
{
    IEngineGame Engine { get; }
    IComputerPlayer Create(PlayerType type, int side, IAiScreen board);
}

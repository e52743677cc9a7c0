/*
 * Gives boards the shared engine and new players, setting the board first because the factory
 * copies it into each player.
 */
using Shogi.Game.Store;

namespace Shogi.Game.AI;

/// <summary>The game's own computer players.</summary>
public sealed class AiPlayers : IComputerPlayers
{
    public IEngineGame Engine => MLayer.Instance;

    public IComputerPlayer Create(PlayerType type, int side, IAiScreen board)
    {
        AIFactory.Instance.gameControllerBase = board;
        return AIFactory.Instance.Create(type, side);
    }
}

using Shogi.Game.Store;

namespace Shogi.Game.Records;

/// <summary>A finished game on this machine in the game log.</summary>
/// <param name="date">When it ended.</param>
/// <param name="playerType">The computer side's level, a person for a game between two.</param>
/// <param name="sente">1 when the computer moved first.</param>
/// <param name="result"><see cref="WIN"/>, <see cref="LOSE"/> or <see cref="DRAW"/>.</param>
public readonly record struct TaikyokuLogData(DateTime date, PlayerType playerType, int sente, int result)
{
    public const int WIN = 0;
    public const int LOSE = 1;
    public const int DRAW = -1;
}

namespace Shogi.Game.AI.Mates;

/// <summary>A mate in a played game, with what decides whether it makes a good problem.</summary>
public sealed record CheckmateInfo(
    int gameID, int checkmateCount, int checkmateDepth, int startMoveCount, int aiLevel, int playTime, int moveCount, int playerTurn,
    int playerResult, int handTypeCount)
{
    /// <summary>Every field of one is at most that of the other. The game's number takes no part.</summary>
    public static bool operator <=(CheckmateInfo a, CheckmateInfo b) => a.Fields.Zip(b.Fields).All(static pair => pair.First <= pair.Second);

    public static bool operator >=(CheckmateInfo a, CheckmateInfo b) => b <= a;

    private int[] Fields =>
        [checkmateCount, checkmateDepth, startMoveCount, aiLevel, playTime, moveCount, playerTurn, playerResult, handTypeCount];
}

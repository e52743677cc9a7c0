using Shogi.Rules;

namespace Shogi.Server.Openings;

/// <summary>What one player built in one game.</summary>
/// <param name="Ids">Of openings and castles, oldest first.</param>
/// <param name="Ranging">Null when the game ended before one could tell.</param>
internal sealed record PlayedOpenings(IReadOnlyList<int> Ids, bool? Ranging, bool Won)
{
    /// <param name="moves">Legal moves from the start, side 0 first.</param>
    public static PlayedOpenings Of(Kyokumen start, IReadOnlyList<GameProgram.Te> moves, int side, bool won) =>
        new(SenkeiRecogniser.OfGame(start, moves, side), RookStyle.RangedIn(start, moves, side), won);

    /// <summary>Each once, and only those that the table has: a game against the computer is told by the player's machine.</summary>
    public IEnumerable<int> KnownIds => Ids.Distinct().Where(static id => SenkeiData.Find(id) is not null);
}

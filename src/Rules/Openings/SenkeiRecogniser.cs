namespace Shogi.Rules;

/// <summary>Tells which openings and castles a player builds.</summary>
public static class SenkeiRecogniser
{
    /// <summary>The first formation of the table that a side has after its move and that is not among the known ones.</summary>
    /// <param name="position">With the move made.</param>
    /// <param name="moveNumber">Of this move; the first of a game is 1.</param>
    public static Formation? FirstNew(Kyokumen position, int side, GameProgram.Te move, int moveNumber, ICollection<int> known)
    {
        var arrived = new FormationSquare(move._to, position.Board[move._to.dan][move._to.suji]).For(side);
        foreach (var formation in SenkeiData.All)
        {
            if (moveNumber > formation.Limit || (formation.Trigger is { } trigger && trigger != arrived)) { continue; }
            if (formation.StandsIn(position, side) && !known.Contains(formation.Id)) { return formation; }
        }
        return null;
    }

    /// <summary>The ids of what a side built in a whole game, oldest first.</summary>
    /// <param name="moves">Legal moves from the start, side 0 first.</param>
    /// <param name="online">An online game finds at most one a move, every other all.</param>
    public static List<int> OfGame(Kyokumen start, IEnumerable<GameProgram.Te> moves, int side, bool online = true)
    {
        var position = start.Clone();
        List<int> found = [];
        var played = 0;
        foreach (var next in moves)
        {
            var (move, mover) = (next, played++ % 2);
            position.Move(mover, ref move);
            if (mover != side) { continue; }
            while (FirstNew(position, side, move, played, found) is { } formation)
            {
                found.Add(formation.Id);
                if (online) { break; }
            }
        }
        return found;
    }
}
